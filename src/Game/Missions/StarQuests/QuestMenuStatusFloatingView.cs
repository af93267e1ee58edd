namespace Halvane.Game;

/// <summary>Leads from the world map to the pictures that stars uncover. Its bar fills until they bring the next piece.</summary>
public sealed class QuestMenuStatusFloatingView : ScreenPart
{
    const float FlightSeconds = 0.8f, HoldSeconds = 0.6f, PopSeconds = 0.12f, Popped = 1.12f, StarSize = 84, PieceSide = 560, Smallest = 0.3f;

    /// <summary>How far aside a flight swings.</summary>
    const float Bow = 180;

    public required Bar bar;
    public required Label txtProgress;
    public required Button button;

    public static QuestMenuStatusFloatingView View() =>
        Shortcut("star", Texts.Get("StarPicture/Title")).Holds(
            Bar(BarKind.Gold).Across(-6, -6).Top(174).Height(22).As(out var bar),
            Text("", Styles.Small.Centred()).Across(-30, -30).Top(198).Height(38).As(out var progress)).As(out var button)
        .With(new QuestMenuStatusFloatingView { bar = bar, txtProgress = progress, button = button });

    public void Refresh(int total)
    {
        var target = QuestManager.GetNextTargetStarAmount(total);
        txtProgress.text = target is { } next ? $"{Writing.Amount(total)} / {Writing.Amount(next)}" : Writing.Amount(total);
        bar.amount = target is { } needed ? (float)total / needed : 1;
    }

    /// <summary>Lets the new stars fly in, one after the other.</summary>
    public static async Task StartAddStarAnimation(int gain, RectTransform? from, ScreenPart to, Action landed)
    {
        if (from.OrNull() is null) return;
        await Task.WhenAll(Enumerable.Range(0, gain).Select(star => Fly(Icon("star", StarSize), from, to, star * FlightSeconds / 5, hold: 0, landed)));
    }

    /// <summary>Lets what was found fly in, where it can be looked at from now on.</summary>
    public static Task StartClaimReward(List<PieceRewardData> found, ScreenPart to) =>
        Task.WhenAll(found.Select((piece, at) => Fly(PicturePiece.View(piece.QuestRewardData, PieceSide, piece.Part), from: null, to, at * FlightSeconds / 10, HoldSeconds)));

    /// <param name="from">From the middle of the screen without one.</param>
    static async Task Fly(Component thing, RectTransform? from, ScreenPart to, float after, float hold, Action? landed = null)
    {
        Screens.Current.On(Layer.Popup).Add(thing.Centre().Middle().SceneObject);
        var rect = (RectTransform)thing.Transform;
        rect.LocalScale = default;
        // Its own place is known once it has been laid out.
        await NextFrame;
        if (thing.IsDestroyed || to.IsDestroyed) return;
        var home = CommonTweenFunction.CentreOf(rect);
        var (start, end) = (from.OrNull() is { } place ? CommonTweenFunction.CentreOf(place) - home : default, CommonTweenFunction.CentreOf(to.Rect) - home);
        var way = new Course([start, (start + end) / 2 + new Vector2(Bow, 0), end], PathType.CatmullRom);
        rect.Shift = start;
        var flight = new Sequence()
            .Insert(after, rect.ScaleTo(1, FlightSeconds / 3).Ease(Ease.OutBack))
            .Insert(after + hold, Tween.Value(0, 1, FlightSeconds, part => rect.Shift = way.At(part)).Ease(Ease.InSine))
            .Insert(after + hold + FlightSeconds / 3, rect.ScaleTo(Smallest, FlightSeconds * 2 / 3).Ease(Ease.InQuad))
            .Run(thing.SceneObject);
        // Who leaves the map meanwhile takes nothing of it along, and who opens a stage reads its page.
        await Until(() => !flight.IsRunning || !to.IsActive || UIStoryMode_Controller.IsCovered);
        var hasLanded = !flight.IsRunning;
        thing.OrNull()?.SceneObject.Destroy();
        if (!hasLanded || !to.IsActive) return;
        landed?.Invoke();
        Sounds.Play("menu/claim");
        to.Transform.ScaleTo(Popped, PopSeconds).Cycles(2, CycleMode.Yoyo).InRealTime();
    }
}
