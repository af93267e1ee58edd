namespace Halvane.Framework;

/// <summary>A board as it stands now.</summary>
public sealed class LeaderboardBoardState
{
    public required LeaderboardPeriodState Period { get; init; }
    public required LeaderboardState Status { get; init; }

    /// <summary>There is a way to where one scores.</summary>
    public required bool CanOpenSource { get; init; }
    public required IReadOnlyList<LeaderboardRowState> Rows { get; init; }
    public required LeaderboardRowState Self { get; init; }
    public required bool IsSelfShown { get; init; }

    /// <summary>Where the player stands among the rows; -1 if he isn't among them.</summary>
    public int SelfIndex { get; private init; } = -1;
    public bool IsSelfBelow { get; private init; }
    public LeaderboardHintKind Hint { get; private set; }
    public string? HintAmount { get; private set; }
    public int HintTargetRank { get; private set; }

    /// <param name="restRank">Where the player will end if he rests from now on; 0 if nobody knows.</param>
    /// <param name="isOver">Nobody climbs any more.</param>
    public static LeaderboardBoardState Build(string key, LeaderboardPeriod period, LeaderboardStanding standing, LeaderboardState status, bool canOpenSource, int restRank = 0, bool isOver = false)
    {
        LeaderboardRowState[] rows = [.. standing.Top.Select(entry => Row(period, entry))];
        var isBoard = status == LeaderboardState.Board;
        var state = new LeaderboardBoardState
        {
            Period = new(key, period), Status = status, CanOpenSource = canOpenSource, Rows = rows, Self = Row(period, standing.Self),
            IsSelfShown = standing.Self.HasScore && status != LeaderboardState.Offline,
            SelfIndex = isBoard ? Array.FindIndex(rows, static row => row.IsSelf) : -1,
            IsSelfBelow = isBoard && rows.Select(static row => row.Rank).Append(0).Max() < standing.Self.Rank,
        };
        if (isBoard && standing.Self is { HasScore: true, Rank: > 0 }) state.SetHint(period, standing, restRank, isOver);
        return state;
    }

    static LeaderboardRowState Row(LeaderboardPeriod period, LeaderboardEntry entry) => new(entry.Rank, entry.Name, entry.Avatar, entry.IsSelf, entry.HasScore,
        entry.HasScore ? LeaderboardMath.Format(entry.Score, period.Display) : null, entry is { Rank: > 0, HasScore: true } ? period.RewardsFor(entry.Rank) : null);

    /// <summary>
    /// The first learns how far he is ahead, all others what they lack for better rewards. But the others fly until the end:
    /// whoever would lose rewards by resting is told that first.
    /// </summary>
    void SetHint(LeaderboardPeriod period, LeaderboardStanding standing, int restRank, bool isOver)
    {
        if (restRank > 0 && Period.TierIndexOf(restRank) != Period.TierIndexOf(standing.Self.Rank) && restRank > standing.Self.Rank)
        {
            (Hint, HintTargetRank) = (LeaderboardHintKind.Rest, restRank);
            return;
        }
        var isFirst = standing.Self.Rank == 1;
        if (isOver && !isFirst) return;
        var target = isFirst ? 2 : period.NextTierAbove(standing.Self.Rank)?.ToRank ?? 0;
        if (target < 1 || standing.Top.FirstOrDefault(entry => entry.Rank == target && !entry.IsSelf) is not { HasScore: true } other) return;
        var ahead = (standing.Self.Score - other.Score) * (period.IsLowest ? -1 : 1);
        (Hint, HintAmount, HintTargetRank) = isFirst
            ? (LeaderboardHintKind.First, LeaderboardMath.Format(Math.Max(0, ahead), period.Display), 0)
            : (period.IsLowest ? LeaderboardHintKind.ClimbLowest : LeaderboardHintKind.Climb, LeaderboardMath.Format(Math.Max(1, -ahead), period.Display), target);
    }
}
