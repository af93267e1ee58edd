namespace Halvane.Game;

/// <summary>The title card of a chapter, which comes and goes over whatever is seen.</summary>
public sealed class ChapterTitleAnimation : ScreenPart
{
    public static readonly Template Template = new("Screens/ChapterTitle", static () =>
        Pane(
            Shade(Palette.Night.Fade(0.92f)).Fill(),
            Image("ui/scenes/rays").Size(1180).Centre().Middle(),
            Column(8,
                OnSky("", 48).As(out var number),
                OnSky("", 104).As(out var title)).Across(60, 60).Middle()).Fill()
        .With(new CanvasGroup { alpha = 0, blocksTouches = false }).As(out var canvas)
        .With(new ChapterTitleAnimation { _chapterTitleText = title, _chapterNumberText = number, _canvas = canvas }));

    public required Label _chapterTitleText, _chapterNumberText;
    public required CanvasGroup _canvas;

    /// <summary>How long it can be read between its two fades.</summary>
    public float holdSeconds = 1.4f;

    SOChapterConfig chapter = new();

    public void SetData(SOChapterConfig config)
    {
        chapter = config;
        _chapterTitleText.text = config.GetChapterTitleMessage();
        _chapterNumberText.text = Texts.Get("Chapter/Number", config.ShowAfterStage + 1);
    }

    /// <summary>Ends when it has gone. Who has read it lets it go sooner.</summary>
    public async Task TaskStartAnimation(Hurry hurry)
    {
        await _canvas.FadeTo(1, chapter.ShowDuration).Ease(chapter.ShowEase).Done;
        await hurry.Rest(holdSeconds);
        if (!IsDestroyed) await _canvas.FadeTo(0, chapter.HideDuration).Ease(chapter.HideEase).Done;
    }
}
