namespace Halvane.Game;

// What other screens ask while a player is being led. Nobody who has finished is kept from anything.
public sealed partial class StepByStepTutorialController
{
    /// <summary>The ship's feed button rests while there is nothing to feed.</summary>
    public static bool IsDisabledMountFeedButtonForTutorial => Any(static step => step.IsDisableFeedButton);

    /// <summary>The world map can't be left.</summary>
    public static bool IsHiddenButtonBackWorldMapForTutorial => Any(static step => step.IsHiddenButtonClose);

    /// <summary>Nothing leads to the shop.</summary>
    public static bool IsHiddenButtonGoToShop => Any(static step => step.IsHideButtonGoToShop);

    /// <summary>A stage's details don't offer another formation.</summary>
    public static bool IsDisabledChangingFormation => Any(static step => step.IsDisableGoToUpgradeScreen);

    /// <summary>A stage's details don't lead to the ships and pets.</summary>
    public static bool IsHiddenButtonGoToUpgradeScreen => IsDisabledChangingFormation;

    /// <summary>A battle can't be halted, and so not be left.</summary>
    public static bool IsHiddenButtonPause => Any(static step => step.IsHideButtonPause);

    /// <summary>The main menu starts at home, wherever the player was before.</summary>
    public static bool NeedResetDefaultScreen => !IsTutorialOnGoing || Any(static step => step.IsResetDefaultScreen);

    /// <summary>The main menu goes on as always after the step has played.</summary>
    public static bool CanCheckShowPanels => !IsTutorialOnGoing || Any(static step => step.CanCheckShowPanelAfterRun);

    static bool Any(Func<TutorialDataByStep, bool> holds) => DataManager.IsInited && IsTutorialOnGoing && TutorialDataByStep.All.Any(holds);
}
