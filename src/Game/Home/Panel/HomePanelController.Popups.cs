namespace Halvane.Game;

// What comes up by itself. Each waits its turn in the queue, decides then whether it is due, and says when it is over.
public sealed partial class HomePanelController
{
    sealed class Run
    {
        public bool HasSeenDailyReward;
    }

    /// <summary>Where the device notes that today the player has seen them; <see cref="DataManager"/> clears it every day.</summary>
    public const string CardsSeen = "is_popup_cards_same_day", StarterPackSeen = "is_popup_starter_pack_same_day";

    static Run ThisRun => World.Current.Lasting<Run>();

    /// <summary>The daily reward has come up by itself; it does so once in a run of the game, and again on each new day.</summary>
    public static bool FirstShowDailyLoginRewards { get => ThisRun.HasSeenDailyReward; set => ThisRun.HasSeenDailyReward = value; }

    /// <summary>Offers follow the day's gift, also where the player took it himself. On his first visit ever there are none.</summary>
    static bool HasHadDailyReward => FirstShowDailyLoginRewards || Player.loginCount > 1 && !DailyLoginRewardController.CanClaim;

    static bool IsFirstDay => !DateTimeHelper.Instance.IsNewDaySanFranciscoTime(Player.playerData.firstLoginTime);

    /// <summary>Puts all of them into the queue.</summary>
    public void RequestShowUI()
    {
        Request(QueueShowUI.UIType.DailyLoginReward, TaskCheckAndShowDailyLoginReward);
        Request(QueueShowUI.UIType.TutorialMultiEvent, TaskCheckAndShowTutorialMultiEvent);
        Request(QueueShowUI.UIType.StarterPack, TaskCheckAndShowStarterPack);
        Request(QueueShowUI.UIType.MonthlyCard, CheckAndShowMonthlyPopup);
        foreach (var events in LiveEvents.All.GroupBy(static live => live.turn)) Request(events.Key, done => CheckAndShow(events, done));
    }

    static void Request(QueueShowUI.UIType type, Func<Action, Task> show) =>
        MessageBroker.Default.Publish(new MsgRequestShowUI(type, done => show(done).Forget()));

    /// <summary>From a player's second visit on.</summary>
    public Task TaskCheckAndShowDailyLoginReward(Action done)
    {
        if (StepByStepTutorialController.IsPlaying || FirstShowDailyLoginRewards || Player.loginCount <= 1 || !DailyLoginRewardController.CanClaim) done();
        else Cover(onClosed => DailyLoginRewardController.Show(() =>
        {
            FirstShowDailyLoginRewards = true;
            onClosed();
            done();
        }, isPrompted: true));
        return Task.CompletedTask;
    }

    /// <summary>The first that wants to. The others are asked when the player comes home again.</summary>
    Task CheckAndShow(IEnumerable<LiveEvent> events, Action done)
    {
        if (events.FirstOrDefault(TakesTurn) is { } live) Open(live, isPrompted: true, done);
        else done();
        return Task.CompletedTask;

        static bool TakesTurn(LiveEvent live)
        {
            var takes = false;
            ExceptionLogger.Guard(() => takes = live.TakesTurn());
            return takes;
        }
    }

    public Task TaskCheckAndShowTutorialMultiEvent(Action done) =>
        TutorialMultiEvent.TaskCheckAndShow(btnEvent.Rect, done);

    /// <summary>On the first visit of each day after the player's first, once he was given the day's reward.</summary>
    public Task TaskCheckAndShowStarterPack(Action done)
    {
        if (!HasHadDailyReward || IsFirstDay || !ApplicationManager.IsFirstVisitOfDay || StoredSettings.GetInt(StarterPackSeen) != 0 || !Player.shopData.CurrentStarterPack.IsActive) done();
        else ShowStarterPackPopup(isReset: true, allowTry: true, done);
        return Task.CompletedTask;
    }

    public void ShowStarterPackPopup(bool isReset, bool allowTry, Action? onHide = null)
    {
        StoredSettings.SetInt(StarterPackSeen, 1);
        Cover(onClosed => StarterPackPanelController.Show(isPrompted: isReset || !allowTry, allowTry, onClosed + onHide));
    }

    /// <summary>Lets the pack that follows the first come up once nothing else is open.</summary>
    public void OfferNextStarterPack()
    {
        Request(QueueShowUI.UIType.StarterPack, done =>
        {
            if (Player.shopData.CurrentStarterPack.IsActive) ShowStarterPackPopup(isReset: true, allowTry: true, done);
            else done();
            return Task.CompletedTask;
        });
        MessageBroker.Default.Publish(new MsgStartShowUI());
    }

    /// <summary>On the first visit of a day, after its reward, to those who have no card that is for sale.</summary>
    public Task CheckAndShowMonthlyPopup(Action done)
    {
        var hasCards = DataHelper.HasMonthlyCard(Player) || DataHelper.IsPurchasedCardAndAvailable(Player, PremiumCardData.Premium) && DataHelper.IsPurchasedCardAndAvailable(Player, PremiumCardData.Super);
        if (!HasHadDailyReward || StoredSettings.GetInt(CardsSeen) != 0 || !ApplicationManager.IsFirstVisitOfDay || !Player.storyModeData.canShowMonthlyCard || hasCards) done();
        else
        {
            StoredSettings.SetInt(CardsSeen, 1);
            Cover(onClosed => AutoOpenPremiumCard(onClosed + done));
        }
        return Task.CompletedTask;
    }

    /// <summary>Opens the list of events, in the second session of a day; a newcomer's first is full enough.</summary>
    public async Routine CheckAndShowGlobalEvents(Action done)
    {
        var isDue = btnEvent.IsActive && !IsFirstDay && Player.playerData.DailySessionCount == 2 && Player.ListGlobalEventData.Count > 0 && LiveEvents.IsFirstTime("is_popup_event_list_same_day");
        if (isDue) CallButtonEventOnClick(done);
        else done();
    }

    /// <param name="onBack">Called once the player has seen enough of the list.</param>
    public void CallButtonEventOnClick(Action? onBack = null)
    {
        HvCampaignHudButton.OpenList();
        if (onBack is not null) StartRoutine(async () =>
        {
            await NextFrame;
            await Until(static () => !QueueShowUI.IsAnythingOpen);
            onBack();
        });
    }

    /// <summary>Shows again what has led to a trial flight.</summary>
    public async Task OnReceiveDemoScreenOpen(DemoOriginScreen screen)
    {
        await NextFrame;
        if (screen == DemoOriginScreen.StarterPack) ShowInstantStarterPackPopup();
        if (screen == DemoOriginScreen.MountShardPack) ShowInstantMountShardPack();
    }

    /// <summary>Tells that the season pass has opened, and leads there unless the player says that it can wait.</summary>
    public async Task TaskCheckAndUnlockBattlePassRoutine(Action done, Action? unlock)
    {
        try
        {
            if (!NotificationFeatureUnlockChecker.IsNews(NotificationFeatureUnlock.FeatureType.BattlePass)) return;
            FeatureAnalyticManager.CheckLogFirstShow(ScreenID.BattlePass);
            var canWait = false;
            await PopupManager.Instance.TaskCreateNewPopupDialog(new()
            {
                PressBackKey = "PopupDialog_UnlockBattlePass",
                Title = Constant.kNotice, Message = Texts.Get("UI/BattlePassAvailable"),
                LabelLeft = Texts.Get("UpdateReminder/Later"), ButtonTypeLeft = EButtonAssetType.DarkBlue, CallbackLeft = () => canWait = true, EnableButtonClose = false,
                // Both answers do something, or the dialog would let the one shine that puts it off.
                LabelRight = Texts.Get("Mission/Go"), ButtonTypeRight = EButtonAssetType.Yellow, CallbackRight = () => canWait = false,
            }, needWaitTillClose: true);
            if (IsDestroyed) return;
            unlock?.Invoke();
            if (canWait) return;
            SeasonPassPanel.HasJustUnlocked = true;
            if (MainMenuScreenController.instance is { } menu) Background.Start(SeasonLesson.Begin(menu));
        }
        finally
        {
            // Whatever has gone wrong, the next one gets its turn.
            done();
        }
    }
}
