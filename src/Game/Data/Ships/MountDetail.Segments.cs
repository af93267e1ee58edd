namespace Halvane.Game;

// Some ships are there only for some players, and the remote configuration may open a ship to ads for a while.
public sealed partial class MountDetail
{
    /// <summary>Whether this player is not to know of it.</summary>
    public bool IsHiddenByApeparSegments => !hasSummoned && myInfo is { IsAppearBySegments: true } && AppearSegmentDetail is not { IsMatched: true };

    public void ActivateForAppearSegments() => (AppearSegmentDetail ??= new()).IsMatched = true;

    public void DeactivateForAppearSegments() => AppearSegmentDetail?.IsMatched = false;

    /// <summary>Keeps the ads by which it can be called, so that they hold when the remote configuration cannot be reached.</summary>
    public void SyncCachedData()
    {
        if (myInfo is not { } info) return;
        if (info.IsAdsUnlockDataCustomized)
        {
            CachedAdsUnlockDetail = info.CurrentAdsUnlockData is { IsEnabled: true } open ? new(open) : null;
            DataManager.ExecuteSave();
        }
        else if (CachedAdsUnlockDetail is { } kept)
        {
            info.SyncCustomAdsUnlockData(kept.ToCustomData());
            if (kept.Enabled) info.ToggleCustomIAPUnlockData(false);
        }
    }
}

/// <summary>Whether a ship that only some players see is there for this one.</summary>
public sealed class MountSegmentDetail
{
    public bool IsMatched;
}

/// <summary>The ads by which a ship can be called, as the remote configuration last gave them.</summary>
public sealed class MountAdsUnlockDetail
{
    public int AdsRequirement, AdsDailyLimit, ShardsPerAd, AdsShardDailyLimit;
    public bool Enabled, SupportShardAds;

    public MountAdsUnlockDetail() { }

    public MountAdsUnlockDetail(MountAdsUnlockData data)
    {
        (AdsRequirement, AdsDailyLimit) = (data.NumAdsRequiredToSummon, data.NumAdsDailyLimit);
        (ShardsPerAd, AdsShardDailyLimit) = (data.NumShardsPerAds, data.NumAdsDailyLimitForShards);
        (Enabled, SupportShardAds) = (data.IsEnabled, data.IsSupportGetShardsByAds);
    }

    public CustomMountAdsUnlockData ToCustomData() =>
        new(AdsRequirement, AdsDailyLimit, ShardsPerAd, AdsShardDailyLimit, Enabled, SupportShardAds);
}

/// <summary>The ads that the player has watched to call a ship, and those for its soul stones.</summary>
public sealed class MountUnlockByAdsProgress
{
    public List<MountUnlockByAdsElement> wacthAdsHistory = [];
    public List<MountUnlockByAdsElement>? gainShardHistory;

    public int TotalAdsWatched => wacthAdsHistory.Sum(day => day.listWatchedAds.Count);

    public MountUnlockByAdsElement? GetAdsElementWatchAd(string dateKey) => wacthAdsHistory.Find(day => day.dateKey == dateKey);

    public MountUnlockByAdsElement? GetAdsElementGainShard(string dateKey) => gainShardHistory?.Find(day => day.dateKey == dateKey);
}

/// <summary>The ads of one day.</summary>
public sealed class MountUnlockByAdsElement
{
    /// <summary>The day as ddMMyyyy.</summary>
    public string dateKey = "";

    public List<DateTime> listWatchedAds = [];
}
