/*
 * Works out what the simulated players score from what the real one has done. His activity gives a
 * strength, his score and rest give a base, and Target joins both with a bot's ratio and spread.
 * Play takes a bot through its sessions and its final score in order of time, with a pending
 * reaction in between; RollReactions decides who reacts. New scores go through Set into scores and
 * reached, while nextTick and reactions hold what is still to come.
 */
using System.Globalization;

namespace Halvane.Framework;

// What the others score, and when.
public sealed partial class SimulatedLeaderboard
{
    /// <summary>How busy the player is, and how strong the others are therefore.</summary>
    public ActivityNow ActivityAt(long t)
    {
        // Both results are weighted means. Weights 1 and 3 with fills 1 and 0.5 give an activity
        // of 62.5; if the second is only half fresh, the effective one is 43.75. The fills are
        // read as they stand now, and t decides only how fresh they are.
        var (full, fresh, weights) = (0.0, 0.0, 0.0);
        foreach (var (row, fill, factor, _, _) in RowsAt(t))
        {
            var weight = Math.Max(0, row.Weight);
            full += fill * weight;
            fresh += factor * fill * weight;
            weights += weight;
        }
        var effective = weights > 0 ? 100 * fresh / weights : 0;
        return new(weights > 0 ? 100 * full / weights : 0, effective, LeaderboardMath.Interp(strength, effective));
    }

    public IReadOnlyList<ActivityRowNow> ActivityRowsAt(long t) =>
        [.. RowsAt(t).Select(one => new ActivityRowNow(one.Row, counts.GetValueOrDefault(one.Row.Key!), one.Fill, one.Fresh, one.Idle, one.Rise))];

    /// <summary>How far the others have gone on while the player rested.</summary>
    public double Lead(long t)
    {
        if (!IsRunOn || Value < 1) return 0;
        // Rest begins when the grace after the last value is over, and ends at LockAt.
        var rested = Math.Max(0, Math.Min(t, LockAt) - ValueAt - graceMs);
        // The rate is per millisecond. A total goes on at the player's own average, taken over a
        // day at least: 1000 points in two days without grace give 500 for a day of rest. The
        // lowest score uses parts of 1 / score, the unit in which Base adds it.
        var rate = isTotal ? Value / (double)Math.Max(ValueAt + graceMs - StartMs, Day)
            : isLowest ? perDay / (Value * (double)Day)
            : perDay * Math.Max(Value, Floor) / Day;
        return Lead0 + rate * rested;
    }

    /// <summary>What the others measure themselves by.</summary>
    public double Base(long t)
    {
        var lead = Lead(t);
        // For 60000 and a perDay of 0.1, a day of rest gives about 54545: the lead makes the score
        // smaller but never brings it to 0. A Value of 0 has no lead, so it isn't divided by.
        if (isLowest) return lead > 0 ? 1 / (lead + 1.0 / Value) : Value;
        // For a total the floor grows with the time gone by; otherwise it holds in full from the
        // start.
        return isTotal ? Math.Max(lead + Value, Progress(t) * Floor) : lead + Math.Max(Value, Floor);
    }

    /// <summary>The score that one of them ends with.</summary>
    public long FinalFor(int g, double strong, long t)
    {
        var target = Target(g, strong, t);
        // A target of 100.3 against a Value of 100 would round to a tie; Pass makes it 101. Where
        // the lowest wins, 99.7 becomes 99.
        return Pass(target, LeaderboardMath.FinalScore(target));
    }

    /// <summary>When one of them does something next.</summary>
    public long? NextTickAfter(int g, long atMs)
    {
        var bot = bots[g];
        var played = bot.PlayedBy(atMs);
        // After the last session comes the final score, if it lies before the end of the race.
        var next = played < bot.Sessions.Length ? bot.Sessions[played] : bot.FinalAt is { } final && final > atMs && final < EndMs ? final : (long?)null;
        // The comparison with a null next is false, so a reaction also counts when nothing else is
        // to come.
        return reactions[g] is { } reaction && reaction.At > atMs && !(next <= reaction.At) ? reaction.At : next;
    }

    public (int Count, long? Next) ReactionsWaiting() => (reactions.Count(static one => one is not null), reactions.Min(static one => one?.At));

    public (long? Score, long Reach) BotScore(int g) => (scores[g], reached[g]);

    public (long At, double Step)? PendingReaction(int g) => reactions[g];

    IEnumerable<(ActivityLink Row, double Fill, double Fresh, double? Idle, long? Rise)> RowsAt(long t)
    {
        for (var i = 0; i < rows.Length; i++)
        {
            // A row that never rose has no idle time and counts as fresh. Idle time stops growing
            // at LockAt.
            long? rise = rises.TryGetValue(rows[i].Key!, out var at) ? at : null;
            double? idle = rise is { } last ? Math.Max(0, Math.Min(t, LockAt) - last) / (double)Minute : null;
            yield return (rows[i], fills[i], rows[i].Fades && idle is { } minutes ? LeaderboardMath.Fresh(freshness, minutes) : 1, idle, rise);
        }
    }

    /// <summary>
    /// A race that locks no later than it starts counts as complete, which also avoids dividing by
    /// 0.
    /// </summary>
    double Progress(long t) => LockAt <= StartMs ? 1 : LeaderboardMath.Clamp01((t - StartMs) / (double)(LockAt - StartMs));

    double Target(int g, double strong, long t)
    {
        // An m above 1 is better than the base either way: 1.25 turns 100 into 125, or into 80
        // where the lowest wins.
        var m = ratios[g] * strong * (1 + bots[g].Spread);
        return isLowest ? Base(t) / m : Base(t) * m;
    }

    /// <summary>Whoever is ahead of the player by a hair stays ahead when scores are rounded.</summary>
    long Pass(double exact, long rounded) => isLowest
        ? exact < Value ? Math.Max(1, Math.Min(rounded, Value - 1)) : rounded
        : exact > Value ? Math.Max(rounded, Value + 1) : rounded;

    long SessionScore(RaceBot bot, double target, long atMs)
    {
        var exact = LeaderboardMath.SessionExact(target, bot.Start, bot.Pace, Progress(atMs), isLowest);
        return Pass(exact, LeaderboardMath.SessionRounded(exact, isLowest));
    }

    /// <summary>Nobody's score ever gets worse.</summary>
    void Set(int g, long score, long at)
    {
        var better = LeaderboardMath.Better(scores[g], score, isLowest);
        // An equal score keeps the time at which it was first reached.
        if (scores[g] != better) (scores[g], reached[g]) = (better, at);
    }

    /// <summary>Lets one of them do all that he does until a time, in order.</summary>
    void Play(RaceBot bot, long toMs)
    {
        // The tick counts through the sessions, then stands for the final score at
        // Sessions.Length; beyond that nothing is left.
        var (g, tick) = (bot.G, nextTick[bot.G]);
        while (true)
        {
            var next = tick < bot.Sessions.Length ? bot.Sessions[tick] : tick == bot.Sessions.Length && bot.FinalAt < EndMs ? bot.FinalAt : null;
            // An earlier reaction goes first, because a session builds on the score that it
            // leaves. At the same time the session goes first, and the reaction follows on the
            // next turn.
            if (reactions[g] is { } reaction && reaction.At <= toMs && !(next <= reaction.At)) PlayReaction(g, reaction.At, reaction.Step);
            if (next is not { } at || at > toMs) break;
            // Strength is taken at the time of the session, not at toMs, so catching up late
            // doesn't make old sessions use today's freshness.
            var strong = ActivityAt(at).Strength;
            Set(g, tick < bot.Sessions.Length ? SessionScore(bot, Target(g, strong, at), at) : FinalFor(g, strong, at), at);
            tick++;
        }
        nextTick[g] = tick;
    }

    void RollReactions(long at, React react)
    {
        var standing = Standing();
        var window = Math.Max(0, react.Ranks ?? React.DefaultRanks);
        // With a window of 3 and the player in place 5, places 2 to 8 can react. Those without a
        // score have rank 0 and stay out.
        var near = standing.Rows.Where(row => !row.IsPlayer && row.Rank >= 1 && Math.Abs(row.Rank - standing.Rank) <= window).Select(static row => row.G).ToHashSet();
        var (chance, delay, step) = (Math.Max(0, react.ChancePercent ?? React.DefaultChancePercent) / 100.0,
            MinMax.OrElse(react.DelaySeconds, React.DefaultDelaySeconds), MinMax.OrElse(react.StepPercent, React.DefaultStepPercent));
        // Seeded by race and moment, so the same moment rolls the same dice again.
        var dice = new SplitMix64(LeaderboardMath.Fnv1a64(string.Create(CultureInfo.InvariantCulture, $"{Seed}|react|{at}")));
        foreach (var bot in bots)
        {
            // Each has his own three draws, whether he needs them or not.
            var (does, when, far) = (dice.NextDouble(), dice.NextDouble(), dice.NextDouble());
            // One who already has a reaction waiting keeps it, and after his final score nobody
            // reacts.
            if (!near.Contains(bot.G) || !(does < chance) || reactions[bot.G] is not null || bot.FinalAt <= at) continue;
            var time = at + (long)Math.Floor(delay.At(when) * 1000);
            if (time < Math.Min(bot.FinalAt ?? EndMs, EndMs)) reactions[bot.G] = (time, step.At(far) / 100);
        }
        // Plays at once what is already due, such as a reaction without delay.
        for (var g = 0; g < bots.Length; g++)
            if (reactions[g] is { } waiting && waiting.At <= at) PlayReaction(g, waiting.At, waiting.Step);
    }

    /// <summary>He goes a part of the way to where he would be after his next session.</summary>
    void PlayReaction(int g, long at, double step)
    {
        // Cleared first, so the reaction is used up even if it changes nothing.
        reactions[g] = null;
        if (scores[g] is not { } has) return;
        var wants = LeaderboardMath.SessionExact(Target(g, ActivityAt(at).Strength, at), bots[g].Start, bots[g].Pace, Progress(at), isLowest);
        if (isLowest ? wants >= has : wants <= has) return;
        // From 400 towards 500 with a step of 0.3 he gets to 430. Where the lowest wins the
        // difference is negative, and the same sum leads down.
        var exact = has + (wants - has) * step;
        Set(g, Pass(exact, LeaderboardMath.SessionRounded(exact, isLowest)), at);
    }
}
