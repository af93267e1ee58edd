namespace Halvane.Game;

/// <summary>The bar on the world map that fills with stars until they bring the next piece of a picture. A tap opens the pictures.</summary>
public sealed class QuestMenuStatusFloatingView : ScreenPart
{
    const float FlightSeconds = 0.8f, HoldSeconds = 0.6f, PopSeconds = 0.12f, Popped = 1.12f, StarSize = 84, PieceSide = 560, Smallest = 0.3f;

    /// <summary>How far aside a flight swings.</summary>
    const float Bow = 180;

    public required Bar bar;
    public required Label txtProgress;
    public required Button button;

    public static QuestMenuStatusFloatingView View() =>
        Pane(
            new Picture { sprite = "ui/parts/pill", color = Palette.Glass },
            Icon("star", 64).Left(12).Middle(),
            Text("", Styles.Small.Centred() with { Color = Color.White }).Across(80, 20).Top(6).Height(38).As(out var progress),
            Bar(BarKind.Gold).Across(80, 24).Bottom(10).Height(22).As(out var bar)).Size(268, 80)
        .With(new Button()).As(out var button)
        .With(new QuestMenuStatusFloatingView { bar = bar, txtProgress = progress, button = button });

    public void Refresh(int total)
    {
        var target = QuestManager.GetNextTargetStarAmount(total);
        txtProgress.text = target is { } next ? $"{Writing.Amount(total)} / {Writing.Amount(next)}" : Writing.Amount(total);
        bar.amount = target is { } needed ? (float)total / needed : 1;
    }

    /// <summary>Lets the new stars fly in, one after the other.</summary>
    public async Task StartAddStarAnimation(int gain, RectTransform? from)
    {
        if (from.OrNull() is null) return;
        await Task.WhenAll(Enumerable.Range(0, gain).Select(star => Fly(Icon("star", StarSize), from, star * FlightSeconds / 5, hold: 0)));
    }

    /// <summary>Lets what was found fly in, where it can be looked at from now on.</summary>
    public Task StartClaimReward(List<PieceRewardData> found) =>
        Task.WhenAll(found.Select((piece, at) => Fly(PicturePiece.View(piece.QuestRewardData, PieceSide, piece.Part), from: null, at * FlightSeconds / 10, HoldSeconds)));

    /// <param name="from">From the middle of the screen without one.</param>
    async Task Fly(Component thing, RectTransform? from, float after, float hold)
    {
        Screens.Current.On(Layer.Popup).Add(thing.Centre().Middle().SceneObject);
        var rect = (RectTransform)thing.Transform;
        rect.LocalScale = default;
        // Its own place is known once it has been laid out.
        await NextFrame;
        if (thing.IsDestroyed || IsDestroyed) return;
        var home = CommonTweenFunction.CentreOf(rect);
        var (start, end) = (from.OrNull() is { } place ? CommonTweenFunction.CentreOf(place) - home : default, CommonTweenFunction.CentreOf(Rect) - home);
        var way = new Course([start, (start + end) / 2 + new Vector2(Bow, 0), end], PathType.CatmullRom);
        rect.Shift = start;
        await new Sequence()
            .Insert(after, rect.ScaleTo(1, FlightSeconds / 3).Ease(Ease.OutBack))
            .Insert(after + hold, Tween.Value(0, 1, FlightSeconds, part => rect.Shift = way.At(part)).Ease(Ease.InSine))
            .Insert(after + hold + FlightSeconds / 3, rect.ScaleTo(Smallest, FlightSeconds * 2 / 3).Ease(Ease.InQuad))
            .Run(thing.SceneObject).Done;
        thing.OrNull()?.SceneObject.Destroy();
        if (IsDestroyed) return;
        Sounds.Play("menu/claim");
        Transform.ScaleTo(Popped, PopSeconds).Cycles(2, CycleMode.Yoyo).InRealTime();
    }
}
