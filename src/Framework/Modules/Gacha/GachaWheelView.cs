using Halvane.Engine.Rendering;
using Halvane.Engine.Screens;
using static Halvane.Engine.Screens.Ui;
using static Halvane.Framework.KitParts;

namespace Halvane.Framework;

/// <summary>A wheel with a slice for each prize. It turns until the one that was drawn stands at its top.</summary>
public sealed class GachaWheelView : ScreenPart
{
    public const float Side = 800;
    const float DiscSide = 660, ContentRadius = 232, LightRadius = 364, PrizeSide = 92;
    const int Lights = 20, BlinksPerSecond = 6;
    const float TapStopDelay = 0.25f, PulseSeconds = 0.2f, PunchSeconds = 0.25f, RefillSeconds = 0.4f, FlashSeconds = 0.4f;

    public required Pane disc, lights;
    public required Picture rim, pointer, hub;
    public required Button spin;
    public required Label spinLabel;

    /// <summary>Hears which prize the player wants to know more of.</summary>
    public Action<int>? Asked;

    readonly List<(Picture Wedge, Stack Prize)> slices = [];
    readonly List<Picture> bulbs = [];
    string lit = "", dark = "";
    float angle;
    bool isTapped;

    public static GachaWheelView View() =>
        Pane(
            Pane().Size(DiscSide).Centre().Middle().As(out var disc),
            Image("").Fill().As(out var rim),
            Pane().Fill().As(out var lights),
            Make(new Button(), [Image("").Fill().As(out var hub), Text("", Styles.Heading.Centred() with { Size = 48, Color = "#5a2806" }).Fill(16).As(out var label)]).Size(220).Centre().Middle().As(out var spin),
            Image("").Size(78, 116).Centre().Top(-54).As(out var pointer)).Size(Side)
        .With(new GachaWheelView { disc = disc, lights = lights, rim = rim, pointer = pointer, hub = hub, spin = spin, spinLabel = label });

    protected override void OnCreate() => disc.With(new Button { sound = null, Tapped = () => isTapped = true });

    public void Dress(string? skin)
    {
        (rim.sprite, hub.sprite, pointer.sprite) = (UIIcons.SkinArt(skin, "wheel_rim"), UIIcons.SkinArt(skin, "wheel_hub"), UIIcons.SkinArt(skin, "wheel_pointer"));
        (lit, dark) = (UIIcons.SkinArt(skin, "wheel_light_on"), UIIcons.SkinArt(skin, "wheel_light_off"));
        for (var i = 0; i < Lights; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / Lights);
            var bulb = Image(lit).Size(52).Centre(sin * LightRadius).Middle(-cos * LightRadius);
            bulbs.Add(bulb);
            lights.Holds(bulb);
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
            wedge.Transform.LocalRotation = Turned(180 * part - 360 * part * i);
            slices.Add((wedge, PrizeOf(prizes[i], skin)));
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
            var prize = i;
            disc.Holds(slices[i].Prize.Size(150, 130).Centre(sin * ContentRadius).Middle(-cos * ContentRadius).With(new Button
            {
                sound = null,
                Tapped = () =>
                {
                    isTapped = true;
                    Asked?.Invoke(prize);
                },
            }));
        }
        TurnTo(angle);
    }

    /// <summary>Turns to a slice, by whole rounds at least. Who can't wait taps it. Says whether it was seen to the end.</summary>
    public async Task<bool> SpinToAsync(int target, int turns, float seconds, bool stopsOnTap, CancellationToken cancellation)
    {
        if (target < 0 || target >= slices.Count) return true;
        isTapped = false;
        var (from, left) = (angle, angle - 360f / slices.Count * target);
        var way = left - 360 * MathF.Floor(left / 360) + 360 * Math.Max(0, turns);
        for (var elapsed = 0f; elapsed < seconds; elapsed += World.Current.Clock.RealDelta)
        {
            if (stopsOnTap && isTapped && elapsed >= TapStopDelay) break;
            var rest = 1 - elapsed / seconds;
            TurnTo(from - way * (1 - rest * rest * rest * rest));
            Blink((int)(elapsed * BlinksPerSecond));
            await Wait.NextFrame;
            if (cancellation.IsCancellationRequested || this == null) return false;
        }
        TurnTo(from - way);
        foreach (var bulb in bulbs) bulb.sprite = lit;
        return true;
    }

    /// <summary>The pointer and the prize say that it is won. Who has tapped, or taps now, doesn't wait for long.</summary>
    public async Task ShowStopAsync(int target, float pause, bool stopsOnTap)
    {
        Sounds.Play("rewards/reward");
        pointer.Transform.ScaleTo(1.3f, PulseSeconds / 2).Cycles(2, CycleMode.Yoyo).InRealTime();
        var (wedge, prize) = slices[target];
        prize.Transform.ScaleTo(1.4f, PunchSeconds).Ease(Ease.OutBack).InRealTime();
        await Wait.RealSeconds(PulseSeconds);
        var (own, glow) = (wedge.color, wedge.color == Palette.Trim ? Color.White : Palette.Trim);
        for (var elapsed = 0f; elapsed < pause && !(stopsOnTap && isTapped) && this != null; elapsed += World.Current.Clock.RealDelta)
        {
            wedge.color = Color.Mix(own, glow, MathF.Abs(MathF.Sin(elapsed * MathF.Tau / FlashSeconds)));
            await Wait.NextFrame;
        }
        if (this != null) wedge.color = glow;
    }

    /// <summary>Another prize takes the place of the one that was won.</summary>
    public async Task RefillAsync(int target, Action rebind)
    {
        if (this == null) return;
        rebind();
        if (target >= slices.Count) return;
        var prize = slices[target].Prize.Transform;
        prize.LocalScale = Vector3.Zero;
        prize.ScaleTo(1, RefillSeconds).Ease(Ease.OutBack).InRealTime();
        await Wait.RealSeconds(RefillSeconds);
    }

    void TurnTo(float degrees)
    {
        var before = slices.Count == 0 ? 0 : MathF.Round(angle / 360 * slices.Count);
        angle = degrees - 360 * MathF.Floor(degrees / 360);
        disc.Transform.LocalRotation = Turned(angle);
        // What hangs on it stays upright, to be known in any place.
        foreach (var (_, prize) in slices) prize.Transform.LocalRotation = Turned(-angle);
        if (slices.Count > 0 && MathF.Round(angle / 360 * slices.Count) != before) Sounds.Play("menu/count");
    }

    void Blink(int phase)
    {
        for (var i = 0; i < bulbs.Count; i++) bulbs[i].sprite = (i + phase) % 2 == 0 ? lit : dark;
    }

    static Quaternion Turned(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * MathF.PI / 180);

    static Stack PrizeOf(GachaEntryState prize, string? skin)
    {
        var picture = Image(prize.IsChest && string.IsNullOrEmpty(prize.Image) ? UIIcons.Item("CHEST", skin) : UIIcons.Art(prize.Image, prize.Rewards, skin)).Size(PrizeSide);
        var stack = Column(-10, Row(0, picture).Packed(Engine.Screens.Side.Middle), Text(prize.IsChest ? "" : UIText.ShortNumber(prize.Rewards.Count > 0 ? prize.Rewards[0].Amount : 0), Styles.OnSky(32).Centred()).Height(40));
        return prize.IsAvailable ? stack : stack.With(new CanvasGroup { grey = 1, alpha = 0.5f }).SceneObject.Need<Stack>();
    }
}
