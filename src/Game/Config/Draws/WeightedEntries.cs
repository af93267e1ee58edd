namespace Halvane.Game;

/// <summary>How rare a piece of equipment is.</summary>
public enum Rarity { Common = 0, Uncommon = 1, Magical = 2, Rare = 3, Legendary = 4, Legendary_1 = 5, Legendary_2 = 6 }

public sealed class EquipmentRarityWeight : Weightable
{
    public Rarity rarity;
}

/// <summary>An egg that may drop.</summary>
public sealed class EggDropInfo : Weightable
{
    public ItemInfo.ItemID eggId;
}

public sealed class ItemIdAndWeight : Weightable
{
    public ItemInfo.ItemID itemId;

    /// <summary>Reads pairs such as <c>10:100,SoulStone_Pellit_01:50</c>. What names no item is left out.</summary>
    public static List<ItemIdAndWeight> ReadAll(string pairs)
    {
        var all = new List<ItemIdAndWeight>();
        foreach (var pair in pairs.Split(','))
            if (pair.Split(':') is [var name, var weight, ..] && Enum.TryParse<ItemInfo.ItemID>(name, ignoreCase: true, out var id) && Enum.IsDefined(id))
                all.Add(new() { itemId = id, weight = int.TryParse(weight, out var value) ? value : 0 });
        return all;
    }
}

public sealed class PetTypeAndWeight : Weightable
{
    public IPetInfo.PetType petType;
}

public sealed class MountTypeAndWeight : Weightable
{
    public IMountInfo.MountType mountType;
}
