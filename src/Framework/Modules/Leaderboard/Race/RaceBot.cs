namespace Halvane.Framework;

/// <summary>One who is played: all that is certain of him from the start. It is never stored, but drawn again each time.</summary>
/// <param name="Spread">How much better or worse he is than his place.</param>
/// <param name="Start">The share of his target that he begins with.</param>
/// <param name="Jump">When he takes his last place, if there is a time for that.</param>
/// <param name="Sessions">When he plays.</param>
public sealed record RaceBot(int G, int Type, double Spread, double Start, double Pace, long FirstPlay,
    long? Jump, long? FinalAt, long[] Sessions, ulong NameRoll, ulong AvatarRoll)
{
    /// <summary>How many of his sessions lie before a time, or at it.</summary>
    public int PlayedBy(long time)
    {
        var next = Array.BinarySearch(Sessions, time);
        return next < 0 ? ~next : next + 1;
    }
}

/// <summary>Draws the players of a lobby. Saved races count on each of them coming out the same: nothing here may be drawn in another order.</summary>
static class RaceBots
{
    public static List<RaceType> TypesOf(LeaderboardBots bots, int count)
    {
        var (start, interval) = (MinMax.OrElse(bots.StartPercent, LeaderboardBots.DefaultStartPercent),
            MinMax.OrElse(bots.IntervalMinutes, LeaderboardBots.DefaultIntervalMinutes));
        BotType[] types = [.. bots.Types?.OfType<BotType>() ?? []];
        if (types.Length == 0) return [new("Default", 1, 1, start, interval, count)];
        var counts = LeaderboardMath.TypeCounts([.. types.Select(static type => type.Weight ?? 0)], count);
        return [.. types.Select((type, i) => new RaceType(type.Name ?? $"Type {i + 1}", type.Weight ?? 0, type.Pace ?? 1,
            MinMax.OrElse(type.StartPercent, start), MinMax.OrElse(type.IntervalMinutes, interval), counts[i]))];
    }

    /// <param name="locks">The start and end of the time in which everybody takes his last place; null for none.</param>
    public static RaceBot[] Draw(int count, double spread, MinMax firstPlay, IReadOnlyList<RaceType> types, string seed, long start, long end, (long From, long To)? locks)
    {
        var lobby = new SplitMix64(LeaderboardMath.Fnv1a64(seed));
        var seeds = new ulong[count];
        for (var i = 0; i < count; i++) seeds[i] = lobby.Next();
        List<int> order = [.. types.SelectMany(static (type, i) => Enumerable.Repeat(i, type.Count))];
        for (var i = count - 1; i >= 1; i--)
        {
            var other = (int)(lobby.Next() % (ulong)(i + 1));
            (order[i], order[other]) = (order[other], order[i]);
        }

        var bots = new RaceBot[count];
        for (var g = 0; g < count; g++)
        {
            var (own, type) = (new SplitMix64(seeds[g]), types[order[g]]);
            var deviation = (2 * own.NextDouble() - 1) * spread;
            var begins = type.Start.At(own.NextDouble()) / 100;
            var first = start + (long)Math.Floor(firstPlay.At(own.NextDouble()) * SimulatedLeaderboard.Minute);
            var u = own.NextDouble();
            long? jump = locks is { } time ? time.From + (long)Math.Floor(u * (time.To - time.From)) : null;
            var (name, avatar) = (own.Next(), own.Next());
            List<long> sessions = [];
            for (var at = first; at < Math.Min(jump is { } last ? Math.Max(last, first) : end, end);
                at += Math.Max(1, (long)Math.Floor(type.Interval.At(own.NextDouble()) * SimulatedLeaderboard.Minute))) sessions.Add(at);
            bots[g] = new(g, order[g], deviation, begins, type.Pace, first, jump, jump is { } leap ? Math.Max(leap, first) : null, [.. sessions], name, avatar);
        }
        return bots;
    }
}
