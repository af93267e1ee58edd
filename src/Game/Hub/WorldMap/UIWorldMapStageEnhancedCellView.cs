namespace Halvane.Game;

/// <summary>
/// One chapter on the world map: its stages with the way between them, and above them the lock of the next chapter. The map
/// uses it again for another chapter when this one has left the screen.
/// </summary>
public sealed partial class UIWorldMapStageEnhancedCellView : ScreenPart
{
    const float CoverSeconds = 0.25f, LockerPlace = 85, LockerEnd = 160, LockerFades = 40;

    /// <summary>A closed chapter lies in the dusk.</summary>
    static readonly Color Closed = "#ccd4f4";

    public required CanvasGroup content;
    public required Pane decorations, places;
    public required UILineGraphic way;
    public required UILineHelper flow;
    public required UIStoryMode_WorldMap_StageLocker_Controller locker;

    readonly List<UIStoryMode_WorldMap_MapItem_Controller> items = [], sideItems = [];
    readonly List<UILineGraphic> sideWays = [];

    public static readonly Template Template = new("Hub/WorldMap/Chapter", () =>
        Pane(
            Pane(
                Pane().Fill().As(out var decorations),
                Make(new UILineGraphic()).Fill().As(out var way),
                Pane().Fill().As(out var places)).Fill().With(new CanvasGroup()).As(out var content),
            UIStoryMode_WorldMap_StageLocker_Controller.Template.Build().Need<UIStoryMode_WorldMap_StageLocker_Controller>().Centre().Top(10).As(out var locker))
        .Height(WorldMapPlaces.Height).Across()
        .With(new UILineHelper { lineRender = way }).As(out var flow)
        .With(new UIWorldMapStageEnhancedCellView { content = content, decorations = decorations, places = places, flow = flow, way = way, locker = locker }));

    /// <summary>The chapter that it shows, from 0.</summary>
    public int StageIndex { get; private set; } = -1;

    static StoryModeData StoryData => DataManager.Instance.storyModeData;

    static MapStoryModeInfo StoryInfo => GameInformation.instance.mapStoryModeInfo;

    /// <summary>How far a stage is from the top of its chapter, in heights of one.</summary>
    public static float GetVerticalOffsetFromTop(int stageIndex, int subMapIndex) =>
        WorldMapPlaces.Of(stageIndex) is var places && subMapIndex >= 0 && subMapIndex < places.Count ? places[subMapIndex].Y / WorldMapPlaces.Height : 0;

    /// <summary>Shows a chapter.</summary>
    /// <param name="isFirstTimeShown">The map has yet to be seen: its stages come in later, one after the other.</param>
    public void TaskSetData(int stageDataIndex, bool isFirstTimeShown)
    {
        StageIndex = stageDataIndex;
        RefreshLockedCover();
        RefreshMapItems(isFirstTimeShown);
        RefreshStageLocker(isForced: true);
    }

    /// <summary>Shows its chapter again, after something has changed.</summary>
    public void RefreshCellView()
    {
        if (StageIndex >= 0) TaskSetData(StageIndex, isFirstTimeShown: false);
    }

    public void RefreshLockedCover(bool withTween = false)
    {
        var isClosed = StageIndex > StoryData.lastCurrentStage;
        var (tint, grey) = (isClosed ? Closed : Color.White, isClosed ? 0.5f : 0);
        content.StopFading();
        if (!withTween)
        {
            (content.tint, content.grey) = (tint, grey);
            return;
        }
        var (fromTint, fromGrey) = (content.tint, content.grey);
        content.Count(0, 1, CoverSeconds, part => (content.tint, content.grey) = (Color.Mix(fromTint, tint, part), float.Lerp(fromGrey, grey, part)));
    }

    /// <summary>Lets what stands above a height fade away over a stretch below it; both from the top of the chapter.</summary>
    /// <param name="sheet">Where the sheet at the bottom of the screen begins. The gate goes before that would hide half of it.</param>
    public void FadeAbove(float height, float stretch, float sheet)
    {
        locker.sign.alpha = Math.Min(AlphaAt(LockerPlace), Math.Clamp((sheet - LockerEnd) / LockerFades, 0, 1));
        locker.sign.blocksTouches = locker.sign.alpha > 0;
        way.fade = (height, stretch);
        foreach (var side in sideWays) side.fade = way.fade;
        foreach (var item in items) item.Alpha = AlphaAt(item.Height);
        foreach (var item in sideItems) item.Alpha = AlphaAt(item.Height);

        float AlphaAt(float place) => Math.Clamp((place - height) / stretch, 0, 1);
    }

    public void RefreshStageLocker(bool isForced)
    {
        if (locker.StageIndex == StageIndex + 1 && !isForced) return;
        locker.StageIndex = StageIndex + 1;
        locker.Refresh();
    }

    /// <summary>Taps the lock of the next chapter, if that would open it.</summary>
    public bool CheckAutoUnlock()
    {
        if (!locker.IsActive || !locker.CanUnlock) return false;
        locker.OnClick();
        return true;
    }

    public Task TaskUnlockStageLocker(Action onUnlocked) => locker.IsActive ? locker.TaskUnlock(onUnlocked) : Task.CompletedTask;

    /// <summary>Where a stage is on the screen.</summary>
    public RectTransform? GetRectOfMap(int subMapIndex) => items.ElementAtOrDefault(subMapIndex)?.Button.Rect;
}
