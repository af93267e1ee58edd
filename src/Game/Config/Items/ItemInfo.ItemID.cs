/*
 * Numbers the things that players can have, in blocks with gaps between them. ItemTypeForId and
 * the yes-or-no questions beside it compare these numbers with the ends of ranges, and the
 * conversions add offsets to them, so a new item must go into the right block and an old one must
 * keep its number. A name without a number is one more than the name before it, so the number that
 * opens a line fixes the rest of that line. IAP_MAX_VALUE_ENUM is the upper end of the store's
 * range.
 */
namespace Halvane.Game;

public partial class ItemInfo
{
    /// <summary>
    /// Everything that a player can own, win, buy or spend. Saves, rewards and the server know things by these numbers, and
    /// what kind of thing one is follows from the range that it lies in.
    /// </summary>
    public enum ItemID
    {
        /// <summary>
        /// Minus one keeps it apart from gold, which is 0 and so is what an ItemID holds when
        /// nobody has set it.
        /// </summary>
        none = -1,

        // Currencies.
        gold = 0, diamond, bronzeKey, exp, socialPoint, stamina, vipPoint, battlePass, trophy, medal,

        // Ships' soul stones.
        SoulStone_Pellit_00 = 10, SoulStone_Pellit_01, SoulStone_Pellit_02, SoulStone_Pellit_03, SoulStone_Pellit_04, SoulStone_Pellit_05,
        /// <summary>
        /// The number here is what counting on from 15 would give anyway. Ship NN has stone 10 +
        /// NN, which the offset of the conversions relies on.
        /// </summary>
        SoulStone_Pellit_06 = 16, SoulStone_Pellit_07, SoulStone_Pellit_08, SoulStone_Pellit_09, SoulStone_Pellit_10, SoulStone_Pellit_11,
        SoulStone_Pellit_12 = 22, SoulStone_Pellit_13, SoulStone_Pellit_14, SoulStone_Pellit_15, SoulStone_Pellit_16, SoulStone_Pellit_17,
        /// <summary>
        /// The run in step with the ship types ends here. The free numbers up to 91 already count
        /// as soul stones for ItemTypeForId.
        /// </summary>
        SoulStone_Pellit_18 = 28,
        /// <summary>
        /// Bluetooth is 93 and GreenTurtle 94; the conversions name both instead of using the
        /// offset. GenericShipPart, 95, belongs to no certain ship.
        /// </summary>
        SoulStone_Pellit_Custom = 92, SoulStone_Pellit_Bluetooth, SoulStone_Pellit_GreenTurtle, GenericShipPart,
        /// <summary>
        /// Level-up rewards swap 97 for a random ship's part and 99 for the stone of the player's
        /// first ship. 99 is also the last number that IsItemASoulStone accepts.
        /// </summary>
        RandomSoultone = 97, mountLegendary00SoulStone, originalMountSoulStone,

        // Equipment, and what stands for a thing that the player chooses.
        Equipment_Weapon_00 = 100, Equipment_Weapon_01, Equipment_Weapon_02, Equipment_Weapon_03, Equipment_Weapon_04, Equipment_Weapon_05,
        Equipment_Weapon_06 = 106, Equipment_Weapon_07, Equipment_Weapon_08, Equipment_Weapon_09, Equipment_Weapon_10, Equipment_Weapon_11,
        Equipment_Weapon_12 = 112, Equipment_Weapon_13, Equipment_Weapon_14, Equipment_Weapon_15, Equipment_Weapon_16, Equipment_Weapon_17,
        /// <summary>
        /// Equipment_Weapon_19 is the upper end in IsEquipmentWeapon, so a weapon added after it
        /// needs that range widened.
        /// </summary>
        Equipment_Weapon_18 = 118, Equipment_Weapon_19,
        /// <summary>
        /// These are 150 and 151, beyond the end of IsEquipmentWeapon, so IsAnyEquipment says no to
        /// them.
        /// </summary>
        TargetMount = 150, TargetPet,
        Equipment_Clothes_00 = 200, Equipment_Clothes_01, Equipment_Clothes_02, Equipment_Clothes_03, Equipment_Clothes_04,
        Equipment_Clothes_05 = 205, Equipment_Clothes_06, Equipment_Clothes_07, Equipment_Clothes_08, Equipment_Clothes_09,
        /// <summary>
        /// Equipment_Clothes_14, 214, is the last that IsEquipmentClothes accepts, though
        /// ItemTypeForId takes everything up to 299 for clothes.
        /// </summary>
        Equipment_Clothes_10 = 210, Equipment_Clothes_11, Equipment_Clothes_12, Equipment_Clothes_13, Equipment_Clothes_14,
        Equipment_Jewelry_00 = 300, Equipment_Jewelry_01, Equipment_Jewelry_02, Equipment_Jewelry_03, Equipment_Jewelry_04,
        Equipment_Jewelry_05 = 305, Equipment_Jewelry_06, Equipment_Jewelry_07, Equipment_Jewelry_08, Equipment_Jewelry_09,
        Equipment_Jewelry_10 = 310, Equipment_Jewelry_11, Equipment_Jewelry_12, Equipment_Jewelry_13, Equipment_Jewelry_14,
        Equipment_Jewelry_15 = 315, Equipment_Jewelry_16, Equipment_Jewelry_17, Equipment_Jewelry_18, Equipment_Jewelry_19,
        /// <summary>
        /// Equipment_Jewelry_21, 321, closes the range of IsEquipmentJewelry.
        /// </summary>
        Equipment_Jewelry_20 = 320, Equipment_Jewelry_21,
        /// <summary>
        /// Lies between jewelry, which ends below 400, and letters, which start at 500, so its type
        /// is Other and IsAnyEquipment says no.
        /// </summary>
        EQUIPMENT_RANDOM = 499,

        // Letters.
        EventItemA = 500, EventItemB, EventItemC, EventItemD, EventItemE, EventItemF, EventItemG, EventItemH, EventItemI, EventItemJ,
        EventItemK = 510, EventItemL, EventItemM, EventItemN, EventItemO, EventItemP, EventItemQ, EventItemR, EventItemS, EventItemT,
        /// <summary>
        /// Z comes out at 525. ItemTypeForId keeps the numbers up to 599 for letters.
        /// </summary>
        EventItemU = 520, EventItemV, EventItemW, EventItemX, EventItemY, EventItemZ,

        // Eggs and supplies.
        petEgg1 = 1000, petEgg2, equipmentEgg1, equipmentEgg2, socialEgg, petLegendaryEgg, equipmentLegendaryEgg, petEggFire, petEggWood,
        /// <summary>
        /// The elements' eggs are 1007 to 1009 and the eggs that take time 1010 to 1013. Both are
        /// asked for as ranges, so nothing else may be put between them.
        /// </summary>
        petEggWater = 1009, silverEgg, goldEgg, MagicalEgg, SuperMagicalEgg,
        /// <summary>
        /// Still below 1100, so all six have the type Egg, the chests among them. IsItemAnEgg
        /// accepts only petEgg3 of these.
        /// </summary>
        petEgg3 = 1050, equipmentEgg3, shipShardChest1, rareAllIn1Chest, commonAllIn1Chest, legendaryAllIn1Chest,
        /// <summary>
        /// Above the range of eggs, so ItemTypeForId answers Other.
        /// </summary>
        petGachaReward = 1110, soulStoneGachaReward, equipmentGachaReward,

        // Pets' shards.
        Shard_Mossling_00 = 2000, Shard_Mossling_01, Shard_Mossling_02, Shard_Mossling_03, Shard_Mossling_04, Shard_Mossling_05,
        Shard_Mossling_06 = 2006, Shard_Mossling_07, Shard_Mossling_08, Shard_Mossling_09, Shard_Mossling_10, Shard_Mossling_11,
        Shard_Mossling_12 = 2012, Shard_Mossling_13, Shard_Mossling_14, Shard_Mossling_15, Shard_Mossling_16, Shard_Mossling_17,
        Shard_Mossling_18 = 2018, Shard_Mossling_19, Shard_Mossling_20, Shard_Mossling_21, Shard_Mossling_22, Shard_Mossling_23,
        Shard_Mossling_24 = 2024, Shard_Mossling_25, Shard_Mossling_26, Shard_Mossling_27, Shard_Mossling_28, Shard_Mossling_29,
        Shard_Mossling_30 = 2030, Shard_Mossling_31, Shard_Mossling_32, Shard_Mossling_33, Shard_Mossling_34, Shard_Mossling_35,
        Shard_Mossling_36 = 2036, Shard_Mossling_37, Shard_Mossling_38, Shard_Mossling_39, Shard_Mossling_40, Shard_Mossling_41,
        Shard_Mossling_42 = 2042, Shard_Mossling_43, Shard_Mossling_44, Shard_Mossling_45, Shard_Mossling_46, Shard_Mossling_47,
        Shard_Mossling_48 = 2048, Shard_Mossling_49, Shard_Mossling_50, Shard_Mossling_51, Shard_Mossling_52, Shard_Mossling_53,
        Shard_Mossling_54 = 2054, Shard_Mossling_55, Shard_Mossling_56, Shard_Mossling_57, Shard_Mossling_58, Shard_Mossling_59,
        Shard_Mossling_60 = 2060, Shard_Mossling_61, Shard_Mossling_62, Shard_Mossling_63, Shard_Mossling_64, Shard_Mossling_65,
        Shard_Mossling_66 = 2066, Shard_Mossling_67, Shard_Mossling_68, Shard_Mossling_69, Shard_Mossling_70, Shard_Mossling_71,
        Shard_Mossling_72 = 2072, Shard_Mossling_73, Shard_Mossling_74, Shard_Mossling_75, Shard_Mossling_76, Shard_Mossling_77,
        Shard_Mossling_78 = 2078, Shard_Mossling_79, Shard_Mossling_80, Shard_Mossling_81, Shard_Mossling_82, Shard_Mossling_83,
        /// <summary>
        /// Ends at 2088; 2089 and 2090 have no name, yet count as pets' shards because the whole
        /// hundred does.
        /// </summary>
        Shard_Mossling_84 = 2084, Shard_Mossling_85, Shard_Mossling_86, Shard_Mossling_87, Shard_Mossling_88,
        /// <summary>
        /// Starts anew at 2091, so that the number in the name is still the item's number less
        /// 2000.
        /// </summary>
        Shard_Mossling_91 = 2091, Shard_Mossling_92, Shard_Mossling_93, Shard_Mossling_94,

        // Consumables, perks and bonuses.
        goldCollected = 10000,
        /// <summary>
        /// The shield comes out at 10005 and the double experience at 10006; IsItemAConsumable
        /// names these two and leaves out the ticket, the box and the stamina.
        /// </summary>
        endlessModeTicket = 10003, equipmentBox, ConsumableShield, ConsumableX2Exp, StaminaPack,
        /// <summary>
        /// Shards by type though far from 2000. ItemTypeForId has 11000 and 11001 written out as
        /// numbers, so it must be changed along with these.
        /// </summary>
        Shard_Mossling_PetFoodExp = 11000, Shard_Mossling_PetFoodSkill,
        RemoveAds = 12000,
        /// <summary>
        /// GoldPerk comes out at 12503, where the range of perks starts; the three before it are no
        /// perks.
        /// </summary>
        Durarura = 12500, PetRare10, SeasonPoint, GoldPerk, RevivePerk, EggHatchPerk, EggChangeDropRatePerk, DoublePetEXPPerk,
        /// <summary>
        /// The range of perks ends at 12509, so Zedorur, 12510, lies outside it. A new perk has to
        /// come before that end or move it.
        /// </summary>
        FreeDailyShopRefreshPerk = 12508, IncreaseUpgradeEquipmentSuccessRatePerk, Zedorur,

        // Packages of the store.
        IAP_TARGET_PACKAGE = 20000,
        /// <summary>
        /// From here to IAP_MAX_VALUE_ENUM, a package without an enabled row of its own is shown
        /// with the row of IAP_TARGET_PACKAGE.
        /// </summary>
        IAP_PACKAGE_DIAMOND_PACK_1 = 20012, IAP_PACKAGE_DIAMOND_PACK_2, IAP_PACKAGE_DIAMOND_PACK_3, IAP_PACKAGE_DIAMOND_PACK_4,
        IAP_PACKAGE_DIAMOND_PACK_5 = 20016, IAP_PACKAGE_DIAMOND_PACK_6, IAP_PACKAGE_PIGGY_BANK,
        IAP_PACKAGE_BATTLE_PASS = 20025,
        IAP_PACKAGE_SHIP_BLUETOOTH = 20041, IAP_PACKAGE_SHIP_GREENTURTLE, IAP_PACKAGE_SHIP_12, IAP_PACKAGE_SHIP_13, IAP_PACKAGE_SHIP_14,
        IAP_PACKAGE_SHIP_15 = 20046,
        /// <summary>
        /// The first has the same number as IAP_PACKAGE_SHIP_15, so the two names are equal
        /// wherever they are compared, and one switch cannot have an arm for each.
        /// </summary>
        IAP_PACKAGE_PIGGY_BANK_1 = 20046, IAP_PACKAGE_PIGGY_BANK_2, IAP_PACKAGE_PIGGY_BANK_3, IAP_PACKAGE_PREMIUM_CARD,
        /// <summary>
        /// Chapter packs start at the end of this line with 20053: pack n is 20052 + n, up to pack
        /// 40 at 20092.
        /// </summary>
        IAP_PACKAGE_SUPER_PREMIUM_CARD = 20050, IAP_PACKAGE_BATTLE_PASS_1, IAP_PACKAGE_BATTLE_PASS_2, IAP_PACKAGE_CHAPTER_PACK_1,
        IAP_PACKAGE_CHAPTER_PACK_2 = 20054, IAP_PACKAGE_CHAPTER_PACK_3, IAP_PACKAGE_CHAPTER_PACK_4, IAP_PACKAGE_CHAPTER_PACK_5,
        IAP_PACKAGE_CHAPTER_PACK_6 = 20058, IAP_PACKAGE_CHAPTER_PACK_7, IAP_PACKAGE_CHAPTER_PACK_8, IAP_PACKAGE_CHAPTER_PACK_9,
        IAP_PACKAGE_CHAPTER_PACK_10 = 20062, IAP_PACKAGE_CHAPTER_PACK_11, IAP_PACKAGE_CHAPTER_PACK_12, IAP_PACKAGE_CHAPTER_PACK_13,
        IAP_PACKAGE_CHAPTER_PACK_14 = 20066, IAP_PACKAGE_CHAPTER_PACK_15, IAP_PACKAGE_CHAPTER_PACK_16, IAP_PACKAGE_CHAPTER_PACK_17,
        IAP_PACKAGE_CHAPTER_PACK_18 = 20070, IAP_PACKAGE_CHAPTER_PACK_19, IAP_PACKAGE_CHAPTER_PACK_20, IAP_PACKAGE_CHAPTER_PACK_21,
        IAP_PACKAGE_CHAPTER_PACK_22 = 20074, IAP_PACKAGE_CHAPTER_PACK_23, IAP_PACKAGE_CHAPTER_PACK_24, IAP_PACKAGE_CHAPTER_PACK_25,
        IAP_PACKAGE_CHAPTER_PACK_26 = 20078, IAP_PACKAGE_CHAPTER_PACK_27, IAP_PACKAGE_CHAPTER_PACK_28, IAP_PACKAGE_CHAPTER_PACK_29,
        IAP_PACKAGE_CHAPTER_PACK_30 = 20082, IAP_PACKAGE_CHAPTER_PACK_31, IAP_PACKAGE_CHAPTER_PACK_32, IAP_PACKAGE_CHAPTER_PACK_33,
        IAP_PACKAGE_CHAPTER_PACK_34 = 20086, IAP_PACKAGE_CHAPTER_PACK_35, IAP_PACKAGE_CHAPTER_PACK_36, IAP_PACKAGE_CHAPTER_PACK_37,
        IAP_PACKAGE_CHAPTER_PACK_38 = 20090, IAP_PACKAGE_CHAPTER_PACK_39, IAP_PACKAGE_CHAPTER_PACK_40, IAP_PACKAGE_FORTUNETREE_PACK_1,
        IAP_PACKAGE_FORTUNETREE_PACK_2 = 20094, IAP_PACKAGE_FORTUNETREE_PACK_3, IAP_PACKAGE_FORTUNETREE_PACK_4,
        IAP_PACKAGE_FORTUNETREE_PACK_5 = 20097, IAP_PACKAGE_FORTUNETREE_PACK_6, IAP_PACKAGE_FORTUNETREE_TOKEN_PACK_1,
        /// <summary>
        /// The ships' packages begin with 20102 for ship 01 and run on to 20111 for ship 11,
        /// without ship 06.
        /// </summary>
        IAP_PACKAGE_FORTUNETREE_TOKEN_PACK_2 = 20100, IAP_PACKAGE_FORTUNETREE_TOKEN_PACK_3, IAP_PACKAGE_MOUNT_01, IAP_PACKAGE_MOUNT_02,
        IAP_PACKAGE_MOUNT_03 = 20104, IAP_PACKAGE_MOUNT_04, IAP_PACKAGE_MOUNT_05, IAP_PACKAGE_MOUNT_07, IAP_PACKAGE_MOUNT_08,
        IAP_PACKAGE_MOUNT_09 = 20109, IAP_PACKAGE_MOUNT_10, IAP_PACKAGE_MOUNT_11, IAP_PACKAGE_VAZARUDA_STARTER_PACK,
        IAP_PACKAGE_VAZARUDA_SHARD_PACK_1 = 20113, IAP_PACKAGE_VAZARUDA_SHARD_PACK_2, IAP_PACKAGE_VAZARUDA_SHARD_PACK_3,
        REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_R_PACK1A = 20116, REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_R_PACK2A,
        REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_R_PACK3 = 20118, REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_R_PACK4,
        REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_SR_PACK1 = 20120, REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_SR_PACK2,
        REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_SR_PACK3 = 20122, REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_SR_PACK4,
        REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_SSR_PACK1 = 20124, REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_SSR_PACK2,
        REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_SSR_PACK3 = 20126, REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_SSR_PACK4,
        REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_UR_PACK1 = 20128, REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_UR_PACK2,
        REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_UR_PACK3 = 20130, REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_UR_PACK4,
        REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_R_PACK0A = 20132, REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_R_PACK0B,
        /// <summary>
        /// Here 0B comes before 0A, unlike in the lines around it: 0B is 20134 and 0A is 20135.
        /// </summary>
        REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_SR_PACK0B = 20134, REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_SR_PACK0A,
        REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_SSR_PACK0A = 20136, REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_SSR_PACK0B,
        REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_UR_PACK0A = 20138, REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_UR_PACK0B,
        /// <summary>
        /// Apart from the other ships' packages, whose run goes from 05 at 20106 straight to 07 at
        /// 20107.
        /// </summary>
        IAP_PACKAGE_MOUNT_06 = 20140,
        IAP_PACKAGE_TOF_PREMIUM = 20300, IAP_PACKAGE_TOF_3U, IAP_PACKAGE_TOF_5U, IAP_PACKAGE_TOF_10U, IAP_PACKAGE_TOF_20U,
        IAP_PACKAGE_TOF_30U = 20305, IAP_PACKAGE_TOF_50U, IAP_PACKAGE_TOF_100U,
        IAP_PACKAGE_MONTHLYCARD_NEW = 20400,
        IAP_PACKAGE_REMOVEADS_WEEKLY = 20450, IAP_PACKAGE_REMOVEADS_PERMANENT,
        IAP_MAX_VALUE_ENUM = 20999,
        /// <summary>
        /// Lies above IAP_MAX_VALUE_ENUM, so IsIAPPackage says no to it and GetItemInfo finds it
        /// only by a row of its own.
        /// </summary>
        IAP_PACKAGE_VAZARUDA_STARTER_PACK_2 = 22002,

        // Whole ships.
        SHIP_MIN_VALUE = 29000,
        /// <summary>
        /// Each is its ship's type plus 29982, and MountTypeFromIAPItemId takes that off again.
        /// </summary>
        SHIP_MOUNT_01 = 29984, SHIP_MOUNT_02, SHIP_MOUNT_03, SHIP_MOUNT_04, SHIP_MOUNT_05,
        /// <summary>
        /// The jump over 29989 keeps ships 07 to 11 in step with their types. The offset is used up
        /// to SHIP_MOUNT_11, 29994, and not for the ships after it.
        /// </summary>
        SHIP_MOUNT_07 = 29990, SHIP_MOUNT_08, SHIP_MOUNT_09, SHIP_MOUNT_10, SHIP_MOUNT_11, SHIP_15_3STAR, SHIP_14_3STAR, SHIP_12_1STAR,
        SHIP_13_1STAR = 29998, SHIP_GREEN_TURTLE, SHIP_BLUE_TOOTH, SHIP_03_03_STAR, SHIP_04_02_STAR, SHIP_05_02_STAR, SHIP_06_01_STAR,
        SHIP_MAX_VALUE = 30005,

        // Premium cards' gifts and element shards.
        SPEED_UP_PATROL_LIMIT = 30006, REMOVE_RV_ADS, DailyDiamond, BonusMaxFuel, Shard_Fire, Shard_Water, Shard_Wood,
        /// <summary>
        /// Right after the three element shards, 30010 to 30012, and outside IsShipElementShard:
        /// the player chooses what the random one becomes.
        /// </summary>
        Random_Shard_Element = 30013, Shard_Custom,

        // Events.
        BestScoreInLeaderboard = 50000,
        /// <summary>
        /// Token n is 59999 + n, so token 20 is 60019.
        /// </summary>
        EVENT_TOKEN_01 = 60000, EVENT_TOKEN_02, EVENT_TOKEN_03, EVENT_TOKEN_04, EVENT_TOKEN_05, EVENT_TOKEN_06, EVENT_TOKEN_07,
        EVENT_TOKEN_08 = 60007, EVENT_TOKEN_09, EVENT_TOKEN_10, EVENT_TOKEN_11, EVENT_TOKEN_12, EVENT_TOKEN_13, EVENT_TOKEN_14,
        EVENT_TOKEN_15 = 60014, EVENT_TOKEN_16, EVENT_TOKEN_17, EVENT_TOKEN_18, EVENT_TOKEN_19, EVENT_TOKEN_20,
        EventBlindBoxTicket = 60100,
        /// <summary>
        /// The four run from 60200 to 60203, and IsEventThreadOfFateResource asks for them as one
        /// range.
        /// </summary>
        ThreadOfFate_Token = 60200, ThreadOfFate_Exp, ThreadOfFate_LegendPiece, ThreadOfFate_MythicPiece,

        // Pets.
        Pet = 70000, RandomPetShard,
        Random_Pet = 80000,
        RadevavoDkin_Compensation = 90000,
    }
}
