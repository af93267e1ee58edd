namespace Halvane.Game;

/// <summary>Motions of the menus that lead from one place to another.</summary>
public static class CommonTweenFunction
{
    const float ShrinkDelay = 0.2f, Shrunk = 0.15f, Turned = 40, Faded = 0.5f;

    /// <summary>
    /// Lets something fly in a bow to the button or the counter where it is found from now on. It ends small there;
    /// who waits for that looks whether it still lives.
    /// </summary>
    /// <param name="duration">The flight takes half of it.</param>
    /// <param name="bend">The point it passes, in units of the play field from the middle of the screen; none is 3 above it.</param>
    /// <param name="imageSource">What grows pale on the way.</param>
    public static async Task TaskCurvePathMove(
        RectTransform source, RectTransform destination, float duration = 1, Vector2? bend = null, bool needRotation = true, Graphic? imageSource = null)
    {
        var home = CentreOf(source);
        var middle = Screens.Current.View.Centre + (bend ?? new(0, 3)) * (Canvas.Width / Camera.Width);
        var way = new Course([source.Shift, middle - home, CentreOf(destination) - home], PathType.CatmullRom);
        var seconds = duration / 2;
        var flight = new Sequence()
            .Insert(0, Tween.Value(0, 1, seconds, part => source.Shift = way.At(part)).Ease(Ease.OutQuad))
            .Insert(ShrinkDelay, source.ScaleTo(Shrunk, seconds).Ease(Ease.OutQuad));
        if (needRotation) flight.Insert(0, source.TurnTo(Turned, seconds).Ease(Ease.OutQuad));
        if (imageSource is not null) flight.Insert(ShrinkDelay, imageSource.FadeTo(Faded, seconds).Ease(Ease.OutQuad));
        await flight.Run(source.SceneObject).Done;
    }

    /// <summary>Lets the picture of something fly from the middle of the screen to where it is found from now on.</summary>
    public static Task TaskFlyTo(ScreenPart destination, string picture, float size = 260) => TaskFlyTo(destination, Icon(picture, size));

    /// <summary>The same with anything else. Where nobody sees the destination there is nothing to show.</summary>
    /// <param name="hold">Seconds in which the player can look at it first.</param>
    public static async Task TaskFlyTo(ScreenPart destination, ScreenPart flying, float hold = 0)
    {
        if (destination.OrNull() is not { IsActive: true })
        {
            flying.SceneObject.Destroy();
            return;
        }
        Screens.Current.On(Layer.Popup).Add(flying.Centre().Middle().SceneObject);
        // Its own place is known once it has been laid out.
        await NextFrame;
        if (hold > 0) await RealSeconds(hold);
        if (destination.OrNull() is { IsActive: true } && !flying.IsDestroyed) await TaskCurvePathMove(flying.Rect, destination.Rect, duration: 1.2f, bend: Vector2.Zero, needRotation: false);
        flying.OrNull()?.SceneObject.Destroy();
    }

    /// <summary>Where something is seen on the canvas.</summary>
    public static Vector2 CentreOf(RectTransform rect) => rect.ToWorld(rect.Area.Centre.At(0)).XY;
}
