/*
 * Joins a campaign's offers to the code that sells them. Buying, limits and card states are worked
 * out by PackShop and its ledger; the module adds whether the campaign is playable, its ids and
 * the store and ad services, and tells listeners afterwards. OnInitialize finds the services and
 * builds the shop, and a restored save builds it again. ShopState.Build makes the snapshot that
 * the screen draws.
 */
namespace Halvane.Framework;

/// <summary>Sells for items, money or videos, and gives something for nothing now and then.</summary>
public sealed partial class ShopModule : PopupModule<ShopConfig, ShopSettings, ShopSave>, IPackSeller
{
    public const string TypeId = "shop";

    IAdService? ads;

    /// <summary>
    /// Null until OnInitialize, and replaced when a save is restored, so read it through the module
    /// each time and keep no reference to it or its ledger.
    /// </summary>
    public PackShop Shop { get; private set; } = null!;
    public PackLedger Ledger => Shop.Ledger;
    public IStoreService? Store { get; private set; }
    public IReadOnlyList<IPack> Offers => Config.Offers;
    public IReadOnlyList<IPack> Packs => Config.Offers;
    public bool IsBuying => Shop.IsBuying;
    public override IReadOnlySet<string> UsedItemIds => ItemIdSet.Of(Config.Offers.SelectMany(static offer => new[] { offer.Cost, offer.Rewards }));

    /// <summary>
    /// Made anew at each call, so amounts and times are those of the moment.
    /// </summary>
    public ShopState State() => ShopState.Build(Offers, Ledger, IsPlayable, ResetsIn, Settings?.BalanceItems, Items.GetAmount);

    /// <summary>Whether only this campaign knows it.</summary>
    public bool IsCampaignItem(string itemId) => !Items.Is(itemId, itemId);

    public PackCardState CardState(IPack offer, bool hasPriceIcon) => Shop.CardState(offer, IsPlayable, Store, hasPriceIcon, ads);

    /// <summary>
    /// An unknown id is passed on as no offer at all, and the answer is left to PackShop.
    /// </summary>
    public BlockReason BlockReasonOf(string offerId) => Shop.BlockReasonOf(Config.Find(offerId), IsPlayable, Store, ads);

    public async Task<PackPurchase> PurchaseAsync(string offerId, CancellationToken cancellation = default)
    {
        // Not awaited yet: the call runs up to its first wait, and if it is then under way,
        // IsBuying is true and the screen hears of it before the purchase ends.
        var buying = Shop.PurchaseAsync(offerId, IsPlayable, Context.CampaignId, Context.NodeId, Store, ads, cancellation);
        if (IsBuying) RaiseChanged();
        try
        {
            return await buying;
        }
        finally
        {
            // Comes after success, failure and cancellation alike, so the screen doesn't stay in
            // its buying state.
            Notify();
        }
    }

    public TransactionResult Buy(string offerId) => Told(Shop.Buy(offerId, IsPlayable));

    public async Task<StorePurchaseOutcome> BuyInStoreAsync(string offerId, CancellationToken cancellation = default)
    {
        var outcome = await Shop.StartIapAsync(offerId, IsPlayable, Context.CampaignId, Context.NodeId, Store, cancellation);
        Notify();
        return outcome;
    }

    public TransactionResult GrantPaid(string packId) => Told(Shop.GrantPaid(packId));

    protected override void OnInitialize()
    {
        Store = Services.Find<IStoreService>();
        ads = Services.Find<IAdService>();
        // Builds the first shop; without this call Shop would still be null for the members that
        // read it.
        OnSaveRestored();
    }

    protected override void OnSaveRestored() => Shop = new(Offers, Save, Items);

    /// <summary>
    /// Days may have passed while the campaign wasn't active, so activation is handled as a change
    /// of day.
    /// </summary>
    protected override void OnActivated() => OnGameDayChanged(Clock.GameDay);

    protected override void OnGameDayChanged(long day)
    {
        // Saves only when the ledger has changed something, but tells listeners either way.
        if (Ledger.ApplyDay(day)) Persist();
        Notify();
    }

    /// <summary>The badge counts what is to be had for nothing, and not for ever.</summary>
    protected override void RefreshEntry(IEntryPoint entry) =>
        entry.Set(IsPlayable, IsPlayable ? Offers.Count(offer => offer.IsFree() && PackLedger.IsLimited(offer) && !Ledger.IsSoldOut(offer)) : 0);
}

/// <summary>What the screen shows.</summary>
/// <param name="ResetsIn">Nothing where no offer comes back on the next day.</param>
public sealed record ShopState(IReadOnlyList<IPack> Offers, TimeSpan? ResetsIn, IReadOnlyList<ItemAmount> Balances)
{
    public static ShopState Build(IReadOnlyList<IPack> offers, PackLedger ledger, bool isPlayable, TimeSpan? resetsIn, IReadOnlyList<string>? balanceItems, Func<string, long> amountOf)
    {
        IPack[] shown = [.. offers.Where(static offer => offer is not null)];
        // Without a list in the settings it counts what the offers cost, each item once: prices in
        // gold, gems and gold again give gold and gems. Offers without a cost add nothing.
        var counted = balanceItems is { Count: > 0 } ? balanceItems : [.. shown.SelectMany(static offer => offer.Cost ?? []).Select(static line => line.ItemId).Distinct()];
        return new(shown, ledger.HasDailyPacks && isPlayable ? resetsIn : null, [.. counted.Select(id => new ItemAmount(id, amountOf(id)))]);
    }
}
