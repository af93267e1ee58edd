namespace Halvane.Game;

/// <summary>What the player has bought in the event's shop, and how many videos he has watched there today.</summary>
public sealed class ThreadOfFateShopData : IThreadOfFateDataProvider, ITicketShop
{
    /// <summary>A pack that was paid with videos is there again after so long.</summary>
    const float SecondsBetweenVideos = 5;

    public int _watchedAdsCount;
    public List<LimitBuyData> _buyLimitData = [];

    public string PurchaseScreenLabel => "event_threadoffate";

    public string AdPlacement => "thread_of_fate_adpack";

    public int WatchedAdsCount => _watchedAdsCount;

    public TimeSpan ClosesIn => MetaEvent_ThreadOfFateData.Event.Current?.RemainedTimeSpan ?? default;

    /// <summary>How often a pack can still be had, today or in this season; null for as often as the player likes.</summary>
    public int? LeftOf(ShopTicketItemInfo pack) => !pack.IsLimited ? null
        : Math.Max(0, pack.limitPack - (GetPackBuyData(pack.priceInfo.packId) is not { } bought ? 0 : pack.enableLimitPack ? bought.LimitOneTime : bought.DailyLimit));

    /// <summary>A video was watched for a pack. All that are watched count for each pack; the one that is paid with them begins anew.</summary>
    /// <returns>The pack, once it is paid.</returns>
    public List<WSRewardData> Collect(ShopTicketItemInfo pack)
    {
        if (LeftOf(pack) == 0) return [];
        _watchedAdsCount++;
        List<WSRewardData> given = _watchedAdsCount < pack.priceInfo.price ? [] : Rewards.Give(pack.Brings, "the thread of fate's shop");
        if (given.Count > 0)
        {
            _watchedAdsCount = 0;
            SaveBuyPack(pack);
            GetPackBuyData(pack.priceInfo.packId)!.CountDownTime = DateTimeHelper.Instance.GetTimeNow().AddSeconds(SecondsBetweenVideos);
        }
        ThreadOfFateStorage.Instance.Save();
        return given;
    }

    public TimeSpan RestOf(ShopTicketItemInfo pack) =>
        pack.IsForVideos && GetPackBuyData(pack.priceInfo.packId) is { } bought ? bought.CountDownTime - DateTimeHelper.Instance.GetTimeNow() : default;

    public LimitBuyData? GetPackBuyData(string packId) => _buyLimitData.Find(pack => pack.IapPackId == packId);

    /// <summary>Counts a purchase of a pack that can be had so often a day, or in the whole event.</summary>
    public void SaveBuyPack(ShopTicketItemInfo pack)
    {
        if (GetPackBuyData(pack.priceInfo.packId) is not { } bought) _buyLimitData.Add(bought = new() { IapPackId = pack.priceInfo.packId });
        if (pack.enableLimitPack) bought.LimitOneTime++;
        else if (pack.enableDailyLimitPack) bought.DailyLimit++;
    }

    /// <summary>It owes nothing.</summary>
    public IEnumerable<WSRewardData> GetAllRewardsWhenEventEnd() => [];

    public void Reset()
    {
        _watchedAdsCount = 0;
        _buyLimitData.Clear();
    }

    public void ResetDaily()
    {
        _watchedAdsCount = 0;
        foreach (var pack in _buyLimitData) pack.DailyLimit = 0;
    }

    /// <summary>How often a pack was bought: today, and in the event.</summary>
    public sealed class LimitBuyData
    {
        public string IapPackId = "";
        public int DailyLimit, LimitOneTime;

        /// <summary>When it can be had again.</summary>
        [JsonMapperIgnore] public DateTime CountDownTime;
    }
}
