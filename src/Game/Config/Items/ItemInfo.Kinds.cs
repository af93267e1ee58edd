/*
 * Tells from an item's number alone what kind of thing it is, without a look at any table.
 * ItemTypeForId sorts every number into one broad type, while the yes-or-no questions are
 * narrower, may overlap and may disagree with the type on numbers that have no name. Many compare
 * with the first and last name of a run in ItemID, so what is added at the end of a run is missed
 * until the range here is widened. IsCanClaimAllItem joins several of them into the mailbox's
 * rule.
 */
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>What kind of thing an item's number stands for.</summary>
public enum ItemType { MountSoulStone = 0, Weapon = 1, Clothes = 2, Jewelry = 3, Letter = 4, PetShard = 5, Egg = 6, Other = 7 }

// Asked for every cell of every list of rewards, so the number alone tells.
public partial class ItemInfo
{
    /// <summary>
    /// The arms are tried from the top, so each upper end only gets what the ones before it left:
    /// 150 is a Weapon, 250 Clothes. Below 10 lie the currencies and none; 400 to 499 falls through
    /// to Other.
    /// </summary>
    public static ItemType ItemTypeForId(ItemID id) => (int)id switch
    {
        < 10 => ItemType.Other,
        < 100 => ItemType.MountSoulStone,
        < 200 => ItemType.Weapon,
        < 300 => ItemType.Clothes,
        < 400 => ItemType.Jewelry,
        >= 500 and < 600 => ItemType.Letter,
        >= 1000 and < 1100 => ItemType.Egg,
        11000 or 11001 or (>= 2000 and < 2100) => ItemType.PetShard,
        _ => ItemType.Other,
    };

    /// <summary>
    /// Takes 10 to 99, the generic and random stones included; IsItemASpecificSoulStone leaves
    /// those two out.
    /// </summary>
    public static bool IsItemASoulStone(ItemID id) => id is >= SoulStone_Pellit_00 and <= originalMountSoulStone;

    /// <summary>A soul stone of one certain ship.</summary>
    public static bool IsItemASpecificSoulStone(ItemID id) => IsItemASoulStone(id) && id is not (GenericShipPart or RandomSoultone);

    /// <summary>
    /// Of the currencies, bronzeKey, battlePass, trophy and medal are not among these.
    /// </summary>
    public static bool IsItemStackable(ItemID id) => id is gold or diamond or exp or socialPoint or stamina or vipPoint;

    public static bool IsEquipmentWeapon(ItemID id) => id is >= Equipment_Weapon_00 and <= Equipment_Weapon_19;

    public static bool IsEquipmentClothes(ItemID id) => id is >= Equipment_Clothes_00 and <= Equipment_Clothes_14;

    public static bool IsEquipmentJewelry(ItemID id) => id is >= Equipment_Jewelry_00 and <= Equipment_Jewelry_21;

    public static bool IsAnyEquipment(ItemID id) => IsEquipmentWeapon(id) || IsEquipmentClothes(id) || IsEquipmentJewelry(id);

    /// <summary>An egg that gives pets.</summary>
    public static bool IsItemAnEgg(ItemID id) => id is petEgg1 or petEgg2 or petLegendaryEgg or (>= petEggFire and <= SuperMagicalEgg) or petEgg3;

    /// <summary>
    /// Named one by one because their numbers, 1002, 1003, 1006 and 1051, lie among those of pets'
    /// eggs.
    /// </summary>
    public static bool IsItemAnEquipmentEgg(ItemID id) => id is equipmentEgg1 or equipmentEgg2 or equipmentLegendaryEgg or equipmentEgg3;

    /// <summary>
    /// Narrower than IsItemAnEgg: the elements' eggs, the eggs that take time and petEgg3 are left
    /// out.
    /// </summary>
    public static bool IsPetChest(ItemID id) => id is petEgg1 or petEgg2 or petLegendaryEgg;

    public static bool IsEquipmentChest(ItemID id) => id is equipmentEgg1 or equipmentEgg2 or equipmentLegendaryEgg;

    /// <summary>
    /// The gap between the ranges is socialEgg, 1004.
    /// </summary>
    public static bool IsChestReward(ItemID id) =>
        id is (>= petEgg1 and <= equipmentEgg2) or (>= petLegendaryEgg and <= petEggWater) or shipShardChest1;

    public static bool IsChestInShop(ItemID id) => id is (>= petEgg1 and <= equipmentEgg2) or shipShardChest1;

    public static bool IsSupplyBoxInShop(ItemID id) => IsChestInShop(id);

    public static bool IsShipShardChest(ItemID id) => id is shipShardChest1;

    /// <summary>An egg that takes hours to hatch.</summary>
    public static bool IsItemTimeEggChest(ItemID id) => id is >= silverEgg and <= SuperMagicalEgg;

    public static bool IsEggHatch(ItemID id) => IsItemTimeEggChest(id);

    /// <summary>
    /// Takes the whole hundred from 2000, named or not, as ItemTypeForId does.
    /// </summary>
    public static bool IsItemAPetShard(ItemID id) =>
        id is (>= Shard_Mossling_00 and < Shard_Mossling_00 + 100) or Shard_Mossling_PetFoodExp or Shard_Mossling_PetFoodSkill;

    public static bool IsItemAConsumable(ItemID id) => id is ConsumableShield or ConsumableX2Exp;

    public static bool IsItemGameplayConsumable(ItemID id) => IsItemAConsumable(id);

    /// <summary>A help that lasts a season.</summary>
    public static bool IsItemAPerk(ItemID id) => id is >= GoldPerk and <= IncreaseUpgradeEquipmentSuccessRatePerk;

    public static bool IsItemACollectibleReward(ItemID id) => id != none && !IsItemAPerk(id);

    /// <summary>
    /// Both ends are left out: IAP_TARGET_PACKAGE is the row that lends its looks, and the other is
    /// the bound.
    /// </summary>
    public static bool IsIAPPackage(ItemID id) => id is > IAP_TARGET_PACKAGE and < IAP_MAX_VALUE_ENUM;

    /// <summary>A whole ship.</summary>
    public static bool IsMount(ItemID id) => id is >= SHIP_MOUNT_01 and <= SHIP_MOUNT_11;

    public static bool IsShipElementShard(ItemID id) => id is >= Shard_Fire and <= Shard_Wood;

    public static bool IsNewStackableItem(ItemID id) => IsShipElementShard(id);

    /// <summary>One of which the player chooses what it becomes.</summary>
    public static bool IsItemSelectable(ItemID id) => id is RandomSoultone or Random_Shard_Element;

    public static bool IsItemAEventToken(ItemID id) => id is >= EVENT_TOKEN_01 and <= EVENT_TOKEN_20;

    /// <summary>
    /// Differs from IsItemAEventToken at both ends of the matter: token 20 is not in it, and
    /// ThreadOfFate_Token is.
    /// </summary>
    public static bool IsToken(ItemID id) => id is (>= EVENT_TOKEN_01 and <= EVENT_TOKEN_19) or ThreadOfFate_Token;

    public static bool IsEventThreadOfFateResource(ItemID id) => id is >= ThreadOfFate_Token and <= ThreadOfFate_MythicPiece;

    public static bool IsSkinFragmentItem(ItemID id) => id is ThreadOfFate_LegendPiece or ThreadOfFate_MythicPiece;

    /// <summary>
    /// Only the number 70000 itself; RandomPetShard and Random_Pet are not meant.
    /// </summary>
    public static bool IsPet(ItemID id) => id is Pet;

    /// <summary>What the mailbox hands over with all the rest at once, since there is nothing to choose or to see.</summary>
    public static bool IsCanClaimAllItem(ItemID id) =>
        IsItemStackable(id) || (IsItemASoulStone(id) && id != RandomSoultone) || id is >= petEgg1 and <= equipmentEgg2
        || IsItemAPetShard(id) || IsItemAConsumable(id) || IsShipElementShard(id) || IsItemAEventToken(id);
}
