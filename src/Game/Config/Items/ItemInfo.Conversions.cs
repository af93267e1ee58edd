/*
 * Turns ship and pet types into the numbers of the items that stand for them, and back. Runs of
 * items that lie in step with their types are reached by one offset, while named arms catch those
 * that lie elsewhere. Two methods that mirror each other must change together, or an item no
 * longer leads back to its type.
 */
using static Halvane.Game.ItemInfo.ItemID;
using Element = Halvane.Game.Battle.ICharacterController.Element;
using MountType = Halvane.Game.IMountInfo.MountType;
using PetType = Halvane.Game.IPetInfo.PetType;

namespace Halvane.Game;

// From ships and pets to the items that belong to them, and back.
public partial class ItemInfo
{
    /// <summary>
    /// Item number less type number: by these, ship type 2 gives soul stone 11 and whole ship
    /// 29984, and pet type 1 gives shard 2000.
    /// </summary>
    const int SoulStoneOffset = 9, PetShardOffset = 1999, WholeShipOffset = 29982;

    /// <summary>A ship's soul stone.</summary>
    public static ItemID ItemIdFromMountType(MountType mountType) => mountType switch
    {
        MountType.None => none,
        MountType.PellitLegendary_06 => mountLegendary00SoulStone,
        MountType.Ship_Bluetooth => SoulStone_Pellit_Bluetooth,
        MountType.Ship_GreenTurtle => SoulStone_Pellit_GreenTurtle,
        _ => (ItemID)((int)mountType + SoulStoneOffset),
    };

    /// <summary>
    /// The last arm takes 9 off without a look at the range, so only a certain ship's stone belongs
    /// here: 11 gives type 2.
    /// </summary>
    public static MountType MountTypeFromItemIdSoulstone(ItemID soulstone) => soulstone switch
    {
        none => MountType.None,
        mountLegendary00SoulStone => MountType.PellitLegendary_06,
        SoulStone_Pellit_Bluetooth => MountType.Ship_Bluetooth,
        SoulStone_Pellit_GreenTurtle => MountType.Ship_GreenTurtle,
        _ => (MountType)((int)soulstone - SoulStoneOffset),
    };

    /// <summary>The shard of a ship's element; none for a ship that the game does not have.</summary>
    public static ItemID ShardIdMatchedMountType(MountType mountType) => GameInformation.instance.MountMasterConfig.GetMountInfo(mountType)?.element switch
    {
        Element.fire => Shard_Fire,
        Element.wood => Shard_Wood,
        Element.water => Shard_Water,
        _ => none,
    };

    /// <summary>A pet's shard.</summary>
    public static ItemID ItemIdFromPetType(PetType petType) => petType switch
    {
        PetType.PetFoodExp => Shard_Mossling_PetFoodExp,
        PetType.PetFoodSkill => Shard_Mossling_PetFoodSkill,
        _ => (ItemID)((int)petType + PetShardOffset),
    };

    /// <summary>
    /// The two food shards, 11000 and 11001, lie outside the run from 2000 and need their own arms;
    /// 2005 gives type 6.
    /// </summary>
    public static PetType PetTypeFromItemId(ItemID petShardId) => petShardId switch
    {
        Shard_Mossling_PetFoodExp => PetType.PetFoodExp,
        Shard_Mossling_PetFoodSkill => PetType.PetFoodSkill,
        none => PetType.None,
        _ => (PetType)((int)petShardId - PetShardOffset),
    };

    /// <summary>The whole ship as an item, for those that are sold that way.</summary>
    public static ItemID ItemFullMountFromMountType(MountType mountType) =>
        mountType is (>= MountType.Pellit_01 and <= MountType.Pellit_05) or (>= MountType.Pellit_07 and <= MountType.Pellit_11)
            ? (ItemID)((int)mountType + WholeShipOffset)
            : none;

    /// <summary>
    /// 29984 gives type 2. The unnamed 29989 between the ranges gives None, and so do the ships
    /// from SHIP_15_3STAR on.
    /// </summary>
    public static MountType MountTypeFromIAPItemId(ItemID itemId) =>
        itemId is (>= SHIP_MOUNT_01 and <= SHIP_MOUNT_05) or (>= SHIP_MOUNT_07 and <= SHIP_MOUNT_11)
            ? (MountType)((int)itemId - WholeShipOffset)
            : MountType.None;
}
