/*
 * Lets a module deal in items by the ids of its campaign's file, though the inventory knows the
 * campaign's own items by storage ids. Amounts, affordability and shown items are translated here;
 * transactions get the module's ids as they are, together with the instance. Rewards from a held
 * transaction are released before they are presented.
 */
namespace Halvane.Framework;

sealed class ModuleItems(ModuleRuntime runtime, ModuleInstance instance) : IModuleItems
{
    public long GetAmount(string itemId) => runtime.Inventory.GetAmount(ToStorageId(itemId));

    public bool CanAfford(IReadOnlyList<ItemAmount>? cost) => runtime.Inventory.CanAfford(instance.Campaign.ToStorage(cost));

    public bool IsCampaignItem(string? itemId) => instance.Campaign.Config.FindItem(itemId) is not null;

    public string ToStorageId(string itemId) => instance.Campaign.ToStorageId(itemId);

    /// <summary>
    /// The first id is the inventory's, the second the module's own, which is translated before the
    /// two are compared.
    /// </summary>
    public bool Is(string storageId, string itemId) => storageId == ToStorageId(itemId);

    /// <summary>
    /// For rewards known beforehand: the change runs when the transaction calls for it, and if it
    /// throws, no rewards are returned.
    /// </summary>
    public TransactionResult Transact(IReadOnlyList<ItemAmount>? cost, IReadOnlyList<ItemAmount>? rewards, Action? change = null) => Transact(cost, () =>
    {
        change?.Invoke();
        return rewards;
    });

    public TransactionResult Transact(IReadOnlyList<ItemAmount>? cost, Func<IReadOnlyList<ItemAmount>?> change) => runtime.transactions.Transact(instance, cost, change, isHeld: false);

    public TransactionResult TransactHeld(IReadOnlyList<ItemAmount>? cost, Func<IReadOnlyList<ItemAmount>?> change) => runtime.transactions.Transact(instance, cost, change, isHeld: true);

    public RewardReceipt? ReleaseHeld(RewardReceipt? receipt) => runtime.transactions.ReleaseHeldGrant(instance, receipt);

    public Task PresentAsync(RewardReceipt? receipt, CancellationToken cancellation = default) => PresentAsync(receipt, null, cancellation);

    public Task PresentAsync(RewardReceipt? receipt, IReadOnlyList<ItemAmount>? shown, CancellationToken cancellation = default)
    {
        // Release comes first, so it is attempted even where nothing is presented afterwards.
        if (ReleaseHeld(receipt) is not { IsGranted: true, Items.Count: > 0 } given) return Task.CompletedTask;
        // Replaces only the items that are displayed; if no valid line is left, the receipt's own
        // are shown.
        if (Shown(shown) is { Count: > 0 } others)
            given = new(others, given.Source, given.IsGranted, given.Error) { GameData = given.GameData, HeldGrantId = given.HeldGrantId, IsFlightOnly = given.IsFlightOnly };
        return runtime.Rewards.PresentAsync(given, cancellation);
    }

    public Task PresentPartAsync(RewardReceipt? receipt, IReadOnlyList<ItemAmount>? part, string? title, CancellationToken cancellation = default)
    {
        // The part is checked first: one with only zero amounts counts as empty, and then nothing
        // is released.
        if (Shown(part) is not { Count: > 0 } shown || runtime.transactions.ReleaseHeldPart(instance, receipt, shown) is not { IsGranted: true, Items.Count: > 0 } given) return Task.CompletedTask;
        return runtime.Rewards.PresentAsync(new(shown, given.Source, isGranted: true) { GameData = given.GameData, Title = title }, cancellation);
    }

    /// <summary>Line by line, as the module wants them to be seen.</summary>
    List<ItemAmount> Shown(IReadOnlyList<ItemAmount>? items) =>
        [.. items?.Where(static line => line.Amount >= 1 && !string.IsNullOrEmpty(line.ItemId)).Select(line => line with { ItemId = ToStorageId(line.ItemId) }) ?? []];
}
