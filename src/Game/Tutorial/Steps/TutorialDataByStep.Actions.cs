namespace Halvane.Game;

// What lessons are made of. Each ends with an OperationCanceledException when the main menu goes.
public abstract partial class TutorialDataByStep
{
    /// <summary>Both columns of shortcuts begin where the ship's wings end.</summary>
    public const float ShipScale = 0.86f;

    const float LookSeconds = 8;
    const string FreeSetting = "TUTORIAL_GOES_OWN_WAY";

    /// <summary>
    /// Whether the first battles follow one another without a choice: they can't be given up, and who closes the game comes back into the same one.
    /// Not for a player who has gone his own way before.
    /// </summary>
    public static bool LeadsThroughBattles => DataManager.Instance.IsInGamePlayTutorial && !StoredSettings.HasKey(FreeSetting);

    protected static StepByStepTutorialController Tutorial => StepByStepTutorialController.Instance;

    protected static MainMenuScreenController MainMenu => MainMenuScreenController.instance!;

    protected static HomePanelController Home => HomePanelController.Instance!;

    /// <summary>Waits until the player taps something, and says what that is good for.</summary>
    protected static Task TaskFocus(RectTransform rect, string hint, float scale, CancellationToken token)
    {
        Tutorial.forcedClickController.hint = Texts.Get(hint);
        return Tutorial.forcedClickController.ShowFocusOnRectTransform(rect, scale: scale).WaitAsync(token);
    }

    protected static async Task TaskTalk(DataDialogueList talk, CancellationToken token)
    {
        Tutorial.blockInteractionMask.Deactivate();
        await Dialogue_Manager.TaskShowDialogueList(talk).WaitAsync(token);
        Tutorial.blockInteractionMask.Activate();
    }

    protected static async Task TaskForceOpenWorldMap(CancellationToken token)
    {
        await Home.TaskClickButtonStoryMode().WaitAsync(token);
        await Ask(new MsgRequestWaitUntilPopulateWorldMapItems(), token);
    }

    /// <summary>
    /// What the lesson was about is learnt: the hand still shows the way to the next battle, but whoever taps elsewhere is free to go his own, and comes to it
    /// when he likes.
    /// </summary>
    protected async Task TaskShowWayOn(Func<CancellationToken, Task> way, CancellationToken token)
    {
        var mask = Tutorial.forcedClickController;
        using var own = CancellationTokenSource.CreateLinkedTokenSource(token);
        mask.LetGo = own.Cancel;
        // The way begins there. The last battle would open the map for whoever leaves it.
        DataManager.Instance.mainMenuDefaultScreen = MainMenuDefaultScene.Home;
        try
        {
            await way(own.Token);
        }
        catch (OperationCanceledException) when (!token.IsCancellationRequested)
        {
            UpdateNextTutorialStep();
            StoredSettings.SetInt(FreeSetting, 1);
            mask.Hide();
            Tutorial.HideTutorial();
        }
        finally
        {
            mask.LetGo = null;
        }
    }

    /// <summary>Lets the player tap a stage and its start button, which begins the battle.</summary>
    protected static async Task TaskForceStartMap(int mapIndex, bool isLogEvent, Action? callbackBeforeStart, CancellationToken token)
    {
        var mask = Tutorial.forcedClickController;
        // A pointer below the chapter's title would spoil both.
        await Until(() => token.IsCancellationRequested || !Home.battleController.IsTellingNews);
        token.ThrowIfCancellationRequested();
        MessageBroker.Default.Publish(new MsgRequestWorldMapReFocus());
        var isNew = mapIndex == 0;
        mask.hint = isNew ? Texts.Get("Tutorial/TapStage") : "";
        await Ask(new MsgRequestFocusOnWorldMapItem(mapIndex, mask), token);
        MessageBroker.Default.Publish(new MsgRequestClickMapItem(mapIndex));
        await Ask(new MsgWaitPanelMapDetailsActive(), token);
        if (isLogEvent && mapIndex == 0) AnalyticEventManager.LogEventTutorialStep(EAnalyticTutorialStep.StepOpenStoryModeDetail);
        await NextFrame;
        mask.hint = isNew ? Texts.Get("Tutorial/TapStart") : "";
        await Ask(new MsgTutorialFocusButtonPlayPanelMapDetails(mask), token);
        callbackBeforeStart?.Invoke();
        await NextFrame;
        MessageBroker.Default.Publish(new MsgTutorialClickButtonStartPanelMapDetails());
    }

    protected static async Task TaskRequestHomePanelFocusOnRect(EHomePanelElement homePanelElement, string hint, CancellationToken token)
    {
        RectTransform? place = null;
        var answer = new Subject<RectTransform>();
        using (answer.Subscribe(rect => place = rect))
            MessageBroker.Default.Publish(new MsgRequestHomePanelElementRectTransform(homePanelElement, answer));
        if (place is not null) await TaskFocus(place, hint, homePanelElement == EHomePanelElement.Mount ? ShipScale : 1, token);
    }

    /// <summary>Shows what the last battle has brought, if the player comes from one.</summary>
    protected static async Task TaskShowLastResult(CancellationToken token)
    {
        await TaskRun(MainMenu.ShowGamePlayResult(), token);
        await TaskRun(Battle.GameOverManager.ShowLastBattle(), token);
        PopupManager.Instance.ShowPopupLoading(false);
    }

    /// <summary>The same for the first results of all: whoever looks for the way on is shown it.</summary>
    protected static async Task TaskShowFirstResult(CancellationToken token)
    {
        var shown = TaskShowLastResult(token);
        await Until(() => shown.IsCompleted || token.IsCancellationRequested || MainMenu.GameOverManager is { IsShowing: true, IsFinishShowAnimation: true } && !QueueShowUI.IsAnythingOpen);
        // Most look at them for a moment, and know the way.
        var end = Time.Now + LookSeconds;
        await Until(() => shown.IsCompleted || token.IsCancellationRequested || Time.Now > end);
        if (!shown.IsCompleted && !token.IsCancellationRequested && NextButton() is { } next)
        {
            Tutorial.forcedClickController.hintSubject = MainMenu.GameOverManager.OrNull()?.GameOverResultView.panel.Rect;
            await TaskFocus(next, "Tutorial/TapContinue", 1, token);
            MainMenu.GameOverManager.OrNull()?.OnButtonNextClicked();
        }
        await shown;
    }

    static RectTransform? NextButton()
    {
        RectTransform? place = null;
        var answer = new Subject<RectTransform>();
        using (answer.Subscribe(rect => place = rect)) MessageBroker.Default.Publish(new MsgRequestFocusGameOverScreenNextButton(answer));
        return place;
    }

    protected static async Task TaskRun(Routine routine, CancellationToken token)
    {
        MainMenu.StartRoutine(routine);
        await Until(() => routine.IsOver || token.IsCancellationRequested);
        token.ThrowIfCancellationRequested();
    }

    static Task Ask<T>(T message, CancellationToken token) => AsyncMessageBroker.Default.PublishAsync(message).WaitAsync(token);
}
