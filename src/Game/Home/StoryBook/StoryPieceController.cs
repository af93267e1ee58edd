namespace Halvane.Game;

/// <summary>A picture in the story book, or the place that waits for it.</summary>
public sealed class StoryPieceController : ScreenPart
{
    public const float Width = 430, Height = 332;

    /// <summary>Somebody has glued them in by hand.</summary>
    const float Askew = 1.5f;

    public required Picture image, empty;
    public required Label level;

    public static StoryPieceController View()
    {
        var piece = Pane(
            Image("ui/story/empty").Fill().As(out var empty),
            Text("", Styles.Small.Centred() with { Color = "#8a5a2a" }).Across(20, 20).Bottom(40).As(out var level),
            Image("ui/story/page-1#piece-1").Fill().As(out var image)).Size(Width, Height);
        return piece.With(new StoryPieceController { image = image, empty = empty, level = level });
    }

    /// <param name="place">On its page.</param>
    public void SetData(int place, bool isUnlocked, string sprite, int neededLevel)
    {
        Transform.Heading = place is 0 or 3 ? Askew : -Askew;
        image.SceneObject.SetActive(isUnlocked);
        empty.SceneObject.SetActive(!isUnlocked);
        level.SceneObject.SetActive(!isUnlocked);
        if (isUnlocked) (image.sprite, image.color) = (sprite, Color.White);
        else level.text = Texts.Get("StoryBook/Level", neededLevel);
    }

    public void FadeIn(float seconds)
    {
        image.color = Color.White.Fade(0);
        image.TintTo(Color.White, seconds).InRealTime();
    }
}
