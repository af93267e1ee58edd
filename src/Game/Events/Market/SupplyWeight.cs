namespace Halvane.Game;

/// <summary>How often a pet or a piece of equipment comes out of supplies, as events announce it. Others of its stars weigh 1.</summary>
public sealed class SupplyWeight
{
    public IPetInfo.PetType petType;
    public ItemInfo.ItemID equipmentType = ItemInfo.ItemID.none;
    public float weight;

    /// <summary>Where it weighs more after each supply without it: what it begins with, and what is added.</summary>
    public float weightBase, weightDelta;

    /// <summary>A pet goes by its shards.</summary>
    public ItemInfo.ItemID Kind => equipmentType != ItemInfo.ItemID.none ? equipmentType : ItemInfo.ItemIdFromPetType(petType);
}
