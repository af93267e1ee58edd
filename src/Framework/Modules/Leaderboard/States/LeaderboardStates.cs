namespace Halvane.Framework;

public enum LeaderboardState
{
    Board,

    /// <summary>The player has no score yet.</summary>
    NotOnBoard,

    /// <summary>It is over, and what it brought is on its way.</summary>
    Settling,

    /// <summary>Nobody knows what time it is.</summary>
    Offline,
}

/// <summary>What the player is told about the way up.</summary>
public enum LeaderboardHintKind { None, First, Climb, ClimbLowest, Rest }

public sealed record LeaderboardTierState(int FromRank, int ToRank, IReadOnlyList<ItemAmount> Rewards);

/// <summary>How a board looks.</summary>
public sealed class LeaderboardPeriodState(string key, LeaderboardPeriod period)
{
    public string Key => key;
    public string? TabLabel { get; } = Text(period.TabLabel);
    public string? BoardTitle { get; } = Text(period.BoardTitle);
    public string? Unit { get; } = Text(period.Display?.Unit);
    public bool IsTime { get; } = period.Display?.Format == LeaderboardDisplay.FormatTime;
    public bool IsRankedByTotal { get; } = period.RankBy == LeaderboardPeriod.RankTotal;
    public bool IsDaily => key == LeaderboardConfig.DailyKey;

    /// <summary>The best first.</summary>
    public IReadOnlyList<LeaderboardTierState> Tiers { get; } =
        [.. period.RankTiers?.OfType<RankTier>().Select(static tier => new LeaderboardTierState(tier.FromRank, tier.ToRank, tier.Rewards ?? []))
            .OrderBy(static tier => (tier.FromRank, tier.ToRank)) ?? Enumerable.Empty<LeaderboardTierState>()];

    public int TierIndexOf(int rank)
    {
        for (var i = 0; i < Tiers.Count; i++)
            if (Tiers[i].FromRank <= rank && rank <= Tiers[i].ToRank) return i;
        return -1;
    }

    static string? Text(string? text) => string.IsNullOrEmpty(text) ? null : text;
}

/// <param name="Rewards">Null for one without a rank.</param>
public sealed record LeaderboardRowState(int Rank, string? Name, string? Avatar, bool IsSelf, bool HasScore, string? ValueText, IReadOnlyList<ItemAmount>? Rewards);

/// <param name="ResetsIn">For the board of the day, as long as there is another one.</param>
public sealed record LeaderboardTimesState(TimeSpan EndsIn, TimeSpan? ResetsIn)
{
    public bool IsOver => EndsIn <= TimeSpan.Zero;
    public bool IsEndingSoon => CampaignQueries.IsEndingSoon(EndsIn);
}

/// <param name="YourTier">-1 for a player without one.</param>
public sealed record LeaderboardRulesState(LeaderboardPeriodState Period, int YourTier);

/// <summary>How a board has ended.</summary>
public sealed class LeaderboardResultState(LeaderboardPeriodState period, DateTime dateUtc, PeriodRecord record, LeaderboardPeriod config)
{
    public LeaderboardPeriodState Period => period;
    public DateTime DateUtc => dateUtc;
    public int Rank { get; } = record.Rank;
    public string ValueText { get; } = LeaderboardMath.Format(record.Value, config.Display);
    public IReadOnlyList<ItemAmount> Items { get; } = record.Items ?? [];
    public string? MailId { get; } = string.IsNullOrEmpty(record.MailId) ? null : record.MailId;

    /// <summary>What of the items is in the campaign's purse already.</summary>
    public IReadOnlyList<ItemAmount> Own { get; init; } = [];
    public IReadOnlyList<LeaderboardResultRowState?> Top { get; } = record.Top ?? [];
}
