using System.Globalization;

namespace Halvane.Game;

/// <summary>Ships that are sold whole.</summary>
public sealed class MountPurchaseRewardHandler : IPurchaseRewardHandler
{
    public IEnumerable<ProductPackage> Products
    {
        get
        {
            var ships = GameInformation.instance.MountMasterConfig;
            return from type in ships.ListEnabledMountTypes
                   let ship = ships.GetMountInfo(type)
                   where ship is { CurrentIAPUnlockData.HasValidIapProductId: true }
                   select new ProductPackage(ship.CurrentIAPUnlockData.ProductId, ship.CurrentIAPUnlockData.DefaultProductPrice.ToString("0.00", CultureInfo.InvariantCulture)) { Name = ship.MountName };
        }
    }

    static IMountInfo.MountType ShipOf(InAppPurchaseTransaction transaction)
    {
        // Ships that nobody sells have no product either.
        if (transaction.ProductId == "") return IMountInfo.MountType.None;
        var ships = GameInformation.instance.MountMasterConfig;
        return ships.ListEnabledMountTypes.FirstOrDefault(type => ships.GetMountInfo(type)?.CurrentIAPUnlockData.ProductId == transaction.ProductId);
    }

    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction) =>
        ShipOf(transaction) is var ship and not IMountInfo.MountType.None ? [WSRewardSerializeData.CreateItemReward(ItemInfo.ItemID.vipPoint, GameInformation.instance.GetShipVipPoint(ship))] : null;

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (ShipOf(transaction) is not (var ship and not IMountInfo.MountType.None)) return false;
        Rewards.Give([new() { rewardMount = ship }], "the store");
        return true;
    }
}
