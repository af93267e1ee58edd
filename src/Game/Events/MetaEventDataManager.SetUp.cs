using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Game;

// Finding out what is on: at the start of the game, and whenever the player comes back to the menu.
public sealed partial class MetaEventDataManager
{
    // Events say their times in words of their own; nobody else is to read them.
    static readonly JsonSerializerSettings AsWritten = new() { DateParseHandling = DateParseHandling.None };

    static readonly TimeSpan AnnouncedBefore = TimeSpan.FromDays(3);

    public async Task TaskInit()
    {
        ListMetaEventData = [];
        Coming.Clear();
        await ForEach(TaskEndIfOver);
        await ForEach(TaskSyncFromRemoteConfig);
        await ForEach(TaskEndIfOver);
        await ForEach(TaskPopulate);
    }

    /// <summary>An event that fails leaves the others alone.</summary>
    async Task ForEach(Func<IMetaEvent, Task> act)
    {
        foreach (var kind in IMetaEvent.All)
        {
            await Rested;
            if (isDisposed) return;
            try
            {
                await act(kind);
            }
            catch (Exception fault)
            {
                BackendServices.LogCrashReport($"Exception caught when handle meta event of type {kind.Type}");
                ExceptionLogger.LogExceptionIgnoreCancelledOperation(fault);
            }
        }
    }

    static async Task TaskEndIfOver(IMetaEvent kind)
    {
        if (kind.Data is not { IsEventRunning: false } over || !TrustedTime.Current.MaySettle) return;
        await over.TaskValidateDataOnInActive();
        kind.Data = null;
    }

    /// <summary>Takes the first that runs for this player. Where nothing is announced at all, nobody knows better than the save.</summary>
    async Task TaskSyncFromRemoteConfig(IMetaEvent kind)
    {
        if (BackendServices.GetValueRemoteConfig(kind.Key) is not { Length: > 0 } text) return;
        // Which run is on nobody can tell yet; what the player has of the last one is kept meanwhile.
        if (kind.Data is { IsEventRunning: false } && !TrustedTime.Current.MaySettle) return;
        foreach (var announced in JsonConvert.DeserializeObject<JArray>(text, AsWritten) ?? [])
        {
            // Most runs are over or yet to come, and nobody needs to know more of those.
            if (announced is not JObject settings || settings.ToObject<FireBase_Event_Value>() is not { } times) continue;
            if (!kind.IsTimeless && !IEventData.MayBeOn(times.timeStart, times.timeExpire))
            {
                if (IEventData.BeginsWithin(AnnouncedBefore, times.timeStart)) Announce(kind, WindowOf(kind.Type, settings, times));
                continue;
            }
            var before = kind.Data;
            var window = WindowOf(kind.Type, settings, times);
            var candidate = kind.New();
            var isNew = before?.IsMatchId(window.eventId) != true;
            if (!isNew) candidate.InitData(before!);
            candidate.InitData(window);
            await candidate.TaskOnEventPassed();
            if (!candidate.IsEventRunning) continue;
            if (isNew && before is not null) await before.TaskValidateDataOnInActive();
            kind.Data = candidate;
            return;
        }
        kind.Data = null;
    }

    void Announce(IMetaEvent kind, WSEventData window)
    {
        if (kind.New() is not DungeonEventData battle) return;
        battle.InitData(window);
        if (battle.IsMatchedUserSegments) Coming.Add(battle);
    }

    static WSEventData WindowOf(IEventData.Type type, JObject settings, FireBase_Event_Value value) => new()
    {
        eventType = type, eventId = value.eventId, data = settings.ToString(Formatting.None), timeStart = value.timeStart, timeExpire = value.timeExpire,
        userSegments = value.userSegments, seasonTheme = value.seasonTheme,
        eventName = value.eventName, eventSlogan = value.eventSlogan, eventDescription = value.eventDescription,
    };

    async Task TaskPopulate(IMetaEvent kind)
    {
        if (kind.Data is not { IsEventRunning: true } data) return;
        ListMetaEventData.Add(data);
        if (kind.IsGlobal) DataManager.Instance.ListGlobalEventData.Add(data);
        await data.TaskValidateDataOnActive();
    }
}
