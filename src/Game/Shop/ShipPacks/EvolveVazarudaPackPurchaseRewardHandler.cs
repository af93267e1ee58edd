namespace Halvane.Game;

/// <summary>Packs for a ship's next star.</summary>
public sealed class EvolveVazarudaPackPurchaseRewardHandler : IPurchaseRewardHandler
{
    static EvolveVazarudaPackMaster Packs => GameInformation.instance.evolveVazarudaPackMaster;

    public IEnumerable<ProductPackage> Products => Packs.dictPacks.Values.SelectMany(static packs => packs).Select(static pack => pack.Product);

    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction) =>
        Find(transaction) is var (pack, ship) ? [.. pack.RewardsFor(ship).Select(static reward => reward.ToSerializedData())] : null;

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (Find(transaction) is not var (_, ship)) return false;
        EvolveVazarudaPackRecorder.ForceExpireOffer(ship.mountType);
        return true;
    }

    /// <summary>The pack, and the ship that it was bought for.</summary>
    static (VazarudaPackInfo Pack, IMountInfo Ship)? Find(InAppPurchaseTransaction transaction)
    {
        foreach (var (rarity, packs) in Packs.dictPacks)
            if (packs.Find(pack => pack.PackageID == transaction.ProductId) is { } pack) return (pack, ShipFor(transaction, rarity).myInfo);
        return null;
    }

    /// <summary>After a restart only its soul stones still tell which it was. A mail, or a payment of which the save knows nothing, names none: then it is for one that can use it.</summary>
    static MountDetail ShipFor(InAppPurchaseTransaction transaction, MountGradeRarity rarity)
    {
        var (ships, paid) = (DataManager.Instance.mountData, transaction.ListRewardData);
        return ships.listMountDetail.Where(ship => ship.myInfo.Rarity == rarity)
            .OrderByDescending(ship => VazarudaPackPanelBase.NameOf(ship.mountType) == transaction.ExtraInfo)
            .ThenByDescending(ship => paid.Exists(reward => reward.item?.infoId == ItemInfo.ItemIdFromMountType(ship.mountType)))
            .ThenByDescending(static ship => EvolveVazarudaPackRecorder.GetOfferForMount(ship.mountType) is not null)
            .ThenByDescending(ship => ship == ships.currentMountDetail)
            .ThenByDescending(static ship => ship is { hasSummoned: true, IsMaxLevelEvolution: false })
            .First();
    }
}
