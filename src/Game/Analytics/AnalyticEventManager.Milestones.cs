using System.Globalization;

namespace Halvane.Game;

// Reports that are made once in a player's life, when he has come so far. Those who look for players count them.
public static partial class AnalyticEventManager
{
    const int LastWatchedMap = 15, LastWatchedChapter = 5, MostDollars = 10;

    static readonly int[] LeagueStarts = [1, 3, 10, 50, 100], Videos = [1, 10, 20, 50];

    /// <summary>In dollars; from the last one on, every whole dollar counts.</summary>
    static readonly (double Dollars, string Label)[] Revenues =
    [
        (0.1, "0p1"), (0.2, "0p2"), (0.3, "0p3"), (0.4, "0p4"), (0.5, "0p5"), (0.6, "0p6"), (0.7, "0p7"), (0.8, "0p8"), (0.9, "0p9"), (1, "1"), (1.5, "1p5"), (2, "2"),
    ];

    static DataManager Player => DataManager.Instance;

    /// <summary>A map was won for the first time, and opened the next.</summary>
    public static void LogEventStoryLevelFirstComplete(int map)
    {
        var story = Player.storyModeData;
        var days = new Dictionary<string, string>
        {
            ["login_day"] = $"{(DateTimeHelper.Instance.GetTimeNow().Date - Player.playerData.firstLoginTime.Date).Days + 1}", ["playing_day"] = $"{Player.playerData.TotalPlayingDays}",
        };
        if (map <= LastWatchedMap) LogMilestone($"story_level_first_complete_{map}", days);
        if (story.HasClearedAllMapInStage && story.currentStage <= LastWatchedChapter) LogMilestone($"unlock_chapter_{story.currentStage}", days);
    }

    public static void LogEventLeagueStart(IReadOnlyDictionary<string, string> team)
    {
        if (!LeagueStarts.Contains(++DataManager.CountLeagueGameStart)) return;
        LogEvent($"league_game_start_{DataManager.CountLeagueGameStart}", new Dictionary<string, string>
        {
            ["player_lv"] = team["player_lv"], ["stage_id"] = $"{Player.storyModeData.currentMap}", ["mount_type"] = team["mount_type"], ["mount_level"] = team["mount_level"],
        });
    }

    public static void LogEventAdComplete(int watched)
    {
        if (Videos.Contains(watched)) LogMilestone($"ad_complete_{watched}");
    }

    /// <summary>A player sees a video that he has asked for. What the first three earn is told together.</summary>
    public static void LogEventBBAdComplete3(double revenue)
    {
        const int Together = 3;
        var number = Player.videoAdData.TimeWatchAds;
        if (number <= Together) revenue = Player.TotalRewardedAdRevenueBeforeBBAdComplete3 += revenue;
        if (number < Together) DataManager.ExecuteSave();
        else LogEvent("bb_ad_complete_3", new Dictionary<string, string> { ["value"] = Dollars(revenue) });
    }

    public static void LogEventRevenue(double dollars)
    {
        LogEvent("revenue_generated", new Dictionary<string, string> { ["value"] = Dollars(dollars) });
        var (last, total) = (DataManager.RecordLastRevenue, DataManager.RecordTotalRevenue += dollars);
        foreach (var (mark, label) in Revenues)
            if (last < mark && mark <= total) LogMilestone($"revenue_accumulated_{label}");
        for (var whole = Math.Max(2, (int)last) + 1; whole <= Math.Min(total, MostDollars); whole++) LogMilestone($"revenue_accumulated_{whole}");
        DataManager.RecordLastRevenue = total;
    }

    static string Dollars(double value) => value.ToString("0.00000000", CultureInfo.InvariantCulture);
}
