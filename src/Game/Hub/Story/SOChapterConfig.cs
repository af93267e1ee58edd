namespace Halvane.Game;

/// <summary>The title card of a chapter.</summary>
public sealed class SOChapterConfig
{
    public int ShowAfterStage;
    public string ChapterTitle = "";
    public Ease ShowEase, HideEase;
    public float ShowDuration, HideDuration;

    public string GetChapterTitleMessage() => Texts.Get(ChapterTitle);
}
