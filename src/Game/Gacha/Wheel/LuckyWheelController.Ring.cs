namespace Halvane.Game;

// The ring of prizes, and the light that runs around it.
public sealed partial class LuckyWheelController
{
    const float Radius = 322, CellSide = 172;
    const float RunSeconds = 3, TopSpeed = 18, Acceleration = 12;

    /// <summary>For players who tap the wheel because they cannot wait.</summary>
    const float HurriedSpeed = 72, HurriedSeconds = 0.5f;

    const int ShortestWay = 32, HurriedWay = 20, Blinks = 8;

    int lit;
    bool isHurried;

    public static readonly Template Template = new("Popups/LuckyWheel", () =>
        Popup(Texts.Get("Wheel/Title"), Wide,
            Column(26,
                Pane(
                    Icon("wheel", 330).Centre().Middle(-20).As(out var hub),
                    Text("", Styles.Section.Centred()).Width(420).Height(60).Centre().Middle(178).As(out var spinsLeft))
                .Height(2 * Radius + CellSide + 24).As(out var ring),
                Row(24,
                    Secondary(Texts.Get("UI/Spin")).Icon("video").Letters(44).Note(" ").Height(150).Wide().As(out var video),
                    Primary(Texts.Get("UI/Spin")).Letters(50).Height(150).Wide().As(out var spin)),
                Row(24,
                    Quiet(Texts.Get("Wheel/Refresh")).Letters(34).Height(96).Wide().As(out var refresh),
                    Timer(Texts.Get("UI/Shop_FreeIn") + " ").As(out var time)))).As(out var popup)
        .With(new LuckyWheelController
        {
            popup = popup, ring = ring, hub = hub, spinsLeft = spinsLeft, btnSpinVideo = video, btnSpinDiamond = spin, btnRefresh = refresh, refreshTime = time,
            selectedReward = Image("ui/parts/chosen").Size(CellSide + 30),
        }));

    void PlaceCells()
    {
        for (var place = 0; place < Wheel.rewards!.Count; place++)
        {
            var at = PlaceOf(place);
            var cell = RewardCell(CellSide).Centre(at.X).Middle(at.Y);
            cells.Add(cell);
            ring.Holds(cell);
        }
        ring.Holds(selectedReward);
        ring.With(new Button { sound = null, Tapped = () => isHurried = isRolling });
    }

    /// <summary>From the top, clockwise.</summary>
    Vector2 PlaceOf(int place)
    {
        var (sin, cos) = MathF.SinCos(place * MathF.Tau / Wheel.rewards!.Count);
        return new(sin * Radius, -cos * Radius);
    }

    void Select(int place)
    {
        var at = PlaceOf(lit = place);
        selectedReward.Centre(at.X).Middle(at.Y);
        // The pointer of the small wheel in the middle shows there, too.
        hub.Transform.Heading = -360f * place / Wheel.rewards!.Count;
    }

    /// <summary>The light gathers speed, runs out, and blinks where it has stopped.</summary>
    async Routine Roll(int destination)
    {
        isHurried = false;
        var (clock, count) = (World.Current.Clock, cells.Count);
        var (at, speed, hurried) = ((float)lit, 0f, 0f);
        for (var ran = 0f; ran < RunSeconds && hurried < HurriedSeconds; ran += clock.RealDelta)
        {
            speed = isHurried ? HurriedSpeed : MathF.Min(TopSpeed, speed + clock.RealDelta * Acceleration);
            if (isHurried) hurried += clock.RealDelta;
            at = (at + speed * clock.RealDelta) % count;
            Pass((int)at);
            await NextFrame;
        }
        var start = (int)at;
        var way = isHurried ? HurriedWay : ShortestWay + World.Current.Random.Next(count);
        way += destination - (start + way) % count;
        for (var (part, seconds) = (0f, way / TopSpeed); part < 1; part += clock.RealDelta / seconds)
        {
            Pass((start + (int)(MathF.Sin(part * MathF.PI / 2) * way)) % count);
            await NextFrame;
        }
        Pass(destination);
        Sounds.Play("rewards/wheel-stop");
        for (var blink = 0; blink < Blinks; blink++)
        {
            selectedReward.color = Color.White.Fade(blink % 2 == 0 ? 0.3f : 1);
            await RealSeconds(0.15f);
        }
    }

    void Pass(int place)
    {
        if (place == lit) return;
        Select(place);
        Sounds.Play("rewards/wheel-tick");
    }
}
