namespace Halvane.Game;

// The remote configuration's changes to the ways to a ship, as its JSON names them.

public sealed record MountCustomData
{
    public IMountInfo.MountType MountType { get; init; }
    public CustomMountIAPUnlockData? IAPUnlockData { get; init; }
    public CustomMountVipUnlockData? VipUnlockData { get; init; }
    public CustomMountAdsUnlockData? AdsUnlockData { get; init; }
    public CustomMountEventUnlockData? EventUnlockData { get; init; }
    public CustomMountStageUnlockData? StageUnlockData { get; init; }
}

public sealed record CustomMountIAPUnlockData(bool enabled);

public sealed record CustomMountVipUnlockData(int targetVipLevel, bool enabled);

public sealed record CustomMountAdsUnlockData(int adsRequirement, int adsDailyLimit, int shardsPerAd, int adsShardDailyLimit, bool enabled, bool supportShardAds);

public sealed record CustomMountEventUnlockData(int tokenRequired, bool unlockByToken, bool enabled, IEventData.Type eventType, string[]? eventIds);

public sealed record CustomMountStageUnlockData(int stageUnlock, int diamondUnlock, bool enabled);
