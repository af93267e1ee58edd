namespace Halvane.Game;

/// <summary>Teaches to take a pet along, and leads to the third battle.</summary>
public sealed partial class TutorialStepEquipPet : TutorialDataByStep
{
    const string Trigger = "tutorial_step_equip_pet_trigger";
    const int _mapIndex = 2;

    public override StepByStepTutorialStageV2 CurrentStage => StepByStepTutorialStageV2.EquipPet3;

    /// <summary>Whoever comes back in the middle is not taught it twice.</summary>
    public static bool HadEquipPet => StoredSettings.GetInt(Trigger) == 1;

    public override bool IsDisableGoToUpgradeScreen => IsCurrentTutorialStep;

    public override async Task<bool> TaskShowMainMenuTutorial(CancellationToken token)
    {
        if (!IsCurrentTutorialStep) return false;
        Tutorial.ShowTutorial(blocksTouches: false);
        await TaskShowLastResult(token);
        if (!HadEquipPet) await TaskMeetPet(token);
        Tutorial.blockInteractionMask.Activate();
        // Nothing is lost with the lesson: the pet waits at home, where an arrow leads to it.
        await TaskShowWayOn(async own =>
        {
            if (!HadEquipPet) await TaskEquipPet(own);
            await TaskGoOn(own);
        }, token);
        return true;
    }

    async Task TaskGoOn(CancellationToken token)
    {
        await TaskLeaveForMap(token);
        await TaskForceStartMap(_mapIndex, isLogEvent: false, () =>
        {
            UpdateNextTutorialStep();
            Tutorial.HideTutorial();
        }, token);
    }

    public override void ResetDataTutorialStep() => StoredSettings.SetInt(Trigger, 0);
}
