/*
 * Shows the wheel's page and runs a spin on it. GachaView only lays out and fills its parts;
 * GachaPresenter reads module.State, hands it to the view and answers the taps. A spin goes from
 * Draw(option) to module.Draw, then to RevealAsync, which turns the wheel or shows the results one
 * by one while the rewards are held. During that time isRevealing locks the buttons and keeps the
 * prizes and results from being redrawn; it must be cleared on every way out.
 */
using Halvane.Engine.Rendering;

namespace Halvane.Framework;

/// <summary>The page of a campaign's wheel of prizes: the wheel in full size, what so many spins bring, and the ways to spin.</summary>
public sealed class GachaView : ModuleView
{
    const float Top = 1188, TrackWidth = 1000, TrackHeight = 170, MarkerWidth = 190, ResultSide = 90;

    /// <summary>
    /// Each As(out ...) catches a part while the tree is built, and the view gets them as its
    /// required fields. Wheel and shelf share one place; the shelf starts hidden and SetPrizes
    /// chooses between them.
    /// </summary>
    public static readonly Template Page = new("Campaigns/Gacha", static () =>
        KitParts.Page(Top, Column(6,
                Text("", Styles.Body.Centred()).Height(44).As(out var promise),
                Written("", Styles.Note.Centred(), 40, smallest: 16).As(out var info),
                Pane(
                    ScrolledAcross(Pane().Size(TrackWidth, TrackHeight).As(out var track), TrackHeight).Across().As(out var scroll),
                    PictureButton("ui/parts/pager").Size(64).Mirrored().Left(-36).Top(40).As(out var back),
                    PictureButton("ui/parts/pager").Size(64).Right(-36).Top(40).As(out var on)).Height(TrackHeight).As(out var milestones),
                Row(26).Aligned(Side.Fill).Height(126).As(out var options),
                ScrolledAcross(Row(10).Packed(Side.Middle).Height(ResultSide + 14).As(out var results), ResultSide + 14)).Padded(40, 10, 40, 0),
            GachaWheelView.View().Centre().Top(394).As(out var wheel),
            Make(new Picture { sprite = "ui/parts/panel" }, [Scroll(Grid(5, 26).As(out var prizes)).Fill(34)]).Size(1040, 804).Centre().Top(394).Hidden().As(out var shelf))
        .With(new ScrollArrows { view = scroll, back = back, on = on, step = MarkerWidth })
        .With(new GachaView
        {
            milestones = milestones, promise = promise, info = info, track = track, scroll = scroll, options = options, results = results,
            wheel = wheel, shelf = shelf, prizes = prizes, sheetTop = Top, hostPose = HostPose.Watches,
        }));

    public required Label promise, info;
    public required Pane milestones, track;
    public required ScrollView scroll;
    public required Stack options, results;
    public required GachaWheelView wheel;

    /// <summary>Takes the wheel's place where there are more prizes than it has room for.</summary>
    public required Picture shelf;
    public required Grid prizes;

    /// <summary>
    /// Fill of the line when it was last shown. -1 equals no real fill, so the first SetMilestones
    /// scrolls to the right spot.
    /// </summary>
    float reached = -1;

    /// <summary>
    /// Gives the row at least the full width, so that a few results stand in the middle and not at
    /// the left edge.
    /// </summary>
    protected override void OnCreate() => results.Rect.Least = new(TrackWidth, 0);

    /// <summary>
    /// Holds what SetPrizes last decided. The presenter asks it to choose between spinning and
    /// showing results one by one.
    /// </summary>
    public bool HasWheel => wheel.SceneObject.IsActive;

    public void SetPrizes(GachaState state, string? skin)
    {
        // Exactly MostSlices prizes still fit on the wheel; one more brings the shelf.
        var hasWheel = state.WheelEntries.Count <= GachaWheelView.MostSlices;
        wheel.SceneObject.SetActive(hasWheel);
        shelf.SceneObject.SetActive(!hasWheel);
        if (hasWheel)
        {
            wheel.SetSlices(state.WheelEntries, state.PityWheelIndex, skin);
            return;
        }
        prizes.Emptied();
        foreach (var (index, prize) in state.WheelEntries.Index())
        {
            var cell = ChestCell(prize.Rewards, skin, UIText.Localize("zovozivav.rewards", "Rewards"), prize.Image, 164);
            // The index counts as in WheelEntries, so the star lands on the same prize as it would
            // on the wheel.
            if (index == state.PityWheelIndex) Promise(cell, 56);
            // A prize that has reached its limit stays in view, grey and half clear, and keeps its
            // place.
            prizes.Holds(prize.IsAvailable ? cell : cell.With(new CanvasGroup { grey = 1, alpha = 0.5f }));
        }
    }

    /// <summary>What the last spins have brought. A star marks what was promised.</summary>
    public void SetResults(IEnumerable<GachaResultState> shown, string? skin)
    {
        results.Emptied();
        foreach (var result in shown)
        {
            // Rewards are null for a drawn entry that the config no longer has; it still gets an
            // empty cell, so the number of cells matches the draws.
            var cell = ChestCell(result.Rewards ?? [], skin, UIText.Localize("zovozivav.rewards", "Rewards"), result.Image, ResultSide);
            cell.quantity.style = cell.quantity.style with { Size = 26 };
            // One amount can be written only for one reward; a chest holds several.
            if (result.Rewards is [var only]) cell.quantity.text = cell.Written(only.Amount);
            if (result.IsByPity) Promise(cell, 40);
            results.Holds(cell);
        }
    }

    /// <summary>A star for what comes at the latest after so many spins.</summary>
    static void Promise(Cell cell, float side) => cell.Holds(Disc(side, Palette.Violet).Holds(Icon("star", side * 0.75f).Centre().Middle()).Free().Right(-8).Top(-8));

    /// <summary>What so many spins bring, along a line that fills.</summary>
    public void SetMilestones(GachaState state, string? skin, Action<GachaMilestoneState, RectTransform> tapped)
    {
        track.Emptied();
        milestones.SceneObject.SetActive(state.Milestones.Count > 0);
        if (state.Milestones.Count == 0) return;
        // Up to five markers share the 1000 of the visible width. Six need 6 * 190 = 1140, and the
        // line begins to scroll.
        var width = MathF.Max(TrackWidth, state.Milestones.Count * MarkerWidth);
        // Markers stand in the middle of their parts: the line reaches one exactly when it is due.
        var half = 0.5f / state.Milestones.Count;
        // Progress reaches a milestone at the end of its part, but the marker stands half a part
        // earlier, so half is taken off. Within the first part that would be negative or lag
        // behind, so progress is halved there instead. With four milestones half is 0.125:
        // progress 0.1 fills 0.05, 0.25 fills 0.125, which is the first marker, and 0.5 fills
        // 0.375, the second. At 1 the line is filled to its end, past the last marker.
        var (before, now) = (reached, state.MilestoneProgress >= 1 ? 1 : MathF.Max(state.MilestoneProgress / 2, state.MilestoneProgress - half));
        reached = now;
        track.Width(width).Holds(Ui.Bar(BarKind.Blue, now).Size(width, 24).Left(0).Top(60));
        foreach (var milestone in state.Milestones)
        {
            var cell = ChestCell(milestone.Rewards, skin, "", milestone.Image, 108);
            cell.isTaken = milestone.IsClaimed;
            // Hands over the cell's rectangle too, so that the list of rewards can open beside it.
            cell.Tapped = () => tapped(milestone, cell.Rect);
            if (milestone.CanClaim)
            {
                cell.Badge(out var news);
                news.Count(1);
            }
            // Position is the end of the part, so half is taken off here as well. The first of
            // four on a width of 1000 has its middle at 125 and its left edge at 30.
            track.Holds(Column(8, Row(0, cell).Packed(Side.Middle),
                Text(UIText.Number(milestone.Draws), Styles.Small.Centred() with { Color = Palette.Soft }))
                .Width(MarkerWidth).Left((milestone.Position - half) * width - MarkerWidth / 2).Top(14));
        }
        // Whoever looks around on a long line is left where he is.
        if (now != before) scroll.ScrollTo(width * now - TrackWidth / 2, seconds: 0);
    }
}

/// <summary>Runs it: pays for a spin, lets the wheel find the prize, and only then gives it.</summary>
public sealed class GachaPresenter : PagePresenter<GachaView>
{
    const string Prefix = "gacha.", KeyOption = Prefix + "option", KeyFree = Prefix + "free", KeyFreeIn = Prefix + "free_in",
        KeyPityLeft = Prefix + "pity_left", KeyRates = Prefix + "rates_title", KeySpin = Prefix + "spin";

    readonly GachaModule module;
    readonly GachaSettings settings;
    /// <summary>
    /// True from the tap until the reveal has ended. Draw, Refuse, OnMilestone and the wheel's
    /// prize taps do nothing while it is set.
    /// </summary>
    bool isRevealing;

    public GachaPresenter(GachaView view, GachaModule module, IUIService ui, GachaSettings settings) : base(view, module, ui)
    {
        (this.module, this.settings) = (module, settings);
        view.wheel.Dress(Skin);
        view.wheel.spinLabel.text = UIText.Localize(KeySpin, "SPIN");
        // The button on the wheel stands for the first option. State is read at the tap, so it
        // acts on the current limits and price, not on those of the last redraw.
        view.wheel.spin.Tapped = () => Draw(module.State.Options.FirstOrDefault());
        view.wheel.spin.Refused = () => Refuse(module.State.Options.FirstOrDefault());
        // The index comes from the slices on show, so it is checked against the current list
        // before use.
        view.wheel.Asked = (prize, cell) =>
        {
            if (!isRevealing && module.State.WheelEntries.ElementAtOrDefault(prize) is { } entry) ShowItems(UIText.Localize("zovozivav.rewards", "Rewards"), entry.Rewards, Skin, cell);
        };
        if (settings.ShowRates) view.InfoRequested = ShowRates;
        Begin();
        // The time until the next free spin runs down without any event from the module, so this
        // text alone is renewed each second.
        Every(1, ShowInfo);
    }

    /// <summary>
    /// Redraws the page; the overload with an option is the one that pays and spins.
    /// </summary>
    protected override void Draw()
    {
        var state = module.State;
        View.promise.text = state.Pity is { } pity
            ? UIText.Format(KeyPityLeft, "Spin {0} more time(s) to win {1}", pity.DrawsLeft, Pictured(pity.Rewards, Skin))
            : UIText.Localize(Prefix + "title", "Lucky Wheel");
        ShowInfo();
        View.SetMilestones(state, Skin, OnMilestone);
        View.options.Emptied();
        foreach (var option in state.Options) View.options.Holds(ButtonOf(option));
        // Needs a first option that limits allow. Price is not asked here: an unpaid press goes to
        // the module, and its answer is shown.
        View.wheel.spin.interactable = !isRevealing && state.Options is [{ CanTry: true }, ..];
        // What it turns to must not change while it turns.
        if (isRevealing) return;
        View.SetPrizes(state, Skin);
        View.SetResults(state.Results, Skin);
    }

    /// <summary>When there is a free turn again, how many are allowed, and what they lead to.</summary>
    void ShowInfo()
    {
        // The timer may still fire when the page is gone.
        if (View == null) return;
        var state = module.State;
        // Each part is an empty array when it has nothing to say, so no stray gaps appear between
        // the others. Once all milestones are reached, a closing line takes the place of the next
        // one.
        View.info.text = string.Join("   ", [
            .. state.Options.Select(static option => option.FreeIn).FirstOrDefault(static time => time is not null) is { } time
                ? (string[])[UIText.Format(KeyFreeIn, "Free Spin: {0}", UIText.Clock(time))] : [],
            .. Left(state.DrawsLeftToday, "", "today"), .. Left(state.DrawsLeftThisWeek, "_week", "this week"), .. Left(state.DrawsLeftThisMonth, "_month", "this month"),
            .. state.NextMilestone is { } next ? (string[])[UIText.Format(Prefix + "milestone", "Draws {0}/{1}: {2}", state.TotalDraws, next.Draws, Pictured(next.Rewards, Skin))]
                : state.Milestones.Count > 0 ? [UIText.Localize(Prefix + "milestones_done", "Every draw reward received")] : [],
        ]);

        // Below zero means no limit, and nothing is written. Zero is written, since it explains
        // why the buttons are locked.
        static string[] Left(int left, string key, string when) => left < 0 ? [] : [UIText.Format(Prefix + "draws_left" + key, $"{{0}} draws left {when}", left)];
    }

    TextButton ButtonOf(GachaOptionState option)
    {
        var text = UIText.Format(KeyOption, "Spin x{0}", option.Count);
        var button = option.IsFree ? Claim(text).Note(UIText.Format(KeyFree, "Free Spin", option.FreeLeft, option.DailyFree)) : Secondary(text);
        // A free turn shows no price, even if the option has one for later turns.
        if (!option.IsFree && option.Cost.Count > 0) button.Costs(option.Cost, Skin);
        button.interactable = !isRevealing && option.CanTry;
        button.Tapped = () => Draw(option);
        button.Refused = () => Refuse(option);
        if (button.interactable && !option.CanAfford)
        {
            // Who lacks the price learns where to get it.
            button.isTooDear = true;
            // For a button that is too dear, a refused press also goes to Draw(option), where the
            // failed payment produces the message.
            button.Refused = button.Tapped;
        }
        return button.Letters(42).Wide();
    }

    void Draw(GachaOptionState? option)
    {
        if (isRevealing || option is null) return;
        // Set before module.Draw, which notifies its listeners before it returns. A redraw at that
        // moment would otherwise show the results ahead of the spin.
        isRevealing = true;
        var result = module.Draw(option.Id);
        if (result.IsSuccess)
        {
            // The state is taken now, after the draw, and stays fixed for the whole reveal. The
            // task isn't awaited; it clears isRevealing itself.
            RevealAsync(result.Receipt!, module.State).Forget();
            return;
        }
        // Cleared before Render, or the buttons would be drawn locked and stay so.
        isRevealing = false;
        Render();
        Show(result);
    }

    async Task RevealAsync(RewardReceipt receipt, GachaState drawn)
    {
        // -1 stands for no wheel to turn, and also for a wheel without a known target. Both show
        // the results one by one.
        var target = View.HasWheel ? drawn.WheelTarget : -1;
        try
        {
            await module.RevealAsync(receipt, async cancellation =>
            {
                // Redraws with isRevealing set, which locks the buttons and leaves the wheel as it
                // was before the draw.
                Render();
                // Results of the spin before must not pass for the new ones.
                View.SetResults([], Skin);
                if (target >= 0) await View.wheel.SpinToAsync(target, settings, cancellation);
                // Without a wheel they come one by one.
                else
                    for (var shown = 1; shown < drawn.Results.Count && !cancellation.IsCancellationRequested && View != null; shown++)
                    {
                        // The loop stops one short, and the full list follows after it. Three
                        // results show as 1, then 2, then all 3; a single one appears without a
                        // wait.
                        View.SetResults(drawn.Results.Take(shown), Skin);
                        await Wait.RealSeconds(settings.RevealInterval);
                    }
                // Either the reveal was cancelled or the page is gone, so the module is told that
                // the results were not shown to the end.
                if (cancellation.IsCancellationRequested || View == null) return false;
                View.SetResults(drawn.Results, Skin);
                return true;
            }, Token);
            // The draw may have used up an entry or moved the promise, so the slices are set from
            // the current state, not from the one that was spun.
            if (!IsDisposed && target >= 0) await View.wheel.RefillAsync(target, () => View.wheel.SetSlices(module.State.WheelEntries, module.State.PityWheelIndex, Skin));
        }
        finally
        {
            // Runs after a fault or a cancelled reveal too; otherwise the page would take no more
            // spins.
            isRevealing = false;
            Render();
        }
    }

    void Refuse(GachaOptionState? option)
    {
        if (isRevealing) return;
        var (key, when) = option?.Block switch
        {
            BlockReason.DailyLimit => ("", "today"), BlockReason.WeeklyLimit => ("_week", "this week"), BlockReason.MonthlyLimit => ("_month", "this month"),
            _ => (null, ""),
        };
        // A key exists only when a limit blocks, so the option can't be null past the first case.
        // With 3 left, an option of 10 gets "Only 3 draws left today"; with 0 left it gets "No
        // draws left today".
        Say(key is null ? UIText.NotAvailable
            : option!.Left > 0 ? UIText.Format($"{Prefix}only_draws_left{key}", $"Only {{0}} draws left {when}", option.Left)
            : UIText.Localize($"{Prefix}no_draws_left{key}", $"No draws left {when}"));
    }

    void OnMilestone(GachaMilestoneState milestone, RectTransform cell)
    {
        if (isRevealing) return;
        // CanClaim comes from the last redraw, and ClaimMilestone checks it again. A milestone
        // that can't be claimed, whether early or already taken, shows its rewards instead.
        if (milestone.CanClaim) Show(module.ClaimMilestone(milestone.Draws));
        else ShowItems(UIText.Format(Prefix + "milestone_rewards", "Reward at {0} draws", milestone.Draws), milestone.Rewards, Skin, cell);
    }

    /// <summary>Every prize with its chance.</summary>
    void ShowRates()
    {
        var rows = Column(10);
        // The rows are built from the state at opening and don't change while the popup is open.
        foreach (var rate in module.State.Rates)
            rows.Holds(Row(18, new Picture { sprite = "ui/parts/row" }, ChestCell(rate.Rewards, Skin, "", side: 92),
                Text(UIText.Names(rate.Rewards.Select(static one => one.ItemId), Skin), Styles.Small.Wrapped()).Wide(),
                Text(UIText.Percent(rate.RateBp, "0.##"), Styles.Body)).Padded(16, 0, 26, 7).Height(122));
        Popups.Open(Popup(UIText.Localize(KeyRates, "Rates"), Ui.Wide, Scroll(rows).Height(1100)).SceneObject);
    }
}

public sealed partial class GachaModule
{
    /// <summary>
    /// Each page that opens gets a presenter of its own, while the module and its save live on
    /// between pages.
    /// </summary>
    protected override Task OnOpenAsync(ModuleOpenArgs args, CancellationToken cancellation) => OpenPage<GachaView>((view, ui) => new GachaPresenter(view, this, ui, Settings!), cancellation);
}
