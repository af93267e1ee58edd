/*
 * Shows a ring of prize plates with a spin button, and runs a light round it to a prize that is
 * already drawn. The presenter's Draw reads the module's state and has the view lay the ring. A
 * tap goes to Spin, which gets the result from the module first; after a success ShowSpinAsync
 * runs the light to the state's last slice and writes what was won. While isSpinning is set, Draw
 * leaves the ring alone, so the plates under the moving light stay the same. SetSlices has to come
 * before Highlight and SpinToAsync, which work on the plates it gathers.
 */
using Halvane.Engine.Rendering;

namespace Halvane.Framework;

/// <summary>The page of a wheel of fortune: plates in a ring, and a light that runs from one to the next.</summary>
public sealed class RouletteView : ModuleView
{
    /// <summary>
    /// Radius runs from the middle of the ring to the middle of a plate, so the ring spans 2 * (360
    /// + 196 / 2) = 916 and fits into the 1000 by 960 pane below.
    /// </summary>
    const float Top = 600, Radius = 360, Plate = 196;

    public static readonly Template Page = new("Campaigns/Roulette", static () =>
        KitParts.Page(Top, Pane(
            Heading(UIText.Localize(RoulettePresenter.KeyTitle, "Roulette"), out _, "").Across(40, 40).Top(34),
            Note("").Right(40).Top(42).As(out var info),
            Pane(
                Pane().Fill().As(out var ring),
                Column(10, Primary("").Letters(46).Size(330, 130).As(out var spin),
                    Text("", Styles.Small.Centred().Wrapped()).As(out var result)).Size(330, 230).Centre().Middle(30)).Size(1000, 960).Centre().Middle(40)))
        .With(new RouletteView { info = info, ring = ring, spin = spin, result = result, sheetTop = Top }));

    /// <summary>
    /// In the order of the state's slices, so that an index from the module, such as LastSlice,
    /// finds its plate here.
    /// </summary>
    readonly List<(Picture Plate, Pane Slice)> slices = [];

    public required Label info, result;
    public required Pane ring;
    public required TextButton spin;

    string plate = "", lit = "";

    /// <summary>Lays the ring; the first plate stands at the top.</summary>
    public void SetSlices(IReadOnlyList<RouletteSliceState> shown, string? skin)
    {
        (plate, lit) = (UIIcons.SkinArt(skin, "roulette_plate"), UIIcons.SkinArt(skin, "roulette_plate_on"));
        ring.Emptied();
        slices.Clear();
        for (var i = 0; i < shown.Count; i++)
        {
            // The angle grows clockwise from the top: of 8 plates, number 0 has sin 0 and cos 1
            // and stands 360 above the middle, number 2 has sin 1 and cos 0 and stands 360 to the
            // right.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / shown.Count);
            var under = Image(plate).Fill();
            var cell = ChestCell(shown[i].Reward, skin, UIText.Localize("zovozivav.rewards", "Rewards"), shown[i].Image, 104);
            var slice = Pane(under, cell.Centre().Middle(-8),
                Text(UIText.Percent(shown[i].RateBp), Styles.OnSky(24).Centred()).Across().Bottom(10))
                .Size(Plate).Centre(sin * Radius).Middle(-cos * Radius);
            if (shown[i].Label is { } label) slice.Holds(Written(UIText.Localize(label, label), Styles.OnSky(22).Centred(), 40, smallest: 15).Across().Top(0));
            ring.Holds(slice);
            slices.Add((under, slice));
        }
    }

    /// <summary>Lights one plate; -1 for none.</summary>
    public void Highlight(int index)
    {
        // Each plate is set anew, so the one lit before goes dark without being remembered; an
        // index outside the list, such as -1, leaves them all dark.
        for (var i = 0; i < slices.Count; i++) slices[i].Plate.sprite = i == index ? lit : plate;
    }

    /// <summary>Says whether the light has come to its end.</summary>
    public async Task<bool> SpinToAsync(int target, int turns, float seconds, CancellationToken cancellation)
    {
        // The 1 makes the last step land on the target: with target 2, 3 turns and 8 plates there
        // are 27 steps, and the last, number 26, lights 26 % 8 = 2.
        var steps = target + Math.Max(0, turns) * slices.Count + 1;
        // The time at which the next step is due. It is added up from the start and not from the
        // end of each wait, so late frames don't pile up.
        var next = World.Current.Clock.RealNow;
        for (var step = 0; step < steps; step++)
        {
            // It slows down towards the end.
            var part = step / (float)steps;
            // A step takes 0.4 of an even share at first and nearly 2 at the end. With 27 steps in
            // 4 seconds that is about 0.06 seconds, then about 0.28. With 0 seconds no step is
            // ever due later than now, and the light goes straight to the target.
            next += Math.Max(0, seconds) / steps * (1.6f * part * part + 0.4f);
            // Where pictures come slowly it leaves out a plate, and takes no longer.
            if (next <= World.Current.Clock.RealNow) continue;
            Highlight(step % slices.Count);
            Sounds.Play("menu/count");
            await Wait.RealSeconds((float)(next - World.Current.Clock.RealNow));
            // Much can happen during the wait, so this is asked before another plate is touched.
            if (cancellation.IsCancellationRequested || this == null) return false;
        }
        // The last steps may have been left out, so the target is lit here in any case.
        Highlight(target);
        return true;
    }
}

/// <summary>Runs it.</summary>
public sealed class RoulettePresenter : PagePresenter<RouletteView>
{
    public const string KeyTitle = "roulette.title", KeySpin = "roulette.spin_short", KeySpinsLeft = "roulette.spins_left", KeyWon = "roulette.won", KeyNoSpinsLeft = "roulette.no_spins_left";

    /// <summary>So long the player sees where the light has stopped, before the prize covers it.</summary>
    const float LookSeconds = 0.5f;

    readonly RouletteModule module;
    readonly RouletteSettings settings;
    bool isSpinning;

    public RoulettePresenter(RouletteView view, RouletteModule module, IUIService ui, RouletteSettings settings) : base(view, module, ui)
    {
        (this.module, this.settings) = (module, settings);
        view.spin.text = UIText.Localize(KeySpin, "Spin");
        view.spin.Tapped = Spin;
        view.spin.Refused = Refuse;
        Begin();
    }

    protected override void Draw()
    {
        var state = module.State;
        View.info.text = state.SpinsLeftToday < 0 ? "" : UIText.Format(KeySpinsLeft, "{0} spins left today", state.SpinsLeftToday);
        if (state.IsFree) View.spin.price = new(null, PackCards.Words("roulette", "free", "Free"));
        else View.spin.Costs(state.SpinCost, Skin);
        // Too dear means that nothing but the price stands in the way; a daily limit or a closed
        // campaign makes CanTrySpin false.
        View.spin.isTooDear = !isSpinning && module is { CanTrySpin: true, CanSpin: false };
        View.spin.interactable = !isSpinning && module.CanSpin;
        // During a run the button above is still brought up to date, but laying the ring again
        // would throw away the plates that the light runs over, and LastSlice would give the prize
        // away.
        if (isSpinning) return;
        View.SetSlices(state.Slices, Skin);
        View.Highlight(state.LastSlice);
    }

    void Spin()
    {
        if (isSpinning) return;
        var result = module.Spin();
        View.result.text = "";
        // The slice is read when the showing begins, after the module has stored it; the light has
        // no say in what is won.
        if (result.IsSuccess) module.RevealAsync(result.Receipt, cancellation => ShowSpinAsync(result.Receipt!, module.State.LastSlice, cancellation), Token).Forget();
        else Show(result);
    }

    /// <summary>
    /// Comes from a button that can't be used. Where only the price is lacking it still calls Spin,
    /// whose failed result is then shown.
    /// </summary>
    void Refuse()
    {
        if (isSpinning) return;
        // Who lacks the price learns where to get it.
        if (module.CanTrySpin) Spin();
        else Say(module.State.SpinBlock == BlockReason.DailyLimit ? UIText.Localize(KeyNoSpinsLeft, "No spins left today") : UIText.NotAvailable);
    }

    async Task<bool> ShowSpinAsync(RewardReceipt receipt, int target, CancellationToken cancellation)
    {
        isSpinning = true;
        // Draws with the flag set, which turns the button off before the light starts.
        Render();
        if (!await View.SpinToAsync(target, settings.Turns, settings.SpinSeconds, cancellation)) return false;
        View.result.text = UIText.Format(KeyWon, "You won {0}", Pictured(receipt.Items, Skin));
        // With no spin time there is no show, and so no pause either.
        if (settings.SpinSeconds > 0) await Wait.RealSeconds(LookSeconds);
        if (cancellation.IsCancellationRequested) return false;
        isSpinning = false;
        Render();
        return true;
    }
}

public sealed partial class RouletteModule
{
    protected override Task OnOpenAsync(ModuleOpenArgs args, CancellationToken cancellation) => OpenPage<RouletteView>((view, ui) => new RoulettePresenter(view, this, ui, Settings!), cancellation);
}
