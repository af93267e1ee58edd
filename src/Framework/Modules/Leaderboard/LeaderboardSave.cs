using System.Globalization;

namespace Halvane.Framework;

/// <summary>What is kept of the player's boards.</summary>
public sealed class LeaderboardSave
{
    public const int CurrentVersion = 2;

    [JsonProperty("v")] public int Version = CurrentVersion;

    /// <summary>By game day.</summary>
    [JsonProperty("days")] public Dictionary<long, PeriodRecord?>? Days = [];
    [JsonProperty("season")] public PeriodRecord? Season = new();

    /// <summary>Ended boards whose end the player has not seen yet.</summary>
    [JsonProperty("results")] public List<string>? Results = [];

    /// <summary>The player has scored since he last looked.</summary>
    [JsonProperty("unseen")] public bool HasUnseenScore;

    public static string ResultId(string period, string key) => $"{period}:{key}";

    public PeriodRecord? Day(long gameDay, bool create = false)
    {
        if ((Days ??= []).GetValueOrDefault(gameDay) is { } known) return known;
        return create ? Days[gameDay] = new() : null;
    }

    /// <summary>Races of the first form can't be gone on with. Says whether anything has changed.</summary>
    public bool Upgrade()
    {
        if (Version > 1) return false;
        foreach (var day in Days?.Where(static day => day.Value is not { IsSettled: true }).Select(static day => day.Key).ToArray() ?? []) Days!.Remove(day);
        if (Season is not { IsSettled: true }) Season = new();
        Version = CurrentVersion;
        return true;
    }
}

/// <summary>One board, with all that its race needs to go on. All times are milliseconds since 1970.</summary>
public sealed class PeriodRecord
{
    [JsonProperty("has")] public bool Has;
    [JsonProperty("value")] public long Value;
    [JsonProperty("atUtc")] public long AtUtc;

    /// <summary>Who played when it began: another name later must not change the others.</summary>
    [JsonProperty("seedUser")] public string? SeedUser;
    [JsonProperty("settled")] public bool IsSettled;
    [JsonProperty("rank")] public int Rank;
    [JsonProperty("tier")] public int Tier = -1;
    [JsonProperty("mailId")] public string? MailId;
    [JsonProperty("items")] public List<ItemAmount>? Items;

    /// <summary>Who is shown with the result.</summary>
    [JsonProperty("top")] public List<LeaderboardResultRowState?>? Top;
    [JsonProperty("counts")] public Dictionary<string, long>? Counts;
    [JsonProperty("rises")] public Dictionary<string, long>? Rises;
    [JsonProperty("fills")] public Dictionary<string, double>? Fills;
    [JsonProperty("bots")] public List<BotState?>? Bots;
    [JsonProperty("doneUntil")] public long DoneUntil;
    [JsonProperty("lead")] public double Lead;
    [JsonProperty("playMs")] public long PlayMs;
    [JsonProperty("lastVisit")] public long LastVisit;
    [JsonProperty("lastActiveDay")] public long? LastActiveDay;

    /// <summary>Modules that were counted as played.</summary>
    [JsonProperty("played")] public List<string>? Played;
}

public sealed class BotState
{
    [JsonProperty("cur")] public long? Cur;
    [JsonProperty("reach")] public long Reach;
    [JsonProperty("reactAt")] public long? ReactAt;
    [JsonProperty("reactStep")] public double ReactStep;
}

/// <summary>A board that has ended.</summary>
public sealed record LeaderboardResult(string PeriodKey, string InstanceKey, LeaderboardPeriod Period, PeriodRecord Record);

/// <summary>Which day is which, inside a campaign.</summary>
public sealed class LeaderboardCalendar(Func<long, DateTime> gameDayStartUtc, DateTime campaignStartUtc, DateTime campaignEndUtc)
{
    const string SeasonInstance = "season";

    readonly Func<long, DateTime> gameDayStartUtc = gameDayStartUtc ?? throw new ArgumentNullException(nameof(gameDayStartUtc));

    public DateTime CampaignStartUtc => campaignStartUtc;
    public DateTime CampaignEndUtc => campaignEndUtc;

    public long LastDay => GameDayOf(campaignEndUtc.AddSeconds(-1));

    public static string InstanceKey(string periodKey, long day) => periodKey == LeaderboardConfig.DailyKey ? day.ToString(CultureInfo.InvariantCulture) : SeasonInstance;

    public static bool TryDay(string instanceKey, out long day) => long.TryParse(instanceKey, NumberStyles.Integer, CultureInfo.InvariantCulture, out day);

    public static long UnixMs(DateTime utc) => (long)(utc - DateTime.UnixEpoch).TotalMilliseconds;

    public static DateTime Min(DateTime a, DateTime b) => a < b ? a : b;

    public static DateTime Max(DateTime a, DateTime b) => a > b ? a : b;

    public long GameDayOf(DateTime utc) => (long)Math.Floor((utc - gameDayStartUtc(0)).TotalSeconds / 86400);

    /// <summary>After its last day the board stays on it.</summary>
    public long ShownDay(long today) => Math.Min(today, LastDay);

    public DateTime DayStartUtc(long day) => gameDayStartUtc(day);

    public DateTime NextDayUtc(long today) => Min(gameDayStartUtc(today + 1), campaignEndUtc);

    public (DateTime Start, DateTime End) Window(string periodKey, long day) => periodKey == LeaderboardConfig.DailyKey
        ? (Max(gameDayStartUtc(day), campaignStartUtc), Min(gameDayStartUtc(day + 1), campaignEndUtc))
        : (campaignStartUtc, campaignEndUtc);

    public DateTime ResultDateUtc(string periodKey, string instanceKey) =>
        periodKey == LeaderboardConfig.DailyKey && TryDay(instanceKey, out var day) ? gameDayStartUtc(day) : campaignEndUtc;
}
