namespace Halvane.Game;

/// <summary>A new picture on its way into the story book.</summary>
public sealed class StoryUnlockEffectController : ScreenPart
{
    const float timeMove = 2, Aside = 160, Seen = 1.1f, Put = 0.15f;

    public required Picture storyPiece;

    static StoryUnlockEffectController View() =>
        Pane(new TouchArea(), Image("ui/story/empty").Size(StoryPieceController.Width, StoryPieceController.Height).Centre().Middle().As(out var piece)).Fill()
        .With(new StoryUnlockEffectController { storyPiece = piece });

    /// <summary>Ends when it has landed.</summary>
    public static async Task Fly(string picture, RectTransform to)
    {
        var effect = View();
        effect.storyPiece.sprite = picture;
        Screens.Current.On(Layer.Popup).Add(effect.SceneObject);
        // Its own place is known once it has been laid out.
        await NextFrame;
        if (!effect.IsDestroyed && !to.SceneObject.IsDestroyed) await effect.Fly(to);
        effect.OrNull()?.SceneObject.Destroy();
    }

    async Task Fly(RectTransform to)
    {
        var (piece, side) = (storyPiece.Rect, (World.Current.Random.NextSingle() * 2 - 1) * Aside);
        var way = CommonTweenFunction.CentreOf(to) - CommonTweenFunction.CentreOf(piece);
        var course = new Course([default, way / 2 + new Vector2(side, 0), way], PathType.CatmullRom);
        Sounds.Play("rewards/box-appears");
        piece.LocalScale = new(Put);
        await new Sequence()
            .Insert(0, piece.ScaleTo(Seen, timeMove / 3).Ease(Ease.OutBack))
            .Insert(timeMove / 3, Tween.Value(0, 1, timeMove * 2 / 3, part => piece.Shift = course.At(part)).Ease(Ease.InOutQuad))
            .Insert(timeMove / 3, piece.ScaleTo(Put, timeMove * 2 / 3).Ease(Ease.InQuad))
            .Run(SceneObject).Done;
        Sounds.Play("menu/claim");
    }
}
