namespace Halvane.Game;

// What comes up by itself. Each waits its turn in the queue, decides then whether it is due, and says when it is over.
public sealed partial class HomePanelController
{
    /// <summary>Puts all of them into the queue.</summary>
    public void RequestShowUI()
    {
        Request(QueueShowUI.UIType.DailyLoginReward, TaskCheckAndShowDailyLoginReward);
        Request(QueueShowUI.UIType.BlackFriday, TaskCheckAndShowBlackFriday);
        Request(QueueShowUI.UIType.TreasureLadderSeasonal, TaskCheckAndShowTreasureLadderSeasonalPanel);
        Request(QueueShowUI.UIType.PiggyBank, TaskCheckAndShowPiggyBankPopup);
        Request(QueueShowUI.UIType.TutorialMultiEvent, TaskCheckAndShowTutorialMultiEvent);
        Request(QueueShowUI.UIType.StarterPack, TaskCheckAndShowStarterPack);
        Request(QueueShowUI.UIType.MonthlyCard, CheckAndShowMonthlyPopup);
        Request(QueueShowUI.UIType.BlindBox, CheckAndShowBlindBox);
        Request(QueueShowUI.UIType.HappyHourWeekend, done => CheckAndShowHappyHourWeekend(isOnClick: false, done));
    }

    static void Request(QueueShowUI.UIType type, Func<Action, Task> show) =>
        MessageBroker.Default.Publish(new MsgRequestShowUI(type, done => show(done).Forget()));

    /// <summary>From a player's second visit on, once in a run of the game.</summary>
    public Task TaskCheckAndShowDailyLoginReward(Action done)
    {
        if (StepByStepTutorialController.IsPlaying || FirstShowDailyLoginRewards || Player.loginCount <= 1 || !DailyLoginRewardController.CanClaim) done();
        else Cover(onClosed => DailyLoginRewardController.Show(() =>
        {
            FirstShowDailyLoginRewards = true;
            onClosed();
            done();
        }));
        return Task.CompletedTask;
    }

    /// <summary>Once for each of its runs, and each time that it has become full.</summary>
    public Task TaskCheckAndShowPiggyBankPopup(Action done)
    {
        if (OpenPiggyBank is not { } bank || !Rules.PiggyBankConfig.IsPopupEnabled(Player.storyModeData))
        {
            done();
            return Task.CompletedTask;
        }
        var start = $"{bank.timeToActive:dd/MM/yyy}";
        var isNew = StoredSettings.GetString(GameConstant.KEY_SAVE_EVENT_PIGGY_START_TIME) != start;
        if (isNew) StoredSettings.SetString(GameConstant.KEY_SAVE_EVENT_PIGGY_START_TIME, start);
        else if (WillShowPiggyBankUi && Player.playerData is { IsPiggyBankActive: true, IsPiggyBankFull: true }) WillShowPiggyBankUi = false;
        else
        {
            done();
            return Task.CompletedTask;
        }
        HandleButtonPiggyBankAutoClicked(done);
        return Task.CompletedTask;
    }

    public Task TaskCheckAndShowTutorialMultiEvent(Action done) => NotYet("explains the events' button", done);

    /// <summary>Only on the first visit of a day.</summary>
    public Task TaskCheckAndShowStarterPack(Action done)
    {
        if (Player.playerData.lastLostFocusTime.Date == DateTimeHelper.Instance.GetTimeNow().Date || HAS_OPEN_STARTER_PACK || !Player.shopData.CurrentStarterPack.IsActive) done();
        else ShowStarterPackPopup(isReset: true, allowTry: true, done);
        return Task.CompletedTask;
    }

    public Task CheckAndShowMonthlyPopup(Action done) => NotYet("shows the premium cards once a day", done);

    public Task CheckAndShowBlindBox(Action done) => NotYet("shows the blind boxes once a day", done);

    /// <summary>Tells that the season pass has opened, and leads there however the player leaves the dialog.</summary>
    public async Task TaskCheckAndUnlockBattlePassRoutine(Action done, Action? unlock)
    {
        try
        {
            if (StoredSettings.GetInt("IS_UNLOCK_BATTLE_PASS") != 0 || !DataManager.Instance.storyModeData.canShowBattlePass) return;
            await PopupManager.Instance.TaskCreateNewPopupDialog(new()
            {
                PressBackKey = "PopupDialog_UnlockBattlePass",
                Title = Constant.kNotice, Message = Texts.Get("UI/BattlePassAvailable"),
                LabelLeft = Texts.Get("Mission/Go"), ButtonTypeLeft = EButtonAssetType.Blue, EnableButtonClose = false,
            }, needWaitTillClose: true);
            if (IsDestroyed) return;
            unlock?.Invoke();
            SeasonPassPanel.HasJustUnlocked = true;
            MainMenuScreenController.instance?.GoToScreen(ScreenID.BattlePass);
        }
        finally
        {
            // Whatever has gone wrong, the next one gets its turn.
            done();
        }
    }

    static Task NotYet(string what, Action done)
    {
        Unbuilt.Call(what);
        done();
        return Task.CompletedTask;
    }
}
