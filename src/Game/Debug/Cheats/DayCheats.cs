using Halvane.Game.Debug.Tools;

namespace Halvane.Game.Debug.Cheats;

/// <summary>As if days had passed, a season had ended, or an event had come further.</summary>
static class DayCheats
{
    static DataManager Player => DataManager.Instance;

    static DateTime Now => DateTimeHelper.Instance.GetTimeNow();

    [ConsoleCommand("daysago", "The player was here last so many days ago")]
    static void CheatNextDay(int days)
    {
        DateTimeHelper.Instance.SaveCurrentDateLogin(Now.AddDays(-days));
        Player.playerData.LastPlayingDate = Now.AddDays(-days);
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("sleep", "The machine has slept for so many hours: only the device's clock has gone on")]
    static void Sleep(int hours) => World.Current.Lasting<DeviceClock>().Turn(DeviceClock.UtcNow.AddHours(hours));

    [ConsoleCommand("playdays", "The player has played on so many days")]
    static void SetSegmentPlayingDays(int days)
    {
        Player.playerData.TotalPlayingDays = (ulong)Math.Max(0, days);
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("gift", "Today's gift waits again: the one of that day")]
    static void ComeToDay(int day)
    {
        var calendar = Player.dailyLoginRewardData;
        (calendar.lastReceiveRewardDate, calendar.numberOfRewardReceived) = (DateTime.MinValue, Math.Max(1, day) - 1);
        DailyLoginRewardController.Show();
    }

    [ConsoleCommand("streak", "The scarf of the day begins anew")]
    static void ResetDailyStreak() => Player.DailyStreakData.ResetOnNewDay();

    [ConsoleCommand("supplies", "All supplies for videos wait in five seconds")]
    static void RefreshFreeChest()
    {
        var shop = Player.shopData;
        shop.nextFreeDroneChest = shop.nextFreeEquipmentChest = shop.nextFreePremiumDroneChest = shop.nextFreePremiumEquipmentChest = shop.nextFreeShipShardChest = Now.AddSeconds(5);
        foreach (var egg in RewardAdHelper.Supplies.Keys) MessageBroker.Default.Publish(new MsgRefreshEggShopCountdown(egg));
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("freebies", "Free gold and diamonds wait again")]
    static void ResetFreeGoldAndDiamond()
    {
        var videos = Player.videoAdData;
        videos.ResetOnNewDay();
        (videos.goldTimeSetData, videos.gemTimeSetData) = (null, null);
        videos.nextEarnGoldTime = videos.nextEarnDiamondTime = Now.AddSeconds(2);
        // This also tells the shop.
        Player.FreeDailyData.ResetOnNewDay();
    }

    [ConsoleCommand("goods", "The shop has the goods of a new day")]
    static void ResetDailyShopItems() => DailyShopManager.ResetDailyShopOnNewCycle();

    [ConsoleCommand("hunts", "New maps for the treasure hunt")]
    static void ResetTreasureHuntV2() => Player.TreasureHuntV2Data.RefreshNewTreasureLandsIfNeeded();

    [ConsoleCommand("oldbackup", "The copy in the cloud is two days old")]
    static void ResetSaveAccount()
    {
        Player.lastSaveTime = Now.AddDays(-2);
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("clocks", "What time it is: for the game, here, and where its day begins")]
    static string PrintDateTimes() => $"""
        DateTime Now: {Now}
        DateTime Local: {DateTimeHelper.Instance.GetTimeNowLocal()}
        DateTime SanFransicco: {DateTimeHelper.Instance.GetTimeNowSanFrancisco()}
        """;

    [ConsoleCommand("note", "The device reminds the player of the game after so many seconds")]
    static void CreateFakeNotify(int seconds) => ApplicationManager.Instance.ScheduleNotification(ENUM_NOTI.NONE, "test", "hello world", seconds, checkScheduleOverlap: false);

    [ConsoleCommand("notes", "All that the device reminds the player of comes within the next minutes")]
    static void TestAllNotify()
    {
        var shop = Player.shopData;
        (shop.nextFreeDroneChest, shop.nextFreeEquipmentChest, shop.nextFreePremiumDroneChest) = (Now.AddSeconds(30), Now.AddSeconds(60), Now.AddSeconds(90));
        (shop.nextFreePremiumEquipmentChest, shop.nextFreeShipShardChest) = (Now.AddSeconds(120), Now.AddSeconds(150));
        foreach (var slot in Player.inventoryData.eggStoreData.slots.Where(static slot => slot.status == EggStatus.Hatching)) slot.timeLeft = 60;
        DataManager.ExecuteSave();
        ApplicationManager.Instance.ScheduleNotifications();
    }

    [ConsoleCommand("passnext", "The season is over")]
    static void CheatNextSeasonPass()
    {
        Player.nextSeasonPassDate = Player.nextSeasonPassDate.AddMonths(-1).AddDays(-2);
        Player.ValidatePreSeasonPassData();
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("passolder", "The season has begun two days earlier")]
    static void CheatSeasonPassDateStart()
    {
        Player.playerData.SeasonPass.dateStart = Player.playerData.SeasonPass.dateStart.AddDays(-2);
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("passpoints", "So many points for the season")]
    static void CheatAddBattlePassPoints(int points)
    {
        Player.playerData.SeasonPass.AddPoints(Math.Max(0, points));
        MainMenuScreenController.instance.OrNull()?.ShowEffectAndGainBattlePoint(Math.Max(0, points), default);
    }

    [ConsoleCommand("score", "The week's best score in the league")]
    static void SetPlayerScore(int score) => Player.bestScoreInWeek2 = score;

    [ConsoleCommand("leagueend", "The league's week ends in ten seconds")]
    static void CheatFinishLeague()
    {
        var league = Player.leaderboardDataV2;
        (league.leagueEndDate, league.hasReward, league.scoreOfLastLeague) = (Now.AddSeconds(10), true, Player.bestScoreInWeek2);
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("leagueleft", "How long the league's season still lasts")]
    static string LogRemainSeason()
    {
        // Seasons turn by the server's wall clock; before the first, its beginning is waited for.
        var played = new DateTimeOffset(Now, TimeSpan.Zero).ToUnixTimeSeconds() - LeaderboardDataV2.startEndlessNewTimeStamp;
        const long Season = LeaderboardDataV2.offsetEndlessTimeDurationEachSeason;
        return $"[League] Season Meta Remain: {TimeSpan.FromSeconds(played < 0 ? -played : Season - played % Season):d' days / 'h':'m':'s}";
    }

    [ConsoleCommand("trophy", "The next achievement is reached")]
    static void CompleteAAchievement()
    {
        if (Player.achievementData.All.Find(static one => !one.IsCompleted) is { } next) next.currentValue = int.MaxValue;
    }

    [ConsoleCommand("mission", "The next mission is done: one of the day, or else of the season's weeks")]
    static void CompleteAMission()
    {
        var missions = Player.missionData;
        var open = missions.IsDailyMissionOn ? missions.DailyMissions.Concat<WSOrderedMissionDetail>(missions.CurrentWeeklyMissions.SelectMany(static week => week ?? [])) : missions.CurrentMissions;
        if (open.FirstOrDefault(static one => !one.IsCompleted) is not { } next) return;
        next.currentValue = next.currentTargetValue = next.GetRealTargetValue();
        MessageBroker.Default.Publish(new MsgRefreshUISeasonPass());
    }
}
