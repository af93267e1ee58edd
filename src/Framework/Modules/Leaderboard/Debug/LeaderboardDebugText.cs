/*
 * Formats leaderboard values as short English text for the debug sections. The small helpers cover
 * numbers, times, tiers and rewards, and the longer ones combine them to describe a source, the
 * gap to the next tier, or how the simulated bots are moving. They only read what they are given,
 * with times as Unix milliseconds or UTC dates, and unknown values mostly become the shared dash
 * or a few plain words.
 */
using System.Globalization;

namespace Halvane.Framework;

/// <summary>How a board's values are written for developers.</summary>
static class LeaderboardDebugText
{
    const string Nothing = LeaderboardDebugSection.Nothing;

    static readonly CultureInfo Plain = CultureInfo.InvariantCulture;

    public static string Or(string? text) => string.IsNullOrEmpty(text) ? Nothing : text;

    public static string YesNo(bool value) => value ? "yes" : "no";

    public static string Num(double value, string format = "0.##") => value.ToString(format, Plain);

    /// <summary>
    /// Takes a share, not a percentage: 0.256 becomes "25.6 %".
    /// </summary>
    public static string Pct(double share) => Num(share * 100, "0.#") + " %";

    public static string Utc(DateTime utc) => utc.ToString("yyyy-MM-dd HH:mm:ss", Plain) + " UTC";

    public static string Utc(long ms) => Utc(DateTime.UnixEpoch.AddMilliseconds(ms));

    /// <summary>
    /// Null, 0 and negative times count as not set and give the dash.
    /// </summary>
    public static string Stamp(long? ms) => ms is > 0 and var known ? DateTime.UnixEpoch.AddMilliseconds(known).ToString("MM-dd HH:mm:ss", Plain) : Nothing;

    /// <summary>
    /// Negative spans become 0. Days are written apart because the hh pattern holds only the hours
    /// within a day: 90,061,000 ms reads "1d 01:01:01".
    /// </summary>
    public static string Duration(long ms)
    {
        var time = TimeSpan.FromMilliseconds(Math.Max(0, ms));
        return (time.Days > 0 ? $"{time.Days}d " : "") + time.ToString(@"hh\:mm\:ss", Plain);
    }

    public static string When(long at, long now) => at > now ? "in " + Duration(at - now) : $"started {Duration(now - at)} ago";

    public static string Score(long value, LeaderboardDisplay? display) => string.Create(Plain, $"{LeaderboardMath.Format(value, display)} ({value})");

    /// <summary>
    /// Tiers are indexed from 0 but shown from 1, so index 0 reads "tier 1" and -1 reads "no tier".
    /// </summary>
    public static string TierText(int tier) => tier < 0 ? "no tier" : $"tier {tier + 1}";

    public static string RewardsText(IReadOnlyCollection<ItemAmount>? rewards) =>
        " · " + (rewards is { Count: > 0 } ? string.Join(", ", rewards.Select(static one => string.Create(Plain, $"{one.ItemId} ×{one.Amount}"))) : "no reward");

    public static string RangeText(MinMax? range) => range is null ? Nothing : $"{range.Min}–{range.Max}";

    public static string Points(string label, IReadOnlyCollection<(double X, double Y)> points, string format) =>
        points.Count == 0 ? "none" : string.Join(" · ", points.Select(point => $"{label} {Num(point.X)} → {Num(point.Y, format)}"));

    public static string SourceText(ValueSource? source) => source switch
    {
        null => "none",
        { IsNumber: true } => $"number {source.NodeId} / {source.Value}",
        { IsItem: true } => $"item {source.Item} (every grant by a module of the event)",
        _ => "not set",
    };

    /// <summary>
    /// The first link that is set decides, so the order matters if a row has more than one.
    /// </summary>
    public static string KindText(ActivityLink row) => row switch
    {
        { Source: not null } => "MODULE",
        { Earned: not null } => "ITEM",
        { Signal: not null } => "GAME",
        { Event: not null } => "EVENT",
        { Player: not null } => "PLAYER",
        _ => "?",
    };

    public static string MeasureText(ActivityLink row) => row.Check is not { } check ? $"full at {row.FullAt}"
        : $"check {check.Op switch { ActivityCheck.OpAtLeast => "≥", ActivityCheck.OpAtMost => "≤", ActivityCheck.OpEqual => "=", var other => other }} {check.Value}";

    /// <summary>What the player lacks for better rewards, or how far he is ahead.</summary>
    public static string NextTierText(LeaderboardPeriod period, LeaderboardStanding standing, int rank)
    {
        if (rank < 1) return Nothing;
        var tier = rank == 1 ? null : period.NextTierAbove(rank);
        if (rank > 1 && tier is null) return "none above your rank";
        // The rival is the entry at the last rank that still earns the better tier, or rank 2 when
        // the player leads. If that entry isn't in Top, the gap stays unknown.
        var other = standing.Top.FirstOrDefault(entry => !entry.IsSelf && entry.Rank == (tier?.ToRank ?? 2));
        // Positive means the player is ahead. Where the lowest score wins the sign is turned: 120
        // against 150 gives -30, times -1, so ahead by 30.
        var ahead = other is { HasScore: true } ? (standing.Self.Score - other.Score) * (period.IsLowest ? -1 : 1) : (long?)null;
        if (tier is null) return ahead is { } lead ? $"you're #1, ahead by {LeaderboardMath.Format(Math.Max(0, lead), period.Display)}" : "you're #1";
        // Being behind is a negative lead, so it is negated to get the distance. A tie still asks
        // for at least 1, and the sign in front shows which way the score has to move.
        var gap = ahead is { } behind ? (period.IsLowest ? "-" : "+") + LeaderboardMath.Format(Math.Max(1, -behind), period.Display) : "?";
        return $"{gap} to reach #{tier.ToRank} ({TierText(period.RankTiers!.IndexOf(tier))}{RewardsText(tier.Rewards)})";
    }

    public static string RunOnText(SimulatedLeaderboard race, long now)
    {
        if (!race.IsRunOn) return "off";
        if (race.RunOnFrom is not { } from) return Nothing + " (no number yet)";
        // The cases are tried in order: a start still to come is counted down, a start at or after
        // the lock is named as such, and only then does the lock decide between running and
        // stopped.
        var state = now < from ? "in " + Duration(from - now) : from >= race.LockAt ? "not before the lock" : now < race.LockAt ? "running" : "stopped (lock)";
        return $"{state} · from {Utc(from)} · lead {Num(race.Lead(now), "0.###")} (lead0 {Num(race.Lead0, "0.###")})";
    }

    /// <summary>
    /// "None waiting" covers the case where the count or the next time is missing.
    /// </summary>
    public static string ReactText(SimulatedLeaderboard race, long now) =>
        !race.IsReact ? "off" : race.ReactionsWaiting() is ({ } count, { } next) ? $"{count} waiting · next in {Duration(next - now)} ({Stamp(next)})" : "none waiting";
}
