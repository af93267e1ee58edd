/*
 * Shows the pass page and handles its taps. Page lays out the parts and hands them to
 * EventPassView; the presenter's Draw fills them from the module's State, and Tier.Fill does the
 * same for one row of the list. Taps go back the other way: OnReward claims or lists a reward,
 * AskToUnlock opens a popup that buys a level, and Buy starts a store purchase. AskToUnlock and
 * Draw share asking and askedFor, so that a redraw can close a popup whose level is no longer on
 * offer.
 */
using Halvane.Engine.Rendering;

namespace Halvane.Framework;

/// <summary>The page of a pass: how far the player is, what can be bought, and a row for each level.</summary>
public sealed class EventPassView : ModuleView
{
    /// <summary>Of what is free, beside two that are not.</summary>
    public const float NarrowOffer = 246;

    /// <summary>
    /// Top goes both to the page layout and to the view's sheetTop, which keeps the two equal.
    /// </summary>
    const float Top = 616, LineWidth = 130;

    public static readonly Template Page = new("Campaigns/EventPass", static () =>
        KitParts.Page(Top, Pane(Column(22,
            Pane(
                Ui.Bar(BarKind.Gold).Across(60, 40).Middle().Height(52).As(out var progress).Holds(OnSky("", 32).Fill().As(out var points)),
                Image("").Size(112, 124).Left(0).Middle().As(out var badge),
                Text("", Styles.Heading.Centred() with { Size = 46, Color = "#5a2806" }).Size(112, 60).Left(0).Middle(-4).As(out var level),
                Image("").Size(96).Right(0).Middle().As(out var pointIcon)).Height(130),
            Row(24).Aligned(Side.Fill).Height(136).As(out var offers),
            List().High().As(out var tiers)).Padded(40, 16, 40, 0).Fill()))
        .With(new EventPassView { progress = progress, points = points, badge = badge, level = level, pointIcon = pointIcon, offers = offers, tiers = tiers, sheetTop = Top }));

    public required Bar progress;
    public required Label points, level;
    public required Picture badge, pointIcon;
    public required Stack offers;
    public required ListView tiers;

    /// <summary>One level: free on one side of the line, bought on the other.</summary>
    public sealed class Tier : ScreenPart
    {
        public const float Height = 142;

        public required Picture line, badge;
        public required Label number;
        public required TextButton unlock;
        public required Stack[] columns;

        /// <summary>
        /// Count is the number of premium columns. With two of them the free column is 246 - 130 /
        /// 2 = 181 wide, so that with half of the line's pane it comes to NarrowOffer, gaps aside.
        /// Free goes first in columns, because Fill pairs them with the tier's rewards by index.
        /// </summary>
        public static Tier View(int count) =>
            Row(18, [count > 1 ? Column(Color.White, out var free).Width(NarrowOffer - LineWidth / 2) : Column(Color.White, out free), Pane(
                Area(Palette.Trim).Size(22, Height + 12).Centre().Middle().As(out var line),
                Image("").Size(96, 106).Centre().As(out var badge),
                Text("", Styles.Body.Centred()).Size(96, 50).Centre().As(out var number),
                Quiet("").Letters(28).Size(168, 62).Centre().Middle(42).As(out var unlock)).Width(LineWidth), .. Ui.Many(count, static () => Column("#efe8ff", out _), out var bought)])
            .Height(Height).With(new Tier { line = line, badge = badge, number = number, unlock = unlock, columns = [free, .. bought] });

        /// <summary>
        /// Returns the same stack that it puts in made, so a column can be placed in the layout and
        /// kept for Fill in one expression.
        /// </summary>
        static Stack Column(Color color, out Stack made) => made = Row(0, new Picture { sprite = "ui/parts/inset", color = color }).Packed(Side.Middle).Height(Height - 12).Wide();

        /// <summary>
        /// Can run again on a row that has been filled before: what depends on the tier is set for
        /// both outcomes, and columns are emptied before they get a cell.
        /// </summary>
        public void Fill(EventPassTierState tier, string? skin, Action<EventPassRewardState> tapped, Action unlocked)
        {
            (badge.sprite, number.text) = (UIIcons.SkinArt(skin, tier.IsReached ? "pass_level_on" : "pass_level_off"), UIText.Number(tier.Level));
            // The one that the player is about to reach stands out.
            (badge.color, number.style) = tier.IsNext ? (Palette.Violet, Styles.OnSky(38).Centred()) : (Color.White, Styles.Body.Centred());
            line.color = tier.IsReached ? Palette.Trim : Palette.Line;
            // AskToUnlock makes the same test, so a visible button has a price to ask about.
            var canUnlock = tier is { ShowsUnlock: true, UnlockPrice: not null };
            unlock.SceneObject.SetActive(canUnlock);
            // The number makes room for the button below it.
            badge.Middle(canUnlock ? -34 : -4);
            number.Middle(canUnlock ? -38 : -8);
            (unlock.text, unlock.Tapped) = (UIText.Localize("event_pass.unlock", "Unlock"), unlocked);
            for (var i = 0; i < columns.Length; i++)
            {
                columns[i].Emptied();
                // A column without a reward at this level stays empty, as does one beyond the
                // tier's list.
                if (i >= tier.Rewards.Count || tier.Rewards[i] is not { Rewards.Count: > 0 } reward) continue;
                var cell = ChestCell(reward.Rewards, skin, "", side: 112);
                cell.isTaken = reward.Status == EventPassRewardStatus.Claimed;
                // The pattern above makes a new reward variable in each round, so each cell hands
                // over its own. Cells of any status can be tapped; OnReward decides what happens.
                cell.Tapped = () => tapped(reward);
                if (reward.Status == EventPassRewardStatus.Locked) cell.Holds(Disc(48, Palette.Night).Holds(Icon("lock", 32).Centre().Middle()).Free().Right(-16).Top(-16));
                if (reward.Status == EventPassRewardStatus.Claimable)
                {
                    cell.Badge(out var news);
                    news.Count(1);
                }
                columns[i].Holds(cell);
            }
        }
    }
}

/// <summary>Runs it.</summary>
public sealed class EventPassPresenter : PagePresenter<EventPassView>
{
    const string Prefix = "event_pass.";

    readonly EventPassModule module;

    /// <summary>Asks whether to buy a level, and which.</summary>
    Popup? asking;
    /// <summary>
    /// Module.Unlock takes no level, so this number is what ties the popup to one. Asked about
    /// level 3, a player who then reaches it makes level 4 the next; tier 3 stops showing its
    /// unlock and Draw closes the popup. While it is 0, Draw looks up index -1, finds no tier and
    /// has no popup to close.
    /// </summary>
    int askedFor;

    public EventPassPresenter(EventPassView view, EventPassModule module, IUIService ui) : base(view, module, ui)
    {
        this.module = module;
        view.pointIcon.Explains(() => module.PointItem);
        // The popup's button calls back into this presenter, so it must not outlive it.
        OnDispose(() => asking.OrNull()?.Close());
        Begin();
        // Levels count from 1 and rows from 0, so level 5 is row 4. Level 0, before anything is
        // reached, is held at the first row.
        view.tiers.JumpTo(Math.Max(0, module.State.ScrollToLevel - 1), Side.Start, seconds: 0);
    }

    protected override void Draw()
    {
        var state = module.State;
        // Points may have come meanwhile: nobody pays for another level than the one he was asked about.
        if (state.Tiers.ElementAtOrDefault(askedFor - 1) is not { ShowsUnlock: true }) asking.OrNull()?.Close();
        (View.level.text, View.badge.sprite, View.pointIcon.sprite) = (UIText.Number(state.Level), UIIcons.SkinArt(Skin, "pass_level_on"), UIIcons.Item(module.PointItemId, Skin));
        // The cast matters: 50 of 200 would be 0 in whole numbers instead of 0.25. A Goal of 0
        // means there is no next level, so the bar is full and the text below leaves the goal out.
        View.progress.amount = state.Goal > 0 ? Math.Clamp(state.Points / (float)state.Goal, 0, 1) : 1;
        View.points.text = state.Goal > 0 ? $"{UIText.Number(state.Points)}/{UIText.Number(state.Goal)}" : UIText.Number(state.Points);
        var free = Offer("pass_free", EventPassColumn.Free, state, Palette.Ink, new Picture { sprite = "ui/parts/inset" }, []);
        View.offers.Emptied().Holds(state.Premiums.Count > 1 ? free.Width(EventPassView.NarrowOffer) : free);
        foreach (var premium in state.Premiums) View.offers.Holds(Premium(premium, state));
        View.tiers.Show(state.Tiers.Count, new RowKind<EventPassView.Tier>(EventPassView.Tier.Height, () => EventPassView.Tier.View(state.Premiums.Count),
            (row, index) => row.Fill(state.Tiers[index], Skin, reward => OnReward(state.Tiers[index], reward), () => AskToUnlock(state.Tiers[index]))));
    }

    /// <summary>The head of a column. Where there are three, names have no room beside a picture.</summary>
    /// <param name="gifts">What comes at once with it.</param>
    Stack Offer(string icon, EventPassColumn column, EventPassState state, Color letters, Picture ground, IReadOnlyList<ItemAmount> gifts, params ReadOnlySpan<Part> more) =>
        Row(16, [
            ground, .. state.Premiums.Count > 1 ? (Part[])[] : [Image(UIIcons.SkinArt(Skin, icon)).Size(96)],
            Column(0, [Text(TitleOf(column, state), Styles.Body with { Color = letters }),
                .. gifts.Select(gift => (Part)Row(6, Image(UIIcons.Item(gift.ItemId, Skin)).Size(32), Text("+" + Writing.Amount(gift.Amount), Styles.OnSky(25))))]).Packed(Side.Middle).Wide(),
            .. more]).Padded(26, 0, 20, 0).Wide();

    /// <summary>
    /// Draws one of three heads: a tick for an owned pass, just the gifts where nothing can be
    /// bought, or else the gifts with a price button. As ShowsBuy is false for an unowned pass only
    /// when it isn't playable, the second is for that case.
    /// </summary>
    Stack Premium(EventPassPremiumState premium, EventPassState state)
    {
        var ground = new Picture { sprite = "ui/parts/plate" };
        if (premium.IsOwned) return Offer("pass_premium", premium.Column, state, Color.White, ground, [], Tick(56));
        if (!premium.ShowsBuy) return Offer("pass_premium", premium.Column, state, Color.White, ground, premium.PurchaseRewards);
        // IsInStore is taken to mean that the store, the pack and its product are all there; the
        // code relies on it without null checks.
        var price = premium.Card.IsInStore ? module.Store!.LocalizedPrice(premium.Card.Pack!.Iap!.ProductId) : PackCards.BlockedReason(BlockReason.NotInStore);
        var before = PackCards.OldPrice(premium.Card, module.Store);
        var buy = Secondary(price).Letters(34).Size(170, 92);
        if (premium.Card.IsInStore) module.Store!.Beside(buy);
        buy.interactable = premium.Card.CanBuy;
        // Refused leads to Buy as well, so that a tap on a disabled button tells the player why he
        // can't buy.
        buy.Tapped = buy.Refused = () => Buy(premium);
        return Offer("pass_premium", premium.Column, state, Color.White, ground, premium.PurchaseRewards,
            Column(0, Text(before, Styles.OnSky(26).Centred()).Height(before == "" ? 0 : 32), buy).Width(170));
    }

    /// <summary>
    /// The first premium column changes its name with the pass: "Premium" when alone, "Premium 1"
    /// beside a second.
    /// </summary>
    static string TitleOf(EventPassColumn column, EventPassState state) => column switch
    {
        EventPassColumn.Free => UIText.Localize(Prefix + "free", "Free"),
        EventPassColumn.Premium2 => UIText.Localize(Prefix + "premium2", "Premium 2"),
        _ => state.Premiums.Count > 1 ? UIText.Localize(Prefix + "premium1", "Premium 1") : UIText.Localize(Prefix + "premium", "Premium"),
    };

    void OnReward(EventPassTierState tier, EventPassRewardState reward)
    {
        // Status leaves out whether claiming is allowed at the moment, so the module is asked too.
        // If it says no, the tap lists the rewards like that of any other cell.
        if (reward.Status == EventPassRewardStatus.Claimable && module.CanClaim) Show(module.Claim(tier.Level, reward.Column));
        else ShowItems(UIText.Format(Prefix + "cell_rewards", "Level {0} {1} rewards", tier.Level, TitleOf(reward.Column, module.State)), reward.Rewards, Skin);
    }

    /// <summary>For who runs out of time.</summary>
    void AskToUnlock(EventPassTierState tier)
    {
        if (tier is not { ShowsUnlock: true, UnlockPrice: { } price }) return;
        var popup = Popup(UIText.Localize(Prefix + "unlock_title", "Buy Pass Points"), Ui.Narrow,
            Text(UIText.Format(Prefix + "unlock_text", "If you are running out of time, use {0} to buy Pass Points.", UIText.ItemName(price.ItemId, Skin)), Styles.Note.Centred().Wrapped()), Space(20),
            Row(0, ItemCell(tier.UnlockPoints, Skin)).Packed(Side.Middle), Text(UIText.ItemName(tier.UnlockPoints.ItemId, Skin), Styles.Small.Centred()), Space(24),
            Primary(UIText.Localize(Prefix + "unlock_buy", "Buy")).Price(PriceOf([price], Skin)).As(out var buy));
        // This only marks the button. Tapped and Refused do the same, so Unlock is called either
        // way and Show presents its answer.
        buy.isTooDear = !module.CanAfford(price);
        // Who lacks it learns where to get it.
        buy.Tapped = buy.Refused = () =>
        {
            popup.Close();
            Show(module.Unlock());
        };
        (asking, askedFor) = (popup, tier.Level);
        Popups.Open(popup.SceneObject);
    }

    void Buy(EventPassPremiumState premium)
    {
        // Taps during a running purchase are dropped, so a second one can't start from here.
        if (module.IsBuying) return;
        if (premium.Card.CanBuy) BuyAsync(premium.Column).Forget();
        else Say(PackCards.BlockedReason(premium.Card.BlockReason));
    }

    async Task BuyAsync(EventPassColumn column)
    {
        var outcome = await module.BuyPremiumAsync(column, Token);
        // The page may have been closed while the store was busy, and then there is nowhere to
        // show the message.
        if (!IsDisposed) Say(PackCards.PurchaseMessage(new(Store: outcome)));
    }
}

public sealed partial class EventPassModule
{
    /// <summary>
    /// The presenter sets itself up in its constructor, from the first drawing to the scroll
    /// position, so nothing more has to be called on it here.
    /// </summary>
    protected override Task OnOpenAsync(ModuleOpenArgs args, CancellationToken cancellation) => OpenPage<EventPassView>((view, ui) => new EventPassPresenter(view, this, ui), cancellation);
}
