using Halvane.Game.Debug;

namespace Halvane.Tools;

/// <summary>Flies every way to fight besides the story, and says how far one gets there.</summary>
static class Runs
{
    /// <summary>The stages of the story whose levels the teams have: 14, 32, 60 and 107.</summary>
    static readonly int[] Stages = [13, 29, 55, 97];

    /// <summary>Flights for each number: of runs, of a ship on the Tour, of a stage of the Dungeon.</summary>
    const int OfRun = 21, OfTour = 9, OfStage = 9;

    /// <summary>How long flights last and what they bring: the least, the middle and the most; and the places that they take on a board.</summary>
    public static void Print(int flights)
    {
        var table = Console.Out;
        Hush();
        var known = Tables.Read<FlownScores>(Measured);
        table.WriteLine("|way|level|seconds|waves|score|place of 25|");
        foreach (var group in Fly(flights, Way.Endless))
        {
            var (name, level) = group.Key;
            var best = known.ToBeat(name, level);
            Write(table, name, $"{level}", [.. group], run => PlaceOn(best, run.Score));
        }
        Write(table, Way.Tour.Name, "60", [.. FlyTour(flights)], run => PlaceOn(known.ToBeatOnTour(run.Ship), run.Score));
    }

    /// <summary>Flies them and remembers what is reached, for boards, leagues and the Dungeon.</summary>
    /// <param name="parts">Only <c>runs</c> or the name of one, <c>tour</c> or <c>dungeon</c>; without any all of them.</param>
    public static IEnumerable<Table> Measure(string[] parts)
    {
        Hush();
        var scores = Tables.Read<FlownScores>(Measured);
        if (Array.FindAll(Way.Endless, way => Asked("runs") || Asked(way.Name)) is [_, ..] ways)
        {
            foreach (var way in Fly(OfRun, ways).GroupBy(static group => group.Key.Name))
                scores.runs[way.Key] = new(way.ToDictionary(static group => group.Key.Level, static group => MiddleScore(group, static run => run.Score)));
            yield return new(Measured, scores);
        }
        if (Asked("tour"))
        {
            scores.tour = FlyTour(OfTour * ShipRoster.Ships.Length).GroupBy(static run => run.Ship).OrderBy(static days => days.Key).ToDictionary(static days => days.Key, static days => MiddleScore(days, static run => run.Score));
            yield return new(Measured, scores);
        }
        if (Asked("dungeon"))
        {
            scores.dungeon = FlyStages().GroupBy(static one => one.Element).ToDictionary(
                static element => element.Key,
                static element => element.GroupBy(static one => one.Stage, static one => one.How).Select(static stage => DungeonTables.StarsAfter.Select((_, star) => MiddleScore(stage, run => run.ScoreAt[star])).ToArray()).ToList());
            yield return new(Measured, scores);
        }

        bool Asked(string part) => parts is [] || parts.Contains(part);
    }

    static int MiddleScore(IEnumerable<Run> runs, Func<Run, int> score) => Rounded(Middle(runs.Select(run => (float)score(run))));

    /// <summary>The table that <see cref="Measure"/> makes, and from which others follow.</summary>
    public const string Measured = "flown-scores";

    static IEnumerable<IGrouping<(string Name, int Level), Run>> Fly(int flights, Way[] ways)
    {
        var trials = from way in ways
                     from stage in Stages
                     from flight in Enumerable.Range(1, flights)
                     select (Way: way, Stage: stage, Flight: flight);
        var flown = trials.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(static one => (one.Way, one.Stage, How: Run.Of(() => one.Way.Battle(one.Flight), one.Stage, one.Flight, ShipOf(one.Flight))));
        return flown.ToArray().GroupBy(static one => (one.Way.Name, Balance.ShipLevel(one.Stage)), static one => one.How);
    }

    /// <summary>On so many days, each with the next ship and other pets.</summary>
    static Run[] FlyTour(int days) => [.. Enumerable.Range(0, days).AsParallel().Select(static day => Run.Of(() => Way.Tour.Battle(day), stage: 55, seed: day + 1))];

    static (ICharacterController.Element Element, int Stage, Run How)[] FlyStages()
    {
        var flights = from element in EndlessStages.Elements from stage in Enumerable.Range(0, DungeonTables.Stages) from flight in Enumerable.Range(1, OfStage) select (element, stage, flight);
        return [.. flights.AsParallel().AsOrdered().Select(static one => (one.element, one.stage, FlyStage(one.element, one.stage, one.flight)))];
    }

    /// <summary>With a ship of the element, at the level that is advised.</summary>
    static Run FlyStage(ICharacterController.Element element, int stage, int flight)
    {
        var ships = Array.FindAll(ShipRoster.Ships, ship => ship.Element == element);
        return Run.Of(() =>
        {
            var battle = QuickBattle.StageOfDungeon(stage + 1);
            battle.Choose();
            // It goes on, whatever is reached.
            foreach (var aim in ShipDungeonV2Data.CurrentStageDetail!.ListObjectives) aim.TargetValue = int.MaxValue;
            return battle;
        }, DungeonTables.Place(stage), flight, ships[(flight + stage) % ships.Length].Type, DungeonTables.StarsAfter);
    }

    /// <summary>Each flight has another.</summary>
    static IMountInfo.MountType ShipOf(int flight) => ShipRoster.Ships[flight * 5 % ShipRoster.Ships.Length].Type;

    static int PlaceOn(int best, int score) => 1 + EventBoard.Shares.Count(share => share * best > score);

    static void Write(TextWriter table, string name, string level, Run[] runs, Func<Run, int> place) =>
        table.WriteLine($"|{name}|{level}|{Spread(runs, static run => run.Seconds)}|{Spread(runs, static run => run.Wave)}|{Spread(runs, static run => run.Score)}|{Spread(runs, run => place(run))}|");

    static string Spread(Run[] runs, Func<Run, float> what) => $"{runs.Min(what):0} {Middle(runs.Select(what)):0} {runs.Max(what):0}";

    static float Middle(IEnumerable<float> values) => values.Order().ToArray() is var all ? all[all.Length / 2] : 0;

    /// <summary>To two digits: more would only be noise.</summary>
    public static int Rounded(double value)
    {
        var unit = Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(Math.Max(1, value))) - 1));
        return (int)(Math.Round(value / unit) * unit);
    }

    /// <summary>The battles have much to say, which nobody wants to know here.</summary>
    static void Hush()
    {
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
    }
}
