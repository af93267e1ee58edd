namespace Halvane.Game;

// The wheel with its prizes, which turns below its pointer.
public sealed partial class LuckyWheelController
{
    const float Side = 816, Radius = 288, CellSide = 112;
    const float RunSeconds = 3, TopSpeed = 18, Acceleration = 12;

    /// <summary>For players who tap the wheel because they cannot wait.</summary>
    const float HurriedSpeed = 72, HurriedSeconds = 0.5f;

    const int ShortestWay = 14, LongerWay = 6, HurriedWay = 20, Blinks = 8;
    const float BetweenBlinks = 0.2f;

    /// <summary>Places a second. From the first on prizes grow pale as they pass, as a tenth of the picture would flicker; at the second they are hardly seen.</summary>
    const float Readable = 3, Blurred = 8, Palest = 0.12f;

    /// <summary>The place below the pointer.</summary>
    int pointed;
    bool isHurried;
    CanvasGroup blur = null!;

    /// <summary>All of the wheel, which is a button only while it turns.</summary>
    Button haste = null!;

    public static readonly Template Template = new("Popups/LuckyWheel", () =>
        Popup(Texts.Get("Wheel/Title"), Wide,
            Column(26,
                Pane(
                    Image("ui/wheel/face").Size(Side).Centre().Middle().As(out var face),
                    Image("ui/wheel/rim").Size(Side).Centre().Middle(),
                    Image("ui/wheel/place").Size(300, 272).Centre().Middle(-250).As(out var place),
                    Pane().Size(Side).Centre().Middle().As(out var prizes),
                    Image("ui/wheel/hub").Size(230).Centre().Middle().Holds(Icon("star", 116).Centre().Middle(-4)),
                    Image("ui/wheel/pointer").Size(100, 128).Centre().Top(0),
                    PictureButton("ui/icons/info", static () => PopupManager.Instance.CreatePopupDropRateInfo(Wheel.GetDropRates())).Size(72).Right(16).Top(16))
                .Height(Side + 70).As(out var ring),
                Text("", Styles.Section.Centred()).As(out var spinsLeft),
                Row(24,
                    Secondary(Texts.Get("UI/Spin")).Icon("video").Letters(44).Note(" ").Height(150).Wide().Badge(out var videoNews).As(out var video),
                    Primary(Texts.Get("UI/Spin")).Letters(50).Height(150).Wide().Badge(out var spinNews).As(out var spin)),
                Row(24,
                    Quiet(Texts.Get("Wheel/Refresh")).Letters(34).Height(96).Wide().Badge(out var refreshNews).As(out var refresh),
                    Timer(Texts.Get("UI/Shop_FreeIn") + " ").As(out var time)),
                Row(16, Push(), Note(Texts.Get("GamePlay/Box_NotToday")), Switch(false).As(out var silence), Push()))).As(out var popup)
        .With(new FeatureVisit(ScreenID.LuckyWheel))
        .With(new LuckyWheelController
        {
            popup = popup, ring = ring, face = face, prizes = prizes, selectedReward = place, spinsLeft = spinsLeft,
            btnSpinVideo = video, btnSpinDiamond = spin, btnRefresh = refresh, refreshTime = time, silence = silence,
            videoNews = videoNews, spinNews = spinNews, refreshNews = refreshNews,
            nextVideo = video.note.With(new Countdown { label = video.note }),
        }));

    void PlaceCells()
    {
        for (var place = 0; place < Wheel.rewards!.Count; place++)
        {
            // From the top, clockwise.
            var (sin, cos) = MathF.SinCos(place * MathF.Tau / Wheel.rewards.Count);
            var cell = RewardCell(CellSide).Centre(sin * Radius).Middle(-cos * Radius);
            cells.Add(cell);
            prizes.Holds(cell);
        }
        blur = prizes.With(new CanvasGroup());
        haste = ring.With(new Button { sound = null });
    }

    /// <summary>Turns the wheel until so many places have passed the pointer. The prizes hang upright, to be known in any place.</summary>
    void TurnTo(float places)
    {
        face.Transform.Heading = prizes.Transform.Heading = 360 * places / cells.Count;
        foreach (var cell in cells) cell.Transform.Heading = 0;
        var now = (int)MathF.Round(places) % cells.Count;
        if (now == pointed) return;
        pointed = now;
        if (isRolling) Sounds.Play("rewards/wheel-tick");
    }

    /// <summary>It gathers speed, runs out, and the place blinks where it has stopped.</summary>
    async Routine Roll(int destination)
    {
        isHurried = false;
        haste.Tapped = () => isHurried = true;
        var (clock, count) = (World.Current.Clock, cells.Count);
        var (at, speed, hurried) = ((float)pointed, 0f, 0f);
        for (var ran = 0f; ran < RunSeconds && hurried < HurriedSeconds; ran += clock.RealDelta)
        {
            speed = isHurried ? HurriedSpeed : MathF.Min(TopSpeed, speed + clock.RealDelta * Acceleration);
            if (isHurried) hurried += clock.RealDelta;
            TurnTo(at = (at + speed * clock.RealDelta) % count);
            Blur(speed);
            await NextFrame;
        }
        var way = isHurried ? HurriedWay : ShortestWay + World.Current.Random.Next(LongerWay);
        // From between two places to the middle of the one that was drawn.
        var end = MathF.Floor((at + way) / count) * count + destination;
        if (end < at + way) end += count;
        // It runs out from the speed that it has: a wheel doesn't leap ahead before it stops.
        for (var (part, seconds) = (0f, (end - at) * MathF.PI / 2 / speed); part < 1; part += clock.RealDelta / seconds)
        {
            TurnTo(at + MathF.Sin(part * MathF.PI / 2) * (end - at));
            Blur(speed * MathF.Cos(part * MathF.PI / 2));
            await NextFrame;
        }
        TurnTo(destination);
        Blur(0);
        Sounds.Play("rewards/wheel-stop");
        for (var blink = 0; blink < Blinks; blink++)
        {
            selectedReward.color = Color.White.Fade(blink % 2 == 0 ? 0.3f : 1);
            await RealSeconds(BetweenBlinks);
        }
        haste.Tapped = null;
    }

    void Blur(float speed) => blur.alpha = 1 - (1 - Palest) * Math.Clamp((speed - Readable) / (Blurred - Readable), 0, 1);
}
