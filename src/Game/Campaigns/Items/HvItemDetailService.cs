/*
 * Decides how the game's items look in a campaign's cell and what a tap on them opens.
 * HvRewardLookService takes the look from HvItems.LookOf and adds a level text. In
 * HvItemDetailService, HasDetail says beforehand whether ShowDetail has something to open, so both
 * have to change together. HvRewardService sets Granted while it shows a grant and clears it
 * afterwards.
 */
using Halvane.Engine.Screens;
using Halvane.Framework;

namespace Halvane.Game;

/// <summary>How the game's own things look in the cells of campaigns.</summary>
public sealed class HvRewardLookService : IRewardLookService
{
    public Framework.RewardLook? LookOf(ItemAmount item) =>
        HvInventoryService.IsCampaignItem(item.ItemId) || HvItems.LookOf(item) is not { } look ? null : new(look.Grade, look.Stars, HasLevel(item.ItemId) ? LevelOf(item) : null);

    static bool HasLevel(string id) => HvItems.TryParseEquipment(id, out _) || HvItems.TryParsePet(id, out _) || HvItems.IsRandomEquipment(id) || HvItems.IsRandomDrone(id);

    /// <summary>
    /// A level above 0 in Extra wins. Without any Extra, a food drone tells its default: star 3
    /// gives 3 × 10, so Lv.30 unless DroneLevelCap(3) is lower. Level 0 gives no text.
    /// </summary>
    static string? LevelOf(ItemAmount item) =>
        RewardAttributes.TryParseLevel(item.Extra, out var level) && level > 0 ? $"Lv.{level}"
        : HvItems.TryParsePet(item.ItemId, out var pet) && HvItems.IsFoodDrone(pet) && item is { Star: { } star, Extra: null } ? $"Lv.{HvItems.DroneDefaultLevel(pet, star)}" : null;
}

/// <summary>Tells more of a thing to who taps it: of equipment, while it is being shown, the very piece that was won.</summary>
public sealed class HvItemDetailService : IItemDetailService
{
    /// <summary>What is being shown.</summary>
    public IReadOnlyList<(ItemAmount Shown, WSRewardData Reward)>? Granted { get; set; }

    /// <summary>
    /// Past the event items, equipment needs a readable rarity, and a random item needs something
    /// in Possible, which asks for a star with drones and a rarity with equipment.
    /// </summary>
    public bool HasDetail(ItemAmount item) => IsEventItem(item.ItemId) || Possible(item).Any()
        || (HvItems.TryParseEquipment(item.ItemId, out _) ? HvItems.TryParseRarity(item.Rarity, out _) : !IsRandom(item) && HvItems.LookOf(item)?.Explain is not null);

    public void ShowDetail(ItemAmount item, RectTransform cell)
    {
        // Without a match FirstOrDefault yields an empty pair whose Reward is null, so the pattern
        // fails and the general branches below take over.
        if (Granted?.FirstOrDefault(one => one.Shown.SameReward(item)).Reward is { equipment: { } piece }) PopupManager.Instance.CreatePopupEquipmentDetail(piece, haveExactStats: true);
        else if (Possible(item).ToArray() is { Length: > 0 } possible && ServiceLocator.TryGet<IItemListPopupService>(out var lists))
            lists.ShowItemsAsync(UIText.ItemName(item.ItemId), possible, null).Forget();
        else if (IsEventItem(item.ItemId)) PopupManager.Instance.CreatePopupInfoAutoPosition(cell, UIText.ItemName(item.ItemId), UIText.ItemDescription(item.ItemId));
        else HvItems.LookOf(item)?.Explain?.Invoke(cell);
    }

    static bool IsRandom(ItemAmount item) => HvItems.IsRandomDrone(item.ItemId) || HvItems.IsRandomEquipment(item.ItemId);

    static bool IsEventItem(string itemId) =>
        HvInventoryService.IsCampaignItem(itemId) || ServiceLocator.TryGet<IItemCatalogService>(out var items) && items.TryGetItem(itemId, null, out var entry) && entry is EventItem;

    /// <summary>What something can turn out to be that only chance knows.</summary>
    static IEnumerable<ItemAmount> Possible(ItemAmount item) =>
        HvItems.IsRandomDrone(item.ItemId) && item.Star is not null ? HvItems.RandomDronePool.Select(pet => item with { ItemId = HvItems.DroneId(pet), Amount = 1, Rarity = null })
        : HvItems.IsRandomEquipment(item.ItemId) && HvItems.TryParseRarity(item.Rarity, out _) ? HvItems.RandomEquipmentPool.Select(kind => item with { ItemId = $"{kind}", Amount = 1, Star = null })
        : [];
}
