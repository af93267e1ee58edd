using Halvane.Engine.Rendering;
using Halvane.Engine.Screens;
using static Halvane.Engine.Screens.Ui;
using static Halvane.Framework.KitParts;

namespace Halvane.Framework;

/// <summary>Shows packs as cards, and finds the words for what becomes of a purchase.</summary>
public static class PackCards
{
    public const string KeyPrefix = "zovozivav.packs", KeyBusy = "zovozivav.packs.busy";
    public const float Height = 318;

    /// <param name="prefix">Of the texts of whoever sells it; where he has none, the usual ones hold.</param>
    /// <param name="resetIn">Until packs of the day are there again.</param>
    /// <param name="tapped">The buy button, whether it can be bought or not.</param>
    public static Stack Card(PackCardState state, IStoreService? store, string? skin, string prefix, TimeSpan? resetIn, Action<IPack> tapped) => Card(state, store, skin, prefix, resetIn, tapped, out _);

    /// <param name="status">What <see cref="StatusOf"/> says.</param>
    public static Stack Card(PackCardState state, IStoreService? store, string? skin, string prefix, TimeSpan? resetIn, Action<IPack> tapped, out Label status)
    {
        var pack = state.Pack!;
        var price = BuyButton(state, store, skin, prefix);
        price.Tapped = price.Refused = () => tapped(pack);
        var side = pack.Rewards.Count switch { 1 => 116, 2 => 112, _ => 90 };
        var card = Column(6,
            new Picture { sprite = "ui/parts/row", color = state is { Price: PackPriceKind.SingleItem, CanBuy: true } && pack.Limit == 1 ? "#fff1c4" : Color.White },
            Text(string.IsNullOrEmpty(pack.Title) ? UIText.Items(pack.Rewards, skin) : UIText.Localize(pack.Title), Styles.Small.Centred()).Height(38),
            Row(10, ItemCells(pack.Rewards.Take(3), skin, side)).Packed(Side.Middle).Height(118),
            Text(StatusOf(state, store, prefix, resetIn), Styles.Note.Centred() with { Size = 26 }).Height(32).As(out status),
            price.Letters(32).Height(84)).Padded(16, 14, 16, 20);
        if (state.ShowsOldPrice) card.Holds(Text($"-{pack.Iap!.DiscountPercent}%", Styles.Badge).Free().Right(14).Top(-12));
        return card.Height(Height);
    }

    /// <summary>How many are left, or when there are some again, and what it cost before.</summary>
    public static string StatusOf(PackCardState state, IStoreService? store, string prefix, TimeSpan? resetIn) => $"{Below(state, prefix, resetIn)} {OldPrice(state, store)}".Trim();

    public static string Words(string prefix, string key, string fallback) => UIText.Localize($"{prefix}.{key}", UIText.Localize($"{KeyPrefix}.{key}", fallback));

    public static string BlockedReason(BlockReason reason, string prefix = KeyPrefix) => reason switch
    {
        BlockReason.NotInStore => Words(prefix, "unavailable", "Unavailable"),
        BlockReason.SoldOut => Words(prefix, "sold_out", "Sold out"),
        _ => UIText.NotAvailable,
    };

    /// <summary>Nothing where the player knows it, or is told elsewhere.</summary>
    public static string? PurchaseMessage(PackPurchase purchase, string prefix = KeyPrefix) => purchase switch
    {
        { Store: StorePurchaseOutcome.Busy } => UIText.Localize(KeyBusy, "A purchase of this pack is still pending"),
        { Store: StorePurchaseOutcome.Unavailable } => Words(prefix, "unavailable", "Unavailable"),
        { Store: not null } => null,
        { Ad: AdOutcome.Failed, Items: null } => UIText.Failed,
        { Items.Outcome: TransactionOutcome.NotActive } => UIText.NotAvailable,
        { Items.Outcome: TransactionOutcome.Failed } => UIText.Failed,
        _ => null,
    };

    static TextButton BuyButton(PackCardState state, IStoreService? store, string? skin, string prefix)
    {
        if (state.IsSoldOut) return Secondary(Words(prefix, state.Price == PackPriceKind.Ads ? "received" : "sold_out", "Sold out")).Locked();
        var pack = state.Pack!;
        var button = state.Price switch
        {
            PackPriceKind.Free => Claim(Words(prefix, "free", "Free")),
            PackPriceKind.Ads => Secondary(AdsLabel(state, prefix)).Icon("video"),
            PackPriceKind.Store => Secondary(state.IsInStore ? store!.LocalizedPrice(pack.Iap!.ProductId) : Words(prefix, "unavailable", "Unavailable")),
            _ => Secondary("").Price(PriceOf(pack.Cost, skin)),
        };
        return state.CanBuy ? button : button.Locked();
    }

    static string AdsLabel(PackCardState state, string prefix) => state.AdsCount < 2 || state.SkipsAds
        ? Words(prefix, "watch", "Watch")
        : string.Format(System.Globalization.CultureInfo.InvariantCulture, Words(prefix, "watch_progress", "Watch {0}/{1}"), state.AdsWatched, state.AdsCount);

    static string Below(PackCardState state, string prefix, TimeSpan? resetIn) => state switch
    {
        { Remaining: < 0 } => "",
        { IsSoldOut: true, Pack.Reset: PackReset.Daily } when resetIn is { } left => UIText.Clock(left),
        _ => string.Format(System.Globalization.CultureInfo.InvariantCulture, Words(prefix, "limit", "Limit: {0}/{1}"), state.Remaining, state.Pack!.Limit),
    };

    /// <summary>What it costs without its discount, crossed out; nothing where there is none.</summary>
    public static string OldPrice(PackCardState state, IStoreService? store) =>
        state.ShowsOldPrice && store!.LocalizedPriceBefore(state.Pack!.Iap!.ProductId, state.Pack.Iap.DiscountPercent) is { Length: > 0 } before ? $"<s>{before}</s>" : "";

    static TextButton Locked(this TextButton button)
    {
        button.interactable = false;
        return button;
    }
}
