namespace Halvane.Game;

/// <summary>Tickets for the blind box that are bought for money.</summary>
public sealed class BlindBoxPurchaseRewardHandler : IPurchaseRewardHandler
{
    public IEnumerable<ProductPackage> Products =>
    [
        new(Constant.kIAPBlindBox1U, "0.99") { Term = "Item/IAP_PACKAGE_BLINDBOX_1U" },
        new(Constant.kIAPBlindBox3U, "2.99") { Term = "Item/IAP_PACKAGE_BLINDBOX_3U" },
        new(Constant.kIAPBlindBox5U, "4.99") { Term = "Item/IAP_PACKAGE_BLINDBOX_5U" },
        new(Constant.kIAPBlindBox10U, "9.99") { Term = "Item/IAP_PACKAGE_BLINDBOX_10U" },
    ];

    /// <summary>Tickets last as long as the event, so nobody buys any when it isn't on. Those that were paid already are good for the next.</summary>
    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction) =>
        PackOf(transaction) is { } pack && (transaction.IsOwed || MetaEvent_BlindBoxData.Event.IsOpen && DataManager.Instance.BlindBoxData.LeftOf(pack) != 0) ? pack.Bought() : null;

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (PackOf(transaction) is not { } pack) return false;
        DataManager.Instance.BlindBoxData.SaveBuyPack(pack);
        BlindBoxAnalyticTracker.LogEventPurchaseComplete(transaction.ProductId);
        return true;
    }

    static ShopTicketItemInfo? PackOf(InAppPurchaseTransaction transaction) =>
        Array.Find(GameInformation.instance.BlindBox.shopTicketItem, pack => pack.IsForMoney && pack.priceInfo.packId == transaction.ProductId);
}
