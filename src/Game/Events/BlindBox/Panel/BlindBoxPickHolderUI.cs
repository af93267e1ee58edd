namespace Halvane.Game;

/// <summary>A room with its boxes. Who has chosen one walks through it: the room grows past him and is gone.</summary>
public sealed class BlindBoxPickHolderUI : ScreenPart
{
    const float WalkSeconds = 0.6f, WalkSize = 3.4f, SmokeSeconds = 0.7f, SmokeRise = 60;
    const int Clouds = 7;

    /// <summary>The upper left corner of each box, and its size: the front row is nearer.</summary>
    static readonly (float X, float Y, float Width, float Height)[] Places = [(135, 440, 330, 440), (615, 440, 330, 440), (120, 896, 360, 480), (600, 896, 360, 480)];

    public required Picture _imgBackground;
    public required BlindBoxBoxUI[] _listBox;
    public required CanvasGroup _canvasGroupMain;

    public static BlindBoxPickHolderUI Make()
    {
        var place = 0;
        return Pane(
            Backdrop(BlindBoxHelper.Art("curtain"), Pane(Many(BlindBoxDraw.BoxesInRound, () =>
            {
                var (x, y, width, height) = Places[place++];
                return BlindBoxBoxUI.Make(width, height).Left(x).Top(y);
            }, out var boxes)).Fill()).As(out var scenery)).Fill()
        .With(new CanvasGroup()).As(out var group)
        .With(new BlindBoxPickHolderUI { _imgBackground = scenery.SceneObject.GetBelow<Picture>()!, _listBox = boxes, _canvasGroupMain = group });
    }

    /// <param name="boxes">None before the first room.</param>
    public void LoadUI(IReadOnlyList<WSRewardSerializeDataEventBlindBox> boxes, string background, int room)
    {
        Transform.StopTweens();
        _canvasGroupMain.StopFading();
        (Transform.LocalScale, Rect.Pivot, Rect.Shift, _canvasGroupMain.alpha, _canvasGroupMain.tint) = (Vector3.One, new(0.5f), default, 1, Color.White);
        _imgBackground.sprite = BlindBoxHelper.Art(background);
        for (var i = 0; i < _listBox.Length; i++)
        {
            var isThere = i < boxes.Count && !boxes[i].isGone;
            _listBox[i].SceneObject.SetActive(isThere);
            if (isThere) _listBox[i].SetData(room);
        }
        SceneObject.Activate();
    }

    /// <summary>Goes up to a box, and through it.</summary>
    public async Routine TransitionOut(int index)
    {
        Sounds.Play("rewards/steps");
        this.After(WalkSeconds / 2, static () => Sounds.Play("foes/dash"));
        Rect.Pivot = (Rect.ToLocal(_listBox[index].Rect.ToWorld(default)).XY - Rect.Area.Min) / Rect.Size;
        _canvasGroupMain.FadeTo(0, WalkSeconds / 2).Delay(WalkSeconds / 2).InRealTime();
        await Transform.ScaleTo(WalkSize, WalkSeconds).Ease(Ease.InQuad).InRealTime().Done;
        SceneObject.Deactivate();
    }

    /// <summary>The bang is heard in the whole room, which fills with smoke and grows dark.</summary>
    /// <param name="index">The box with the bomb.</param>
    public async Routine PlayBombAnimation(int index)
    {
        for (var i = 0; i < Clouds; i++) Smoke(_listBox[index], i);
        _canvasGroupMain.TintTo((Vector4)(Color)"#7a6a96", SmokeSeconds).InRealTime();
        await Rect.Shake(26, SmokeSeconds).Done;
    }

    static void Smoke(BlindBoxBoxUI box, int number)
    {
        var (sin, cos) = MathF.SinCos(number * MathF.Tau / Clouds);
        var cloud = Image($"effects/smoke#smoke-{1 + number % 3}").Size(300).Centre().Middle();
        box.Holds(cloud);
        cloud.Transform.LocalScale = new(0.5f);
        cloud.Transform.ScaleTo(1.8f, SmokeSeconds).Ease(Ease.OutQuad).InRealTime();
        cloud.Rect.ShiftTo(new(cos * 190, sin * 150 + SmokeRise), SmokeSeconds).Ease(Ease.OutQuad);
        cloud.FadeTo(0, SmokeSeconds).Ease(Ease.InQuad).InRealTime().Then(cloud.SceneObject.Destroy);
    }
}
