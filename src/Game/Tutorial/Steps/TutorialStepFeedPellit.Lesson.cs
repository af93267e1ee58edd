using static Halvane.Game.UIUpgradeScreen;

namespace Halvane.Game;

// The lesson: the ship grows by a level, which costs nothing this time.
public sealed partial class TutorialStepFeedPellit
{
    static async Task TaskFeedPellit(CancellationToken token)
    {
        await TaskTalkOnWorldMap(() => TaskTalk(GameInformation.instance.dialogues.TutorialStepFeedPellit._dialogueFeedPellit, token), token, Texts.Get("Tutorial/TapHome"));
        await TaskRequestHomePanelFocusOnRect(EHomePanelElement.Mount, "Tutorial/TapShip", token);
        await TaskShowUpgradeScreen(EUpgradeScreenTab.Vazaruda).WaitAsync(token);
        AnalyticEventManager.LogEventTutorialStep(EAnalyticTutorialStep.StepGoPellit);
        if (Instance is not { } screen) return;
        await NextFrame;
        await TaskFocus(screen.MountDetail.statsController.buttonFeed.Rect, "Tutorial/TapLevelUp", 1, token);
        screen.MountDetail.OnClickButtonFeedFake();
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
