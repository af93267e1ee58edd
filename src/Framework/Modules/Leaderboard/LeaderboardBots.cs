namespace Halvane.Framework;

/// <summary>How the other players on a board play: they follow what the player does, so that there is always a race.</summary>
public sealed class LeaderboardBots
{
    public static readonly MinMax DefaultStartPercent = new(60, 70), DefaultIntervalMinutes = new(180, 420), DefaultFirstPlayMinutes = new(1, 60);

    /// <summary>What shows how busy the player is.</summary>
    [JsonProperty("activity")] public List<ActivityLink?>? Activity = [];
    [JsonProperty("freshness")] public Freshness? Freshness;

    /// <summary>The busier the player, the weaker the others.</summary>
    [JsonProperty("strengthCurve")] public List<StrengthPoint?>? StrengthCurve = [];

    /// <summary>What each place scores beside the player; 0 for one who never plays.</summary>
    [JsonProperty("ratios")] public List<RatioPoint?>? Ratios = [];
    [JsonProperty("spreadPercent")] public int SpreadPercent;
    [JsonProperty("types")] public List<BotType?>? Types = [];
    [JsonProperty("startPercent")] public MinMax? StartPercent;
    [JsonProperty("intervalMinutes")] public MinMax? IntervalMinutes;
    [JsonProperty("firstPlayMinutes")] public MinMax? FirstPlayMinutes;

    /// <summary>So long before the end everybody takes his last place; 0 for no such time.</summary>
    [JsonProperty("settleLockMinutes")] public int? SettleLockMinutes;
    [JsonProperty("floorValue")] public long? FloorValue;
    [JsonProperty("runOn")] public RunOn? RunOn;
    [JsonProperty("react")] public React? React;
}

/// <summary>One thing that counts as being busy. Exactly one of the five sources is set.</summary>
public sealed class ActivityLink
{
    public const string EventPlayMinutes = "play_minutes", EventVisits = "visits", EventActiveDays = "active_days", EventModulesPlayed = "modules_played";
    public const string EventPrefix = "event:", PlayerPrefix = "player:", EarnedPrefix = "earned:";

    [JsonProperty("source"), InputPort("activity", Role = PortRole.Value)] public ValueSource? Source;
    [JsonProperty("earned")] public EarnedItem? Earned;
    [JsonProperty("event")] public string? Event;
    [JsonProperty("signal")] public string? Signal;
    [JsonProperty("player")] public string? Player;
    [JsonProperty("weight")] public int Weight;

    /// <summary>Either a count that is enough, or something that is so or not.</summary>
    [JsonProperty("fullAt")] public long? FullAt;
    [JsonProperty("check")] public ActivityCheck? Check;

    /// <summary>What it is counted under; nothing for one that can't be counted.</summary>
    [JsonIgnore]
    public string? Key => this switch
    {
        { Source: { } source } => source.IsNumber ? $"{source.NodeId}/{source.Value}" : null,
        { Earned: { } earned } => earned.IsSet ? $"{EarnedPrefix}{earned.NodeId}/{earned.Item}" : null,
        { Signal: { } signal } => Prefixed("@", signal),
        { Event: { } id } => Prefixed(EventPrefix, id),
        _ => Prefixed(PlayerPrefix, Player),
    };

    [JsonIgnore] public bool IsPlayer => this is { Player: not null, Source: null, Earned: null, Event: null, Signal: null };

    /// <summary>Whether it counts for less after a while.</summary>
    [JsonIgnore] public bool Fades => Check is null && !IsPlayer;

    [JsonIgnore] public int SourceCount => new object?[] { Source, Earned, Event, Signal, Player }.Count(static one => one is not null);

    public static bool IsKnownEvent(string? id) => id is EventPlayMinutes or EventVisits or EventActiveDays or EventModulesPlayed;

    static string? Prefixed(string prefix, string? id) => string.IsNullOrWhiteSpace(id) ? null : prefix + id;
}

/// <summary>An item as one module gives it.</summary>
public sealed class EarnedItem
{
    [JsonProperty("nodeId")] public string? NodeId;
    [JsonProperty("item")] public string? Item;

    [JsonIgnore] public bool IsSet => !string.IsNullOrWhiteSpace(NodeId) && !string.IsNullOrWhiteSpace(Item);

    public bool Matches(ItemGrantedEvent granted, string campaignId, Func<string, string, bool>? isItem) =>
        IsSet && granted.Amount > 0 && granted.Source == ContractIds.InstanceId(campaignId, NodeId!) && isItem?.Invoke(granted.ItemId, Item!) is true;
}

public sealed class ActivityCheck
{
    public const string OpAtLeast = "gte", OpAtMost = "lte", OpEqual = "eq";

    [JsonProperty("op")] public string? Op;
    [JsonProperty("value")] public long? Value;

    public static bool IsKnownOp(string? op) => op is OpAtLeast or OpAtMost or OpEqual;

    public bool IsMet(double x) => Op switch { OpAtLeast => x >= (Value ?? 0), OpAtMost => x <= (Value ?? 0), _ => x == (Value ?? 0) };
}

/// <summary>How long it counts that the player was busy.</summary>
public sealed class Freshness
{
    [JsonProperty("graceMinutes")] public int? GraceMinutes;
    [JsonProperty("decayMinutes")] public int? DecayMinutes;
    [JsonProperty("floorPercent")] public int? FloorPercent;
}

/// <summary>A way to play: when, how often, how steadily.</summary>
public sealed class BotType
{
    [JsonProperty("name")] public string? Name;
    [JsonProperty("weight")] public double? Weight;
    [JsonProperty("pace")] public double? Pace;
    [JsonProperty("startPercent")] public MinMax? StartPercent;
    [JsonProperty("intervalMinutes")] public MinMax? IntervalMinutes;
}

public sealed class MinMax(int? min = null, int? max = null)
{
    [JsonProperty("min")] public int? Min = min;
    [JsonProperty("max")] public int? Max = max;

    [JsonIgnore] public bool IsSet => Min is not null && Max is not null;

    public static MinMax OrElse(MinMax? range, MinMax fallback) => range is { IsSet: true } ? range : fallback;

    public double At(double u) => Min!.Value + (Max!.Value - Min.Value) * u;
}

public sealed class StrengthPoint
{
    [JsonProperty("activity")] public int Activity;
    [JsonProperty("strength")] public double Strength;
}

public sealed class RatioPoint
{
    [JsonProperty("rank")] public int Rank;
    [JsonProperty("ratio")] public double Ratio;
}

/// <summary>Those around the player answer when he climbs.</summary>
public sealed class React
{
    public const int DefaultRanks = 3, DefaultChancePercent = 40;

    public static readonly MinMax DefaultDelaySeconds = new(30, 180), DefaultStepPercent = new(30, 70);

    [JsonProperty("ranks")] public int? Ranks;
    [JsonProperty("chancePercent")] public int? ChancePercent;
    [JsonProperty("delaySeconds")] public MinMax? DelaySeconds;
    [JsonProperty("stepPercent")] public MinMax? StepPercent;
}

/// <summary>The others go on when the player stops.</summary>
public sealed class RunOn
{
    [JsonProperty("graceMinutes")] public int? GraceMinutes;
    [JsonProperty("percentPerDay")] public double? PercentPerDay;
}
