namespace Halvane.Game;

/// <summary>Ships that are sold whole.</summary>
public sealed class MountPurchaseRewardHandler : IPurchaseRewardHandler
{
    static IMountInfo.MountType ShipOf(InAppPurchaseTransaction transaction)
    {
        var ships = GameInformation.instance.MountMasterConfig;
        return ships.ListEnabledMountTypes.FirstOrDefault(type => ships.GetMountInfo(type)?.CurrentIAPUnlockData.ProductId == transaction.ProductId);
    }

    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction) =>
        ShipOf(transaction) is var ship and not IMountInfo.MountType.None ? [WSRewardSerializeData.CreateItemReward(ItemInfo.ItemID.vipPoint, GameInformation.instance.GetShipVipPoint(ship))] : null;

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (ShipOf(transaction) is not (var type and not IMountInfo.MountType.None) || DataManager.Instance.mountData.GetMountDetail(type) is not { } ship) return false;
        ship.ForcedSummon(sendNotification: false);
        return true;
    }
}
