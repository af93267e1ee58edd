namespace Halvane.Game;

/// <summary>What the player has bought in the event's shop, and how many videos he has watched there today.</summary>
public sealed class ThreadOfFateShopData : IThreadOfFateDataProvider
{
    public int _watchedAdsCount;
    public List<LimitBuyData> _buyLimitData = [];

    /// <summary>He was there today.</summary>
    public bool HasShowRedDot;

    public int WatchedAdsCount => _watchedAdsCount;

    public bool HasNotice => !HasShowRedDot;

    public void CollectWatchAds() => _watchedAdsCount++;

    public void ResetWatchAds() => _watchedAdsCount = 0;

    public LimitBuyData? GetPackBuyData(string packId) => _buyLimitData.Find(pack => pack.IapPackId == packId);

    /// <summary>Counts a purchase of a pack that can be had so often a day, or in the whole event.</summary>
    public void SaveBuyPack(string packId, bool isDailyLimited, bool isLimitedOneTime)
    {
        if (GetPackBuyData(packId) is not { } pack) _buyLimitData.Add(pack = new() { IapPackId = packId });
        if (isLimitedOneTime) pack.LimitOneTime++;
        else if (isDailyLimited) pack.DailyLimit++;
    }

    /// <summary>It owes nothing.</summary>
    public IEnumerable<WSRewardData> GetAllRewardsWhenEventEnd() => [];

    public void Reset()
    {
        ResetWatchAds();
        _buyLimitData.Clear();
    }

    public void ResetDaily()
    {
        HasShowRedDot = false;
        ResetWatchAds();
        foreach (var pack in _buyLimitData) pack.DailyLimit = 0;
    }

    /// <summary>How often a pack was bought: today, and in the event.</summary>
    public sealed class LimitBuyData
    {
        public string IapPackId = "";
        public int DailyLimit, LimitOneTime;
    }
}
