namespace Halvane.Game;

/// <summary>A way to a ship beside its soul stones, as a button shows it.</summary>
public sealed record ShipWay(string Icon, string Text, Action Take);

// Ships that come for videos, diamonds or money, with a rank or with the story.
public sealed partial class UIMountDetail_Controller
{
    ShipWay? OtherWay(MountDetail ship)
    {
        if (ship.hasSummoned) return null;
        var info = ship.myInfo;
        if (info.CanQuickBuy) return new("shop", PriceOf(info.CurrentIAPUnlockData), () => ButtonQuickBuyOnClick(info.CurrentIAPUnlockData.ProductId));
        if (info.MustUnlockByVip)
        {
            var rank = info.CurrentVipUnlockData.TargetVipLevel;
            return new("star", Texts.Get("UI/UnlockAtVip", rank), () => Toasts.Say(Texts.Get("UI/ReachVipToUnlockDescription", rank), "star"));
        }
        if (info.MustUnlockByEvent) return new("event", Texts.Get("Home/Events"), static () => Toasts.Say(Texts.Get("UI/NoEventUnlockMount"), "event"));
        if (info.MergeData is { } merge) return new("ship", Texts.Get("Ships/Fuse"), () => UIMountDetail_SummonHighTier.Open(ship, merge, () => Welcome(ship, payType: 4).Forget()));
        return info.CurrentStageUnlockData.IsEnabled ? new("diamond", Writing.Amount(info.CurrentStageUnlockData.DiamondUnlock), ButtonUnlockByDiamondsOnClick) : null;
    }

    static string PriceOf(MountIAPUnlockData sale) =>
        PurchaseManager.Instance.GetProductLocalizedPrice(sale.ProductId) is { Length: > 0 } price ? price : Texts.Get("UI/Buy");

    static void ButtonQuickBuyOnClick(string productId) =>
        PurchaseManager.Instance.TaskInitiatePurchase(new(productId) { Prompted = false, ScreenLabel = "vazaruda" }).Forget();

    /// <summary>The ship was given with the purchase; here it only arrives.</summary>
    void OnPurchased(MsgPurchaseRewarded purchase)
    {
        if (IsActive && mountDetail.hasSummoned && purchase.ProductId == mountDetail.myInfo.CurrentIAPUnlockData.ProductId) Welcome(mountDetail, payType: 1).Forget();
    }

    public void ButtonUnlockByDiamondsOnClick()
    {
        var ship = mountDetail;
        ship.SummonByDiamond().Sell(_ => Welcome(ship, payType: 1).Forget());
    }

    /// <summary>A ship that the story has brought meanwhile introduces itself when it is looked at.</summary>
    void RefreshUnlockByStage()
    {
        var ship = mountDetail;
        if (ship.hasSummoned || ship.myInfo.CurrentStageUnlockData is not { IsEnabled: true } data || Player.storyModeData.currentMap < data.StageUnlock) return;
        Rewards.Give([new() { rewardMount = ship.mountType }], "the story");
        Welcome(ship, payType: 1).Forget();
    }

    public void OnButtonWatchAds() => Watch("mount_summon", DataHelper.GetRemainAdsToday(mountDetail), ship =>
    {
        DataHelper.IncreaseAdsUnlockMount(ship);
        if (ship.hasSummoned && !IsDestroyed) Welcome(ship, payType: 2).Forget();
    });

    public void OnButtonWatchAdsUnlockShard() => Watch("mount_shard", DataHelper.GetRemainAdsGainShardToday(mountDetail), static ship => DataHelper.IncreaseAdsGainShards(ship));

    /// <param name="reward">Goes to the ship that the video was started for, whichever is on display by then.</param>
    void Watch(string placement, int left, Action<MountDetail> reward)
    {
        var ship = mountDetail;
        if (left == 0) Toasts.Say(Texts.Get("Error/AdRefreshTomorrow"), "video");
        else RewardAdHelper.TaskShowAds(new(ForceShow: true, IsNewMonthlyCardActive: false, placement), onAdRewarded: () =>
        {
            reward(ship);
            MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.WatchAd, 1));
            if (!IsDestroyed) StartRefresh();
        }).Forget();
    }
}
