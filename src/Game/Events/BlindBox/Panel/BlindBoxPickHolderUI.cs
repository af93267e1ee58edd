namespace Halvane.Game;

/// <summary>A room with its boxes. Who has chosen one walks through it: the room grows past him and is gone.</summary>
public sealed class BlindBoxPickHolderUI : ScreenPart
{
    const float WalkSeconds = 0.6f, WalkSize = 3.4f, SmokeSeconds = 0.7f;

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

    /// <summary>Goes through a box.</summary>
    public async Routine TransitionOut(int index)
    {
        Sounds.Play("foes/dash");
        Rect.Pivot = (Rect.ToLocal(_listBox[index].Rect.ToWorld(default)).XY - Rect.Area.Min) / Rect.Size;
        _canvasGroupMain.FadeTo(0, WalkSeconds / 2).Delay(WalkSeconds / 2).InRealTime();
        await Transform.ScaleTo(WalkSize, WalkSeconds).Ease(Ease.InQuad).InRealTime().Done;
        SceneObject.Deactivate();
    }

    /// <summary>The bang is heard in the whole room, and it grows dark.</summary>
    public async Routine PlayBombAnimation()
    {
        _canvasGroupMain.TintTo((Vector4)(Color)"#7a6a96", SmokeSeconds).InRealTime();
        await Rect.Shake(26, SmokeSeconds).Done;
    }
}
