using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Game;

/// <summary>
/// Runs of live events that this build brings along, in the words of the remote configuration. Besides months there is a year of
/// thirteen moons, each of four weeks that begin on Monday: so an event always has the same days.
/// </summary>
public static class EventRuns
{
    public const string None = "[]";

    const int MoonsOfYear = 13, WeeksOfMoon = 4, DaysOfYear = MoonsOfYear * WeeksOfMoon * 7;

    /// <summary>So long after their end events and campaigns are still known. A year's last evening ends hours later where the server is.</summary>
    public const int DaysRemembered = 40;

    // Some of the past and the coming year are there for clocks that go wrong.
    const int Months = 14;

    static readonly DateTime FirstYear = new(2027, 1, 4);

    /// <summary>Begins anew on the first of every month.</summary>
    public static string EachMonth(string id, FireBase_Event_Value settings)
    {
        var today = TrustedTime.Current.UtcNow;
        var first = new DateTime(today.Year, today.Month, 1).AddMonths(-1);
        return Write(settings, Enumerable.Range(0, Months).Select(month => first.AddMonths(month)).Select(start => ($"{id}-{start:yyyy-MM}", start, start.AddMonths(1))));
    }

    /// <summary>All weeks of a year, by moon.</summary>
    public static IEnumerable<(int Moon, int Week)> Weeks => from moon in Enumerable.Range(1, MoonsOfYear) from week in Enumerable.Range(1, WeeksOfMoon) select (moon, week);

    /// <summary>Never ends.</summary>
    public static string Always(string id, FireBase_Event_Value settings) => $"[{Write(settings, id, "", "")}]";

    /// <summary>Never ends either, but begins anew on the first and the middle day of each year.</summary>
    public static string EachHalfYear(string id, FireBase_Event_Value settings) =>
        Always($"{id}-{Math.Floor((TrustedTime.Current.UtcNow.UtcDateTime - FirstYear).TotalDays / (DaysOfYear / 2))}", settings);

    /// <summary>Is on in certain weeks of the year.</summary>
    /// <param name="days">Which days of the week it is open.</param>
    /// <param name="weeks">The moon, counted from 1, and its week.</param>
    public static string InWeeks(string id, FireBase_Event_Value settings, EventDays days, params (int Moon, int Week)[] weeks) => ByTurns(id, [settings], days, weeks);

    /// <summary>The same, with other settings each time.</summary>
    public static string ByTurns(string id, IReadOnlyList<FireBase_Event_Value> settings, EventDays days, params (int Moon, int Week)[] weeks)
    {
        var runs = from run in Turns(TrustedTime.Current.UtcNow.UtcDateTime, weeks)
                   let start = run.Start.AddDays(days.First)
                   group ($"{id}-{run.Year}-{run.Moon:00}", start, start.AddDays(days.Count)) by (run.Number % settings.Count + settings.Count) % settings.Count;
        return Together(runs.Select(alike => Write(settings[alike.Key], alike)));
    }

    /// <summary>Certain weeks of this year and the next, and of the last one as long as somebody may have to get something from there: when they begin.</summary>
    public static IEnumerable<(int Number, int Year, int Moon, DateTime Start)> Turns(DateTime now, IReadOnlyList<(int Moon, int Week)> weeks)
    {
        var (first, last) = (YearOf(now.AddDays(-DaysRemembered)), YearOf(now) + 1);
        return from year in Enumerable.Range(first, last - first + 1)
               from week in weeks.Index()
               let start = FirstYear.AddDays(year * DaysOfYear + ((week.Item.Moon - 1) * WeeksOfMoon + week.Item.Week - 1) * 7)
               select (year * weeks.Count + week.Index, FirstYear.Year + year, week.Item.Moon, start);

        static int YearOf(DateTime day) => (int)Math.Floor((day - FirstYear).TotalDays / DaysOfYear);
    }

    /// <summary>Is on for certain weeks, in which each day is a run of its own.</summary>
    public static string DayByDay(string id, FireBase_Event_Value settings, params (int Moon, int Week)[] weeks) =>
        Together(Enumerable.Range(0, 7).Select(day => InWeeks($"{id}-{day + 1}", settings, new(day, 1), weeks)));

    /// <summary>Is on in the same week of each moon.</summary>
    public static string EachMoon(string id, FireBase_Event_Value settings, EventDays days, int week) =>
        InWeeks(id, settings, days, [.. Enumerable.Range(1, MoonsOfYear).Select(moon => (moon, week))]);

    /// <summary>For what is no event but has its week all the same: which moon it is, and how long that week still lasts; null in other weeks.</summary>
    public static (int Moon, TimeSpan Left)? Now(int week)
    {
        var now = DateTimeHelper.Instance.GetTimeNow();
        var weeks = (int)Math.Floor((now - FirstYear).TotalDays / 7) + MoonsOfYear * WeeksOfMoon;
        return weeks >= 0 && weeks % WeeksOfMoon == week - 1 ? (weeks / WeeksOfMoon, FirstYear.AddDays((weeks + 1 - MoonsOfYear * WeeksOfMoon) * 7) - now) : null;
    }

    /// <summary>Several lists of runs as one.</summary>
    public static string Together(params IEnumerable<string> lists) => $"[{string.Join(',', lists.Select(static list => list[1..^1]))}]";

    static string Write(FireBase_Event_Value settings, IEnumerable<(string Id, DateTime Start, DateTime End)> runs)
    {
        const string id = "<id>", start = "<start>", end = "<end>", season = $"\"{nameof(FireBase_Event_Value.seasonTheme)}\":";
        // Only these change from run to run. What has no season of its own takes that of the year.
        var one = Write(settings, id, start, end);
        return $"[{string.Join(',', runs.Select(run =>
            one.Replace(id, run.Id).Replace(start, $"{run.Start:s}").Replace(end, $"{run.End:s}").Replace($"{season}0", $"{season}{(int)SeasonAt(run.Start)}")))}]";
    }

    static SeasonTheme SeasonAt(DateTime day) => Seasons.OfMoon((int)Math.Floor((day - FirstYear).TotalDays / (WeeksOfMoon * 7)));

    static string Write(FireBase_Event_Value settings, string id, string start, string end)
    {
        var one = JObject.Parse(JsonFieldOnlyMapper.ToJson(settings));
        (one["eventId"], one["timeStart"], one["timeExpire"]) = (id, start, end);
        return one.ToString(Formatting.None);
    }
}

/// <summary>The days of its week on which an event is open.</summary>
/// <param name="First">0 is Monday.</param>
public readonly record struct EventDays(int First, int Count)
{
    public static readonly EventDays Whole = new(0, 7), Market = new(0, 4), TuesdayToSunday = new(1, 6), Weekend = new(4, 3), Fortnight = new(0, 14);
}
