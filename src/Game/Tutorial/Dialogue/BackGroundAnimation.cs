namespace Halvane.Game;

/// <summary>
/// Tells a picture story: one picture after the other comes before the dark, is looked at, and goes to its place in the
/// scene that they make together. A press puts all that are left in their places at once.
/// </summary>
public sealed class BackGroundAnimation : Component
{
    const float FadeSeconds = 0.4f, Dim = 192 / 255f;

    public static readonly Template Template = new("Screens/PictureStory", static () =>
        Pane(
            Area(Palette.Panel).Fill().Hidden().As(out var paper),
            Pane().Fill().As(out var scene),
            Area(Palette.Night with { A = 0 }).Fill().As(out var dark))
        .Fill()
        .With(new BackGroundAnimation { _whiteBackGroundImage = paper, _backGroundContainer = scene, _blurBackGround = dark }));

    public required Picture _whiteBackGroundImage, _blurBackGround;
    public required Pane _backGroundContainer;

    readonly List<Picture> _backGroundElements = [];
    SOBackGroundConfig _backGroundData = new();
    PressArea.Watch press;

    public PressArea? Presses { get; set; }

    Vector2 Room => ((RectTransform)Transform).Size;

    /// <summary>The widest picture; places are measured in its halves.</summary>
    float Widest => _backGroundData.BackGroundElements.Max(element => SizeOf(element).X);

    public void SetData(SOBackGroundConfig story) => _backGroundData = story;

    /// <summary>Ends when the scene is complete; it stays until it is cleared.</summary>
    public async Task StartAnimation()
    {
        press = Presses!.Listen();
        BannerAdHelper.ClearLoopShowBanner();
        _whiteBackGroundImage.goesBeyond = _backGroundData.Sides != "";
        _whiteBackGroundImage.color = _backGroundData.Sides == "" ? Palette.Panel : _backGroundData.Sides;
        _whiteBackGroundImage.SceneObject.Activate();
        _whiteBackGroundImage.StopFading();
        if (_backGroundData.BackGroundElements is [{ IsThere: false }, ..])
        {
            // The first picture comes over what was there, and not over a flash.
            var paper = _whiteBackGroundImage.color;
            _whiteBackGroundImage.color = paper with { A = 0 };
            _whiteBackGroundImage.FadeTo(paper.A / 255f, FadeSeconds).InRealTime();
        }
        Darken();
        foreach (var element in _backGroundData.BackGroundElements)
        {
            var picture = Make(new Picture { sprite = MountModels.GetMountModel(element.SpriteRef), shape = Picture.Shape.Stretched }).Centre().Middle();
            SceneObject.Add(picture.SceneObject);
            if (!press.IsPressed && !element.IsThere) await Enter(picture, element);
            if (!press.IsPressed && !element.IsThere) await Hold(element);
            Resize(picture, SizeOf(element));
            var place = element.Position * new Vector2(Widest, Room.Y) / 2;
            if (press.IsPressed || element.IsThere) picture.Rect.Shift = place;
            else picture.Rect.ShiftTo(place, element.MoveDuration).Ease(element.Easing);
            picture.SceneObject.SetParent(_backGroundContainer.SceneObject);
            if (element.TurnSeconds > 0 && !Screens.Current.movesLittle) Turn(picture, element.TurnSeconds);
            _backGroundElements.Add(picture);
            Stack();
            // One that fills the screen has come before the dark: that falls anew, and not all at once.
            if (element.SizeY >= 1 && !press.IsPressed) Darken();
        }
        _blurBackGround.FadeTo(0, FadeSeconds).Ease(Ease.InOutQuad).InRealTime();
    }

    public void Clear()
    {
        _whiteBackGroundImage.SceneObject.Deactivate();
        _blurBackGround.StopFading();
        _blurBackGround.color = _blurBackGround.color with { A = 0 };
        foreach (var picture in _backGroundElements) picture.SceneObject.Destroy();
        _backGroundElements.Clear();
    }

    void Darken()
    {
        _blurBackGround.StopFading();
        _blurBackGround.color = _blurBackGround.color with { A = 0 };
        _blurBackGround.FadeTo(Dim, FadeSeconds).Ease(Ease.InOutQuad).InRealTime();
    }

    async Task Enter(Picture picture, SOBackGroundElementConfig element)
    {
        AudioManager.PlaySound(element.AudioSFX);
        var size = SizeOf(element);
        if (element.ShowType == ShowType.Zoom)
        {
            var full = NativeSize(element);
            await Finish(Grow(default, full, element.ShowDuration));
            await Finish(Grow(full, size, element.ScaleInDuration));
            return;
        }
        Resize(picture, size);
        var side = element.ShowType == ShowType.Left ? -1 : 1;
        picture.Rect.Shift = new(side * Room.X / 2 * element.RatioPosition, 0);
        await Finish(picture.Rect.ShiftTo(element.ShowOffet, element.ShowDuration).Ease(element.Easing));

        Tween Grow(Vector2 from, Vector2 to, float seconds) =>
            picture.Count(0, 1, seconds, part => Resize(picture, from + (to - from) * part)).Ease(element.Easing).InRealTime();
    }

    static void Turn(Picture picture, float seconds) =>
        picture.Count(0, 2 * MathF.PI, seconds, angle => picture.Transform.LocalScale = new(MathF.Cos(angle), 1, 1)).Cycles(-1).InRealTime();

    /// <summary>Lets a motion end by itself, or with a press.</summary>
    async Task Finish(Tween motion)
    {
        await Until(() => !motion.IsRunning || press.IsPressed);
        motion.Complete();
    }

    async Task Hold(SOBackGroundElementConfig element)
    {
        var end = element.ClickToContinue ? double.PositiveInfinity : World.Current.Clock.RealNow + element.TimeOut;
        await Until(() => press.IsPressed || World.Current.Clock.RealNow >= end);
    }

    /// <summary>Puts the pictures over one another as the story wants it, in whatever order they have come.</summary>
    void Stack()
    {
        foreach (var (picture, _) in _backGroundElements.Zip(_backGroundData.BackGroundElements).OrderBy(static pair => pair.Second.Order))
            picture.SceneObject.Index = int.MaxValue;
    }

    static void Resize(Picture picture, Vector2 size) => picture.Size(size.X, size.Y);

    Vector2 SizeOf(SOBackGroundElementConfig element)
    {
        var native = NativeSize(element);
        return native * (Room.Y * element.SizeY / native.Y);
    }

    // Where nobody looks, no picture is drawn that could be measured.
    static Vector2 NativeSize(SOBackGroundElementConfig element) =>
        Screens.Current.AreSeen ? Screens.Current.Studio.Gallery[element.SpriteRef].Size : Vector2.One;
}
