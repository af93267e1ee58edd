namespace Halvane.Game;

// How players come to have the ship. The remote configuration may change each way while the game runs; whoever asks, asks
// for the current one.
public partial class IMountInfo
{
    public MountIAPUnlockData IAPUnlockData { get; init; } = new();
    public MountVipUnlockData VipUnlockData { get; init; } = new();
    public MountAdsUnlockData AdsUnlockData { get; init; } = new();
    public MountEventUnlockData EventUnlockData { get; init; } = new();
    public MountStageUnlockData StageUnlockData { get; init; } = new();

    public MountIAPUnlockData CurrentIAPUnlockData => Changes?.Purchase ?? IAPUnlockData;

    public MountVipUnlockData CurrentVipUnlockData => Changes?.Vip ?? VipUnlockData;

    public MountAdsUnlockData CurrentAdsUnlockData => Changes?.Ads ?? AdsUnlockData;

    public MountEventUnlockData CurrentEventUnlockData => Changes?.Event ?? EventUnlockData;

    public MountStageUnlockData CurrentStageUnlockData => Changes?.Stage ?? StageUnlockData;

    /// <summary>Whether the store sells it; the other ways are closed then.</summary>
    public bool CanQuickBuy => CurrentIAPUnlockData.IsEnabled;

    public bool MustUnlockByVip => !CanQuickBuy && CurrentVipUnlockData.IsEnabled;

    public bool MustUnlockByAds => !CanQuickBuy && CurrentAdsUnlockData.IsEnabled;

    public bool MustUnlockByEvent => !CanQuickBuy && CurrentEventUnlockData.IsEnabled;

    public bool IsAdsUnlockDataCustomized => Changes?.Ads is not null;

    public bool IsAppearBySegments => AppearSegmentData.IsEnabled;

    UnlockChanges? Changes => World.Current.Lasting<AllUnlockChanges>().Of.GetValueOrDefault(mountType);

    UnlockChanges ToChange
    {
        get
        {
            var all = World.Current.Lasting<AllUnlockChanges>().Of;
            if (!all.TryGetValue(mountType, out var changes)) all.Add(mountType, changes = new());
            return changes;
        }
    }

    /// <summary>
    /// Applies an entry of the remote configuration: a way to buy the ship, or else the first other way that it names, which
    /// takes the ship out of the store when it is open.
    /// </summary>
    public void SyncCustomData(MountCustomData custom)
    {
        if (custom.MountType != mountType) return;
        if (custom.IAPUnlockData is { } purchase)
        {
            ToggleCustomIAPUnlockData(purchase.enabled);
            return;
        }

        var isOpen = false;
        if (custom.VipUnlockData is { } vip)
        {
            SyncCustomVipUnlockData(vip);
            isOpen = vip.enabled;
        }
        else if (custom.AdsUnlockData is { } ads)
        {
            SyncCustomAdsUnlockData(ads);
            isOpen = ads.enabled;
        }
        else if (custom.EventUnlockData is { } @event)
        {
            SyncCustomEventUnlockData(@event);
            isOpen = @event.enabled;
        }
        ToggleCustomIAPUnlockData(!isOpen);
        if (custom.StageUnlockData is { } stage) SyncCustomStageUnlockData(stage);
    }

    public void ToggleCustomIAPUnlockData(bool on) => ToChange.Purchase = CurrentIAPUnlockData with { IsEnabled = on };

    // The first change of a run holds, so that an offer does not change under a player's eyes.
    public void SyncCustomVipUnlockData(CustomMountVipUnlockData custom) =>
        ToChange.Vip ??= new() { IsEnabled = custom.enabled, TargetVipLevel = custom.targetVipLevel };

    public void SyncCustomEventUnlockData(CustomMountEventUnlockData custom) => ToChange.Event ??= new()
    {
        IsEnabled = custom.enabled,
        BoundEvent = custom.eventType,
        BoundEventIds = custom.eventIds ?? [],
    };

    public void SyncCustomStageUnlockData(CustomMountStageUnlockData custom) =>
        ToChange.Stage ??= new() { IsEnabled = custom.enabled, StageUnlock = custom.stageUnlock, DiamondUnlock = custom.diamondUnlock };

    public void SyncCustomAdsUnlockData(CustomMountAdsUnlockData custom)
    {
        Log.Info($"{mountType} has custom ads data");
        ToChange.Ads = new()
        {
            IsEnabled = custom.enabled,
            NumAdsRequiredToSummon = custom.adsRequirement,
            NumAdsDailyLimit = custom.adsDailyLimit,
            IsSupportAdsUnlockShards = custom.supportShardAds,
            NumShardsPerAds = custom.shardsPerAd,
            NumAdsDailyLimitForShards = custom.adsShardDailyLimit,
        };
    }

    /// <summary>Kept apart from the ships, whose tables may be read anew in the middle of a run.</summary>
    sealed class AllUnlockChanges
    {
        public readonly Dictionary<MountType, UnlockChanges> Of = [];
    }

    sealed class UnlockChanges
    {
        public MountIAPUnlockData? Purchase;
        public MountVipUnlockData? Vip;
        public MountAdsUnlockData? Ads;
        public MountEventUnlockData? Event;
        public MountStageUnlockData? Stage;
    }
}
