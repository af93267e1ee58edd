namespace Halvane.Framework;

/// <summary>All campaigns that the player has to do with, and what outlasts them.</summary>
public sealed class CampaignIndex
{
    public const int CurrentVersion = 1;
    public const string Active = "active", Ended = "ended", Cleaned = "cleaned";

    [JsonProperty("v")] public int Version = CurrentVersion;

    /// <summary>How far each has come. One that is cleaned is never joined again, as long as it stands here.</summary>
    [JsonProperty("campaigns")] public Dictionary<string, string> Campaigns = [];
    [JsonProperty("clock")] public ClockSave Clock = new();

    /// <summary>What past campaigns have brought, until the player has seen it.</summary>
    [JsonProperty("results")] public Dictionary<string, ResultSave> Results = [];

    public CampaignIndex Normalize()
    {
        (Campaigns, Clock, Results) = (Campaigns ?? [], Clock ?? new(), Results ?? []);
        return this;
    }
}

public sealed class ClockSave
{
    /// <summary>The latest time and day that were ever told.</summary>
    [JsonProperty("maxNow")] public long MaxNow;
    [JsonProperty("lastTrusted")] public long LastTrustedNow;
    [JsonProperty("maxDay")] public long MaxGameDay = long.MinValue;
}

public sealed class ResultSave
{
    [JsonProperty("titleKey")] public string? TitleKey;
    [JsonProperty("skin")] public string? Skin;
    [JsonProperty("banner")] public string? Banner;
    [JsonProperty("ended")] public long EndedAt;
    [JsonProperty("until")] public long ShownUntil;
    [JsonProperty("items")] public List<ItemAmount> Items = [];

    /// <summary>In which they were sent.</summary>
    [JsonProperty("settlement")] public string? SettlementId;
    [JsonProperty("endResults")] public List<EndResultSave> EndResults = [];
    [JsonProperty("template")] public string? TemplateId;
    [JsonProperty("totals")] public Dictionary<string, long> Totals = [];
}

/// <summary>How one module ended, in its own words.</summary>
public sealed class EndResultSave
{
    [JsonProperty("typeId")] public string TypeId = "";
    [JsonProperty("nodeId")] public string NodeId = "";
    [JsonProperty("data")] public string Data = "";
}

public static class CampaignSaveKeys
{
    public const string Index = "campaign.index", CampaignPrefix = "campaign.", TypePrefix = "moduletype.";

    public static string Campaign(string campaignId) => CampaignPrefix + campaignId;

    public static string Type(string typeId) => TypePrefix + typeId;
}
