namespace Halvane.Game;

// What the data knows of this run only, and what it can tell at a glance.
public sealed partial class DataManager
{
    /// <summary>True while a season pass that has run out is being settled.</summary>
    [JsonMapperIgnore] public bool IsValidating;

    /// <summary>The screen that the main menu opens on.</summary>
    [JsonMapperIgnore] public MainMenuDefaultScene mainMenuDefaultScreen;

    /// <summary>The battle under way.</summary>
    [JsonMapperIgnore] public string? gameId;

    [JsonMapperIgnore] public string? promptIap;
    [JsonMapperIgnore] public float startGameTime;
    [JsonMapperIgnore] public DateTime startGameDateTime;
    [JsonMapperIgnore] public bool didShowReviveVideoAd;
    [JsonMapperIgnore] public bool CanShowScoreInResultPanel = true;
    [JsonMapperIgnore] public bool IsGlobalEventDoneInit;

    public bool DidFinishedTutorial => stepByStepTutorialStageV2 == StepByStepTutorialStageV2.None;

    /// <summary>Whether the tutorial is in one of its battles.</summary>
    public bool IsInGamePlayTutorial => stepByStepTutorialStageV2
        is StepByStepTutorialStageV2.PlayStage1_1 or StepByStepTutorialStageV2.PlayStage1_2 or StepByStepTutorialStageV2.PlayStage1_3;

    public void ChangeToNextTutorialStage() => stepByStepTutorialStageV2++;

    public void CheckInitMenuDefaultScreen()
    {
        if (mainMenuDefaultScreen == MainMenuDefaultScene.None) mainMenuDefaultScreen = MainMenuDefaultScene.Home;
    }

    /// <summary>The story map that opens the league.</summary>
    public int EndlessUnlockStage => GameInformation.instance.endlessUnlockStage;

    public bool HasUnlockedLeagueMode => storyModeData.currentMap >= EndlessUnlockStage;

    public bool IsEquipmentUsed(EquipmentItemData item) => IsEquipmentUsedByMount(item) is not null;

    public bool IsEquipmentUsed(EquipmentItemData item, out MountDetail? mount) => (mount = IsEquipmentUsedByMount(item)) is not null;

    /// <summary>The ship that wears a piece of equipment.</summary>
    public MountDetail? IsEquipmentUsedByMount(EquipmentItemData item) => mountData.FindMountWithEquipment(item);

    /// <summary>Whether it is worn by a ship of the given one's type.</summary>
    public bool IsEquipmentByMount(EquipmentItemData item, MountDetail mount) => IsEquipmentUsedByMount(item)?.mountType == mount.mountType;

    public int GetFortuneTreeCurrentSeasonTheme() => 0;

    /// <summary>Whether the player has bought anything since a version of the program.</summary>
    public bool IsPurchaseAnyFromVersion(string versionCode) => playerData.IsPurchaseFromVersionOnwards(versionCode);
}
