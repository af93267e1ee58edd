/*
 * Flies simulated battles on parallel threads and averages them into text tables, one comparing
 * ships as Markdown, the other judging stage after stage. Both ways in silence the console, list
 * their trials as plain tuples, let Trial.Of fly each one, then group the results by what a row or
 * cell stands for. Seeds run from 1 to the given count, so every group averages over the same
 * seeds. Stage numbers count from 1, hence the index one lower into StoryStage.All.
 */
using Halvane.Game.Debug;

namespace Halvane.Tools;

/// <summary>Lets the autopilot fly stages of the story, and says how hard they are.</summary>
static class Trials
{
    /// <summary>How long every ship needs for some stages, and how often it is hit there.</summary>
    public static void PrintShips(int seeds, int[] stages, IMountInfo.MountType[] only)
    {
        // Must be taken before the console is silenced, as it is the only way left to write the
        // table.
        var table = Console.Out;
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        // The headings follow the given list while the cells follow groups by stage, so the stages
        // have to be distinct for the columns to match.
        table.WriteLine("|ship|" + string.Join("|", stages.Select(static stage => $"{StoryStage.All[stage - 1].Name}")) + "|");
        var trials = from ship in ShipRoster.Ships
                     where only is [] || only.Contains(ship.Type)
                     from stage in stages
                     from seed in Enumerable.Range(1, seeds)
                     select (ship.Type, Stage: stage, Seed: seed);
        // Results come back in the order of the query, which keeps the cells under their headings
        // though the trials end in any order.
        var flown = trials.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(static trial => (trial.Type, trial.Stage, How: Trial.Of(trial.Stage, Team.Grown, trial.Seed, ship: trial.Type)));
        // Each win counts 100 and each loss 0, so the average is the percentage: three wins in
        // four seeds give 75 %.
        foreach (var ship in flown.GroupBy(static trial => trial.Type))
            table.WriteLine($"|{ship.Key}|" + string.Join("|", ship.GroupBy(static trial => trial.Stage, static trial => trial.How).Select(static all =>
                $"{all.Average(static trial => trial.IsWon ? 100 : 0):0} % {all.Average(static trial => trial.Seconds):0} s {all.Average(static trial => trial.Hits):0.0}")) + "|");
    }

    public static void Print(int first, int last, int seeds, Autopilot.Skill skill, int losses)
    {
        // The battles have much to say, which nobody wants to know here.
        var table = Console.Out;
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        table.WriteLine("stage  team    won   hits   at the boss   minutes   boss    gun   up after   targets   empty   stars          lost in wave");
        // Both ends are included: first 4 and last 6 give three stages, 4, 5 and 6.
        var trials = from stage in Enumerable.Range(first, last - first + 1)
                     // Who has upgraded nothing gets no further than the third chapter.
                     from team in stage > 15 ? [Team.Grown] : Enum.GetValues<Team>()
                     from seed in Enumerable.Range(1, seeds)
                     select (Stage: stage, Team: team, Seed: seed);
        var flown = trials.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(trial => (trial.Stage, trial.Team, How: Trial.Of(trial.Stage, trial.Team, trial.Seed, skill: skill, losses: losses)));
        foreach (var group in flown.GroupBy(static trial => (trial.Stage, trial.Team)))
        {
            Trial[] all = [.. group.Select(static trial => trial.How)];
            var name = StoryStage.All[group.Key.Stage - 1];
            // Only trials with time at the boss count for its columns. Without any they stay
            // blank, since Average throws on an empty sequence.
            var bosses = all.Where(static trial => trial.BossSeconds > 0).ToArray();
            // Repeats are kept, so two losses in wave 3 show as "3 3".
            var fell = all.Where(static trial => !trial.IsWon).Select(static trial => trial.Wave);
            table.WriteLine(
                $"{name.Chapter}-{name.Number}    {group.Key.Team,-6}{all.Average(static trial => trial.IsWon ? 100 : 0),4:0} %{all.Average(static trial => trial.Hits),6:0.0}"
                + $"{(bosses is [] ? "" : $"{bosses.Average(static trial => trial.BossHits):0.0}"),14}{all.Average(static trial => trial.Seconds) / 60,10:0.0}"
                + $"{(bosses is [] ? "" : $"{bosses.Average(static trial => trial.BossSeconds):0} s"),7}{all.Average(static trial => trial.GunLevel),7:0.0}{all.Average(static trial => trial.GunUpAfter),9:0} s{all.Average(static trial => trial.Targets),10:0.0}{all.Average(static trial => trial.EmptySeconds),6:0} s   {string.Join(" ", Enumerable.Range(0, 3).Select(star => $"{all.Average(trial => trial.Stars[star] ? 100 : 0),3:0}")),-15}{string.Join(" ", fell)}");
            // The counts are summed over all trials and divided by their number below, so 6
            // strikes in 4 trials read 1.5.
            var strikers = all.SelectMany(static trial => trial.Strikers).CountBy(static striker => striker).OrderByDescending(static striker => striker.Value).Take(6);
            table.WriteLine($"       struck by {string.Join(", ", strikers.Select(striker => $"{striker.Key} {(float)striker.Value / all.Length:0.0}"))}");
            foreach (var left in all.SelectMany(static trial => trial.LeftBehind).Distinct()) table.WriteLine($"       left in a pool: {left}");
        }
    }
}
