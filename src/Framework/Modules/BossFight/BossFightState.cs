/*
 * Turns the boss rules and a few facts from the caller into snapshots that the page draws from.
 * Build reads a BossThreat and gathers scores, chest rows, costs and the reason why a battle is
 * blocked, so the page needs no rule of its own. BossReportState does the same for one ended
 * battle, made by Finished from the end event and its outcome, or by Left with nothing in it.
 * Nothing here writes back to the threat or its save.
 */
namespace Halvane.Framework;

/// <summary>One row of the chest that broken health bars fill.</summary>
public sealed record BossChestState(string ItemId, long Base, long Increment, long Max, bool IsScore, IReadOnlyList<ItemAmount> FirstChest)
{
    /// <summary>
    /// Wraps FirstChest in a list of exactly one, so that reading FirstChest[0] holds for each row
    /// built this way. The ItemAmount also carries rarity, star and extra, which the plain fields
    /// leave out.
    /// </summary>
    public BossChestState(BossChestItem row) : this(row.ItemId!, row.Base, row.Increment, row.Max, row.IsScore, [row.FirstChest]) { }
}

/// <summary>What the screen shows.</summary>
public sealed record BossFightState
{
    public required int BossId { get; init; }
    public required bool IsHighestScore { get; init; }
    public required long Score { get; init; }
    public required bool IsHpBarChest { get; init; }
    public required long DamagePerScore { get; init; }
    public required long ScorePerDamage { get; init; }
    public required IReadOnlyList<BossChestState> Chests { get; init; }
    public required bool IsBattling { get; init; }
    public required int FreeLeft { get; init; }
    public required int DailyFree { get; init; }
    /// <summary>
    /// The price of a paid battle, filled even while free battles are left; NextBattleCost is the
    /// one that turns empty then.
    /// </summary>
    public required IReadOnlyList<ItemAmount> BuyCost { get; init; }
    public required IReadOnlyList<ItemAmount> NextBattleCost { get; init; }
    public required bool CanAffordBattle { get; init; }
    public required string? TicketItemId { get; init; }

    /// <summary>How much the player has of what a battle costs.</summary>
    public required long Tickets { get; init; }
    public required BlockReason BattleBlock { get; init; }
    public required TimeSpan EndsIn { get; init; }

    /// <summary>Until the next boss.</summary>
    public required TimeSpan ResultIn { get; init; }

    public bool HasBoss => BossId != 0;
    /// <summary>
    /// Also true with FreeLeft at 0 when the event sells no battles, because the cost is empty then
    /// too. HasAttempt is what tells the two cases apart.
    /// </summary>
    public bool IsNextBattleFree => NextBattleCost.Count == 0;
    /// <summary>
    /// Leaves the price out on purpose of the callers: a player who can't pay may still try, and
    /// CanAffordBattle answers for the money.
    /// </summary>
    public bool CanTryBattle => BattleBlock == BlockReason.None && !IsBattling;
    public bool IsEndingSoon => CampaignQueries.IsEndingSoon(EndsIn);

    public static BossFightState Build(
        BossThreat threat, bool isPlayable, bool isBattling, TimeSpan endsIn, TimeSpan resultIn, Func<IReadOnlyList<ItemAmount>, bool>? canAfford, Func<string, long>? amountOf)
    {
        var (scoring, free, cost, next) = (threat.Config.Scoring!, threat.Config.Attempts!.DailyFree, threat.BuyCost, threat.NextBattleCost);
        // Matches a price of exactly one item with an id. No price, or a price of two items, gives
        // default, whose ItemId is null, and the page then has no ticket to count.
        var ticket = cost is [{ ItemId: not (null or "") } only] ? only : default;
        var owned = ticket.ItemId is null ? 0 : Math.Max(0, amountOf?.Invoke(ticket.ItemId) ?? 0);
        // Without canAfford the price counts as affordable, since null is not false. BattleBlock
        // takes the first reason that fits: a campaign that isn't playable and has no boss reports
        // NotAvailable, not Nothing.
        return new()
        {
            BossId = threat.BossId, IsHighestScore = scoring.IsHighest, Score = threat.DisplayScore, IsHpBarChest = scoring.IsHpBarChest,
            DamagePerScore = scoring.DamageRate?.Damage ?? 1, ScorePerDamage = scoring.DamageRate?.Score ?? 1, Chests = [.. scoring.ChestRows.Select(static row => new BossChestState(row))],
            IsBattling = isBattling, FreeLeft = threat.FreeLeft, DailyFree = free, BuyCost = cost, NextBattleCost = next, CanAffordBattle = next.Count == 0 || canAfford?.Invoke(next) is not false,
            TicketItemId = ticket.ItemId, Tickets = owned,
            BattleBlock = !isPlayable ? BlockReason.NotAvailable : !threat.HasBoss ? BlockReason.Nothing : !threat.HasAttempt ? BlockReason.NoAttempts : BlockReason.None,
            EndsIn = endsIn, ResultIn = resultIn,
        };
    }
}

public enum BossReportKind { Left, Finished }

/// <summary>How the last battle ended.</summary>
/// <param name="IsResultShown">The game has shown it already.</param>
public sealed record BossReportState(bool IsLeft, bool IsQuit, long Damage, int HpBars, long Score, long DisplayScore, RewardReceipt Receipt, bool IsResultShown)
{
    public BossReportKind Kind => IsLeft ? BossReportKind.Left : BossReportKind.Finished;

    public static BossReportState Left => new(IsLeft: true, IsQuit: false, 0, 0, 0, 0, RewardReceipt.Empty, IsResultShown: false);

    /// <summary>
    /// Damage, bars and score come from the outcome, where FinishBattle has raised negative numbers
    /// to 0, and not from the event. A missing receipt becomes an empty one, so readers can use its
    /// Items without a test.
    /// </summary>
    public static BossReportState Finished(BossBattleEndedEvent end, BossBattleOutcome outcome, long displayScore, RewardReceipt? receipt) =>
        new(IsLeft: false, end.IsQuit, outcome.Damage, outcome.HpBars, outcome.Score, displayScore, receipt ?? RewardReceipt.Empty, end.IsResultShown);
}
