/*
 * Holds a snapshot of the pass for the screen, so that the view needs to work out no rules. Build
 * asks EventPassRules for the progress and for each cell's status, then adds the premium cards and
 * the level to scroll to. Nothing here follows later changes: after a claim or a purchase, Build
 * has to run again.
 */
namespace Halvane.Framework;

public readonly record struct EventPassRewardState(EventPassColumn Column, IReadOnlyList<ItemAmount> Rewards, EventPassRewardStatus Status);

/// <summary>One level.</summary>
/// <param name="Rewards">In the order of the columns.</param>
public sealed record EventPassTierState(int Level, bool IsReached, bool IsNext, bool ShowsUnlock, ItemAmount? UnlockPrice, ItemAmount UnlockPoints, IReadOnlyList<EventPassRewardState> Rewards)
{
    /// <summary>
    /// Works only while the enum's numbers match the positions in EventPassRules.Columns.
    /// </summary>
    public EventPassRewardState Reward(EventPassColumn column) => Rewards[(int)column];
}

public sealed record EventPassPremiumState(EventPassColumn Column, PackCardState Card, bool IsOwned, bool ShowsBuy, IReadOnlyList<ItemAmount> PurchaseRewards);

/// <summary>What the screen shows.</summary>
/// <param name="Points">Beyond the level.</param>
/// <param name="Goal">What the next level needs; 0 at the last one.</param>
/// <param name="ScrollToLevel">Where there is something to claim, or else where the player is.</param>
public sealed record EventPassState(
    int Level, long Points, long Goal, IReadOnlyList<EventPassTierState> Tiers,
    IReadOnlyList<EventPassPremiumState> Premiums, bool CanClaim, int Claimable, int ScrollToLevel)
{
    public EventPassPremiumState Premium => Premiums[0];

    public static EventPassState Build(EventPassRules rules, long points, bool isPlayable, bool canClaim, Func<EventPassColumn, PackCardState> card, Func<EventPassColumn, bool> isOwned)
    {
        var ((level, gathered, need), canUnlock) = (rules.Progress(points), rules.CanUnlock(points, isPlayable));
        // At level 2 only tier 3 is next, and only it can show the unlock button; at the last
        // level no tier is next. Of a price with several lines, just the first is kept.
        EventPassTierState[] tiers = [.. Enumerable.Range(1, rules.LevelCount).Select(one => new EventPassTierState(
            one, one <= level, one == level + 1, one == level + 1 && canUnlock, rules.UnlockPrice(one) is [var price, ..] ? price : null, rules.UnlockPoints(one)[0],
            [.. rules.Columns.Select(column => new EventPassRewardState(column, rules.Rewards(one, column), rules.Status(one, column, points, isOwned(column))))]))];
        // Status knows nothing of canClaim, so it is tested here; without it the list would scroll
        // to a reward that can't be taken.
        var first = canClaim ? tiers.FirstOrDefault(static tier => tier.Rewards.Any(static reward => reward.Status == EventPassRewardStatus.Claimable))?.Level : null;
        // PackOf can't give null here: Free is filtered out, and Premium2 is among the columns
        // only when its pack exists.
        return new(level, gathered, need, tiers,
            [.. rules.Columns.Where(static column => column != EventPassColumn.Free).Select(column =>
                new EventPassPremiumState(column, card(column), isOwned(column), isPlayable && !isOwned(column), rules.PackOf(column)!.Rewards))],
            canClaim, rules.ClaimableCount(points, isOwned(EventPassColumn.Premium), isOwned(EventPassColumn.Premium2), canClaim), first ?? level);
    }
}
