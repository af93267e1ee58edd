namespace Halvane.Game;

/// <summary>
/// One lesson in the menus, played when the main menu starts at its stage. It remembers nothing itself: battles ask it too,
/// when the menus are gone.
/// </summary>
public abstract partial class TutorialDataByStep
{
    /// <summary>In the order in which they are offered their turn.</summary>
    public static readonly IReadOnlyList<TutorialDataByStep> All =
    [
        new TutorialStepGoToBattle { NextStage = StepByStepTutorialStageV2.PlayStage1_1 },
        new TutorialStepFeedPellit { NextStage = StepByStepTutorialStageV2.PlayStage1_2 },
        new TutorialStepEquipPet { NextStage = StepByStepTutorialStageV2.PlayStage1_3 },
        new TutorialStepStarterMission { NextStage = StepByStepTutorialStageV2.END },
        new TutorialStepUnlockBattlePass { NextStage = StepByStepTutorialStageV2.None },
    ];

    /// <summary>Where the player stands once it is over.</summary>
    public required StepByStepTutorialStageV2 NextStage { get; init; }

    public abstract StepByStepTutorialStageV2 CurrentStage { get; }

    public bool IsCurrentTutorialStep => DataManager.Instance.stepByStepTutorialStageV2 == CurrentStage;

    /// <summary>Leads the player through it; says whether there was anything to do.</summary>
    public abstract Task<bool> TaskShowMainMenuTutorial(CancellationToken token);

    public void UpdateNextTutorialStep() => DataManager.Instance.stepByStepTutorialStageV2 = NextStage;

    /// <summary>Forgets how far the player has come in it.</summary>
    public virtual void ResetDataTutorialStep() { }

    // What it keeps the player from, each as long as it is its turn.

    /// <summary>The main menu goes on as always once it has played.</summary>
    public virtual bool CanCheckShowPanelAfterRun => false;

    public virtual bool IsDisableFeedButton => false;

    public virtual bool IsHiddenButtonClose => false;

    public virtual bool IsHideButtonGoToShop => false;

    public virtual bool IsHideButtonPause => false;

    public virtual bool IsDisableGoToUpgradeScreen => false;

    public virtual bool IsResetDefaultScreen => false;
}
