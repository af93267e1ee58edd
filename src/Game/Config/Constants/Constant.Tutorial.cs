namespace Halvane.Game;

// What the tutorial's parts tell one another.
public static partial class Constant
{
    public const string kSubGunProgressEvent = "SubGunProgress";
    public const string kSubGunShootResponseEvent = "SubGunShootResponse";
    public const string kShowPanelTutorialEvent = "ShowPanelTutorial";
    public const string kFinishPanelTutorialEvent = "FinishPanelTutorial";
    public const string kDisablePauseInTutorialEvent = "DisablePauseInTutorial";
    public const string kEnablePauseInTutorialEvent = "EnablePauseInTutorial";
    public const string kShowHandGuideTutorialEvent = "ShowHandGuideTutorial";
    public const string kTrackItemManaTutorialEvent = "TrackItemManaTutorial";
    public const string kStopTrackItemManaTutorialEvent = "StopTrackItemManaTutorial";
    public const string kDisableFullManaEffectTutorialEvent = "DisableFullManaEffectTutorial";
}
