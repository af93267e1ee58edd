namespace Halvane.Framework;

public enum ModuleState { Uninitialized, Upcoming, Active, Completed, Ended, Disposed, Faulted }

public readonly record struct ModuleStateChangedEvent(string InstanceId, string TypeId, ModuleState From, ModuleState To) : IEvent;

/// <summary>A module has reached its goal; one that can be repeated reaches it many times.</summary>
public readonly record struct ModuleCompletedEvent(string InstanceId, string TypeId, string? ResultCode) : IEvent;

/// <summary>A module reports one of the numbers that others may score by.</summary>
/// <param name="PaidItemId">The item that the player paid for it, if any.</param>
public readonly record struct ModuleValueEvent(string CampaignId, string NodeId, string InstanceId, string ValueId, long Value, string? PaidItemId = null) : IEvent
{
    public string? PaidItemId { get; } = string.IsNullOrEmpty(PaidItemId) ? null : PaidItemId;

    public bool IsPaid => PaidItemId is not null;
}

/// <summary>The button that leads to a module, or to a whole campaign, looks different now.</summary>
public readonly record struct ModuleEntryPointChangedEvent(string InstanceId, bool Visible, int Badge, string? IconKey, bool Highlight) : IEvent;

public readonly record struct ModuleOpenedEvent(string InstanceId) : IEvent;

public readonly record struct ModuleClosedEvent(string InstanceId) : IEvent;
