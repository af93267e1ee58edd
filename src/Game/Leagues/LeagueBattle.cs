using System.Globalization;
using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>A run in the league, which lasts as long as the ship does.</summary>
public sealed class LeagueBattle : ICustomGameplayMode
{
    static DataManager Player => DataManager.Instance;

    /// <summary>Whether one is played now.</summary>
    public static bool IsPlayed => GameSetting.gamePlayMode == GameSetting.GamePlayMode.Endless;

    public override GameSetting.GamePlayMode Kind => GameSetting.GamePlayMode.Endless;

    public override string ReportName => "league";

    public override GamePlayModeInfo ModeInfo => BattleModes.Read<UnLimitedModeInfo>("league");

    public override int Price => GameInformation.instance.endlessModeInfo.energyCost;

    public override ScreenID Screen => ScreenID.LeaderboardLeague;

    public override MainMenuDefaultScene LeadsTo => MainMenuDefaultScene.Endless;

    public override BattleDefaultTab? Tab => BattleDefaultTab.Endless;

    public override BattleGift Gift
    {
        get
        {
            var (box, state) = (GameInformation.instance.endlessModeInfo.dailyBattleGiftBoxInfo, Player.EndlessModeRewardData);
            return new(state.currentPoint, box.limitPoint, Math.Max(0, box.MaxGiftRemote - state.receivedRewardToday));
        }
    }

    public override string RefusalId => "PopupDialog_ErrorPlayLeagueLeaderboard";

    public override void AddToHud(GamePlayManager battle, SceneObject hud)
    {
        hud.Add(PanelComboInfoController.Template.Build()).Need<PanelComboInfoController>().Follow(battle);
        hud.Add(new NextLeagueAhead { panel = battle.hud!.collectObject, battle = battle.collectionInfo });
    }

    public override void Start(Answered<WSStartGameResponse> answered) => WebserviceHelper.Instance.StartGame("", (isDone, error, answer) =>
    {
        if (isDone) Player.leaderboardDataV2.isRankedUp = false;
        answered(isDone, error, answer);
    });

    /// <summary>A run that is over needs no words; the board is next.</summary>
    public override Routine ShowEnd(GamePlayManager battle, bool isWin) => isWin ? battle.ShowVictory() : default;

    public override Routine BookEnd(GamePlayManager battle, bool isWin) => new ScoreSubmission<WSPostScoreResponse>("Endless")
    {
        Post = answered => WebserviceHelper.Instance.PostScore(Player.gameId!, GamePlayManager.SecondsPlayed, GamePlayManager.SecondsByClock, battle.collectionInfo, answered),
        Done = answer =>
        {
            battle.CountForMissions();
            UtilitiesForGamePlayManager.HandleAfterSubmitScoreOnEndlessMode(battle, answer);
            TellOfEnd(battle);
        },
        LabelWhenRefused = Constant.kOk,
    }.Run();

    public override void Tell(GamePlayManager battle, BattleMoment moment)
    {
        if (moment != BattleMoment.Begins) return;
        var team = Team();
        AnalyticEventManager.LogEventLeagueStart(team);
        AnalyticEventManager.LogEvent("league_game_start", team);
    }

    static void TellOfEnd(GamePlayManager battle)
    {
        var run = Team();
        var minutes = Math.Floor(battle.collectionInfo.TimeClearBattleInSeconds / 6) / 10;
        (run["time_played"], run["score"]) = (minutes.ToString(CultureInfo.InvariantCulture), $"{battle.RoundedUpScore}");
        (run["health_lost"], run["current_wave"]) = ($"{battle.collectionInfo.healthLostTotal}", $"{battle.waveManager.indexWave}");
        AnalyticEventManager.LogEvent("league_game_over", run);
        DataManager.CountLeagueGameOver++;
    }

    /// <summary>Who flies, and how much the season strengthens them.</summary>
    static Dictionary<string, string> Team()
    {
        var (ship, pets) = (Player.mountData.currentMountDetail, Player.petData);
        return new()
        {
            ["player_lv"] = $"{Player.playerData.level}", ["mount_type"] = $"{ship.mountType}", ["mount_level"] = $"{ship.level}",
            ["value"] = $"{GameInformation.instance.leagueSeasonMetaData.GetTotalCountTeamMatchedBoostData(ship, pets.currentPetOnLeftDetail, pets.currentPetOnRightDetail)}",
        };
    }

    public override Routine Return(MainMenuScreenController menu, Action? onShown) => menu.GoToLeaderboard(afterGameplay: true, onShown);
}
