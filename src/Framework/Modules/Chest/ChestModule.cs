/*
 * Trades chest items for weighted random loot and holds that loot back until the page has played
 * its opening. Open pays the items and lets a ChestOpener draw within a held transaction;
 * RevealAsync then takes the receipt and the page's animation. The opener writes the drawn places
 * into the save, and ChestState.Build joins config, opener and item count into one snapshot for
 * the presenter. OnInitialize has to run first, as it sets the random source and the opener.
 */
namespace Halvane.Framework;

/// <summary>Opens chests. What was in one waits until its lid has been seen to open.</summary>
public sealed partial class ChestModule : PopupModule<ChestConfig, ChestSettings, ChestSave>
{
    public const string TypeId = "chest", ResultOpened = "opened";

    IRandomService random = null!;

    public ChestOpener Opener { get; private set; } = null!;
    public string ChestItemId => Config.ChestItemId!;
    public long Chests => Items.GetAmount(ChestItemId);
    public bool CanTryOpen => IsPlayable;
    public ChestState State => ChestState.Build(Config, Opener, Chests, IsPlayable);
    public override IReadOnlySet<string> UsedItemIds => ItemIdSet.Of(Config.Loot.Select(static loot => loot.Reward).Append([new(ChestItemId, 1)]));

    /// <summary>Opens one chest, or several at once.</summary>
    public TransactionResult Open(long count = 1)
    {
        // "Open all" passes the current number of chests, so a count of 0 can arrive here and is
        // refused.
        if (!IsPlayable || count < 1) return Refused;
        var result = TransactHeld([new(ChestItemId, count)], () => Opener.Open(random, (int)Math.Min(count, int.MaxValue)));
        if (result.IsSuccess) Context.ReportCompleted(ResultOpened);
        Notify();
        return result;
    }

    public Task RevealAsync(RewardReceipt? receipt, Func<CancellationToken, Task<bool>>? show, CancellationToken cancellation = default) => RevealHeldAsync(receipt, show, shown: null, cancellation);

    protected override void OnInitialize()
    {
        random = Services.Get<IRandomService>();
        WatchItems(itemId => Items.Is(itemId, ChestItemId), Notify);
        OnSaveRestored();
    }

    /// <summary>
    /// The opener holds on to the save it was given, so a restored save needs a new one.
    /// </summary>
    protected override void OnSaveRestored() => Opener = new(Config, Save);

    protected override void OnActivated() => Notify();

    protected override void RefreshEntry(IEntryPoint entry)
    {
        var count = IsPlayable ? Chests : 0;
        entry.Set(IsPlayable, (int)Math.Min(int.MaxValue, count), iconKey: null, highlight: count > 0);
    }
}

/// <summary>Draws what is in a chest.</summary>
public sealed class ChestOpener
{
    readonly ChestConfig config;

    /// <summary>
    /// Drops remembered places that the list of loot no longer has, or LastRewards would index past
    /// its end: with 3 kinds of loot, a saved 3 goes and a 2 stays.
    /// </summary>
    public ChestOpener(ChestConfig config, ChestSave? save)
    {
        (this.config, Save) = (config ?? throw new ArgumentNullException(nameof(config)), save ?? new());
        (Save.LastLoot ??= []).RemoveAll(loot => loot < 0 || loot >= config.Loot.Count);
    }

    public ChestSave Save { get; }

    public IReadOnlyList<ChestLoot> Loot => config.Loot;

    public long TotalWeight => WeightedDraw.Total(Weights);

    public List<ItemAmount> LastRewards => [.. Save.LastLoot.SelectMany(loot => Loot[loot].Reward)];

    int[] Weights => [.. Loot.Select(static loot => loot.Weight)];

    public int RateBp(int loot) => WeightedDraw.RateBp(Weights, loot);

    /// <summary>
    /// Draws with replacement, Rolls times for each chest: 3 rolls and 2 chests make 6 picks, while
    /// Opened grows by 2. The result keeps the order of the draws and repeats items; the page
    /// merges them.
    /// </summary>
    public List<ItemAmount> Open(IRandomService random, int count = 1)
    {
        var weights = Weights;
        Save.LastLoot = [.. Enumerable.Range(0, config.Rolls * count).Select(_ => WeightedDraw.Pick(weights, random))];
        Save.Opened += count;
        return LastRewards;
    }
}

public sealed record ChestLootState(IReadOnlyList<ItemAmount> Reward, int RateBp);

/// <summary>What the screen shows.</summary>
public sealed record ChestState(string ChestItemId, long Chests, bool CanTryOpen, IReadOnlyList<ChestLootState> Table, IReadOnlyList<ItemAmount> LastRewards)
{
    public static ChestState Build(ChestConfig config, ChestOpener opener, long chests, bool isPlayable) =>
        new(config.ChestItemId!, chests, isPlayable, [.. opener.Loot.Select((loot, i) => new ChestLootState(loot.Reward, opener.RateBp(i)))], opener.LastRewards);
}
