namespace Halvane.Framework;

/// <summary>What the player holds.</summary>
public interface IInventoryService
{
    long GetAmount(string? itemId);

    bool CanAfford(IReadOnlyList<ItemAmount>? cost);

    /// <summary>Takes all of it or nothing.</summary>
    /// <param name="source">What it is spent for.</param>
    bool TrySpend(IReadOnlyList<ItemAmount>? cost, string source);

    void Grant(IReadOnlyList<ItemAmount>? items, string source);

    /// <summary>Gives back what was spent before.</summary>
    void Refund(IReadOnlyList<ItemAmount>? cost, string source);
}
