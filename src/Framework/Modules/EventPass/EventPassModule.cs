/*
 * Runs a pass whose level is worked out from the number of point items the player has, and is not
 * stored. Claims and unlocks ask the rules first and then go through Transact; paid rows go
 * through the shop, whose ledger says what is owned. Both helpers work on the current save, so
 * OnSaveRestored has to run before any member that uses them. RefreshEntry tells the level to the
 * rest of the campaign.
 */
namespace Halvane.Framework;

/// <summary>A pass for one campaign. Its points are an item, whoever gives it.</summary>
public sealed partial class EventPassModule : PopupModule<EventPassConfig, EventPassSettings, EventPassSave>, IPackSeller, IModuleAnalyticsTotals
{
    public const string ValueLevel = "level";

    EventPassRules rules = null!;
    PackShop shop = null!;
    /// <summary>
    /// Not saved; 0 means that no level has been told since activation.
    /// </summary>
    int reportedLevel;

    public IStoreService? Store { get; private set; }
    public IItemListPopupService? ItemList => Services.Find<IItemListPopupService>();
    public IReadOnlyList<IPack> Packs => rules.Packs;
    public bool IsBuying => shop.IsBuying;
    public string PointItemId => Config.PointItemId!;
    public long Points => Items.GetAmount(PointItemId);
    public ItemAmount PointItem => new(Items.ToStorageId(PointItemId), Points);
    public bool IsPremiumOwned => IsOwned(EventPassColumn.Premium);
    public bool IsPremium2Owned => IsOwned(EventPassColumn.Premium2);
    public EventPassState State => EventPassState.Build(rules, Points, IsPlayable, CanClaim, column => CardState(rules.PackOf(column)), IsOwned);

    /// <summary>How far the player has come.</summary>
    public int Level => rules.Level(Points);

    /// <summary>
    /// The amount of 1 only carries the point item's id into the set, where amounts aren't read.
    /// </summary>
    public override IReadOnlySet<string> UsedItemIds =>
        ItemIdSet.Of(Config.Levels.SelectMany(static level => new[] { level.UnlockCost, level.Free, level.Premium, level.Premium2 }).Append([new(PointItemId, 1)]));

    int ClaimableCount => rules.ClaimableCount(Points, IsPremiumOwned, IsPremium2Owned, CanClaim);

    /// <summary>
    /// The free row counts as owned without a purchase. A row without a pack is never owned.
    /// </summary>
    public bool IsOwned(EventPassColumn column) => column == EventPassColumn.Free || rules.PackOf(column) is { } pack && shop.Ledger.IsSoldOut(pack);

    public PackCardState CardState(IPack? pack) => pack is null ? default : shop.CardState(pack, IsPlayable, Store, canShowIcon: false);

    /// <summary>
    /// The mark is made in the callback given to Transact, not before it, so a refused claim leaves
    /// the save alone.
    /// </summary>
    public TransactionResult Claim(int level, EventPassColumn column)
    {
        if (!rules.CanClaim(level, column, Points, IsOwned(column), CanClaim)) return Refused;
        return Told(Transact([], rules.Rewards(level, column), () => rules.MarkClaimed(level, column)));
    }

    public bool CanAfford(ItemAmount price) => Items.CanAfford([price]);

    /// <summary>Buys the next level.</summary>
    public TransactionResult Unlock()
    {
        if (!rules.CanUnlock(Points, IsPlayable)) return Refused;
        // Pays the price and receives points as items, so the level rises by the usual count and
        // needs no mark of its own. At level 3 the price and points of level 4 are used.
        var next = rules.Level(Points) + 1;
        return Told(Transact(rules.UnlockPrice(next), rules.UnlockPoints(next)));
    }

    /// <summary>The row comes by <see cref="GrantPaid"/>, when the store says that it is paid.</summary>
    public async Task<StorePurchaseOutcome> BuyPremiumAsync(EventPassColumn column, CancellationToken cancellation = default)
    {
        if (rules.PackOf(column) is not { Iap: not null } pack || IsOwned(column)) return StorePurchaseOutcome.Failed;
        // Not awaited yet, so that IsBuying can be shown while the store is still at work. The
        // finally below notifies after failure and cancellation too.
        var buying = shop.PurchaseAsync(pack.Id, IsPlayable, Context.CampaignId, Context.NodeId, Store, ads: null, cancellation);
        if (IsBuying) RaiseChanged();
        try
        {
            return (await buying).Store ?? StorePurchaseOutcome.Failed;
        }
        finally
        {
            Notify();
        }
    }

    public TransactionResult GrantPaid(string packId) => Told(shop.GrantPaid(packId));

    public void CollectAnalyticsTotals(Dictionary<string, long> totals) => totals[ValueLevel] = Level;

    protected override void OnInitialize()
    {
        Store = Services.Find<IStoreService>();
        // Comes before the watch, because a change of points leads to code that reads the rules.
        OnSaveRestored();
        WatchItems(itemId => Items.Is(itemId, PointItemId), Notify);
    }

    protected override void OnSaveRestored()
    {
        rules = new(Config, Save);
        shop = new(rules.Packs, rules.Save.Packs, Items);
    }

    protected override void OnActivated()
    {
        // Makes the next refresh tell the level again even if it is the same as before.
        reportedLevel = 0;
        Notify();
    }

    protected override void OnCollectUnclaimed(List<ItemAmount> items)
    {
        foreach (var column in rules.Columns)
            for (var level = 1; level <= rules.LevelCount; level++)
            {
                // Passing true leaves the module's own CanClaim out, while points, ownership and
                // earlier claims still go to the rules.
                if (!rules.CanClaim(level, column, Points, IsOwned(column), canClaim: true)) continue;
                items.AddRange(rules.Rewards(level, column));
                rules.MarkClaimed(level, column);
            }
    }

    protected override void RefreshEntry(IEntryPoint entry)
    {
        entry.Set(CanClaim, ClaimableCount);
        // Only the level reached is told: a jump from 2 to 5 reports 5 once, and level 0 isn't
        // reported.
        var level = rules.Level(Points);
        if (level <= 0 || !IsPlayable || level == reportedLevel) return;
        reportedLevel = level;
        Context.ReportValue(ValueLevel, level);
    }
}
