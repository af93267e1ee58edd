namespace Halvane.Game;

/// <summary>Keeps the player on the story's map until the first battles are won, then lets go.</summary>
public sealed class TutorialStepStarterMission : TutorialDataByStep
{
    /// <summary>The last map on which the player is held. After it there is gold to spend, and stages that ask for a stronger ship.</summary>
    const int _stageIndexRestricted = 2;

    public override StepByStepTutorialStageV2 CurrentStage => StepByStepTutorialStageV2.StarterMission;

    public bool IsInRestrictedStage => IsCurrentTutorialStep && DataManager.Instance.storyModeData.currentMap <= _stageIndexRestricted;

    public override bool CanCheckShowPanelAfterRun => IsCurrentTutorialStep && !IsInRestrictedStage;

    public override bool IsHiddenButtonClose => IsInRestrictedStage;

    public override bool IsHideButtonGoToShop => IsInRestrictedStage;

    public override bool IsHideButtonPause => IsInRestrictedStage;

    public override bool IsDisableGoToUpgradeScreen => IsInRestrictedStage;

    public override bool IsResetDefaultScreen => IsCurrentTutorialStep;

    public override async Task<bool> TaskShowMainMenuTutorial(CancellationToken token)
    {
        if (!IsCurrentTutorialStep) return false;
        Tutorial.HideTutorial();
        await TaskShowLastResult(token);
        if (IsInRestrictedStage)
        {
            // Nothing is covered, but the back key rests.
            Tutorial.ShowTutorial(blocksTouches: false);
            DataManager.Instance.mainMenuDefaultScreen = MainMenuDefaultScene.Story;
        }
        else UpdateNextTutorialStep();
        return true;
    }
}
