namespace Halvane.Framework;

/// <summary>What came of a grant, and how it is to be shown.</summary>
/// <param name="error">Why the items were not granted.</param>
public sealed class RewardReceipt(IReadOnlyList<ItemAmount>? items, string? source, bool isGranted, string? error = null)
{
    /// <summary>Nothing was to be granted, and that went well. Each caller gets its own, since it may add to it.</summary>
    public static RewardReceipt Empty => new([], null, isGranted: true);

    public IReadOnlyList<ItemAmount> Items { get; } = items ?? [];

    public string? Source => source;

    public bool IsGranted => isGranted;

    public string? Error => error;

    /// <summary>What the game itself attaches for its own presentation.</summary>
    public object? GameData { get; set; }

    public string? Title { get; set; }

    /// <summary>The items only fly to their counters; no popup shows them.</summary>
    public bool IsFlightOnly { get; set; }

    /// <summary>The grant that was held back to be made later.</summary>
    public string? HeldGrantId { get; set; }
}
