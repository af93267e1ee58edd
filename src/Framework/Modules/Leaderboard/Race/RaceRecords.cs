namespace Halvane.Framework;

/// <summary>A way to play, and how many play like that.</summary>
public sealed record RaceType(string Name, double Weight, double Pace, MinMax Start, MinMax Interval, int Count);

/// <summary>A place on the board, without names.</summary>
/// <param name="G">The number of the one who is played; -1 for the player.</param>
/// <param name="Reach">When he came so far.</param>
/// <param name="Rank">0 for one without a score.</param>
public readonly record struct RaceRow(int G, long? Score, long Reach, int Rank)
{
    public const int Player = -1;

    public bool IsPlayer => G == Player;
}

/// <param name="Rank">The player's; 0 if he isn't on it.</param>
public sealed record RaceStanding(IReadOnlyList<RaceRow> Rows, int Rank);

/// <summary>How busy the player is, and what that makes of the others.</summary>
public readonly record struct ActivityNow(double Activity, double Effective, double Strength);

public readonly record struct ActivityRowNow(ActivityLink Row, long X, double Fill, double Fresh, double? IdleMinutes, long? RiseAt);

/// <summary>A place on the board as it is shown.</summary>
public sealed record LeaderboardEntry(int Rank, string PlayerId, string? Name, long Score, string? Avatar, bool IsSelf, bool HasScore);

public sealed record LeaderboardStanding(IReadOnlyList<LeaderboardEntry> Top, LeaderboardEntry Self, bool IsFinal);
