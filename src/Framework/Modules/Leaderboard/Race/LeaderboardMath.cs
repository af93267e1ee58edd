/*
 * Holds the arithmetic of a simulated board: curves, shares, chances, scores, seeds and the text
 * of a score. SimulatedLeaderboard calls it with its own state, and RaceBots uses TypeCounts and
 * Fnv1a64 to draw a lobby. Interp is the base of both the strength and the ratio curve, and
 * RankStatsAt adds up BeatChance over the places. Scores and draws are worked out again from these
 * results, so another rounding or hash also changes races that are under way.
 */
using System.Globalization;
using System.Text;

namespace Halvane.Framework;

/// <summary>What a player can expect of a board, with the others as strong as they are.</summary>
public readonly record struct RankStats(int Rank, int Best, int Worst, double Expected, double Rank1Chance);

/// <summary>The sums behind a board. None of them remembers anything.</summary>
public static class LeaderboardMath
{
    /// <summary>Between two points a curve bends as growth does; towards 0 it is a straight line.</summary>
    public static double Interp(IReadOnlyList<(double X, double Y)>? points, double x)
    {
        // The points have to be in ascending order of X. Before the first and after the last the
        // curve is flat, and without points it is 0.
        if (points is not { Count: > 0 }) return 0;
        if (x <= points[0].X) return points[0].Y;
        for (var i = 1; i < points.Count; i++)
        {
            var (a, b) = (points[i - 1], points[i]);
            // An exact hit is answered first, so a point after a 0 still gives its own value.
            if (b.X == x) return b.Y;
            if (x > b.X) continue;
            // Growth by a factor can't leave 0, so the curve stays there until the next point is
            // reached.
            if (a.Y == 0) return 0;
            // Between (10, 1) and (20, 4), x = 15 gives 1 * 4^0.5 = 2. Between (10, 4) and (20, 0)
            // it gives 2 too, on a straight line.
            return b.Y == 0 ? a.Y * (b.X - x) / (b.X - a.X) : a.Y * Math.Pow(b.Y / a.Y, (x - a.X) / (b.X - a.X));
        }
        return points[^1].Y;
    }

    /// <summary>
    /// Keeps the order of the list, which Interp relies on. Without bots or a curve it is empty,
    /// and the strength is then 0.
    /// </summary>
    public static List<(double X, double Y)> StrengthPoints(LeaderboardBots? bots) =>
        [.. bots?.StrengthCurve?.OfType<StrengthPoint>().Select(static one => ((double)one.Activity, one.Strength)) ?? []];

    public static List<(double X, double Y)> RatioPoints(LeaderboardBots? bots) =>
        [.. bots?.Ratios?.OfType<RatioPoint>().Select(static one => ((double)one.Rank, one.Ratio)) ?? []];

    public static double StrengthAt(LeaderboardBots? bots, double activity) => Interp(StrengthPoints(bots), activity);

    public static double RatioAt(LeaderboardBots? bots, int rank) => Interp(RatioPoints(bots), rank);

    /// <summary>How full one row of activity is, from 0 to 1.</summary>
    public static double Fill(ActivityLink? row, double count) => row switch
    {
        null => 0,
        { Check: { } check } => check.IsMet(count) ? 1 : 0,
        { FullAt: > 0 and var full } => Math.Min(1, Math.Max(0, count) / full),
        _ => 0,
    };

    /// <summary>How much of it still counts after so many minutes.</summary>
    public static double Fresh(Freshness? freshness, double idleMinutes)
    {
        // A grace below one minute turns fading off altogether, not just the waiting time.
        var grace = Math.Max(0, freshness?.GraceMinutes ?? 0);
        if (grace < 1 || idleMinutes <= grace) return 1;
        var (floor, decay) = ((freshness!.FloorPercent ?? 0) / 100.0, Math.Max(0, freshness.DecayMinutes ?? 0));
        // With 60 minutes of grace, 100 of decay and a floor of 20 percent, 110 idle minutes give
        // 1 - 50 * 0.8 / 100 = 0.6. Without decay it drops to the floor at once.
        return decay < 1 ? floor : Math.Max(floor, 1 - (idleMinutes - grace) * (1 - floor) / decay);
    }

    /// <summary>Shares out players among types by weight; what doesn't divide goes to the largest remainders.</summary>
    public static int[] TypeCounts(IReadOnlyList<double>? weights, int bots)
    {
        var counts = new int[weights?.Count ?? 0];
        if (counts.Length == 0) return counts;
        var sum = weights!.Sum(static weight => Math.Max(0, weight));
        // With no positive weight the first type gets everybody, so that the counts still add up
        // to bots.
        if (!(sum > 0))
        {
            counts[0] = bots;
            return counts;
        }
        var shares = weights!.Select(weight => Math.Max(0, weight) / sum * bots).ToArray();
        for (var i = 0; i < counts.Length; i++) counts[i] = (int)Math.Floor(shares[i]);
        // Three equal weights and 10 bots give 3 each, and the one left over goes to the first,
        // since the sort keeps the order of equals. RaceBots.Draw needs a type for each bot, so
        // the sum has to be exact.
        foreach (var i in Enumerable.Range(0, counts.Length).OrderByDescending(i => shares[i] - Math.Floor(shares[i])).Take(bots - counts.Sum()).ToArray()) counts[i]++;
        return counts;
    }

    /// <summary>The chance that one of the others ends before the player.</summary>
    public static double BeatChance(double m0, double spread) => spread <= 0 ? m0 > 1 ? 1 : 0 : Clamp01((1 - (1 / m0 - 1) / spread) * 0.5);

    public static RankStats RankStatsAt(LeaderboardBots? bots, int lobbySize, double strength)
    {
        var (spread, ratios) = ((bots?.SpreadPercent ?? 0) / 100.0, RatioPoints(bots));
        // Ranks start at 1 for the player himself, who is also counted in lobbySize; the loop
        // therefore covers lobbySize - 1 others.
        var (rank, best, worst, expected, first) = (1, 1, 1, 1.0, 1.0);
        for (var place = 1; place < lobbySize; place++)
        {
            var m = Interp(ratios, place) * strength;
            // The spread is taken as even on both sides: an m of 1 gives 0.5, and 0.95 with a
            // spread of 0.1 about 0.24. The test for m > 0 keeps BeatChance from dividing by 0.
            var chance = m > 0 ? BeatChance(m, spread) : 0;
            if (m > 1) rank++;
            if ((1 - spread) * m > 1) best++;
            if ((1 + spread) * m > 1) worst++;
            expected += chance;
            // Being first means that none of the others beats the player, so the chances of that
            // are multiplied.
            first *= 1 - chance;
        }
        return new(rank, best, worst, expected, first);
    }

    /// <summary>
    /// Halves go up, 2.5 to 3, where Math.Round would by default go to the even 2.
    /// </summary>
    public static long FinalScore(double target) => (long)Math.Floor(target + 0.5);

    /// <summary>How far somebody has come on the way to his target.</summary>
    public static double SessionExact(double target, double start, double pace, double progress, bool isLowest)
    {
        // The share runs from start at progress 0 to 1 at progress 1. For a target of 1000, a
        // start of 0.2, pace 1 and half the way it is 0.6: 600 points, or about 1667 where the
        // lowest wins.
        var share = start + (1 - start) * Math.Pow(progress, pace);
        return isLowest ? target / share : target * share;
    }

    /// <summary>
    /// Rounds to the worse side, so that a score on the way doesn't get past its exact value.
    /// </summary>
    public static long SessionRounded(double exact, bool isLowest) => (long)(isLowest ? Math.Ceiling(exact) : Math.Floor(exact));

    public static long SessionScore(double target, double start, double pace, double progress, bool isLowest) =>
        SessionRounded(SessionExact(target, start, pace, progress, isLowest), isLowest);

    public static long Better(long? a, long b, bool isLowest) => a is not { } known ? b : isLowest ? Math.Min(known, b) : Math.Max(known, b);

    public static string Seed(string? userId, string? campaignId, string? nodeId, string? period, string? key) => string.Join('|', userId, campaignId, nodeId, period, key);

    /// <summary>
    /// FNV-1a over the UTF-8 bytes; the product is meant to wrap at 64 bits. string.GetHashCode
    /// would not do, as it differs from one run of the program to the next.
    /// </summary>
    public static ulong Fnv1a64(string? text)
    {
        var hash = 0xcbf29ce484222325;
        foreach (var one in Encoding.UTF8.GetBytes(text ?? "")) hash = (hash ^ one) * 0x100000001b3;
        return hash;
    }

    public static string Format(long value, LeaderboardDisplay? display)
    {
        // For times the value is in milliseconds: 83456 is written 01:23.456, and 3723456 as
        // 01:02:03 without the rest. Below 0 counts as 0.
        value = Math.Max(0, value);
        var (hours, minutes, seconds) = (value / 3_600_000, value % 3_600_000 / 60_000, value % 60_000 / 1000);
        return display?.Format switch
        {
            LeaderboardDisplay.FormatTime when hours == 0 => string.Create(CultureInfo.InvariantCulture, $"{minutes:00}:{seconds:00}.{value % 1000:000}"),
            LeaderboardDisplay.FormatTime => string.Create(CultureInfo.InvariantCulture, $"{hours:00}:{minutes:00}:{seconds:00}"),
            LeaderboardDisplay.FormatShort => NumberText.Short(value, Math.Clamp(display.Decimals, 0, 2)),
            _ => value.ToString("N0", Texts.Numbers),
        };
    }

    public static double Clamp01(double x) => x < 0 ? 0 : x > 1 ? 1 : x;
}
