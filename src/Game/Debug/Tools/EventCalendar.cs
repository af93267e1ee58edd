using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Halvane.Game.Debug.Tools;

/// <summary>All live events as they are announced, whoever they are for: shows where the year has room for another.</summary>
public static class EventCalendar
{
    const string Columns = "{0,-11} {1,-8} {2,-31} {3,-16} {4,-31} {5}\n";

    enum Place { Great, Sky, Market, Beside }

    /// <summary>A run of an event, in server time.</summary>
    public readonly record struct Run(IEventData.Type Event, string Id, DateTime Start, DateTime End);

    public static IEnumerable<Run> Runs => IMetaEvent.All.Where(static kind => !kind.IsTimeless).SelectMany(RunsOf);

    /// <summary>Which events saves would take for one another, or the remote configuration.</summary>
    static string Twins => string.Join('\n',
        from sign in (Func<IMetaEvent, string>[])[static kind => $"{kind.Type}", static kind => kind.Key]
        from alike in IMetaEvent.All.GroupBy(sign)
        where alike.Count() > 1
        select $"{string.Join(" and ", alike.Select(static kind => kind.Record.Name))} share {alike.Key}: each needs one of its own.");

    [ConsoleCommand("calendar", "The live events of next year, a line a week")]
    static string Write()
    {
        if (Twins is not "" and var twins) return twins;
        var places = IMetaEvent.All.ToDictionary(static kind => kind.Type, PlaceOf);
        // The piggy bank is always there.
        Run[] runs = [.. Runs.Where(static run => run.Event != IEventData.Type.MetaEvent_20)];
        var text = new StringBuilder().AppendFormat(CultureInfo.InvariantCulture, Columns, "week", "in code", "great", "in the sky", "at the market", "beside");
        var weeks = EventRuns.Weeks.ToArray();
        foreach (var ((_, _, _, week), code) in EventRuns.Turns(DeviceClock.UtcNow.UtcDateTime, weeks).TakeLast(weeks.Length).Zip(weeks))
        {
            var end = week.AddDays(7);
            var on = runs.Where(run => run.Start < end && run.End > week).ToLookup(run => places[run.Event], static run => NameOf(run.Id));
            text.AppendFormat(
                CultureInfo.InvariantCulture, Columns, $"{week:yyyy-MM-dd}", code,
                List(on[Place.Great].Concat(CampaignsIn(week, end))), List(on[Place.Sky]), List(on[Place.Market]), List(on[Place.Beside]));
        }
        return text.ToString();
    }

    static IEnumerable<Run> RunsOf(IMetaEvent kind) =>
        from run in JsonConvert.DeserializeObject<FireBase_Event_Value[]>(BackendServices.GetValueRemoteConfig(kind.Key)) ?? []
        let start = IEventData.Read(run.timeStart)
        let end = IEventData.Read(run.timeExpire)
        where start is not null && end is not null
        select new Run(kind.Type, run.eventId, start.Value, end.Value);

    static IEnumerable<string> CampaignsIn(DateTime start, DateTime end) =>
        from file in HvCampaignFiles.Announced(start)
        let campaign = Framework.CampaignParser.TryParse(file.Text, out var read, out _) ? read : null
        where campaign?.StartUtc < end && campaign.EndUtc > start
        select Path.GetFileNameWithoutExtension(file.Name);

    static Place PlaceOf(IMetaEvent kind) => kind switch
    {
        LiveEvent { order: LiveEvent.Great } => Place.Great,
        _ when kind.Record.IsAssignableTo(typeof(DungeonEventData)) => Place.Sky,
        _ when kind.Calls => Place.Market,
        _ => Place.Beside,
    };

    static string List(IEnumerable<string> names) => string.Join(", ", names.Distinct());

    static string NameOf(string id) => id.TrimEnd([.. "-0123456789"]);
}
