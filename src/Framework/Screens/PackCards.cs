using Halvane.Engine.Rendering;

namespace Halvane.Framework;

/// <summary>Shows packs as cards, and finds the words for what becomes of a purchase.</summary>
public static class PackCards
{
    public const string KeyPrefix = "zovozivav.packs", KeyBusy = "zovozivav.packs.busy";
    public const float Height = 329;

    /// <summary>They stand over the edge, so that the title can be read; lists leave room for them.</summary>
    const float BadgeTop = -26;

    /// <param name="prefix">Of the texts of whoever sells it; where he has none, the usual ones hold.</param>
    /// <param name="resetIn">Until packs of the day are there again.</param>
    /// <param name="tapped">The buy button, whether it can be bought or not.</param>
    public static Stack Card(PackCardState state, IStoreService? store, string? skin, string prefix, TimeSpan? resetIn, Action<IPack> tapped) =>
        Card(state, store, skin, prefix, resetIn, tapped, out _);

    /// <param name="status">What <see cref="StatusOf"/> says.</param>
    public static Stack Card(PackCardState state, IStoreService? store, string? skin, string prefix, TimeSpan? resetIn, Action<IPack> tapped, out Label status)
    {
        var pack = state.Pack!;
        var price = BuyButton(state, store, skin, prefix);
        price.Tapped = price.Refused = () => tapped(pack);
        var (rewards, bonus) = SplitBonus(pack.Rewards, BonusItems);
        var description = UIText.Localize(pack.Description);
        var card = Column(5,
            new Picture { sprite = "ui/parts/row", color = state is { Price: PackPriceKind.SingleItem, CanBuy: true } && pack.Limit == 1 ? "#fff1c4" : Color.White },
            Written(TitleOf(pack, skin), Styles.Small.Centred(), 46),
            Column(6, Contents(pack, rewards, skin, description == "" ? 118 : 86)).Height(118).As(out var contents),
            Row(10, Text(StatusOf(state, store, prefix, resetIn), Styles.Note.Centred() with { Size = 26 }).As(out status)).Packed(Side.Middle).Height(32).As(out var below),
            price.Letters(32).Height(84)).Padded(16, 14, 16, 20);
        if (description != "") contents.Holds(Written(description, Styles.Note.Centred() with { Size = 24 }, 26, smallest: 16));
        if (bonus.Amount > 0) below.Holds(Value(UIIcons.Item(bonus.ItemId, skin), "+" + UIText.Number(bonus.Amount), 26));
        if (pack.Iap is { DiscountPercent: > 0 } iap) card.Badge(badge => badge.Height(42).Say(Words(prefix, "discount", "-{0}%", iap.DiscountPercent)), right: -8, top: BadgeTop);
        // Who waits for it to come back sees the time instead.
        if (!(state.IsSoldOut && pack.Reset == PackReset.Daily) && Praise(pack, prefix) is { Length: > 0 } praise)
            card.Badge(badge => (pack.Iap is { DiscountPercent: > 0 } ? badge.Left(-8) : badge).Height(42).Say(praise, isGreen: true), right: -8, top: BadgeTop);
        return card.Height(Height);
    }

    /// <summary>The first of the items that are given on top is told apart from the others.</summary>
    public static (IReadOnlyList<ItemAmount> Rewards, ItemAmount Bonus) SplitBonus(IReadOnlyList<ItemAmount> rewards, IReadOnlyCollection<string> bonusItems)
    {
        var at = rewards.ToList().FindIndex(one => one.Amount >= 1 && bonusItems.Contains(one.ItemId, StringComparer.OrdinalIgnoreCase));
        return at < 0 ? (rewards, default) : ([.. rewards.Where((_, i) => i != at)], rewards[at]);
    }

    /// <summary>How many are left, or when there are some again, and what it cost before.</summary>
    public static string StatusOf(PackCardState state, IStoreService? store, string prefix, TimeSpan? resetIn) => $"{Below(state, prefix, resetIn)} {OldPrice(state, store)}".Trim();

    public static string Words(string prefix, string key, string fallback) => UIText.Localize($"{prefix}.{key}", UIText.Localize($"{KeyPrefix}.{key}", fallback));

    static string Words(string prefix, string key, string fallback, params object[] numbers) => string.Format(System.Globalization.CultureInfo.InvariantCulture, Words(prefix, key, fallback), numbers);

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

    static IReadOnlyCollection<string> BonusItems => ServiceLocator.TryGet<ModuleCatalog>(out var looks) ? looks.DefaultSkin.BonusItems : [];

    /// <summary>What the campaign's file says of it, in a word or two.</summary>
    static string Praise(IPack pack, string prefix) => string.IsNullOrWhiteSpace(pack.ExtData) ? "" : Words(prefix, "badge." + pack.ExtData.Trim().ToLowerInvariant(), "");

    /// <summary>The pack's own picture, and what is in it; the last place lists what has no room.</summary>
    static Stack Contents(IPack pack, IReadOnlyList<ItemAmount> rewards, string? skin, float height)
    {
        var hasImage = !string.IsNullOrEmpty(pack.Image);
        var places = hasImage ? 2 : 3;
        var shown = rewards.Count > places ? places - 1 : rewards.Count;
        var side = Math.Min(height, ((hasImage ? 1 : 0) + Math.Min(rewards.Count, places)) switch { 1 => 116, 2 => 112, _ => 88 });
        var row = Row(10).Packed(Side.Middle).Height(height);
        if (hasImage) row.Holds(Image(UIIcons.SkinArt(skin, pack.Image)).Size(side));
        row.Holds(ItemCells(rewards.Take(shown), skin, side));
        return rewards.Count == shown ? row : row.Holds(ChestCell([.. rewards.Skip(shown)], skin, TitleOf(pack, skin), side: side));
    }

    static string TitleOf(IPack pack, string? skin) => string.IsNullOrEmpty(pack.Title) ? UIText.Names(pack.Rewards.Select(static one => one.ItemId), skin) : UIText.Localize(pack.Title);

    static TextButton BuyButton(PackCardState state, IStoreService? store, string? skin, string prefix)
    {
        if (state.IsSoldOut) return Secondary(Words(prefix, "sold_out", "Sold out")).Locked();
        var pack = state.Pack!;
        var button = state.Price switch
        {
            PackPriceKind.Free => Claim(Words(prefix, "free", "Free")),
            PackPriceKind.Ads => Secondary(AdsLabel(state, prefix)).Icon(state.SkipsAds ? "video-free" : "video"),
            PackPriceKind.Store => Secondary(state.IsInStore ? store!.LocalizedPrice(pack.Iap!.ProductId) : Words(prefix, "unavailable", "Unavailable")),
            _ => Secondary("").Price(PriceOf(pack.Cost, skin)),
        };
        if (state is { Price: PackPriceKind.Store, IsInStore: true }) store!.Beside(button);
        button.isTooDear = state.IsTooDear;
        return state.CanBuy ? button : button.Locked();
    }

    static string AdsLabel(PackCardState state, string prefix) => state.AdsCount < 2 || state.SkipsAds
        ? Words(prefix, "watch", "Watch")
        : Words(prefix, "watch_progress", "Watch {0}/{1}", state.AdsWatched, state.AdsCount);

    static string Below(PackCardState state, string prefix, TimeSpan? resetIn) => state switch
    {
        { Remaining: < 0 } => "",
        { IsSoldOut: true, Pack.Reset: PackReset.Daily } when resetIn is { } left => UIText.Clock(left),
        _ => Words(prefix, "limit", "Limit: {0}/{1}", state.Remaining, state.Pack!.Limit),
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
