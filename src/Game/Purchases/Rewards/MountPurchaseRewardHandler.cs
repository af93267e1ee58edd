/*
 * Turns each enabled ship with a valid product id into a catalogue entry, and finds the ship again
 * from the product id of a transaction. The serialized rewards name only the ship's VIP points;
 * the ship itself is given in VerifyBeforeClaim. That step may also add stones to the
 * transaction's rewards, so they are complete only after it has run.
 */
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
                   let sold = ship.CurrentIAPUnlockData
                   select new ProductPackage(sold.ProductId, sold.DefaultProductPrice.ToString("0.00", CultureInfo.InvariantCulture)) { NameKey = $"Ship/{type}/Name" };
        }
    }

    static IMountInfo.MountType ShipOf(InAppPurchaseTransaction transaction)
    {
        // Ships that nobody sells have no product either.
        if (transaction.ProductId == "") return IMountInfo.MountType.None;
        var ships = GameInformation.instance.MountMasterConfig;
        // Without a match this yields the enum's zero value, which the callers take for None: they
        // then answer null or false.
        return ships.ListEnabledMountTypes.FirstOrDefault(type => ships.GetMountInfo(type)?.CurrentIAPUnlockData.ProductId == transaction.ProductId);
    }

    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction) =>
        ShipOf(transaction) is var ship and not IMountInfo.MountType.None ? [WSRewardSerializeData.CreateItemReward(ItemInfo.ItemID.vipPoint, GameInformation.instance.GetShipVipPoint(ship))] : null;

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        // Nothing given means that the ship did not go out here, so its stones are put behind the
        // rewards the transaction has already.
        if (ShipOf(transaction) is not (var ship and not IMountInfo.MountType.None)) return false;
        // Who has called it since he paid, or is sent it by letter, gets the stones that calling it takes.
        if (Rewards.Give([new() { rewardMount = ship }], "the store").Count == 0 && ItemInfo.CreateMountUnlockReward(ship) is { } stones)
            transaction.UpdateRewards([.. transaction.Rewards ?? [], WSRewardSerializeData.CreateItemReward(stones.infoId, stones.quantity)]);
        return true;
    }
}
