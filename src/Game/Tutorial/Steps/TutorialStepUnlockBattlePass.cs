namespace Halvane.Game;

/// <summary>Ends the tutorial once the player has come as far as the season pass.</summary>
public sealed class TutorialStepUnlockBattlePass : TutorialDataByStep
{
    public override StepByStepTutorialStageV2 CurrentStage => StepByStepTutorialStageV2.END;

    public override bool CanCheckShowPanelAfterRun => IsCurrentTutorialStep;

    public override bool IsResetDefaultScreen => true;

    public override async Task<bool> TaskShowMainMenuTutorial(CancellationToken token)
    {
        var player = DataManager.Instance;
        if (!IsCurrentTutorialStep || !player.storyModeData.canShowBattlePass) return false;
        Tutorial.ShowTutorial(blocksTouches: false);
        await TaskShowLastResult(token);
        player.mainMenuDefaultScreen = MainMenuDefaultScene.None;
        UpdateNextTutorialStep();
        Tutorial.HideTutorial();
        MessageBroker.Default.Publish(new MsgStartShowUI());
        using (new DisposablePopupLoading())
        {
            player.mainMenuDefaultScreen = MainMenuDefaultScene.Home;
            await TaskRun(MainMenu.DoActionGoToDefaultScene(null), token);
        }
        MainMenu.DidHidePopUp();
        return true;
    }
}
