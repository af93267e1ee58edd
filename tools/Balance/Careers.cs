using Halvane.Game.Debug;

namespace Halvane.Tools;

/// <summary>Lets ordinary players live through the story, and says where they are held up.</summary>
static class Careers
{
    /// <summary>Whoever loses a stage more often on the day on which he gets there stands before a wall.</summary>
    const int MostLosses = 6;

    public static void Print(int players, int days, int first, int last, Autopilot.Skill skill)
    {
        // The battles have much to say, which nobody wants to know here.
        var table = Console.Out;
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        table.WriteLine("player  day  stage  tries  seconds  hearts  stars  level  advised    gold  diamonds");
        var lives = Enumerable.Range(1, players).AsParallel().WithDegreeOfParallelism(Math.Min(players, Environment.ProcessorCount)).WithExecutionMode(ParallelExecutionMode.ForceParallelism).Select(player =>
        {
            using var career = new Career(player, skill);
            List<Flight> all = [];
            foreach (var flight in career.Play(days, first, last))
            {
                all.Add(flight);
                if (!flight.IsNew || !flight.IsWon) continue;
                var tries = all.FindAll(one => one.IsNew && one.Stage == flight.Stage);
                var (stage, losses) = (StoryStage.All[flight.Stage - 1], tries.Count(one => !one.IsWon && one.Day == tries[0].Day));
                lock (table) table.WriteLine($"{player,6}{flight.Day,5}{$"{stage.Chapter}-{stage.Number}",7}{tries.Count,7}{flight.Seconds,9:0}{flight.Hearts,8}{flight.Stars,7}{flight.Level,7}{Balance.ShipLevel(flight.Stage),9}{flight.Gold,8}{flight.Diamonds,10}{(losses > MostLosses ? "  a wall" : "")}");
            }
            return all;
        }).ToArray();

        table.WriteLine("\nchapter  tries of a stage, the most  hearts left  level against advice");
        foreach (var chapter in lives.SelectMany(static life => life.Where(static flight => flight.IsNew).GroupBy(static flight => flight.Stage)).GroupBy(static tries => StoryStage.All[tries.Key - 1].Chapter).OrderBy(static chapter => chapter.Key))
        {
            Flight[] won = [.. chapter.SelectMany(static tries => tries).Where(static flight => flight.IsWon)];
            table.WriteLine($"{chapter.Key,7}{chapter.Average(static tries => tries.Count()),18:0.0}{chapter.Max(static tries => tries.Count()),10}{(won is [] ? 0 : won.Average(static flight => flight.Hearts)),13:0.0}{(won is [] ? 0 : won.Average(static flight => flight.Level - Balance.ShipLevel(flight.Stage))),22:+0;-0;0}");
        }
        table.WriteLine($"flights for stars: {lives.Average(static life => life.Count(static flight => flight is { IsNew: false, Stage: > 0 })):0}, in the Dungeon: {lives.Average(static life => life.Count(static flight => flight.Stage == 0)):0}");
    }
}
