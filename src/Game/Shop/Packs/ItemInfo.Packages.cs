using static Halvane.Game.ItemInfo.ItemID;
using MountType = Halvane.Game.IMountInfo.MountType;

namespace Halvane.Game;

// What the server and mails call a package, and what the store calls it.
public partial class ItemInfo
{
    /// <summary>The first that stands for a chapter's pack; those before it are long gone.</summary>
    const ItemID FirstChapterPack = IAP_PACKAGE_CHAPTER_PACK_4;

    /// <summary>The store's name for a package; empty for one that it does not sell.</summary>
    public static string ConvertServerIAPPackageToPackId(ItemID serverPackId) => serverPackId switch
    {
        >= IAP_PACKAGE_DIAMOND_PACK_1 and <= IAP_PACKAGE_DIAMOND_PACK_6 => CashShopPurchaseRewardHandler.GetMatchedProductId((int)serverPackId),
        IAP_PACKAGE_PIGGY_BANK_1 => Constant.kIAPPiggyBank_lv1a,
        IAP_PACKAGE_PIGGY_BANK_2 => Constant.kIAPPiggyBank_lv2a,
        IAP_PACKAGE_PIGGY_BANK_3 => Constant.kIAPPiggyBank_lv3a,
        IAP_PACKAGE_PREMIUM_CARD => Constant.kIAPMonthlyCard,
        IAP_PACKAGE_SUPER_PREMIUM_CARD => Constant.kIAPMonthlySuperCard,
        IAP_PACKAGE_BATTLE_PASS or IAP_PACKAGE_BATTLE_PASS_1 => Constant.kIAPSeasonPass,
        IAP_PACKAGE_BATTLE_PASS_2 => Constant.kIAPSeasonPassSuper,
        >= FirstChapterPack and <= IAP_PACKAGE_CHAPTER_PACK_40 =>
            GameInformation.instance.GetChapterPackInfos().ElementAtOrDefault(serverPackId - FirstChapterPack)?.FullPackId ?? "",
        IAP_PACKAGE_TOF_PREMIUM => Constant.kIAPThreadOfFatePremium,
        IAP_PACKAGE_TOF_3U => Constant.KIAPThreadOfFate3U,
        IAP_PACKAGE_TOF_5U => Constant.KIAPThreadOfFate5U,
        IAP_PACKAGE_TOF_10U => Constant.KIAPThreadOfFate10U,
        IAP_PACKAGE_TOF_20U => Constant.KIAPThreadOfFate20U,
        IAP_PACKAGE_TOF_30U => Constant.KIAPThreadOfFate30U,
        IAP_PACKAGE_TOF_50U => Constant.KIAPThreadOfFate50U,
        IAP_PACKAGE_TOF_100U => Constant.KIAPThreadOfFate100U,
        IAP_PACKAGE_MONTHLYCARD_NEW => Constant.kIAPMonthlyCardNew,
        IAP_PACKAGE_REMOVEADS_WEEKLY => Constant.kIAPRemoveAdsWeekly,
        IAP_PACKAGE_REMOVEADS_PERMANENT => Constant.kIAPRemoveAdsPermanent,
        IAP_PACKAGE_VAZARUDA_STARTER_PACK => GameInformation.instance.starterPackInfos[0].PackageID,
        IAP_PACKAGE_VAZARUDA_STARTER_PACK_2 => GameInformation.instance.starterPackInfos[1].PackageID,
        >= IAP_PACKAGE_VAZARUDA_SHARD_PACK_1 and <= IAP_PACKAGE_VAZARUDA_SHARD_PACK_3 =>
            GameInformation.instance.mountShardPackInfo.Packages.ElementAtOrDefault(serverPackId - IAP_PACKAGE_VAZARUDA_SHARD_PACK_1)?.PackageID ?? "",
        // Their products have the same names.
        >= REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_R_PACK1A and <= REZ_ADEVAZ_EDARU_ZAVIRAR_HALVANE_VAZARUDAEVOLVE_UR_PACK0B => $"{serverPackId}".ToLowerInvariant().Replace('_', '.'),
        _ => GameInformation.instance.MountMasterConfig.GetMountInfo(ShipOfPackage(serverPackId))?.CurrentIAPUnlockData.ProductId ?? "",
    };

    /// <summary>The store's name for what an item stands for: the general package tells it. Null for what isn't the store's, empty for what it does not sell.</summary>
    public static string? ProductOf(StackableItemData item) =>
        item.infoId == IAP_TARGET_PACKAGE ? item.extent ?? "" : IsIAPPackage(item.infoId) ? ConvertServerIAPPackageToPackId(item.infoId) : null;

    /// <summary>What a mail says that brings a package.</summary>
    public static string GetDescriptionIAPPackage(ItemID itemId)
    {
        var pack = ConvertServerIAPPackageToPackId(itemId);
        return pack != "" && PurchaseManager.Instance.GetProductDescription(pack) is { Length: > 0 } description ? description : Texts.Get("UI/MailPerson");
    }

    /// <summary>What is in a package.</summary>
    public static List<WSRewardData> GetListRewardIAPPackage(ItemID itemId)
    {
        if (GameInformation.instance.cashShopInfo.diamondPacks.ElementAtOrDefault(itemId - IAP_PACKAGE_DIAMOND_PACK_1) is { } pack)
            return [.. pack.rewards.Select(static reward => new WSRewardData(reward))];
        return CreateMountUnlockReward(ShipOfPackage(itemId)) is { } ship ? [new(ship)] : [];
    }

    /// <summary>A whole ship, or for those who have it already the soul stones that calling it takes.</summary>
    public static StackableItemData? CreateMountUnlockReward(MountType mountType)
    {
        if (DataManager.Instance.mountData.GetMountDetail(mountType) is not { } ship) return null;
        if (ship.hasSummoned) return new(ItemIdFromMountType(mountType), MountData.GetNumSoulStoneToUnlock(ship.myInfo.basicLevelEvolution));
        return ItemFullMountFromMountType(mountType) is var whole and not none ? new(whole, 1) : null;
    }

    static MountType ShipOfPackage(ItemID id) => id switch
    {
        >= IAP_PACKAGE_MOUNT_01 and <= IAP_PACKAGE_MOUNT_05 => MountType.Pellit_01 + (id - IAP_PACKAGE_MOUNT_01),
        IAP_PACKAGE_MOUNT_06 => MountType.Pellit_06,
        >= IAP_PACKAGE_MOUNT_07 and <= IAP_PACKAGE_MOUNT_11 => MountType.Pellit_07 + (id - IAP_PACKAGE_MOUNT_07),
        _ => MountType.None,
    };
}
