using static Halvane.Game.UIUpgradeScreen;

namespace Halvane.Game;

// The lesson: the ship grows, which costs nothing this time.
public sealed partial class TutorialStepFeedPellit
{
    /// <summary>The way leads straight on to a stage that advises level 3, and past no other meal.</summary>
    const int Meals = 2;

    const float BetweenMeals = 0.6f;

    static async Task TaskFeedPellit(CancellationToken token)
    {
        await TaskTalk(GameInformation.instance.dialogues.TutorialStepFeedPellit._dialogueFeedPellit, token);
        await TaskRequestHomePanelFocusOnRect(EHomePanelElement.Mount, "Tutorial/TapShip", token);
        await TaskShowUpgradeScreen(EUpgradeScreenTab.Vazaruda).WaitAsync(token);
        AnalyticEventManager.LogEventTutorialStep(EAnalyticTutorialStep.StepGoPellit);
        if (Instance is not { } screen) return;
        await NextFrame;
        await TaskFocus(screen.MountDetail.statsController.buttonFeed.Rect, "Tutorial/TapLevelUp", 1, token);
        for (var meal = 0; meal < Meals; meal++)
        {
            if (meal > 0) await Seconds(BetweenMeals);
            screen.MountDetail.OnClickButtonFeedFake();
        }
        AnalyticEventManager.LogEventTutorialStep(EAnalyticTutorialStep.StepPellit);
        StoredSettings.SetInt(Trigger, 1);
        DataManager.Instance.mainMenuDefaultScreen = MainMenuDefaultScene.Home;
        // There is something to see first.
        await Seconds(1);
        token.ThrowIfCancellationRequested();
    }

    async Task TaskGoOn(CancellationToken token)
    {
        if (IsUpgradeScreenEnable)
        {
            await TaskFocus(ButtonClose, "Tutorial/TapBackFromShip", 1, token);
            await TaskClose().WaitAsync(token);
        }
        await NextFrame;
        await TaskRequestHomePanelFocusOnRect(EHomePanelElement.ButtonPlay, "Tutorial/TapPlay", token);
        await TaskForceOpenWorldMap(token);
        await TaskForceStartMap(_mapIndex, isLogEvent: false, () =>
        {
            UpdateNextTutorialStep();
            Tutorial.HideTutorial();
            ScreenOverlayCanvasManager.Instance.SetAll(false);
        }, token);
    }
}
