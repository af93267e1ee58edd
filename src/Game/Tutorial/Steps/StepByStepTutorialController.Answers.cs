namespace Halvane.Game;

// What other screens ask while a player is being led. Nobody who has finished is kept from anything.
public sealed partial class StepByStepTutorialController
{
    /// <summary>The ship's feed button rests while there is nothing to feed.</summary>
    public static bool IsDisabledMountFeedButtonForTutorial => false;

    /// <summary>The pet tab doesn't sort its pets anew.</summary>
    public static bool IsDisabledPetRefreshForTutorial => false;

    /// <summary>The world map can't be left.</summary>
    public static bool IsHiddenButtonBackWorldMapForTutorial => false;

    /// <summary>Nothing leads to the shop.</summary>
    public static bool IsHiddenButtonGoToShop => false;

    /// <summary>A stage's details don't offer another formation.</summary>
    public static bool IsDisabledChangingFormation => false;

    /// <summary>A stage's details don't lead to the ships.</summary>
    public static bool IsHiddenButtonGoToUpgradeScreen => false;

    /// <summary>The world map goes back to the next stage when the advert below it changes its height.</summary>
    public static bool IsReFocusOnAdBannerResized => false;

    /// <summary>A battle can't be paused, and so not be left.</summary>
    public static bool IsHiddenButtonPause => false;

    /// <summary>The main menu starts at home, wherever the player was before.</summary>
    public static bool NeedResetDefaultScreen => !IsTutorialOnGoing;

    /// <summary>The main menu goes on as always after the step has played.</summary>
    public static bool CanCheckShowPanels => !IsTutorialOnGoing;
}
