/*
 * Writes five parts of a debug report on one leaderboard period: activity rows, time tracking, the
 * board, bot settings and reward tiers. The methods don't call each other; each takes the section
 * to write to and a Look that carries the period, race and time. Single figures go in through
 * Stat. For a grid, Table names the columns first, and the Row calls after it give their cells in
 * that order.
 */
using static Halvane.Framework.LeaderboardDebugText;

namespace Halvane.Framework;

// What the others on a board follow, and what each of them is at.
public sealed partial class LeaderboardModule
{
    void DebugActivity(LeaderboardDebugSection section, Look look)
    {
        // Without bot settings fresh is null, which reads the same below as a grace of 0: the fade
        // is off.
        var (fresh, rows) = (look.Period.Bots?.Freshness, look.Race.ActivityRowsAt(look.Now));
        section
            .Stat("Freshness", fresh?.GraceMinutes is not >= 1 ? "off (rows never fade)"
                : $"a row fades after {fresh.GraceMinutes} min without a rise, to {fresh.FloorPercent ?? 0} % over {fresh.DecayMinutes ?? 0} min (frozen from the settle lock)")
            .Stat("Rows", $"{rows.Count} · weights add up to {rows.Sum(static one => Math.Max(0, one.Row.Weight))}")
            .Table("Kind", "Row", "Weight", "Measure", "x", "Live", "Fill", "Fresh", "Idle", "Last rise");
        // Live is filled for player rows alone, and says "unread" both when there is no reader and
        // when the read fails.
        foreach (var (row, x, fill, factor, idle, rise) in rows)
            section.Row(KindText(row), row.Key, $"{row.Weight}", MeasureText(row), $"{x}",
                !row.IsPlayer ? "" : fields?.TryRead(row.Player, out var live) is true ? $"{live}" : "unread",
                Num(fill), row.Fades ? Num(factor) : "no fade", idle is { } minutes ? Num(minutes, "0.#") + " min" : LeaderboardDebugSection.Nothing, Stamp(rise));
        section.Note("Fill only rises (the race's best). x of a PLAYER row is the value the race last read; Live is the game's now (read at the next report).");
    }

    /// <summary>
    /// Takes the unsaved time from PendingMs and not from Flush, so that showing the report doesn't
    /// move Since or use up the stretch.
    /// </summary>
    void DebugTracking(LeaderboardDebugSection section, Look look)
    {
        var (record, now) = (look.Record, look.Now);
        // The reason for not counting is found by elimination: the clock is named when the module
        // is playable and the event hasn't ended. Any further cause needs its own arm here, or it
        // shows as the clock.
        section
            .Stat("Counting", IsCounting ? "yes" : !IsPlayable ? $"no: not playable ({Context.State})"
                : UtcNow >= CampaignEndUtc ? "no: the event ended" : "no: the clock is not trusted")
            .Stat("App", tracker.IsPaused ? "in the background" : "in the foreground")
            .Stat("Open", tracker.IsOpen ? string.Join(", ", tracker.OpenIds) : "nothing of the campaign")
            .Stat("Stretch", tracker.Since is not { } since ? "none (nothing open, or the app is in the background)"
                : $"since {Utc(since)} · counted {Duration(tracker.StretchMs)} of {Duration(LeaderboardActivityTracker.StretchCapMs)} · not saved yet {Duration(tracker.PendingMs(now))}");
        // Whole minutes are rounded down, with the exact figure behind: 119,999 ms shows as 1.
        Counted(ActivityLink.EventPlayMinutes, $"{(record?.PlayMs ?? 0) / LeaderboardActivityTracker.Minute} ({record?.PlayMs ?? 0} ms)");
        // A missing record and a LastVisit of 0 both read "none yet". Exactly 30 min after the
        // last visit it says "now", which agrees with the comparison in Visit.
        Counted(ActivityLink.EventVisits, record is not { LastVisit: > 0 and var visit } ? "none yet"
            : $"last {Utc(visit)} · the next counts {(visit + LeaderboardActivityTracker.VisitGapMs is var next && next > now ? "in " + Duration(next - now) : "now")}");
        Counted(ActivityLink.EventActiveDays, record?.LastActiveDay is { } day ? $"last game day {day}" : "none yet");
        Counted(ActivityLink.EventModulesPlayed, record?.Played is { Count: > 0 } played ? $"{played.Count}: {string.Join(", ", played)}" : "none");
        section.Note("A stretch counts while the hub or a module of the campaign is open with the app in front, at most 30 min, "
            + "and only when saved (a report, a close, a pause); a kill loses its unsaved part. A visit needs 30 min since the last one counted.");

        void Counted(string id, string text) => section.Stat(id, text + (Uses(look.Period, id) ? "" : " · no row reads it"));
    }

    void DebugBoard(LeaderboardDebugSection section, Look look)
    {
        var (race, display) = (look.Race, look.Period.Display);
        section.Stat("Rows", $"{look.Rows.Count} · {look.Rows.Count(static row => row.Score is null)} bots before their first play ({LeaderboardDebugSection.Nothing})")
            .Table("Rank", "Name", "Who", "Score", "Reached", "Type", "Pace", "Start", "Spread", "First play", "Sessions", "Next tick", "J (final from)", "Final now", "Reaction");
        // Zip pairs by position and stops at the shorter list, so Rows and Standing.Top must be in
        // the same order, or names stand beside the wrong scores.
        foreach (var (row, entry) in look.Rows.Zip(look.Standing.Top))
        {
            var (rank, score) = (row.Rank > 0 ? $"{row.Rank}" : LeaderboardDebugSection.Nothing,
                row.Score is { } value ? LeaderboardMath.Format(value, display) : LeaderboardDebugSection.Nothing);
            if (row.IsPlayer)
            {
                // The player fills five of the fifteen columns and skips the bot lookups below.
                section.MarkNext().Row(rank, entry.Name, "YOU", score, Stamp(row.Reach));
                continue;
            }
            var (bot, next, reaction) = (race.Bots[row.G], race.NextTickAfter(row.G, look.Now), race.PendingReaction(row.G));
            // A reaction due at the same moment as the final jump is called a reaction. With
            // neither a next tick nor a reaction, null equals null and gives that word too, but
            // the row drops it when next is null.
            var kind = next == reaction?.At ? " reaction" : next == bot.FinalAt ? " jump" : " session";
            section.Row(rank, entry.Name, $"bot {bot.G}", score, Stamp(row.Reach), race.Types[bot.Type].Name, Num(bot.Pace),
                Pct(bot.Start), Num(bot.Spread * 100, "+0.0;-0.0;0.0") + " %", Stamp(bot.FirstPlay),
                $"{bot.PlayedBy(look.Now)} / {bot.Sessions.Length}", next is null ? LeaderboardDebugSection.Nothing : Stamp(next) + kind, Stamp(bot.FinalAt),
                LeaderboardMath.Format(race.FinalFor(bot.G, look.Activity.Strength, look.Now), display), reaction is { } waits ? $"{Stamp(waits.At)} · {Pct(waits.Step)}" : "");
        }
        section.Note("Ties: who reached the score first. Final now: the bot's settle score with your number and Bot strength now (it never shows worse than its score). "
            + "Sessions: played / all before J. Times are UTC.");
    }

    static void DebugBots(LeaderboardDebugSection section, Look look)
    {
        var (period, bots) = (look.Period, look.Period.Bots ?? new());
        // OrElse takes the default as a whole when either end is missing: a reaction delay with
        // Min 10 and no Max shows the default 30 to 180.
        section
            .Stat("Spread", $"{bots.SpreadPercent} %")
            .Stat("First play", RangeText(MinMax.OrElse(bots.FirstPlayMinutes, LeaderboardBots.DefaultFirstPlayMinutes)) + " min after the race starts")
            .Stat("Score floor", (bots.FloorValue is >= 1 and var floor ? Score(floor, period.Display) : "off") + (period.IsLowest ? " (ignored on Lowest)" : ""))
            .Stat("Run on", bots.RunOn is not { } run ? "off" : $"after {run.GraceMinutes ?? 0} min · "
                + (period.RankBy == LeaderboardPeriod.RankTotal ? "at your average pace" : $"{Num(run.PercentPerDay ?? 0)} % of the best a day"))
            .Stat("React", bots.React is not { } react ? "off"
                : $"± {react.Ranks ?? React.DefaultRanks} ranks · {react.ChancePercent ?? React.DefaultChancePercent} % each"
                    + $" · {RangeText(MinMax.OrElse(react.DelaySeconds, React.DefaultDelaySeconds))} s later · {RangeText(MinMax.OrElse(react.StepPercent, React.DefaultStepPercent))} % of the way")
            .Stat("Strength curve", Points("activity", LeaderboardMath.StrengthPoints(bots), "0.###"))
            .Stat("Ratios", Points("rank", LeaderboardMath.RatioPoints(bots), "0.###"))
            .Table("Type", "Weight", "Bots", "Pace", "Start %", "Every (min)");
        foreach (var type in look.Race.Types) section.Row(type.Name, Num(type.Weight), $"{type.Count}", Num(type.Pace), RangeText(type.Start), RangeText(type.Interval));
    }

    static void DebugRewards(LeaderboardDebugSection section, Look look)
    {
        // OfType drops empty entries, so the tier numbers count what is left: with an empty second
        // entry, the third is shown as tier 2.
        if (look.Period.RankTiers?.OfType<RankTier>().ToArray() is not { Length: > 0 } tiers)
        {
            section.Note("No reward tiers.");
            return;
        }
        section.Table("Tier", "Ranks", "Rewards");
        for (var i = 0; i < tiers.Length; i++)
        {
            // Marks the first tier that holds the player's rank, and must come before the Row call
            // it acts on.
            if (tiers[i].Contains(look.Rank) && section.MarkedRow < 0) section.MarkNext();
            // The cut drops the first three characters of RewardsText, so a change to how that
            // text begins must be made here too.
            section.Row($"{i + 1}", $"#{tiers[i].FromRank}" + (tiers[i].ToRank == tiers[i].FromRank ? "" : $"–{tiers[i].ToRank}"), RewardsText(tiers[i].Rewards)[3..]);
        }
    }
}
