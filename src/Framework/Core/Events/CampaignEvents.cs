namespace Halvane.Framework;

public enum CampaignState { Upcoming, Active, Ended, Cleaned, Unsupported }

public readonly record struct CampaignStateChangedEvent(string CampaignId, CampaignState State) : IEvent;

/// <summary>The player has opened the campaign's hub.</summary>
public readonly record struct CampaignOpenedEvent(string CampaignId) : IEvent;

/// <summary>The campaign's hub has gone.</summary>
public readonly record struct CampaignClosedEvent(string CampaignId) : IEvent;

/// <summary>What an ended campaign still owed the player has been delivered.</summary>
public readonly record struct CampaignSettledEvent(string CampaignId) : IEvent;

/// <summary>What happens to the module that a step of a campaign's flow leads to.</summary>
public enum FlowAction { None, Highlight, Toast, AutoOpen }

public readonly record struct FlowNodeUnlockedEvent(string CampaignId, string InstanceId, FlowAction Action) : IEvent;
