namespace Halvane.Game;

/// <summary>A new picture on its way into the story book. Whoever taps it reads on at once.</summary>
public sealed class StoryUnlockEffectController : ScreenPart
{
    const float timeMove = 2, LookSeconds = 1.8f, FadeSeconds = 0.2f, Aside = 160, Seen = 1.1f, Put = 0.15f;

    public required Picture storyPiece;
    public required TapArea area;
    public required CanvasGroup words;

    bool isTapped;

    static StoryUnlockEffectController View() =>
        Pane(
            Make(new TapArea()).Fill().As(out var area),
            Pane(
                Shade(Palette.Scrim).Fill(),
                OnSky(Texts.Get("StoryBook/NewPicture"), 56).Across(60, 60).Middle(-280),
                OnSky(Texts.Get("StoryBook/TapToRead"), 36).Across(60, 60).Middle(250)).Fill().With(new CanvasGroup()).As(out var words),
            Image("ui/story/empty").Size(StoryPieceController.Width, StoryPieceController.Height).Centre().Middle().As(out var piece)).Fill()
        .With(new StoryUnlockEffectController { storyPiece = piece, area = area, words = words });

    protected override void OnCreate() => area.Tapped = () => isTapped = true;

    /// <summary>Ends when it has landed, or was tapped; says whether the player wants to read.</summary>
    public static async Task<bool> Fly(string picture, RectTransform to)
    {
        var effect = View();
        effect.storyPiece.sprite = picture;
        Screens.Current.On(Layer.Popup).Add(effect.SceneObject);
        // Its own place is known once it has been laid out.
        await NextFrame;
        if (!effect.IsDestroyed && !to.SceneObject.IsDestroyed) await effect.Fly(to);
        var wantsToRead = effect is { IsDestroyed: false, isTapped: true };
        effect.OrNull()?.SceneObject.Destroy();
        return wantsToRead;
    }

    async Task Fly(RectTransform to)
    {
        words.alpha = 0;
        words.FadeTo(1, FadeSeconds).InRealTime();
        var piece = storyPiece.Rect;
        Sounds.Play("rewards/box-appears");
        piece.LocalScale = new(Put);
        piece.ScaleTo(Seen, timeMove / 3).Ease(Ease.OutBack);
        var end = World.Current.Clock.RealNow + LookSeconds;
        await Until(() => isTapped || IsDestroyed || World.Current.Clock.RealNow >= end);
        if (isTapped || IsDestroyed) return;
        // From here on it is too small and too quick to be tapped, and what lies below is free again.
        area.SceneObject.Deactivate();
        words.FadeTo(0, FadeSeconds).InRealTime();
        var side = (World.Current.Random.NextSingle() * 2 - 1) * Aside;
        var way = CommonTweenFunction.CentreOf(to) - CommonTweenFunction.CentreOf(piece);
        var course = new Course([default, way / 2 + new Vector2(side, 0), way], PathType.CatmullRom);
        await new Sequence()
            .Insert(0, Tween.Value(0, 1, timeMove * 2 / 3, part => piece.Shift = course.At(part)).Ease(Ease.InOutQuad))
            .Insert(0, piece.ScaleTo(Put, timeMove * 2 / 3).Ease(Ease.InQuad))
            .Run(SceneObject).Done;
        Sounds.Play("menu/claim");
    }
}
