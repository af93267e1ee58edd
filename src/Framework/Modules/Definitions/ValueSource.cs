namespace Halvane.Framework;

/// <summary>Where something that is counted comes from: a number that another module tells, or an item that modules of the campaign give.</summary>
public sealed class ValueSource
{
    [JsonProperty("nodeId")] public string? NodeId;
    [JsonProperty("value")] public string? Value;
    [JsonProperty("item")] public string? Item;

    [JsonIgnore] public bool IsNumber => !IsBlank(NodeId) && !IsBlank(Value) && IsBlank(Item);
    [JsonIgnore] public bool IsItem => !IsBlank(Item) && IsBlank(NodeId) && IsBlank(Value);
    [JsonIgnore] public bool IsSet => IsNumber || IsItem;

    public static bool IsBlank(string? text) => string.IsNullOrWhiteSpace(text);

    public bool Matches(ModuleValueEvent told, string campaignId) => IsNumber && told.CampaignId == campaignId && told.NodeId == NodeId && told.ValueId == Value;

    /// <summary>What is given back, or comes from outside the campaign, doesn't count.</summary>
    /// <param name="isItem">Whether a granted item is the one that is wanted.</param>
    public bool MatchesGrant(ItemGrantedEvent granted, string campaignId, Func<string, string, bool>? isItem) =>
        IsItem && granted.Source is { } source && !source.EndsWith(ModuleRuntime.RefundSourceSuffix, StringComparison.Ordinal)
        && ContractIds.TrySplitInstanceId(source, out var campaign, out _) && campaign == campaignId && isItem?.Invoke(granted.ItemId, Item!) is true;

    public override string ToString() => IsItem ? Item! : $"{NodeId}.{Value}";
}

/// <summary>A place in a running campaign where items can be had.</summary>
/// <param name="Items">Those that were asked for and that it has.</param>
/// <param name="IsOnHome">It has no screen, and stands on the first page of the campaign's hub.</param>
public sealed record ItemSource(ModuleInstance Instance, IReadOnlyList<string> Items, bool IsLocked, bool IsOpenable, bool IsOnHome)
{
    public static bool IsOnHomeOnly(ModuleInstance? instance) => instance is { HasUI: false, Module: IModuleHomeRows };

    public static ItemSource? FirstOpenable(IReadOnlyList<ItemSource?>? sources) => sources?.FirstOrDefault(static source => source is { IsOpenable: true });
}
