namespace Halvane.Game;

/// <summary>Leads a new player to the story's first battle.</summary>
public sealed class TutorialStepGoToBattle : TutorialDataByStep
{
    const int _mapIndex = 0;

    public override StepByStepTutorialStageV2 CurrentStage => StepByStepTutorialStageV2.GoToBattle1;

    public override bool CanCheckShowPanelAfterRun => !IsCurrentTutorialStep;

    public override bool IsDisableGoToUpgradeScreen => IsCurrentTutorialStep;

    public override async Task<bool> TaskShowMainMenuTutorial(CancellationToken token)
    {
        if (!IsCurrentTutorialStep) return false;
        Tutorial.ShowTutorial();
        PopupManager.Instance.ShowPopupLoading(false);
        using (new DisposablePopupLoading()) await TaskForceOpenWorldMap(token);
        AnalyticEventManager.LogEventTutorialStep(EAnalyticTutorialStep.StepOpenStoryMode);
        await Seconds(0.5f);
        await TaskForceStartMap(_mapIndex, isLogEvent: true, () =>
        {
            Tutorial.HideTutorial();
            UpdateNextTutorialStep();
        }, token);
        return true;
    }
}
