using static Halvane.Game.Battle.GameSetting;

namespace Halvane.Game;

// How the hub opens on a mode, and closes.
public sealed partial class BattleController
{
    const float SkySeconds = 0.25f;

    /// <summary>What is still to be shown, the next one on top.</summary>
    readonly Stack<IBattleModeRequest> _stackPanelChildReq = [];

    CancellationTokenSource? _cancellationTokenSourcePanelRequest;

    /// <summary>Whether a screen's own news are coming up: a chapter that begins, a mode that has opened.</summary>
    public bool IsTellingNews { get; private set; }

    /// <summary>Opens the hub on a mode, or where the player fought last; ends when its screen is to be seen.</summary>
    public async Task TaskShow(IBattleModeRequest? battleMode = null)
    {
        battleMode ??= Player.battleDefaultTab switch
        {
            BattleDefaultTab.Endless => new LeagueModeRequest(),
            BattleDefaultTab.GoldenTomb => new GoldenTombModeRequest(IsAfterGameplay: false),
            BattleDefaultTab.Dungeon => new DungeonModeRequest(IsAfterGameplay: false),
            _ => new StoryModeRequest(),
        };
        var shown = new TaskCompletionSource();
        PressBackKeyController.Instance.RegisterCallback(CALLBACK_ID, TaskOnCloseClick, () => Seen is { } seen ? new(seen, () => HomePanelController.Instance!.TaskOnBackFromUpgradeScreen(seen)) : null);
        SceneObject.Activate();
        ground.Activate();
        _stackPanelChildReq.Clear();
        // The story's map is there when the other screen closes.
        if (battleMode.ModeTab != Tab.Adventure && !IsStoryModeVisible) _stackPanelChildReq.Push(new StoryModeRequest());
        _stackPanelChildReq.Push(battleMode);
        ProcessShowPanel(battleMode.ModeTab, shown).Forget();
        await shown.Task;
    }

    /// <summary>Hides all its screens.</summary>
    public async Task TaskHide(Action? onFinished = null)
    {
        BackendServices.LogCrashReport();
        PressBackKeyController.Instance.RemoveCallback(CALLBACK_ID);
        if (this == null) return;
        // Whatever is still on its way must not come up at home.
        StopShowing();
        var sky = IsStoryModeVisible ? StoryModeController?.Sky : null;
        using (new DisposablePopupLoading())
        {
            await AsyncMessageBroker.Default.PublishAsync(new MsgRequestClosePanelMapDetails(GamePlayMode.StoryMode));
            foreach (var panel in _dictBattlePanelChild.Values.ToArray()) await Leave(panel);
        }
        if (this == null) return;
        ground.Deactivate();
        if (sky is not null) LetGo(sky);
        onFinished?.Invoke();
    }

    /// <summary>One sky gives way to the other.</summary>
    void LetGo(WorldMapSky sky)
    {
        (leftSky.chapter, leftSky.passed, leftSky.color) = (sky.chapter, sky.passed, Color.White);
        leftSky.SceneObject.Activate();
        leftSky.FadeTo(0, SkySeconds).InRealTime().Then(leftSky.SceneObject.Deactivate);
    }

    /// <summary>The back key. A player who is just learning to use the map stays there.</summary>
    public async Task TaskOnCloseClick()
    {
        BackendServices.LogCrashReport();
        if (!StepByStepTutorialController.IsHiddenButtonBackWorldMapForTutorial) await GoBack();
    }

    /// <summary>The same without asking whether the player may leave.</summary>
    public void OnCloseClick() => GoBack().Forget();

    Task GoBack() => TaskHide(() => onBack?.Invoke());

    /// <summary>One that fails must not keep the player from getting home.</summary>
    async Task Leave(IBattlePanelChild panel)
    {
        try
        {
            await panel.Hide().WaitAsync(Lifetime);
        }
        catch (Exception fault)
        {
            ExceptionLogger.LogExceptionIgnoreCancelledOperation(fault);
        }
    }

    /// <summary>Shows what was asked for, one after the other: the next one comes when the player has left the one before.</summary>
    async Task ProcessShowPanel(Tab targetTab, TaskCompletionSource shown)
    {
        StopShowing();
        var token = (_cancellationTokenSourcePanelRequest = new()).Token;
        try
        {
            while (_stackPanelChildReq.TryPop(out var request))
            {
                if (GetChildPanel(request) is not { } panel) continue;
                await panel.PrecheckCalculateBeforeShow().WaitAsync(token);
                await panel.Show(request).WaitAsync(token);
                var isTarget = request.ModeTab == targetTab;
                // Whoever holds a cover over the screen waits for this to take it off, and news must be seen.
                if (isTarget && (ScreenOverlayCanvasManager.Instance.IsVisible || Loading.IsShown)) shown.TrySetResult();
                if (!request.IsSkipShowEvent) await TellNews(panel).WaitAsync(token);
                if (isTarget) shown.TrySetResult();
                if (_stackPanelChildReq.Count == 0) break;
                await Until(() => token.IsCancellationRequested || !panel.IsActive);
                token.ThrowIfCancellationRequested();
                if (MainMenuScreenController.instance?.LeftLast is not null)
                {
                    // Who was led here from elsewhere goes back there, and not to the map.
                    OnCloseClick();
                    break;
                }
            }
        }
        catch (Exception fault)
        {
            ExceptionLogger.LogExceptionIgnoreCancelledOperation(fault);
        }
        // Whatever came of it, nobody waits for it any longer.
        shown.TrySetResult();
    }

    async Task TellNews(IBattlePanelChild panel)
    {
        IsTellingNews = true;
        try
        {
            await panel.ShowEvent();
        }
        finally
        {
            IsTellingNews = false;
        }
    }

    void StopShowing()
    {
        _cancellationTokenSourcePanelRequest?.Cancel();
        _cancellationTokenSourcePanelRequest = null;
    }
}
