namespace Halvane.Framework;

/// <summary>What a campaign says of its board: one that starts anew each day, and one for the whole campaign.</summary>
public sealed partial class LeaderboardConfig : ModuleConfig
{
    public const string DailyKey = "daily", SeasonKey = "season";
    public const int MinLobbySize = 2, MaxLobbySize = 200;

    /// <summary>The player and those who are played.</summary>
    [JsonProperty("lobbySize"), Minimum(MinLobbySize), Maximum(MaxLobbySize)] public int LobbySize = 100;
    [JsonProperty("daily")] public LeaderboardPeriod? Daily = new();
    [JsonProperty("season")] public LeaderboardPeriod? Season = new();

    public LeaderboardPeriod? Period(string? key) => key switch { DailyKey => Daily, SeasonKey => Season, _ => null };
}

/// <summary>One of the boards.</summary>
public sealed class LeaderboardPeriod
{
    public const string RankHighest = "highest", RankLowest = "lowest", RankTotal = "total";

    [JsonProperty("enabled")] public bool Enabled = true;
    [JsonProperty("tabLabel")] public string? TabLabel;
    [JsonProperty("boardTitle")] public string? BoardTitle;

    /// <summary>What the player is ranked by.</summary>
    [JsonProperty("source"), InputPort("{key}_value", Role = PortRole.Value)] public ValueSource? Source;

    /// <summary>The best number, the smallest one, or all together.</summary>
    [JsonProperty("rankBy")] public string? RankBy = RankHighest;
    [JsonProperty("display")] public LeaderboardDisplay? Display = new();
    [JsonProperty("rankTiers")] public List<RankTier?>? RankTiers = [];
    [JsonProperty("bots")] public LeaderboardBots? Bots = new();

    [JsonIgnore] public bool IsLowest => RankBy == RankLowest;

    public static bool IsKnownRankBy(string? rankBy) => rankBy is RankHighest or RankLowest or RankTotal;

    public int TierIndexOf(int rank) => RankTiers?.FindIndex(tier => tier?.Contains(rank) is true) ?? -1;

    public IReadOnlyList<ItemAmount> RewardsFor(int rank) => TierIndexOf(rank) is >= 0 and var tier ? RankTiers![tier]!.Rewards ?? [] : [];

    public RankTier? NextTierAbove(int rank) => RankTiers?.Where(tier => tier?.ToRank < rank).MaxBy(static tier => tier!.ToRank);
}

/// <summary>How scores are written.</summary>
public sealed class LeaderboardDisplay
{
    public const string FormatNumber = "number", FormatShort = "short", FormatTime = "time";

    [JsonProperty("format")] public string? Format = FormatNumber;
    [JsonProperty("decimals")] public int Decimals;
    [JsonProperty("unit")] public string? Unit;

    public static bool IsKnownFormat(string? format) => format is FormatNumber or FormatShort or FormatTime;
}

/// <summary>What those receive who end up between two ranks.</summary>
public sealed class RankTier
{
    [JsonProperty("fromRank")] public int FromRank;
    [JsonProperty("toRank")] public int ToRank;
    [JsonProperty("rewards"), OutputPort("{key}_rewards")] public List<ItemAmount>? Rewards = [];

    public bool Contains(int rank) => FromRank <= rank && rank <= ToRank;
}
