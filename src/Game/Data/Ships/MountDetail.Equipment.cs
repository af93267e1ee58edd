namespace Halvane.Game;

// What it wears. The things themselves are in the inventory.
public sealed partial class MountDetail
{
    const string FreeSlot = "-1";

    public EquipmentItemData? weaponData => Worn(weaponId);

    public EquipmentItemData? clothesData => Worn(clothesId);

    public EquipmentItemData? jewelryData => Worn(jewelryId);

    /// <summary>Puts a thing on. Whoever wore it gives it away.</summary>
    public void EquipEquipment(EquipmentItemData item)
    {
        DataManager.Instance.IsEquipmentUsedByMount(item)?.UnEquipEquipment(item);
        switch (ItemInfo.ItemTypeForId(item.infoId))
        {
            case ItemType.Weapon: weaponId = item.id; break;
            case ItemType.Clothes: clothesId = item.id; break;
            case ItemType.Jewelry: jewelryId = item.id; break;
        }
    }

    public void UnEquipEquipment(EquipmentItemData item)
    {
        if (weaponId == item.id) weaponId = FreeSlot;
        if (clothesId == item.id) clothesId = FreeSlot;
        if (jewelryId == item.id) jewelryId = FreeSlot;
    }

    public bool IsEquipEquipment(string id) => weaponId == id || clothesId == id || jewelryId == id;

    /// <summary>All that its equipment gives it.</summary>
    public List<EquipmentItemStatData> GetListStatFromEquipment()
    {
        var stats = new List<EquipmentItemStatData>();
        foreach (var item in new[] { weaponData, clothesData, jewelryData })
            if (item is not null)
                stats.AddRange([item.primaryStat, .. item.substats]);
        return stats;
    }

    /// <summary>The best piece that this ship would be better off with.</summary>
    public EquipmentItemData? FindBetterGear() => BetterGear().MaxBy(Rank);

    /// <summary>
    /// The best such piece of each type. Where the ship wears nothing, any will do; the one that flies may have it from another, for whoever has just changed ships
    /// left everything with the old one.
    /// </summary>
    public IEnumerable<EquipmentItemData> BetterGear()
    {
        var (weapon, clothes, jewelry) = (weaponData, clothesData, jewelryData);
        return DataManager.Instance.inventoryData.equipments
            .Where(item => item.Type switch { ItemType.Weapon => weapon, ItemType.Clothes => clothes, _ => jewelry } is { } worn
                ? item.IsBetterThan(worn) && !DataManager.Instance.IsEquipmentUsed(item)
                : IsMountSelected || !DataManager.Instance.IsEquipmentUsed(item))
            .GroupBy(static item => item.Type, static (_, alike) => alike.MaxBy(Rank)!);
    }

    /// <summary>Of two alike, the one that nobody has to give away.</summary>
    static (EquipmentItemData.EquipmentGradeRarity, Rarity, int, bool) Rank(EquipmentItemData item) =>
        (item.Grade, item.rarity, item.level, !DataManager.Instance.IsEquipmentUsed(item));

    static EquipmentItemData? Worn(string? id) =>
        string.IsNullOrEmpty(id) ? null : DataManager.Instance.inventoryData.GetEquipmentData(id);
}
