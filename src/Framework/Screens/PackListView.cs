namespace Halvane.Framework;

/// <summary>The packs that a module sells beside what it is there for.</summary>
public sealed class PackListView : ScreenPart
{
    const float Gap = 22, MostHeight = 1240;

    public static readonly Template Popup = new("Campaigns/Packs", static () =>
        Ui.Popup("", Wide, Scroll(Column(Gap).Padded(10, 26, 10, 10).As(out var cards)).As(out var scroll)).As(out var popup)
        .With(new PackListView { popup = popup, cards = cards, scroll = scroll }));

    public required Popup popup;
    public required Stack cards;
    public required ScrollView scroll;

    /// <summary>Long lists scroll.</summary>
    public void MakeRoom(int rows) => scroll.Height(Math.Min(MostHeight, rows * (PackCards.Height + Gap) + 14));
}

/// <summary>Sells them.</summary>
public sealed class PackListPresenter : PresenterBase
{
    const float CardWidth = 430;

    readonly PackListView view;
    readonly PackListRequest request;
    readonly IUIService ui;
    readonly IStoreService? store;
    readonly IAdService? ads;
    readonly IModuleClock clock;
    readonly DateTime endUtc;
    readonly List<IPack> packs;
    readonly List<(PackCardState State, Label Status)> cards = [];

    public PackListPresenter(PackListView view, PackListRequest request, IUIService ui, IStoreService? store, IAdService? ads, IEventBus bus, IModuleClock clock, DateTime endUtc)
    {
        (this.view, this.request, this.ui, this.store, this.ads, this.clock, this.endUtc) = (view, request, ui, store, ads, clock, endUtc);
        packs = Shop.OrderFor(request.Wanted);
        view.popup.title!.text = string.IsNullOrEmpty(request.Title) ? UIText.Localize("zovozivav.packs.title", "Packs") : request.Title;
        FollowItems(bus, Render);
        FollowImages(Render);
        view.MakeRoom((packs.Count + 1) / 2);
        Render();
        // Packs of the day come back, and say when.
        if (packs.Exists(static pack => pack.Reset == PackReset.Daily)) Every(1, Tick);
    }

    PackShop Shop => request.Shop!;

    TimeSpan? ResetIn => clock.UntilNextDay(endUtc);

    bool IsPlayable => request.IsPlayable?.Invoke() is true;

    void Render()
    {
        if (IsDisposed || view == null) return;
        view.cards.Emptied();
        cards.Clear();
        // A single one stands in the middle.
        foreach (var pair in packs.Chunk(2)) view.cards.Holds(Row(22, [.. pair.Select(CardOf)]).Packed(Side.Middle));
    }

    Part CardOf(IPack pack)
    {
        var state = StateOf(pack);
        var card = PackCards.Card(state, store, request.Skin, PackCards.KeyPrefix, ResetIn, Buy, out var status);
        cards.Add((state, status));
        return card.Width(CardWidth);
    }

    /// <summary>Cards stay as long as they can: a new one would not notice the finger that is on it.</summary>
    void Tick()
    {
        if (view == null) return;
        if (!packs.Select(StateOf).SequenceEqual(cards.Select(static card => card.State))) Render();
        else foreach (var (state, status) in cards) status.text = PackCards.StatusOf(state, store, PackCards.KeyPrefix, ResetIn);
    }

    void Buy(IPack pack)
    {
        if (Shop.IsBuying) return;
        if (StateOf(pack).CanBuy) BuyAsync(pack.Id).Forget();
        else ui.ShowMessage(PackCards.BlockedReason(Shop.BlockReasonOf(pack, IsPlayable, store, ads)));
    }

    PackCardState StateOf(IPack pack) => Shop.CardState(pack, IsPlayable, store, canShowIcon: true, ads);

    async Task BuyAsync(string packId)
    {
        var buying = Shop.PurchaseAsync(packId, IsPlayable, request.CampaignId, request.NodeId, store, ads, Token);
        if (Shop.IsBuying) Render();
        var purchase = await buying;
        if (IsDisposed) return;
        if (PackCards.PurchaseMessage(purchase) is { } message) ui.ShowMessage(message);
        if (purchase.IsSuccess) request.Purchased?.Invoke();
        Render();
        if (purchase.Receipt is { } receipt && request.Present is { } present) await present(receipt, Token);
    }
}
