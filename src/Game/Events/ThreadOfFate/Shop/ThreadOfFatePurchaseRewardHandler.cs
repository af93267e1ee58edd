namespace Halvane.Game;

/// <summary>What the thread of fate sells: its packs of tokens, and the golden thread of its pass.</summary>
public sealed class ThreadOfFatePurchaseRewardHandler : IPurchaseRewardHandler
{
    static ThreadOfFateData Reached => ThreadOfFateStorage.Instance.Data;

    static SOThreadOfFateRewardData Pass => ThreadOfFateSeason.Current.Pass;

    public IEnumerable<ProductPackage> Products =>
    [
        new(Constant.kIAPThreadOfFatePremium, "9.99") { Term = "Item/IAP_PACKAGE_TOF_PREMIUM" },
        new(Constant.KIAPThreadOfFate3U, "2.99") { Term = "Item/IAP_PACKAGE_TOF_3U" },
        new(Constant.KIAPThreadOfFate5U, "4.99") { Term = "Item/IAP_PACKAGE_TOF_5U" },
        new(Constant.KIAPThreadOfFate10U, "9.99") { Term = "Item/IAP_PACKAGE_TOF_10U" },
        new(Constant.KIAPThreadOfFate20U, "19.99") { Term = "Item/IAP_PACKAGE_TOF_20U" },
        new(Constant.KIAPThreadOfFate30U, "29.99") { Term = "Item/IAP_PACKAGE_TOF_30U" },
    ];

    /// <summary>A pack that is sold out, or of a season that is over, can't be bought. What was paid already is good for the next.</summary>
    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction)
    {
        if (!transaction.IsOwed && MetaEvent_ThreadOfFateData.Event.Current is not { IsEventRunning: true }) return null;
        if (IsPass(transaction))
            return !transaction.IsOwed && Reached._threadOfFateEventPassData.IsBuyEventPassPremium ? null
                : [.. Pass.PremiumListItems.Append(Pass.EventPassRewardData[0].PremiumReward).Select(static item => item.Clone())];
        return PackOf(transaction) is { } pack && (transaction.IsOwed || Reached._threadOfFateShopData.LeftOf(pack) != 0) ? pack.Bought() : null;
    }

    public GoodsToCome? ToCome(string productId) => productId == Pass.PremiumPriceInfo.packId ? GoodsToCome.WithLevels(Pass.Golden(1, int.MaxValue)) : null;

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (IsPass(transaction))
        {
            // One that is paid only after its season is good for the next.
            Reached._threadOfFateEventPassData.BuyEventPassPremium();
            Reached._threadOfFateEventPassData.ReceiveReward.ReceivePremiumAtIndex(0);
        }
        else if (PackOf(transaction) is { } pack) Reached._threadOfFateShopData.SaveBuyPack(pack);
        else return false;
        ThreadOfFateStorage.Instance.Save();
        return true;
    }

    public void OnRewarded() => MessageBroker.Default.Publish(new MsgThreadOfFatePassChanged());

    static bool IsPass(InAppPurchaseTransaction transaction) => transaction.ProductId == Pass.PremiumPriceInfo.packId;

    static ShopTicketItemInfo? PackOf(InAppPurchaseTransaction transaction) => Array.Find(ThreadOfFateSeason.Current.Shop, pack => !pack.IsForVideos && pack.priceInfo.packId == transaction.ProductId);
}
