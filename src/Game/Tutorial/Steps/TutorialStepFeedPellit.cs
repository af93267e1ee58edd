namespace Halvane.Game;

/// <summary>Teaches to feed the ship, and leads to the second battle.</summary>
public sealed partial class TutorialStepFeedPellit : TutorialDataByStep
{
    const string Trigger = "tutorial_step_feed_pellit_trigger";
    const int _mapIndex = 1;

    public override StepByStepTutorialStageV2 CurrentStage => StepByStepTutorialStageV2.FeedPellit2;

    /// <summary>Whoever comes back in the middle is not taught it twice.</summary>
    public static bool HadFeedPellit => StoredSettings.GetInt(Trigger) == 1;

    public override bool IsDisableFeedButton => IsCurrentTutorialStep;

    public override bool IsDisableGoToUpgradeScreen => IsCurrentTutorialStep;

    public override async Task<bool> TaskShowMainMenuTutorial(CancellationToken token)
    {
        if (!IsCurrentTutorialStep) return false;
        Tutorial.ShowTutorial(blocksTouches: false);
        await TaskShowFirstResult(token);
        if (!HadFeedPellit) await TaskFeedPellit(token);
        Tutorial.blockInteractionMask.Activate();
        await TaskShowWayOn(TaskGoOn, token);
        return true;
    }

    public override void ResetDataTutorialStep() => StoredSettings.SetInt(Trigger, 0);
}
