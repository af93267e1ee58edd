namespace Halvane.Game;

/// <summary>A stage on the way through Flight School. Once it is won the line leads to it, and it has its mark.</summary>
public class NewbieTrainingProgressPointUI : ScreenPart
{
    const float Width = 104, LineSeconds = 0.16f, MarkSeconds = 0.14f;

    /// <summary>The line with the marks on it, and the stages' names below.</summary>
    protected const float WayHeight = 112;

    static readonly Color Track = "#c1cbe5", Won = "#5fd07a";

    public required int stage;
    public required Bar line;
    public required Picture _objIconActive;

    public static NewbieTrainingProgressPointUI Point(int stage) =>
        Way(stage, Width, out var line, out var mark).With(new NewbieTrainingProgressPointUI { stage = stage, line = line, _objIconActive = mark });

    /// <summary>Shows how it stands for somebody who has come to a map.</summary>
    public virtual void RefreshUI(int playerStage)
    {
        line.amount = stage < playerStage ? 1 : 0;
        _objIconActive.SceneObject.SetActive(stage < playerStage);
    }

    /// <summary>The player has come here.</summary>
    public virtual async Task StartAppearAnimation()
    {
        await line.FillTo(1, LineSeconds).Done;
        if (IsDestroyed) return;
        _objIconActive.SceneObject.Activate();
        _objIconActive.Transform.LocalScale = new(0.3f);
        Sounds.Play("menu/count");
        await _objIconActive.Transform.ScaleTo(1, MarkSeconds).Ease(Ease.OutBack).InRealTime().Done;
    }

    protected static Pane Way(int stage, float width, out Bar line, out Picture mark) =>
        Pane(
            Area(Track).Height(24).Across().Top(20),
            // Each part of the line begins within the one before, and has no light of its own: so it looks like a single one.
            Make(new Bar { track = "", fill = "ui/parts/pill", color = Won }).Height(24).Across(-20, -4).Top(20).As(out line),
            Disc(60, Palette.Line).Centre().Top(2),
            Icon("events/flight-school/mark", 60).Centre().Top(2).As(out mark),
            Text(StoryModeData.GetStageNameByMapIndex(stage), Styles.Small.Centred()).Across().Height(44).Top(66)).Size(width, WayHeight);
}
