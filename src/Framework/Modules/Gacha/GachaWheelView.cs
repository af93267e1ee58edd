/*
 * Shows a round prize wheel and plays the draw on it; which slice wins is told by the caller. View
 * builds the fixed parts, Dress adds the skin's pictures and bulbs, and SetSlices fills the disc,
 * all before a spin. SpinToAsync then turns the disc to its target and plays the win, and
 * RefillAsync lets the caller swap the prizes through rebind. Both find a prize by its index in
 * slices, and the angle is changed through TurnTo alone.
 */
using Halvane.Engine.Rendering;

namespace Halvane.Framework;

/// <summary>A wheel with a slice for each prize. It turns until the one that was drawn stands at its top.</summary>
public sealed class GachaWheelView : ScreenPart
{
    public const float Side = 800;

    /// <summary>Of more prizes nobody could tell which is which.</summary>
    public const int MostSlices = 16;

    const float DiscSide = 660, ContentRadius = 232, LightRadius = 364, PrizeSide = 92;
    const float FloatingSide = 96, FloatHeight = 16, FloatSeconds = 1.5f;
    /// <summary>
    /// Lights has to be even: Blink lights every second bulb, and an odd ring would have two alike
    /// side by side.
    /// </summary>
    const int Lights = 20, BlinksPerSecond = 6;

    /// <summary>No wheel stops right in the middle: how far beside it this one may, in slices.</summary>
    const float StopSpread = 0.3f;

    // In seconds: a spin that is cut short, one that is seen to its end, and the next prize.
    const float TapStopDelay = 0.25f, TapBeat = 0.1f;
    /// <summary>
    /// FadeDelay and FadeSeconds add up to PopSeconds (0.15 + 0.1 = 0.25), so a leaving prize is
    /// gone just as its pop ends.
    /// </summary>
    const float SettleSeconds = 0.5f, PulseSeconds = 0.2f, FlashSeconds = 0.4f, TakeBeat = 0.2f, PopSeconds = 0.25f, FadeDelay = 0.15f, FadeSeconds = 0.1f, BurstSeconds = 0.5f;
    const float RefillBeat = 0.4f, GlowFadeSeconds = 0.2f, SwapDelay = 0.15f;
    const float TapPulse = 1.05f, PointerPulse = 1.3f, PopScale = 1.3f;

    public required Pane disc, lights;
    public required Picture rim, pointer, hub, flash;
    public required Confetti sparks;
    public required Button spin;
    public required Label spinLabel;

    /// <summary>Hears which prize the player wants to know more of, and where he has tapped it.</summary>
    public Action<int, RectTransform>? Asked;

    /// <summary>In the corners that the round wheel leaves; the fourth is the host's.</summary>
    static readonly Vector2[] FloatingPlaces = [new(-385, -330), new(385, -330), new(400, 330)];

    /// <summary>
    /// Index i is prize i of the last SetSlices; Color keeps the wedge's own colour, from which
    /// Glow mixes.
    /// </summary>
    readonly List<(Picture Wedge, CanvasGroup Prize, Color Color)> slices = [];
    readonly List<Picture> bulbs = [];
    string lit = "", dark = "";
    /// <summary>
    /// Degrees, brought into one round by TurnTo; at 0 the first slice stands at the top.
    /// </summary>
    float angle;

    public static GachaWheelView View() =>
        Pane(
            Pane().Size(DiscSide).Centre().Middle().As(out var disc),
            Image("").Fill().As(out var rim),
            Pane().Fill().As(out var lights),
            Make(new Button(), [Image("").Fill().As(out var hub),
                Text("", Styles.Heading.Centred() with { Size = 48, Color = "#5a2806" }).Fill(16).As(out var label)]).Size(220).Centre().Middle().As(out var spin),
            Image("").Size(78, 116).Centre().Top(-54).As(out var pointer),
            Image("ui/parts/disc").Size(150).Centre().Middle(-ContentRadius).As(out var flash),
            Pane().Size(0).Centre().Middle(-ContentRadius).With(Confetti.Sparks()).As(out var sparks)).Size(Side)
        .With(new GachaWheelView { disc = disc, lights = lights, rim = rim, pointer = pointer, hub = hub, flash = flash, sparks = sparks, spin = spin, spinLabel = label });

    protected override void OnCreate() => flash.color = Color.White.Fade(0);

    /// <summary>
    /// Adds to bulbs and lights without emptying them, so it is to be called once for a view.
    /// </summary>
    public void Dress(string? skin)
    {
        (rim.sprite, hub.sprite, pointer.sprite) = (UIIcons.SkinArt(skin, "wheel_rim"), UIIcons.SkinArt(skin, "wheel_hub"), UIIcons.SkinArt(skin, "wheel_pointer"));
        (lit, dark) = (UIIcons.SkinArt(skin, "wheel_light_on"), UIIcons.SkinArt(skin, "wheel_light_off"));
        for (var i = 0; i < Lights; i++)
        {
            // The half step keeps the very top free: bulbs are 18 degrees apart, and the first
            // stands 9 degrees clockwise of it.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / Lights);
            var bulb = Image(lit).Size(52).Centre(sin * LightRadius).Middle(-cos * LightRadius);
            bulbs.Add(bulb);
            lights.Holds(bulb);
        }
        if (UIIcons.Find(skin, "wheel_floating") is not { } floating) return;
        foreach (var (i, place) in FloatingPlaces.Index())
        {
            var piece = Image(floating).Size(FloatingSide).Centre(place.X).Middle(place.Y);
            lights.Holds(piece);
            piece.Rect.Bob(FloatHeight, FloatSeconds).Delay(i * FloatSeconds / 2);
        }
    }

    /// <param name="featured">The prize that is promised; -1 for none.</param>
    public void SetSlices(IReadOnlyList<GachaEntryState> prizes, int featured, string? skin)
    {
        disc.Emptied();
        slices.Clear();
        var (colors, special, edge) = (SkinColors(skin, "wheel", Palette.Panel, "#d9cbff"), SkinColors(skin, "wheel_featured", Palette.Trim)[0], SkinColors(skin, "wheel_edge", Palette.Violet)[0]);
        var part = 1f / Math.Max(1, prizes.Count);
        for (var i = 0; i < prizes.Count; i++)
        {
            // An odd last slice must not look like the first beside it.
            var color = i == featured ? special : i == prizes.Count - 1 && i % colors.Length == 0 && i > 0 ? colors[^1] : colors[i % colors.Length];
            var wedge = Make(new Picture { sprite = "ui/parts/disc", fillFrom = FillFrom.Clockwise, fillAmount = part, color = color }, []);
            disc.Holds(wedge.Fill());
            // The fill starts at the top and runs clockwise, so it is turned back by half a slice
            // to centre it. Of 8, slice 0 gets 22.5 degrees and slice 2 gets -67.5, which puts its
            // middle 90 degrees clockwise.
            wedge.Transform.LocalRotation = Turned(180 * part - 360 * part * i);
            slices.Add((wedge, PrizeOf(prizes[i], skin), color));
        }
        for (var i = 0; i < prizes.Count && prizes.Count > 1; i++)
        {
            var line = Area(edge).Size(5, DiscSide / 2).Centre().Top(0);
            var arm = Pane(line).Fill();
            disc.Holds(arm);
            arm.Transform.LocalRotation = Turned(180 * part - 360 * part * i);
        }
        for (var i = 0; i < slices.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau * part);
            // The tap handler needs its own copies: a for loop has one i for all its rounds, which
            // would be past the last prize when a tap comes.
            var (prize, place) = (i, slices[i].Prize.Rect);
            disc.Holds(slices[i].Prize.Size(150, 130).Centre(sin * ContentRadius).Middle(-cos * ContentRadius).With(new Button { sound = null, Tapped = () => Asked?.Invoke(prize, place) }));
        }
        TurnTo(angle);
    }

    /// <summary>Turns to a slice, by whole rounds at least, and shows that it is won. Any tap on the way makes it short.</summary>
    public async Task SpinToAsync(int target, GachaSettings settings, CancellationToken cancellation)
    {
        var taps = Taps;
        // Between -0.3 and 0.3 of a slice; the slice's edges are 0.5 from its middle, so the
        // winner stays under the pointer.
        var aside = StopSpread * (2 * World.Current.Random.NextSingle() - 1);
        PlaceBurst(-aside * MathF.Tau / slices.Count);
        var (from, left) = (angle, angle - 360f / slices.Count * (target + aside));
        // Floor brings the rest into one round, so the way is never negative, and whole rounds
        // come on top. Of 8 slices, from angle 0 to slice 2 with no aside: left is -90, way is 270
        // plus the rounds, and TurnTo makes 90 of the end.
        var way = left - 360 * MathF.Floor(left / 360) + 360 * Math.Max(0, settings.SpinTurns);
        for (var elapsed = 0f; elapsed < settings.SpinSeconds && !IsCut(); elapsed += World.Current.Clock.RealDelta)
        {
            TurnTo(from - way * SpinProgress(elapsed / settings.SpinSeconds));
            Blink((int)(elapsed * BlinksPerSecond));
            await Wait.NextFrame;
            // The view may be gone after a wait. A cancelled spin leaves the wheel where it is and
            // shows no win.
            if (cancellation.IsCancellationRequested || this == null) return;
            // A second tap on the button isn't meant for the wheel.
            if (elapsed < TapStopDelay) taps = Taps;
        }
        // A cut spin jumps to its end here, and a full one lands exactly, whatever part the last
        // frame reached.
        TurnTo(from - way);
        foreach (var bulb in bulbs) bulb.sprite = lit;

        if (IsCut())
        {
            Pulse(Transform, TapPulse);
            await Wait.RealSeconds(TapBeat);
            if (this == null) return;
            Glow(target, 1);
        }
        else
        {
            await WaitAsync(SettleSeconds);
            if (this == null) return;
            await Pulse(pointer.Transform, PointerPulse).Done;
            if (this == null) return;
            // Bright, dark, bright, dark, and bright for good.
            Tween.Value(0, 2, FlashSeconds, part => Glow(target, MathF.Abs(MathF.Cos(part * MathF.PI))), SceneObject).InRealTime();
            // The flash takes 0.4 seconds and isn't awaited: after these 0.2 it is bright in its
            // middle, and the pop runs beside its second half.
            await WaitAsync(TakeBeat);
            if (this == null) return;
        }
        Sounds.Play("rewards/reward");
        Burst();
        await Pop(slices[target].Prize, isLeaving: true).Done;
        if (this != null && !IsCut()) await WaitAsync(settings.SpinStopPause);

        bool IsCut() => settings.SpinStopsOnTap && Taps != taps;

        async Task WaitAsync(float seconds)
        {
            // A tap that cut an earlier wait ends this one at once too, since taps no longer moves
            // along.
            for (var elapsed = 0f; elapsed < seconds && !IsCut() && this != null; elapsed += World.Current.Clock.RealDelta) await Wait.NextFrame;
        }
    }

    /// <summary>Another prize takes the place of the one that was won.</summary>
    public async Task RefillAsync(int target, Action rebind)
    {
        await Wait.RealSeconds(RefillBeat);
        if (this == null) return;
        Tween.Value(1, 0, GlowFadeSeconds, amount => Glow(target, amount), SceneObject).InRealTime();
        Burst();
        await Wait.RealSeconds(SwapDelay);
        if (this == null) return;
        rebind();
        // The slice is looked up only now, because rebind may have changed what slices holds.
        if (target < slices.Count) await Pop(slices[target].Prize, isLeaving: false).Done;
    }

    static int Taps => Screens.Current.Touches.Count;

    /// <summary>Fast at first; then it takes its time to stop.</summary>
    static float SpinProgress(float part)
    {
        // Two cubic curves meet at Knee, with 76% of the way done in 29% of the time, and share
        // the slope Speed there, so the wheel doesn't jerk. At half the time it has gone about
        // 96%; near 72% it is some 1.7% too far, and turns back from there to rest.
        const float Knee = 0.2949f, Way = 0.7611f, Speed = 1.4997f;
        return part < Knee ? Between(part / Knee, 0, Way, 0, Speed * Knee) : Between((part - Knee) / (1 - Knee), Way, 1, Speed * (1 - Knee), 0);

        static float Between(float t, float from, float to, float leaving, float arriving) =>
            from + t * (leaving + t * (3 * (to - from) - 2 * leaving - arriving + t * (leaving + arriving - 2 * (to - from))));
    }

    void Glow(int index, float amount)
    {
        // RefillAsync fades the glow for 0.2 seconds but calls rebind after 0.15, so the tween may
        // still run when the list has become shorter.
        if (index >= slices.Count) return;
        var (wedge, _, own) = slices[index];
        // A slice that has the glow's colour already is mixed with white, or nothing would be
        // seen.
        wedge.color = Color.Mix(own, own == Palette.Trim ? Color.White : Palette.Trim, amount);
    }

    static Tween Pulse(Transform target, float peak) => target.ScaleTo(peak, PulseSeconds / 2).Cycles(2, CycleMode.Yoyo).InRealTime();

    /// <summary>A prize swells and shrinks again.</summary>
    static Tween Pop(CanvasGroup prize, bool isLeaving)
    {
        // An unavailable prize starts at 0.5, so the fade works down from what is there.
        var full = prize.alpha;
        return Tween.Value(0, 1, PopSeconds, part =>
        {
            // It reaches 1.3 at a third of the time, where both branches give the same, and is
            // back at 1 at the end.
            prize.Transform.LocalScale = Vector3.One * (1 + (PopScale - 1) * (part < 1 / 3f ? Ease.OutQuad.At(3 * part) : 1 - Ease.OutQuad.At(1.5f * part - 0.5f)));
            if (isLeaving) prize.alpha = full * (1 - Math.Clamp((part * PopSeconds - FadeDelay) / FadeSeconds, 0, 1));
        }, prize.SceneObject).InRealTime();
    }

    /// <summary>
    /// The turn is in radians, clockwise from the top. Flash and sparks don't hang on the disc, so
    /// they are put where the winner will stop.
    /// </summary>
    void PlaceBurst(float turn)
    {
        var (sin, cos) = MathF.SinCos(turn);
        flash.Centre(sin * ContentRadius).Middle(-cos * ContentRadius);
        sparks.Centre(sin * ContentRadius).Middle(-cos * ContentRadius);
    }

    /// <summary>Sparks fly where the winner stands.</summary>
    void Burst()
    {
        sparks.Throw();
        Tween.Value(0, 1, BurstSeconds, part =>
        {
            flash.Transform.LocalScale = Vector3.One * (0.6f + 1.6f * Ease.OutCubic.At(part));
            flash.color = Color.White.Fade(0.9f * (1 - part));
        }, SceneObject).InRealTime();
    }

    void TurnTo(float degrees)
    {
        // The slice nearest the top: of 8, it changes from 1 to 2 between 67 and 68 degrees, as an
        // edge passes the pointer, and that is when the sound plays.
        var before = slices.Count == 0 ? 0 : MathF.Round(angle / 360 * slices.Count);
        angle = degrees - 360 * MathF.Floor(degrees / 360);
        disc.Transform.LocalRotation = Turned(angle);
        // What hangs on it stays upright, to be known in any place.
        foreach (var (_, prize, _) in slices) prize.Transform.LocalRotation = Turned(-angle);
        if (slices.Count > 0 && MathF.Round(angle / 360 * slices.Count) != before) Sounds.Play("menu/count");
    }

    void Blink(int phase)
    {
        for (var i = 0; i < bulbs.Count; i++) bulbs[i].sprite = (i + phase) % 2 == 0 ? lit : dark;
    }

    static Quaternion Turned(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * MathF.PI / 180);

    static CanvasGroup PrizeOf(GachaEntryState prize, string? skin)
    {
        var picture = Image(prize.IsChest && string.IsNullOrEmpty(prize.Image) ? UIIcons.Item("CHEST", skin) : UIIcons.Art(prize.Image, prize.Rewards, skin)).Size(PrizeSide);
        // Only the first reward's amount is written, 0 if there is none; a chest shows no number.
        var stack = Column(-10, Row(0, picture).Packed(Engine.Screens.Side.Middle),
            Text(prize.IsChest ? "" : Writing.Short(prize.Rewards.Count > 0 ? prize.Rewards[0].Amount : 0), Styles.OnSky(32).Centred()).Height(40));
        return stack.With(prize.IsAvailable ? new CanvasGroup() : new() { grey = 1, alpha = 0.5f });
    }
}
