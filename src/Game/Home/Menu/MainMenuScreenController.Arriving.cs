using Halvane.Game.Battle;
using static Halvane.Game.NotificationFeatureUnlock.FeatureType;

namespace Halvane.Game;

// What the player finds here: news, the screen where he was last, and what comes up by itself.
public sealed partial class MainMenuScreenController
{
    /// <summary>Forgets the screen that the menu was to open on, unless a step of the tutorial needs it.</summary>
    public static void CheckResetDefaultScreen()
    {
        if (instance is null || StepByStepTutorialController.NeedResetDefaultScreen) DataManager.Instance.mainMenuDefaultScreen = MainMenuDefaultScene.Home;
    }

    /// <summary>Opens the screen where the player was before the battle, or the one that he has asked for since.</summary>
    /// <param name="onDoneRequestPanel">Called once he is back where he was.</param>
    public async Routine DoActionGoToDefaultScene(Action? onDoneRequestPanel)
    {
        hasArrived = true;
        if (WayOn is { } way)
        {
            WayOn = null;
            await way();
            return;
        }
        // A lesson has led him there already, and had the map to itself.
        if (homePanel.IsInBattles) homePanel.battleController.StoryModeController?.mapButtons?.TaskShow().Forget();
        else if (Battles.ThatLeadsTo(DataManager.Instance.mainMenuDefaultScreen) is { } mode)
        {
            await mode.Return(this, onDoneRequestPanel);
            return;
        }
        await NextFrame;
        onDoneRequestPanel?.Invoke();
    }

    void GetHomeScreenData() => WebserviceHelper.Instance.GetHomeScreenData((_, _, _) =>
    {
        var player = DataManager.Instance;
        if (Past.HomeScreens++ == 0)
        {
            player.TrackLevelBeforeLeavingHome(firstTimeEnterHome: true);
            player.RemindRatingData.ResetOnFirstHomescreen();
        }
        CalculateNotificationBadge();
        if (player.tmpLevelUpRewards is { Count: > 0 } rewards)
        {
            levelUpRewards = rewards;
            ShowLevelUp(player.playerData.level);
        }
        homePanel.CalculateNotificationBadgeAsync();
        homePanel.SetEggsData();
        if (player.inventoryData.IncreaseVipPoints(0)) player.inventoryData.DispatchVipUpdate(haveRewards: true);
        DataManager.ExecuteSave();
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.Login, 1));
    });

    /// <summary>Puts into the queue what may be due now: events that have ended, features that have opened.</summary>
    void RequestWhatComesByItself()
    {
        RequestPurchases();
        MessageBroker.Default.Subscribe<MsgPurchaseWaits>(this, _ =>
        {
            RequestPurchases();
            if (IsAtHomeScreenWithoutTutorial) MessageBroker.Default.Publish(new MsgStartShowUI());
        });
        RequestEnded();
        MessageBroker.Default.Subscribe<MsgThreadOfFateEnded>(this, _ =>
        {
            RequestEnded();
            if (IsAtHomeScreenWithoutTutorial) MessageBroker.Default.Publish(new MsgStartShowUI());
        });
        RequestResults();
        MessageBroker.Default.Subscribe<MsgEventResultWaits>(this, _ =>
        {
            RequestResults();
            if (IsAtHomeScreenWithoutTutorial) MessageBroker.Default.Publish(new MsgStartShowUI());
        });
        RequestNotice(QueueShowUI.UIType.Shop, Shop, UIName.BottomBarShop);
        Request(QueueShowUI.UIType.BattlePass, done => homePanel.TaskCheckAndUnlockBattlePassRoutine(done, () => FeatureUnlockUI.HandleUnlock(BattlePass)).Forget());
        RequestNotice(QueueShowUI.UIType.AutoPatrol, AutoPatrol, UIName.BottomBarTreasure);
        RequestNotice(QueueShowUI.UIType.TreasureHunt, TreasureHunt, UIName.BottomBarTreasure);
        StartRoutine(RequestEvents());
        RequestRating().Forget();

        // Until the network has told the time nobody knows what is on.
        async Routine RequestEvents()
        {
            await Until(() => homePanel.btnEvent.SceneObject.IsSwitchedOn);
            Request(QueueShowUI.UIType.GlobalEvent, done => homePanel.StartRoutine(homePanel.CheckAndShowGlobalEvents(done)));
        }

        async Task RequestRating()
        {
            if (await IsInStore()) Request(QueueShowUI.UIType.Rating, done => AskHowHeLikesIt(done).Forget());
        }

        static void RequestEnded() => Request(QueueShowUI.UIType.EventHub, static done => ThreadOfFateStorage.TaskShowExpiredRewards(done).Forget());

        static void RequestResults() => Request(QueueShowUI.UIType.EventResult, static done => EventResultController.TaskShowNew(done).Forget());

        static void RequestPurchases() => Request(QueueShowUI.UIType.Purchases, static done => SettlePurchases(done).Forget());

        void RequestNotice(QueueShowUI.UIType type, NotificationFeatureUnlock.FeatureType feature, UIName tab) => Request(type, done =>
        {
            FeatureUnlockUI.Type = feature;
            // Its picture flies to the tab, which must be there by then.
            if (FeatureUnlockUI.CheckCondition()) tabBarPanelController.bar.Reveal(tab);
            FeatureUnlockUI.TaskCheckAndShow(feature, tabBarPanelController.ButtonOf(tab), done).Forget();
        });
    }

    async Task AskHowHeLikesIt(Action done)
    {
        try
        {
            if (!justPlayDemoShip && DataManager.Instance.RemindRatingData.CanShowPopupRemindRating()) await RateAppController.Ask();
        }
        finally
        {
            done();
        }
    }

    static async Task SettlePurchases(Action done)
    {
        try
        {
            await PurchaseManager.Instance.TaskValidatePendingTransactions();
        }
        finally
        {
            done();
        }
    }

    static void Request(QueueShowUI.UIType type, Action<Action> show) => MessageBroker.Default.Publish(new MsgRequestShowUI(type, show));

    /// <summary>Lets the queue begin.</summary>
    void ShowWhatComesByItself()
    {
        WorldMapSky.Prepare(DataManager.Instance.storyModeData.currentStage);
        if (!StepByStepTutorialController.IsPlaying) MessageBroker.Default.Publish(new MsgStartShowUI());
    }

    /// <summary>Whether the game can be rated where it comes from.</summary>
    static Task<bool> IsInStore()
    {
        var answer = new TaskCompletionSource<bool>();
        WebserviceHelper.Instance.CheckAppAvailableOnItunes(isThere => answer.TrySetResult(isThere));
        return answer.Task;
    }

    /// <summary>Shows the offer that the last battle has led to.</summary>
    async Routine CheckPanel()
    {
        if (!QueueShowUI.MayOffer || DataManager.Instance.promptIap is not { Length: > 0 } offer) return;
        // The starter pack has the same ship for less.
        var isInStarterPack = DataManager.Instance.shopData.CurrentStarterPack is { IsActive: true } pack && DataManager.Instance.mountData.GetMountDetail(pack.Info.MountReward)?.myInfo.CurrentIAPUnlockData.ProductId == offer;
        await PopupManager.TaskLeft(left =>
        {
            if (isInStarterPack) homePanel.ShowStarterPackPopup(isReset: false, allowTry: false, left);
            else homePanel.ShowLimitOffer(offer, left);
        });
        DataManager.Instance.promptIap = "";
    }
}
