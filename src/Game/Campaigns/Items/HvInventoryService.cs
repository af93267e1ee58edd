/*
 * Keeps the two purses that campaigns pay from and give into: campaign items in CampaignItems, and
 * the game's items in the player data. The id alone decides the purse, and Split parts a merged
 * list by it. TrySpend asks CanAfford about the whole cost before it takes anything, while Grant
 * raises plain balances itself and leaves the game's other things to Rewards.Give. Events go out
 * once balances have changed, so they carry the new amount.
 */
using Halvane.Framework;

namespace Halvane.Game;

/// <summary>
/// What the player can pay campaigns with: their own items, which only they know, and those of the game's that they are allowed to
/// take.
/// </summary>
/// <param name="spendable">The game's items that can be a price.</param>
public sealed class HvInventoryService(PersistentInventory campaignItems, IEventBus? bus, IEnumerable<string>? spendable, BridgeLogger? log) : IInventoryService
{
    /// <summary>
    /// Parsed once, through Read, which drops what it warns about; with a null list no game item
    /// can be a price.
    /// </summary>
    readonly HashSet<ItemInfo.ItemID> spendable = [.. spendable?.SelectMany(text => Read(text, log)) ?? []];

    public PersistentInventory CampaignItems { get; } = campaignItems ?? throw new ArgumentNullException(nameof(campaignItems));

    public static bool IsCampaignItem(string? itemId) => ContractIds.TrySplitCampaignItemId(itemId, out _, out _);

    public bool IsSpendable(string? itemId) => HvItems.TryParse(itemId, out var item) && spendable.Contains(item);

    public long GetAmount(string? itemId) => IsCampaignItem(itemId) ? CampaignItems.GetAmount(itemId) : HvItems.TryParse(itemId, out var item) ? HvItems.GetBalance(item) : 0;

    /// <summary>
    /// Lines of one item have to be merged first: with a balance of 100, costs of 60 and 50 would
    /// each pass alone, though together they need 110.
    /// </summary>
    public bool CanAfford(IReadOnlyList<ItemAmount>? cost) =>
        ItemAmount.MergeAmounts(cost).TrueForAll(line => (IsCampaignItem(line.ItemId) || IsSpendable(line.ItemId)) && GetAmount(line.ItemId) >= line.Amount);

    public bool TrySpend(IReadOnlyList<ItemAmount>? cost, string source)
    {
        var merged = ItemAmount.MergeAmounts(cost);
        if (!CanAfford(merged)) return false;
        var (ofGame, ofCampaigns) = Split(merged);
        // The player data is checked before CampaignItems.TrySpend, since that call already takes
        // items; the other way round, a refusal here would leave the campaign part paid.
        if (ofGame.Count > 0 && !DataManager.CanHandleData || !CampaignItems.TrySpend(ofCampaigns, source)) return false;
        Change(ofGame, -1);
        foreach (var line in ofGame) bus?.Publish(new ItemSpentEvent(line.ItemId, line.Amount, GetAmount(line.ItemId), source));
        return true;
    }

    public void Grant(IReadOnlyList<ItemAmount>? items, string source)
    {
        var (ofGame, ofCampaigns) = Split(ItemAmount.Merge(items));
        CampaignItems.Grant(ofCampaigns, source);
        if (ofGame.Count == 0) return;
        if (!DataManager.CanHandleData) throw new InvalidOperationException("the player data is not loaded");
        // Plain balances are raised directly; things such as equipment, pets and opened chests
        // have to be made into rewards first.
        var plain = ofGame.FindAll(static line => HvItems.TryParse(line.ItemId, out var item) && HvItems.HasPlainBalance(item));
        Change(plain, 1);
        var others = HvItems.ToGameRewards(ofGame.Except(plain), log is null ? null : log.Error);
        if (others.Count > 0)
            using (BridgeSignals.Suppress())
                Rewards.Give(others, source);
        foreach (var line in ofGame) bus?.Publish(new ItemGrantedEvent(line.ItemId, line.Amount, GetAmount(line.ItemId), source));
    }

    public void Refund(IReadOnlyList<ItemAmount>? cost, string source) => Grant(cost, source);

    /// <summary>Those of the game, and those of campaigns.</summary>
    internal static (List<ItemAmount> OfGame, List<ItemAmount> OfCampaigns) Split(List<ItemAmount> items) =>
        (items.FindAll(static line => !IsCampaignItem(line.ItemId)), items.FindAll(static line => IsCampaignItem(line.ItemId)));

    static IEnumerable<ItemInfo.ItemID> Read(string text, BridgeLogger? log)
    {
        if (HvItems.TryParse(text, out var item) && HvItems.HasPlainBalance(item)) return [item];
        log?.Warning($"'{text}' cannot be a price: unknown, or its balance is not a plain one");
        return [];
    }

    static void Change(List<ItemAmount> items, int sign)
    {
        if (items.Count == 0) return;
        using var quiet = BridgeSignals.Suppress();
        // Capped before the cast, because a long above int.MaxValue could otherwise turn into a
        // change of the wrong sign.
        foreach (var line in items)
            if (HvItems.TryParse(line.ItemId, out var item)) DataHelper.UpdateBalance(DataManager.Instance.playerData, item, sign * (int)Math.Min(int.MaxValue, line.Amount));
        DataManager.ExecuteSave();
    }
}
