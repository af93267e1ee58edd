namespace Halvane.Game;

/// <summary>The story: its world map, what its stars bring, and the ways to the other modes.</summary>
public sealed partial class UIStoryMode_Controller : Component, IBattlePanelChild
{
    public static readonly Template Template = new("Hub/Story", () => Pane().Fill().With(new UIStoryMode_Controller()));

    IWorldMapStoryMode? _worldMapInterface => _worldMapEnhanced;

    UIWorldMapEnhancedScroller? _worldMapEnhanced { get; set; }

    public static StoryModeData StoryData => DataManager.Instance.storyModeData;

    public static MapStoryModeInfo StoryInfo => GameInformation.instance.mapStoryModeInfo;

    public UIWorldMapButtonController? WorldMapButtonController { get; private set; }

    /// <summary>Makes the map and what lies over it; done once, right after the screen was made.</summary>
    public void CreatePoolAsync() { }

    public Task PrecheckCalculateBeforeShow() => Task.CompletedTask;

    public Task Show(BattleController.IBattleModeRequest modeReq, Action? onFinished = null) => Task.CompletedTask;

    public Task ShowEvent(Action? onFinished = null) => Task.CompletedTask;

    public Task Hide(Action? onFinished = null) => Task.CompletedTask;

    /// <summary>Where a stage is on the screen; null while it is out of sight.</summary>
    public RectTransform? GetRectMap(int mapIndex) => _worldMapEnhanced?.GetRectMap(mapIndex);

    /// <summary>Makes the box that says how many stars the next chapter takes.</summary>
    void CreateStageUnlockInfo() { }

    /// <summary>Chooses the chest that matters now.</summary>
    void UpdateChapterReward() { }

    void ShowChapterReward() { }

    /// <summary>Shows which other modes are open, and what is new there.</summary>
    public void UpdateStateGameplayModeButtons() { }
}
