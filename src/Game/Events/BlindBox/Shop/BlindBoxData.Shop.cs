namespace Halvane.Game;

// The tickets that he can have: once, daily, or as often as he likes.
public sealed partial class BlindBoxData : ITicketShop
{
    public string PurchaseScreenLabel => "event_blindbox";

    public string AdPlacement => "blindbox_adpack";

    public int WatchedAdsCount => 0;

    public TimeSpan ClosesIn => MetaEvent_BlindBoxData.Event.Current?.RemainedTimeSpan ?? default;

    public int? LeftOf(ShopTicketItemInfo pack) => pack switch
    {
        { IsForVideos: true } => Math.Max(0, pack.limitPack - TimesDailyWatchAds),
        { IsForMoney: false } => IsClaimedRewardFree ? 0 : 1,
        { enableDailyLimitPack: true } => IsPurchasedPackDailyLimit ? 0 : 1,
        { enableLimitPack: true } => IsPurchasedPackLimit ? 0 : 1,
        _ => null,
    };

    public void OnPurchaseStart(ShopTicketItemInfo pack) => BlindBoxAnalyticTracker.LogEventPurchaseStart(pack.priceInfo.packId);

    public List<WSRewardData> Collect(ShopTicketItemInfo pack)
    {
        if (LeftOf(pack) == 0 || !MetaEvent_BlindBoxData.Event.IsOpen) return [];
        if (pack.IsForVideos) TimesDailyWatchAds++;
        else IsClaimedRewardFree = true;
        return Rewards.Give(pack.Brings, "the blind box's shop");
    }

    /// <summary>A pack was paid for in the store.</summary>
    public void SaveBuyPack(ShopTicketItemInfo pack)
    {
        if (pack.enableDailyLimitPack) IsPurchasedPackDailyLimit = true;
        else if (pack.enableLimitPack) IsPurchasedPackLimit = true;
        DataManager.ExecuteSave();
    }
}
