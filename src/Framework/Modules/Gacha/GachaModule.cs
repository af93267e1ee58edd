/*
 * Joins the wheel's rules to payment, saving, analytics and the entry's badge. Draw checks the
 * option, pays and draws in one held transaction, and remembers the rewards; RevealAsync then
 * passes them on with the receipt, so it belongs before the next Draw, which replaces them. The
 * Drawer is built anew whenever a save is restored, and day changes go through it before the page
 * and the badge are told.
 */
namespace Halvane.Framework;

/// <summary>A wheel of prizes. Each press is one purchase: what was drawn waits until the wheel has shown it.</summary>
public sealed partial class GachaModule : PackSellingModule<GachaConfig, GachaSettings, GachaSave>, IModuleAnalyticsTotals
{
    public const string TypeId = "gacha", ValueDraws = "draws", DrawEvent = "gacha_draw", KeyPacksTitle = "gacha.packs";
    public const int SchemaVersion = 3;

    /// <summary>
    /// Prizes from the wheel and the fixed extras of the option, kept apart. They live in memory
    /// only, from Draw until the next one.
    /// </summary>
    IReadOnlyList<ItemAmount> lastDrawRewards = [], lastSpinRewards = [];
    IRandomService random = null!;
    IAnalyticsService? analytics;

    /// <summary>
    /// OnSaveRestored replaces it, so a reference kept elsewhere would go on working with the old
    /// save.
    /// </summary>
    public GachaDrawer Drawer { get; private set; } = null!;
    public IReadOnlyList<DrawResult> LastResults => Save.LastResults;
    /// <summary>
    /// Each read builds a whole new snapshot. Take it once where several values must agree.
    /// </summary>
    public GachaState State => GachaState.Build(Drawer, IsPlayable, CanClaim, Items.CanAfford, FreeSpinsIn);
    public GachaOddsState Odds => GachaOddsState.Build(Drawer);
    public override IReadOnlyList<IPack> Packs => Config.Packs;

    /// <summary>Until the next free draw; nothing if there is one now, or none will come.</summary>
    public TimeSpan? FreeSpinsIn => IsPlayable && Config is { DailyFree: > 0, FreeOption: not null } && Drawer.FreeLeft < 1 ? ResetsIn : null;

    public IReadOnlySet<string> CostItemIds => ItemIdSet.Of(Config.Options.Select(static option => option.Cost));
    /// <summary>
    /// An item that is both price and prize counts as a price only.
    /// </summary>
    public IReadOnlySet<string> RewardItemIds => UsedItemIds.Except(CostItemIds).ToHashSet();
    public override IReadOnlySet<string> UsedItemIds => ItemIdSet.Of(
    [
        .. Config.Options.SelectMany(static option => new[] { option.Cost, option.Rewards }),
        .. Config.Entries.Select(static entry => entry.Rewards),
        .. Config.Milestones.Select(static milestone => milestone.Rewards),
    ]);

    /// <summary>
    /// A restored save may hold null here; the new object is put into the save, so counts written
    /// to it are kept.
    /// </summary>
    protected override PackSave PackCounts => Save.Packs ??= new();
    protected override (string Key, string Fallback) PacksTitle => (KeyPacksTitle, "Spin packs");

    bool HasAffordableDraw => Config.Options.Exists(CanDraw);

    public bool CanAfford(DrawOption? option) => option is not null && (Drawer.IsFree(option) || Items.CanAfford(option.Cost));

    /// <summary>
    /// Leaves the price out, so that a draw that is too dear can be told from one that is not
    /// allowed.
    /// </summary>
    public bool CanTryDraw(DrawOption? option) => option is not null && IsPlayable && Drawer.CheckDraw(option.Id, out _) == BlockReason.None;

    public bool CanDraw(DrawOption? option) => CanTryDraw(option) && CanAfford(option);

    public TransactionResult Draw(string optionId)
    {
        if (!IsPlayable || Drawer.CheckDraw(optionId, out var option) != BlockReason.None) return Refused;
        (lastDrawRewards, lastSpinRewards) = ([], []);
        // Asked once, before the draw, so that price, draw and analytics go by the same answer.
        var isFree = Drawer.IsFree(option);
        // Drawing happens in the callback, which hands prizes and extras to the transaction as one
        // list.
        var result = TransactHeld(isFree ? [] : option!.Cost, () =>
        {
            (lastDrawRewards, lastSpinRewards) = (Drawer.Draw(option!, isFree), option!.Rewards ?? []);
            return [.. lastDrawRewards, .. lastSpinRewards];
        });
        if (result.IsSuccess)
        {
            Track(option!, isFree);
            Context.ReportValue(ValueDraws, option!.Count);
        }
        Notify();
        return result;
    }

    /// <summary>
    /// Milestones are found by their number of draws, and the mark goes into the same transaction
    /// as the rewards.
    /// </summary>
    public TransactionResult ClaimMilestone(int draws) =>
        Config.Milestones.Find(one => one?.Draws == draws) is not { } milestone || !CanClaim || !Drawer.CanClaim(milestone) ? Refused
            : Told(Transact([], milestone.Rewards, () => Drawer.MarkClaimed(milestone)));

    public Task RevealAsync(RewardReceipt? receipt, Func<CancellationToken, Task<bool>>? show, CancellationToken cancellation = default) =>
        RevealHeldAsync(receipt, show, ItemAmount.Merge([.. lastDrawRewards, .. lastSpinRewards]), cancellation);

    public void CollectAnalyticsTotals(Dictionary<string, long> totals) => totals["spins"] = Save.TotalDraws;

    protected override void OnInitialize()
    {
        random = Services.Get<IRandomService>();
        analytics = Services.Find<IAnalyticsService>();
        // Must come before HasSeed is read, since it creates the Drawer.
        OnSaveRestored();
        // A change of any item may make a draw affordable or too dear, and the badge depends on
        // that.
        WatchItems(static _ => true, () => RefreshEntry(Context.EntryPoint));
        if (Drawer.HasSeed) return;
        Drawer.SetSeed(SplitMix64.NewSeed(random));
        // Saved at once: a seed lost in a restart would be replaced by another, and the sequence
        // of draws with it.
        Persist();
    }

    protected override void OnSaveRestored()
    {
        Drawer = new(Config, Save);
        OpenPackShop();
    }

    /// <summary>
    /// Catches up on days that passed while the module was not active.
    /// </summary>
    protected override void OnActivated() => OnGameDayChanged(Clock.GameDay);

    protected override void OnGameDayChanged(long day)
    {
        // The single | is needed: with || a new day for the wheel would keep the pack ledger from
        // getting it.
        if (Drawer.ApplyDay(day) | PackShop.Ledger.ApplyDay(day)) Persist();
        Notify();
    }

    protected override void OnCollectUnclaimed(List<ItemAmount> items) => Drawer.CollectUnclaimed(items);

    /// <summary>The badge counts milestones, and free draws; without those it says that a draw can be paid.</summary>
    protected override void RefreshEntry(IEntryPoint entry)
    {
        var claimable = CanClaim ? Drawer.ClaimableMilestones : 0;
        var ready = !IsPlayable ? 0 : Drawer.FreeLeft >= 1 ? Drawer.FreeLeft : HasAffordableDraw ? 1 : 0;
        // Two claimable milestones and one free draw show 3. The entry stays while something can
        // be claimed, even when the wheel can't be played.
        entry.Set(claimable > 0 || IsPlayable, claimable + ready);
    }

    void Track(DrawOption option, bool isFree)
    {
        // The draw is already paid here. A fault in analytics must not keep Draw from notifying
        // and returning the receipt.
        try
        {
            analytics?.Track(DrawEvent, new Dictionary<string, object?>
            {
                ["campaign_id"] = Context.CampaignId, ["node_id"] = Context.NodeId, ["option_id"] = option.Id, ["count"] = option.Count,
                ["by_pity"] = LastResults.Count(static result => result.IsByPity), ["entries"] = string.Join(",", LastResults.Select(static result => result.EntryId)), ["free"] = isFree,
            });
        }
        catch (Exception fault)
        {
            Log.Exception(fault);
        }
    }
}
