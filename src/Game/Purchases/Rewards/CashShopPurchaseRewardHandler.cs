/*
 * Handles the diamond packs of the cash shop table, found by product id through PackOf.
 * TryGenerateSerializedRewards lists what a pack gives, and VerifyBeforeClaim runs when the
 * rewards are claimed; both refuse products that are not in the table, which leaves them to other
 * handlers.
 */
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Diamonds.</summary>
public sealed class CashShopPurchaseRewardHandler : IPurchaseRewardHandler
{
    /// <summary>The pack that a mail of the server means by its number; empty for none.</summary>
    public static string GetMatchedProductId(int packageId) =>
        GameInformation.instance.cashShopInfo.diamondPacks.ElementAtOrDefault(packageId - (int)IAP_PACKAGE_DIAMOND_PACK_1)?.packageId ?? "";

    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction)
    {
        if (PackOf(transaction) is not { } pack) return null;
        List<WSRewardSerializeData> rewards = [];
        // Fixes the order of the rewards and leaves out other items. Only the first entry of each
        // kind counts.
        foreach (var item in (ItemInfo.ItemID[])[diamond, gold, vipPoint])
            if (pack.RewardsNow.FirstOrDefault(reward => reward.item?.infoId == item) is { item: { } found })
                rewards.Add(WSRewardSerializeData.CreateItemReward(item, found.quantity));
        return rewards;
    }

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (PackOf(transaction) is not { } pack) return false;
        // Noted at the claim, not while rewards are listed, because listing must change nothing.
        if (DataHelper.DoubleFirstBuyDiamond(pack.packageId)) MetaEvent_DoubleFirstBuyDiamond.Event.Current!.BoughtPack(pack.packageId);
        return true;
    }

    static WSDiamondPack? PackOf(InAppPurchaseTransaction transaction) => GameInformation.instance.cashShopInfo.diamondPacks.Find(pack => pack.packageId == transaction.ProductId);
}
