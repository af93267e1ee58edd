namespace Halvane.Framework;

/// <summary>Asks for a module's or a campaign's screen.</summary>
public readonly record struct OpenModuleRequest(string InstanceId, string Source) : IEvent
{
    public const string SourceHud = "hud", SourceFlow = "flow", SourceDeepLink = "deeplink", SourceItemSources = "item_sources";
}

public readonly record struct OpenCampaignListRequest(string Source) : IEvent;

/// <summary>Asks to show where an item of a campaign can be had.</summary>
public readonly record struct OpenItemSourcesRequest(string CampaignId, string? ItemId) : IEvent;

/// <summary>Asks to lead the player to where he can do what a signal tells of.</summary>
public readonly record struct OpenDeedRequest(string SignalId) : IEvent;

/// <summary>Asks to let items fly to their counters.</summary>
public readonly record struct ItemFlightRequest(string CampaignId, IReadOnlyList<ItemAmount> Items) : IEvent;
