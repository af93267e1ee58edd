using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>One campaign as its file tells it: when it runs, for whom, how it looks, and the modules it is put together from.</summary>
public sealed class CampaignConfig
{
    public const string StatusLive = "live", StatusCancelled = "cancelled";

    [JsonProperty("campaignId")] public string CampaignId = "";
    [JsonProperty("templateId")] public string? TemplateId;
    [JsonProperty("revision")] public int Revision;
    [JsonProperty("status")] public string? Status = StatusLive;
    [JsonProperty("schedule")] public CampaignSchedule? Schedule;
    [JsonProperty("presentation")] public CampaignPresentation Presentation = new();
    [JsonProperty("minBuild")] public string? MinBuild;

    /// <summary>Rules about players, in the game's own words.</summary>
    [JsonProperty("segments")] public JToken? Segments;
    [JsonProperty("unlockStage")] public int? UnlockStage;

    /// <summary>Items that nobody outside the campaign knows.</summary>
    [JsonProperty("items")] public List<CampaignItemConfig> Items = [];
    [JsonProperty("nodes")] public List<NodeConfig> Nodes = [];
    [JsonProperty("flow")] public FlowConfig? Flow;

    /// <summary>The file as it was read, to be kept with the player's save.</summary>
    [JsonIgnore] public JObject Source = [];
    [JsonIgnore] public DateTime StartUtc, EndUtc;

    /// <summary>How long after its end the player can still look at what it brought.</summary>
    [JsonIgnore] public TimeSpan ClaimGrace;

    IReadOnlyList<RewardPreviewEntry>? possibleRewards;

    [JsonIgnore] public bool IsCancelled => Status == StatusCancelled;

    public CampaignItemConfig? FindItem(string? itemId) => itemId is null ? null : Items.Find(item => item.ItemId == itemId);

    /// <summary>What one can win in it, for those who have not begun.</summary>
    public IReadOnlyList<RewardPreviewEntry> PossibleRewards() => possibleRewards ??= RewardPreviews.Of(this);
}

public sealed class CampaignSchedule
{
    [JsonProperty("startUtc")] public string? StartUtc;
    [JsonProperty("endUtc")] public string? EndUtc;
    [JsonProperty("claimGraceHours")] public double ClaimGraceHours;
}

/// <summary>How a campaign introduces itself.</summary>
public sealed class CampaignPresentation
{
    public const string RewardPreviewKey = "rewardPreview", DescriptionKeyName = "description", RulesKeyName = "rules";

    [JsonProperty("titleKey")] public string? TitleKey;
    [JsonProperty("iconKey")] public string? IconKey;
    [JsonProperty("skin")] public string? Skin;
    [JsonProperty("banner")] public string? Banner;

    /// <summary>Whatever else the file says about it.</summary>
    [JsonExtensionData] public IDictionary<string, JToken> Extra = new Dictionary<string, JToken>();

    public List<RewardPreviewEntry> RewardPreview() => RewardPreviews.Listed(Extra.TryGetValue(RewardPreviewKey, out var rows) ? rows as JArray : null);

    public string? DescriptionKey() => ExtraString(DescriptionKeyName);

    public string? RulesKey() => ExtraString(RulesKeyName);

    public string? ExtraString(string name) => Extra.TryGetValue(name, out var value) ? value.Words() : null;
}

public sealed class CampaignItemConfig
{
    [JsonProperty("itemId")] public string ItemId = "";
    [JsonProperty("onExpire")] public ItemExpiry? OnExpire;

    /// <summary>Its picture, by an address or by a name that skins know, where no skin has one.</summary>
    [JsonProperty("image")] public string? Image;
}

/// <summary>What becomes of an item that is left when its campaign ends.</summary>
public sealed class ItemExpiry
{
    [JsonProperty("convertTo")] public string? ConvertTo;
    [JsonProperty("rate")] public long Rate;
    [JsonProperty("remove")] public bool Remove;

    [JsonIgnore] public bool IsConversion => !string.IsNullOrEmpty(ConvertTo);

    /// <param name="trade">Knows what the rate is for the player.</param>
    public ItemAmount Convert(long amount, IItemTrade? trade) => new(ConvertTo!, long.CreateSaturating((Int128)amount * (trade?.Grown(ConvertTo!, Rate) ?? Rate)));
}

/// <summary>One module of a campaign, with what it is told.</summary>
public sealed class NodeConfig
{
    [JsonProperty("nodeId")] public string NodeId = "";
    [JsonProperty("typeId")] public string TypeId = "";
    [JsonProperty("minModuleVersion")] public string? MinModuleVersion;
    [JsonProperty("schemaVersion")] public int SchemaVersion = 1;
    [JsonProperty("enabled")] public bool Enabled = true;
    [JsonProperty("hudIcon")] public bool HudIcon;
    [JsonProperty("unlocked")] public bool Unlocked;
    [JsonProperty("unlockStage")] public int? UnlockStage;
    [JsonProperty("config")] public JObject Config = [];
}
