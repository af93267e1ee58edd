namespace Halvane.Game;

/// <summary>One lesson in the menus, played when the main menu starts at its stage.</summary>
public abstract partial class TutorialDataByStep
{
    public StepByStepTutorialStageV2 NextStage { get; init; }

    public abstract StepByStepTutorialStageV2 CurrentStage { get; }

    public bool IsCurrentTutorialStep => DataManager.Instance.stepByStepTutorialStageV2 == CurrentStage;

    public void UpdateNextTutorialStep() => DataManager.Instance.stepByStepTutorialStageV2 = NextStage;

    /// <summary>Forgets how far the lesson has come.</summary>
    public virtual void ResetDataTutorialStep() { }
}
