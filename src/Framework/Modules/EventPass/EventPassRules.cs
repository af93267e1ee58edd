/*
 * Works out what a player's points are worth in a pass: the level reached, the reward cells there
 * and the state of each. The constructor fills in whatever lists the save lacks, so the other
 * methods read them without null checks. Points, ownership and permission to claim come in as
 * arguments with each call and are not kept. CanClaim asks Status, which combines Rewards,
 * IsClaimed and Level; MarkClaimed then writes the claim into Save.
 */
namespace Halvane.Framework;

public enum EventPassRewardStatus
{
    NotReached, Claimable, Claimed,

    /// <summary>Its row isn't bought.</summary>
    Locked, Empty,
}

/// <summary>A row to buy, once.</summary>
public sealed class EventPassPremiumPack(string id, PackIap? iap, IReadOnlyList<ItemAmount>? rewards) : IPack
{
    public string Id => id;
    public string Title => "";
    public string Description => "";
    public string Image => "";
    public string ExtData => "";
    public IReadOnlyList<ItemAmount> Cost => [];
    public PackIap? Iap => iap;
    public PackAds? Ads => null;
    public int Limit => 1;
    public PackReset Reset => PackReset.None;
    public IReadOnlyList<ItemAmount> Rewards { get; } = rewards ?? [];
}

/// <summary>Which level so many points are, and what can be claimed there. Levels count from 1.</summary>
public sealed class EventPassRules
{
    public const string PremiumPackId = "premium", Premium2PackId = "premium2";

    /// <summary>
    /// TwoColumns has to come first: static fields are set in the order they are written, and
    /// ThreeColumns spreads it. EventPassTierState.Reward also picks by position, so the order must
    /// match the enum's numbers.
    /// </summary>
    static readonly EventPassColumn[] TwoColumns = [EventPassColumn.Free, EventPassColumn.Premium], ThreeColumns = [.. TwoColumns, EventPassColumn.Premium2];

    readonly EventPassConfig config;

    /// <summary>
    /// A null config throws. A null save gives a new one, which the caller has to take from Save to
    /// keep the claims.
    /// </summary>
    public EventPassRules(EventPassConfig config, EventPassSave? save)
    {
        (this.config, Save) = (config ?? throw new ArgumentNullException(nameof(config)), save ?? new());
        Save.Packs ??= new();
        Save.FreeClaimed ??= [];
        Save.PremiumClaimed ??= [];
        Save.Premium2Claimed ??= [];
        // This pack exists even if the config has no premium part; it then has no Iap and no
        // rewards. The second exists only when configured, and that decides whether there is a
        // third column.
        PremiumPack = new(PremiumPackId, config.Premium?.Iap, config.Premium?.PurchaseRewards);
        if (config.Premium2 is { } second) Premium2Pack = new(Premium2PackId, second.Iap, second.PurchaseRewards);
    }

    public EventPassSave Save { get; }
    public EventPassPremiumPack PremiumPack { get; }
    public EventPassPremiumPack? Premium2Pack { get; }
    public bool HasPremium2 => Premium2Pack is not null;
    public IReadOnlyList<IPack> Packs => Premium2Pack is null ? [PremiumPack] : [PremiumPack, Premium2Pack];
    public IReadOnlyList<EventPassColumn> Columns => HasPremium2 ? ThreeColumns : TwoColumns;
    public int LevelCount => config.Levels?.Count ?? 0;

    public int PointsOf(int level) => At(level)?.Points ?? 0;

    /// <summary>All the points up to a level.</summary>
    public long Threshold(int level) => Enumerable.Range(1, Math.Clamp(level, 0, LevelCount)).Sum(one => (long)PointsOf(one));

    /// <summary>
    /// Adds up the cost of one level after another until the points fall short. With levels of 100,
    /// 150 and 200, 250 points meet 100 and 250 but not 450, so the level is 2.
    /// </summary>
    public int Level(long points)
    {
        var (level, needed) = (0, 0L);
        while (level < LevelCount && points >= (needed += PointsOf(level + 1))) level++;
        return level;
    }

    /// <summary>The level, what has been gathered beyond it, and what the next one needs.</summary>
    public (int Level, long Gathered, long Need) Progress(long points)
    {
        var level = Level(points);
        // With levels of 100, 150 and 200, 300 points give (2, 50, 200). At the last level the
        // need is 0 while the gathered points go on rising.
        return (level, Math.Max(0, points) - Threshold(level), PointsOf(level + 1));
    }

    public IReadOnlyList<ItemAmount> UnlockPrice(int level) => At(level)?.UnlockCost ?? [];

    /// <summary>Who buys a level gets all its points, however many he had of them.</summary>
    public IReadOnlyList<ItemAmount> UnlockPoints(int level) => [new(config.PointItemId!, PointsOf(level))];

    /// <summary>
    /// At the last level the price asked for lies beyond the list and comes back empty, so nothing
    /// can be unlocked.
    /// </summary>
    public bool CanUnlock(long points, bool isPlayable) => isPlayable && UnlockPrice(Level(points) + 1).Count > 0;

    public IReadOnlyList<ItemAmount> Rewards(int level, EventPassColumn column) => column switch
    {
        EventPassColumn.Free => At(level)?.Free,
        EventPassColumn.Premium => At(level)?.Premium,
        EventPassColumn.Premium2 when HasPremium2 => At(level)?.Premium2,
        _ => null,
    } ?? [];

    public List<int> Claimed(EventPassColumn column) => column switch { EventPassColumn.Free => Save.FreeClaimed, EventPassColumn.Premium => Save.PremiumClaimed, _ => Save.Premium2Claimed };

    public bool IsClaimed(int level, EventPassColumn column) => Claimed(column).Contains(level);

    /// <summary>
    /// The order of the arms decides. A claimed reward stays Claimed even if the points no longer
    /// reach its level, and Locked shows only once the level is reached.
    /// </summary>
    public EventPassRewardStatus Status(int level, EventPassColumn column, long points, bool isBought) => 0 switch
    {
        _ when Rewards(level, column).Count == 0 => EventPassRewardStatus.Empty,
        _ when IsClaimed(level, column) => EventPassRewardStatus.Claimed,
        _ when Level(points) < level => EventPassRewardStatus.NotReached,
        _ => column == EventPassColumn.Free || isBought ? EventPassRewardStatus.Claimable : EventPassRewardStatus.Locked,
    };

    public bool CanClaim(int level, EventPassColumn column, long points, bool isBought, bool canClaim) => canClaim && Status(level, column, points, isBought) == EventPassRewardStatus.Claimable;

    /// <summary>
    /// The free column is passed premium2Owned too, which does no harm because Status ignores
    /// ownership there.
    /// </summary>
    public int ClaimableCount(long points, bool premiumOwned, bool premium2Owned, bool canClaim) =>
        Columns.Sum(column => Enumerable.Range(1, LevelCount).Count(level => CanClaim(level, column, points, column == EventPassColumn.Premium ? premiumOwned : premium2Owned, canClaim)));

    public void MarkClaimed(int level, EventPassColumn column)
    {
        if (!IsClaimed(level, column)) Claimed(column).Add(level);
    }

    public EventPassPremiumPack? PackOf(EventPassColumn column) => column switch { EventPassColumn.Premium => PremiumPack, EventPassColumn.Premium2 => Premium2Pack, _ => null };

    /// <summary>
    /// Levels count from 1 and the list from 0. Null outside the range lets callers ask for level +
    /// 1 at the end.
    /// </summary>
    EventPassLevel? At(int level) => level >= 1 && level <= LevelCount ? config.Levels[level - 1] : null;
}
