namespace Halvane.Game;

/// <summary>The story's map: one chapter above the other, the first at the bottom. Only those in sight exist.</summary>
public sealed partial class UIWorldMapEnhancedScroller : ScreenPart, IWorldMapStoryMode
{
    public static readonly Template Template = new("Hub/WorldMap", () => Pane().Fill().With(new UIWorldMapEnhancedScroller()));

    /// <summary>Until the map has been seen once.</summary>
    public bool IsFirstTimeShown { get; private set; } = true;

    public bool IsDataReloaded { get; private set; }

    public Task TaskUnlockStage() => Task.CompletedTask;

    public Task TaskShow() => Task.CompletedTask;

    public Task TaskHide() => Task.CompletedTask;

    public Task TaskScrollDownToChapterReward() => Task.CompletedTask;

    public void SetupPreShow() { }

    public void CheckAutoUnlock(out bool hadUnlocked) => hadUnlocked = false;

    /// <summary>Goes to the stage that the player wants to see next.</summary>
    public Task TaskFocusPriorityStageOnWorldMap() => Task.CompletedTask;

    /// <summary>Puts a stage in the middle at once.</summary>
    public Task TaskCenterMap(int mapIndex) => Task.CompletedTask;

    public Task TaskCenterStage(int stageIndex, int subMapIndex, float duration) => Task.CompletedTask;

    public Task TaskScrollToStage(int stageIndex) => Task.CompletedTask;

    /// <summary>Where a stage is on the screen; null while it is out of sight.</summary>
    public RectTransform? GetRectMap(int mapIndex) => null;

    /// <summary>The player has taken a chest.</summary>
    public void OnOpenChapterReward() { }
}
