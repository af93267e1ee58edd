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
        await TaskTalkOnWorldMap(GameInformation.instance.dialogues.TutorialStepFeedPellit._dialogueFeedPellit, "Tutorial/TapHome", token);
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
        // There is something to see first.
        await Seconds(1);
        token.ThrowIfCancellationRequested();
        await TaskFocus(ButtonClose, "Tutorial/TapBackFromShip", 1, token);
        DataManager.Instance.mainMenuDefaultScreen = MainMenuDefaultScene.Home;
        await TaskClose().WaitAsync(token);
    }
}
