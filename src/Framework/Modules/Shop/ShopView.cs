/*
 * Draws the shop's page and takes the player's taps to the module. Draw empties balances and cards
 * and builds them again from a fresh ShopState, noting the status labels of sold-out cards. Tick
 * then rewrites just those labels once a second, which spares a full redraw. A tap goes through
 * Buy, which checks the offer again, to BuyAsync, which waits for the purchase and shows its
 * message and rewards.
 */
namespace Halvane.Framework;

/// <summary>The page of a campaign's shop.</summary>
public sealed class ShopView : ModuleView
{
    const float Top = 600;

    /// <summary>Three to a row, whatever is written on them.</summary>
    public const float CardWidth = 318;

    /// <summary>
    /// The reset text is made with nothing in its gap and trimmed, so "Limits reset in {0}" leaves
    /// "Limits reset in"; the time itself comes later from ShowTime.
    /// </summary>
    public static readonly Template Page = new("Campaigns/Shop", static () =>
        KitParts.Page(Top, Column(18,
            Heading(UIText.Localize(ShopPresenter.KeyTitle, "Shop"), out var reset, UIText.Format(ShopPresenter.KeyResetsIn, "Limits reset in {0}", "").Trim()).Holds(Row(14).As(out var balances)),
            Scroll(Column(0, Grid(3, 22).As(out var offers)).Padded(8, 28, 8, 10)).High()).Padded(32, 36, 32, 8))
        .With(new ShopView { reset = reset, balances = balances, offers = offers, sheetTop = Top }));

    public required Countdown reset;
    public required Stack balances;
    public required Grid offers;
}

/// <summary>Runs it.</summary>
public sealed class ShopPresenter : PagePresenter<ShopView>
{
    public const string KeyPrefix = "shop", KeyTitle = "shop.title", KeyResetsIn = "shop.resets_in";

    readonly ShopModule module;
    /// <summary>
    /// Belongs to the cards now on the page, and is filled and cleared along with them in Draw.
    /// </summary>
    readonly List<(PackCardState State, Label Status)> sold = [];

    public ShopPresenter(ShopView view, ShopModule module, IUIService ui) : base(view, module, ui)
    {
        this.module = module;
        // When the countdown runs out the offers may be open again, so the page is drawn anew.
        view.reset.Ended = Render;
        Begin();
        Every(1, Tick);
    }

    protected override void Draw()
    {
        var state = module.State();
        View.reset.ShowTime(state.ResetsIn);
        View.balances.Emptied();
        // The campaign's own are counted at the top of its hub.
        foreach (var balance in state.Balances.Where(one => !module.IsCampaignItem(one.ItemId)))
            View.balances.Holds(Icon(UIIcons.Item(balance.ItemId, Skin), 44), Text(UIText.Number(balance.Amount), Styles.Small));
        View.offers.Emptied();
        // The labels noted before went with the cards just removed; Tick must not write to them.
        sold.Clear();
        foreach (var offer in state.Offers)
        {
            var card = module.CardState(offer, hasPriceIcon: true);
            View.offers.Holds(PackCards.Card(card, module.Store, Skin, KeyPrefix, state.ResetsIn, Buy, out var status).Width(ShopView.CardWidth));
            if (card.IsSoldOut) sold.Add((card, status));
        }
    }

    /// <summary>What is sold out says when it is there again.</summary>
    void Tick()
    {
        // The timer may still fire when the page is gone, and with nothing sold out there is no
        // need to build a state.
        if (View == null || sold.Count == 0) return;
        var resetsIn = module.State().ResetsIn;
        foreach (var (card, status) in sold) status.text = PackCards.StatusOf(card, module.Store, KeyPrefix, resetsIn);
    }

    void Buy(IPack offer)
    {
        // One purchase at a time: taps during a running one do nothing.
        if (module.IsBuying) return;
        // The state is asked for again, since limits, balance or store may have changed since the
        // card was drawn.
        if (module.CardState(offer, hasPriceIcon: true).CanBuy) BuyAsync(offer.Id).Forget();
        else Say(PackCards.BlockedReason(module.BlockReasonOf(offer.Id), KeyPrefix));
    }

    async Task BuyAsync(string offerId)
    {
        var purchase = await module.PurchaseAsync(offerId, Token);
        // The purchase may outlast the page. It stands in any case, but there is nowhere left to
        // show its message.
        if (IsDisposed) return;
        Say(PackCards.PurchaseMessage(purchase, KeyPrefix));
        // A purchase that brought nothing has no receipt, and ends with the message.
        if (purchase.Receipt is { } receipt) await module.PresentAsync(receipt, Token);
    }
}

public sealed partial class ShopModule
{
    protected override Task OnOpenAsync(ModuleOpenArgs args, CancellationToken cancellation) => OpenPage<ShopView>((view, ui) => new ShopPresenter(view, this, ui), cancellation);
}
