namespace Halvane.Framework;

/// <summary>What is kept of a wheel. With the seed and the count, it goes on after a restart where it stopped.</summary>
public sealed class GachaSave
{
    [JsonProperty("v")] public int Version = GachaDrawer.SaveVersion;
    [JsonProperty("seed")] public ulong Seed;

    /// <summary>Random numbers taken so far.</summary>
    [JsonProperty("n")] public long RandomCount;
    [JsonProperty("draws")] public int TotalDraws;
    [JsonProperty("today")] public int DrawsToday;
    [JsonProperty("free")] public int FreeToday;
    [JsonProperty("day")] public long Day = long.MinValue;
    [JsonProperty("week")] public long Week = long.MinValue;
    [JsonProperty("weekDraws")] public int DrawsThisWeek;
    [JsonProperty("month")] public long Month = long.MinValue;
    [JsonProperty("monthDraws")] public int DrawsThisMonth;

    /// <summary>Draws since an entry last came.</summary>
    [JsonProperty("pity")] public Dictionary<string, int> Pity = [];

    /// <summary>How often an entry has come.</summary>
    [JsonProperty("got")] public Dictionary<string, int> Obtained = [];
    [JsonProperty("milestones")] public List<int> ClaimedMilestones = [];
    [JsonProperty("last")] public List<DrawResult> LastResults = [];
    [JsonProperty("packs")] public PackSave Packs = new();
}

/// <param name="IsByPity">It had to come.</param>
public sealed record DrawResult([property: JsonProperty("e")] string EntryId, [property: JsonProperty("p")] bool IsByPity);
