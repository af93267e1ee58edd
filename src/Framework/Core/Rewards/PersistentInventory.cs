namespace Halvane.Framework;

/// <summary>
/// Keeps amounts by item in a save service and tells the bus of every change. It never flushes: whoever owns the save
/// service does that.
/// </summary>
public sealed class PersistentInventory(ISaveLoadService save, IEventBus? bus = null, string key = PersistentInventory.DefaultKey) : IInventoryService
{
    public const string DefaultKey = "inventory";

    Dictionary<string, long> amounts = [];
    int loadedGeneration = -1;

    public IReadOnlyDictionary<string, long> Amounts => Load();

    public long GetAmount(string? itemId) => itemId is null ? 0 : Load().GetValueOrDefault(itemId);

    public bool CanAfford(IReadOnlyList<ItemAmount>? cost) => Covers(ItemAmount.MergeAmounts(cost));

    public bool TrySpend(IReadOnlyList<ItemAmount>? cost, string source)
    {
        var merged = ItemAmount.MergeAmounts(cost);
        if (!Covers(merged)) return false;
        if (merged.Count == 0) return true;
        var held = Load();
        foreach (var line in merged)
            if ((held[line.ItemId] -= line.Amount) == 0) held.Remove(line.ItemId);
        save.Save(key, held);
        foreach (var line in merged) bus?.Publish(new ItemSpentEvent(line.ItemId, line.Amount, GetAmount(line.ItemId), source));
        return true;
    }

    public void Grant(IReadOnlyList<ItemAmount>? items, string source)
    {
        var merged = ItemAmount.MergeAmounts(items);
        if (merged.Count == 0) return;
        var held = Load();
        foreach (var line in merged) held[line.ItemId] = ItemAmount.Sum(GetAmount(line.ItemId), line.Amount);
        save.Save(key, held);
        foreach (var line in merged) bus?.Publish(new ItemGrantedEvent(line.ItemId, line.Amount, GetAmount(line.ItemId), source));
    }

    public void Refund(IReadOnlyList<ItemAmount>? cost, string source) => Grant(cost, source);

    /// <summary>Takes away all items that belong to one campaign, and says what they were.</summary>
    public IReadOnlyList<ItemAmount> RemoveCampaignItems(string campaignId, string source)
    {
        // Ids of any other form are left alone: one odd entry must not keep all campaigns' items for ever.
        List<ItemAmount> removed = [.. from held in Load()
                                       where held.Key.Split(ContractIds.ItemSeparator) is [var campaign, not ""] && campaign == campaignId
                                       select new ItemAmount(held.Key, held.Value)];
        TrySpend(removed, source);
        return removed;
    }

    bool Covers(List<ItemAmount> cost) => cost.TrueForAll(line => GetAmount(line.ItemId) >= line.Amount);

    Dictionary<string, long> Load()
    {
        if (loadedGeneration == save.Generation) return amounts;
        loadedGeneration = save.Generation;
        return amounts = save.TryLoad<Dictionary<string, long>>(key, out var stored) && stored is not null ? new(stored) : [];
    }
}
