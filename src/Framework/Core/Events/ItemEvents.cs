namespace Halvane.Framework;

/// <summary>Items have been added and stored. One event for each item, however many lines the grant had.</summary>
public readonly record struct ItemGrantedEvent(string ItemId, long Amount, long NewTotal, string? Source) : IEvent;

/// <summary>Items have been taken and the rest stored.</summary>
public readonly record struct ItemSpentEvent(string ItemId, long Amount, long NewTotal, string? Source) : IEvent;

/// <summary>A module could not be paid.</summary>
/// <param name="Missing">What the player lacks, and how much of it.</param>
public readonly record struct ItemShortageEvent(string InstanceId, IReadOnlyList<ItemAmount> Missing) : IEvent;
