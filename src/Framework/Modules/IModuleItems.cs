namespace Halvane.Framework;

/// <summary>
/// How modules take and give items: each change is one transaction that happens as a whole or not at all, and what was
/// earned arrives once, whenever the game is closed.
/// </summary>
public interface IModuleItems
{
    long GetAmount(string itemId);

    bool CanAfford(IReadOnlyList<ItemAmount>? cost);

    /// <summary>Whether it belongs to the campaign, and not to the game.</summary>
    bool IsCampaignItem(string? itemId);

    /// <summary>What inventories and their events call an item.</summary>
    string ToStorageId(string itemId);

    bool Is(string storageId, string itemId);

    /// <param name="change">What it means for the module; if that fails, nothing has happened.</param>
    TransactionResult Transact(IReadOnlyList<ItemAmount>? cost, IReadOnlyList<ItemAmount>? rewards, Action? change = null);

    /// <param name="change">The same, which also decides on the rewards.</param>
    TransactionResult Transact(IReadOnlyList<ItemAmount>? cost, Func<IReadOnlyList<ItemAmount>?> change);

    /// <summary>The rewards wait for the module's own show; should none come, they are given after a minute.</summary>
    TransactionResult TransactHeld(IReadOnlyList<ItemAmount>? cost, Func<IReadOnlyList<ItemAmount>?> change);

    RewardReceipt? ReleaseHeld(RewardReceipt? receipt);

    /// <summary>Gives what was held, and shows it.</summary>
    Task PresentAsync(RewardReceipt? receipt, CancellationToken cancellation = default);

    /// <param name="shown">To be seen in place of the rewards themselves.</param>
    Task PresentAsync(RewardReceipt? receipt, IReadOnlyList<ItemAmount>? shown, CancellationToken cancellation = default);

    /// <summary>Gives and shows only a part of what was held.</summary>
    Task PresentPartAsync(RewardReceipt? receipt, IReadOnlyList<ItemAmount>? part, string? title, CancellationToken cancellation = default);
}
