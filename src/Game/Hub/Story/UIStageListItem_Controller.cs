namespace Halvane.Game;

/// <summary>A chapter in the list of them: its island, and the stars that were won there or that it still takes.</summary>
public sealed class UIStageListItem_Controller : ScreenPart
{
    public const float Height = 316;

    const float Width = 216, BounceHeight = 10, BounceSeconds = 0.45f;

    /// <summary>A closed chapter lies in the dusk.</summary>
    static readonly Color Dusk = "#808080";

    public required int stage;
    public required Button button;
    public required Picture imageStageMap, panelStageGlow, indicator;
    public required UILockAnimation padlock;
    public required Stack starRow;
    public required Label textStars;

    public static UIStageListItem_Controller Card(int stage) =>
        Make(new Button(), [
            Image("ui/map/glow").Size(250).Centre().Middle(0).As(out var glow),
            Image(UIStoryMode_WorldMap_MapItem_Controller.IslandOf(stage)).Size(196, 180).Centre().Middle(6).As(out var island),
            Padlock(72).Centre().Middle(0).As(out var padlock),
            Image("ships/Pellit_00").Size(100).Centre(14).Top(0).As(out var ship),
            OnSky($"{stage + 1}", 38).Width(64).Left(2).Top(30),
            Row(6, Icon("star", 40), Text("", Styles.Small).As(out var stars)).Packed(Side.Middle).Across().Bottom(8).Height(44).As(out var starRow)])
        .Size(Width, Height).As(out var button)
        .With(new UIStageListItem_Controller
        {
            stage = stage, button = button, imageStageMap = island, panelStageGlow = glow, indicator = ship, padlock = padlock, starRow = starRow, textStars = stars,
        });

    static StoryModeData Story => DataManager.Instance.storyModeData;

    public void StartRefresh(bool isSelected)
    {
        var (isOpen, isNext) = (stage <= Story.lastCurrentStage, stage == Story.lastCurrentStage + 1);
        imageStageMap.color = isOpen ? Color.White : Dusk;
        if (isOpen) padlock.SceneObject.Deactivate();
        else padlock.ResetUI();
        // What a chapter takes matters once it is the next one.
        starRow.SceneObject.SetActive(isOpen || isNext);
        var (won, all) = Story.GetStarsOfStage(stage);
        textStars.text = isOpen ? $"{won}/{all}" : $"<color={Palette.Short}>{Story.GetTotalStars()}</color>/{Story.GetStarRequiredToUnlockStage(stage)}";

        panelStageGlow.SceneObject.SetActive(isSelected);
        indicator.SceneObject.SetActive(isSelected);
        indicator.Transform.StopTweens();
        indicator.Rect.Shift = default;
        if (!isSelected) return;
        indicator.sprite = DataManager.Instance.mountData.currentMountDetail.Picture;
        indicator.Rect.Bob(BounceHeight, BounceSeconds);
    }
}
