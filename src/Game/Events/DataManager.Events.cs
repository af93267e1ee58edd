using Newtonsoft.Json.Linq;

namespace Halvane.Game;

// The live events of this run of the game.
public sealed partial class DataManager
{
    /// <summary>Those that the list of events shows.</summary>
    [JsonMapperIgnore] public readonly List<IEventData> ListGlobalEventData = [];

    [JsonMapperIgnore] Task eventsKnown = Task.CompletedTask;

    /// <summary>Finds out which events are on. Whatever is wrong with them keeps nobody from playing.</summary>
    public Task TaskInitEventData() => eventsKnown = TaskInitEventData(eventsKnown);

    async Task TaskInitEventData(Task before)
    {
        // Two at once would list them twice.
        await before;
        IsEventInitialized = false;
        ListGlobalEventData.Clear();
        await MetaEventRuntimeManager.TaskInit();
        ListGlobalEventData.Sort(new EventDataComparer());
        IsGlobalEventDoneInit = IsEventInitialized = true;
        if (ListGlobalEventData.Count > 0) MessageBroker.Default.Publish(new MsgGlobalEventsDoneInit());
        // Who is at home sees also the last one go.
        LiveEvents.Tell();
    }

    /// <summary>Adds to the event hub what older versions kept in the main save.</summary>
    public MetaEventHubData MigrateToNewEventHubData(MetaEventHubData hub)
    {
        var texts = JObject.Parse(JsonFieldOnlyMapper.ToJson(hub));
        foreach (var (key, old) in ((string, JToken?)[])
        [
            ("_metaEvent04Data", metaEvent_04_Data),
            ("_metaEvent05Data", metaEvent_05_Data),
            ("_metaEvent18Data", metaEvent_18_Data),
            ("_metaEventPiggyBank", metaEvent_20_Data),
            ("_metaEventDoubleFirstBuyDiamond", metaEvent_DoubleFirstBuyDiamond),
            ("_metaEventShipShardChest", metaEvent_ShipShardChest),
            ("_metaEventMountBannerData", _metaEventMountBanner),
            ("_metaEventPersonalizedMountBannerData", _metaEventPersonalizedMountBanner),
            ("_metaEventBlackFridayData", metaEventBlackFriday),
            ("_metaEventTreasureLadderSeasonalData", metaEventTreasureLadderSeasonal),
            ("_metaEventBlindBoxData", metaEventBlindBoxData),
            ("_metaEventThreadOfFateData", metaEventThreadOfFateData),
        ])
            if (old is JObject) texts[key] = old;
        return JsonFieldOnlyMapper.ToObject<MetaEventHubData>(texts.ToString())!;
    }
}
