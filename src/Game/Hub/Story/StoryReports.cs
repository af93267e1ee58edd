using System.Globalization;
using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>What those who balance the story hear of its stages: who flies them, how far he gets, and what it costs him.</summary>
static class StoryReports
{
    /// <summary>The first maps, on which new players are watched wave by wave. The fourth has its own lesson.</summary>
    static readonly int[] Watched = [0, 1, 2, 4, 5, 6, 7, 8, 9];

    static DataManager Player => DataManager.Instance;

    static StoryModeData Story => Player.storyModeData;

    public static string NameOf(bool isExtra) => isExtra ? "rescue_pet" : "story";

    /// <summary>A map, how it went before, and the team that flies it.</summary>
    /// <param name="more">How many flights to it begin with this, and are not counted yet.</param>
    public static Dictionary<string, string> About(int map, bool isExtra, int more = 0)
    {
        var (ship, pets) = (Player.mountData.currentMountDetail, Player.petData);
        var record = isExtra ? Story.GetExtraMapData(map) : Story.ListMapData?.ElementAtOrDefault(map);
        var isWon = isExtra ? record is MapStoryModeExData { cleared: true } : map < Story.currentMap;
        var about = new Dictionary<string, string>
        {
            ["mode"] = NameOf(isExtra), ["stage"] = $"{map}", ["chapter"] = $"{StoryModeData.GetStageAndSubMapIndexFromMapIndex(map).Stage}",
            ["play_index"] = $"{(record?.GetLevelEncounter() ?? 0) + more}", ["lose_index"] = $"{record?.GetLoseCount() ?? 0}", ["is_replay_after_win"] = isWon ? "Yes" : "No",
            ["vazaruda_id"] = $"{ship.mountType}", ["vazaruda_level"] = $"{ship.level}", ["vazaruda_rank"] = $"{ship.LevelEvolution}",
        };
        Add("left", pets.currentPetOnLeftDetail);
        Add("right", pets.currentPetOnRightDetail);
        return about;

        void Add(string side, PetDetail? pet) =>
            (about[$"pet_{side}_id"], about[$"pet_{side}_level"], about[$"pet_{side}_rank"]) =
                (pet is null ? Constant.DefaultEventParamString : $"{pet.petType}", $"{pet?.level ?? -1}", $"{pet?.levelEvolution ?? -1}");
    }

    public static void Tell(GamePlayManager battle, BattleMoment moment)
    {
        var (map, isExtra, counts) = (Story.currentMapSelected, Story.currentSelectedMapIsExtra, battle.collectionInfo);
        var about = About(map, isExtra);
        var timers = ApplicationManager.TimerCollection;
        if (moment == BattleMoment.Begins)
        {
            about["duration_stage_load"] = Milliseconds(timers.GetStartBattleLoadingTime());
            // Some turn away before they take off.
            timers.BeginBattleDuration();
        }
        if (moment is BattleMoment.Left or BattleMoment.Ends)
        {
            (about["duration_play"], about["wave_cleared"], about["wave_total"]) = (Milliseconds(timers.GetBattleDuration()), $"{counts.numWaveCleared}", $"{counts.totalWave}");
            (about["health_remain"], about["health_earned"], about["health_lost"]) = ($"{counts.healthRemain}", $"{counts.healthEarnedTotal}", $"{counts.healthLostTotal}");
        }
        if (moment == BattleMoment.Left) about["exit_index"] = $"{counts.countExit}";
        if (moment == BattleMoment.Ends) about["result"] = battle.didQuitByUser ? "quit" : battle.isWin ? "win" : "lose";
        AnalyticEventManager.LogEvent(moment switch { BattleMoment.Begins => "level_start", BattleMoment.Ends => "level_end", BattleMoment.Left => "level_exit", _ => "level_reopen" }, about);
        if (moment == BattleMoment.Begins) GameAnalyticsEventTracker.LogProgression(GameAnalyticsEventTracker.Status.Start, map);
        if (moment == BattleMoment.Ends) GameAnalyticsEventTracker.LogProgression(battle.isWin ? GameAnalyticsEventTracker.Status.Complete : GameAnalyticsEventTracker.Status.Fail, map);
        if (moment == BattleMoment.Begins && !isExtra) AnalyticEventManager.LogEvent("story_level_start", Flight(map));
    }

    /// <summary>Tells after each wave of a first map what it has cost a player who is new there.</summary>
    public static void Watch(GamePlayManager battle)
    {
        var map = Story.currentMapSelected;
        if (!Watched.Contains(map) || Story.currentSelectedMapIsExtra || !Story.IsDoingFirstClearOfMap(map)) return;
        battle.waveManager.EventWaveTracker = (wave, _) => AnalyticEventManager.LogEvent($"stage_{map}_wave_end_{wave}", new Dictionary<string, string>
        {
            ["health_lost"] = $"{battle.collectionInfo.healthLostTotal}", ["health_lost_wave"] = $"{battle.collectionInfo.HealthLostLastWave}",
        });
    }

    /// <summary>A map of the main way was won, and booked.</summary>
    public static void TellOfWin(GamePlayManager battle, int map, bool opensNext)
    {
        const int Block = 60;
        var flight = Flight(map);
        flight["time_played"] = $"{(int)(battle.collectionInfo.TimeClearBattleInSeconds / Block) * Block}";
        flight["first_acquired"] = $"{opensNext}";
        AnalyticEventManager.LogMilestone("story_level_complete", flight);
        if (opensNext) AnalyticEventManager.LogEventStoryLevelFirstComplete(map);
    }

    static Dictionary<string, string> Flight(int map) => new()
    {
        ["stage_id"] = $"{map}", ["player_lv"] = $"{Player.playerData.level}", ["play_count"] = $"{Story.ListMapData?.ElementAtOrDefault(map)?.GetLevelEncounter() ?? 0}",
        ["mount_type"] = $"{Player.mountData.currentMountDetail.mountType}", ["mount_level"] = $"{Player.mountData.currentMountDetail.level}",
    };

    static string Milliseconds(double seconds) => Math.Ceiling(seconds * 1000).ToString(CultureInfo.InvariantCulture);
}
