using Newtonsoft.Json.Linq;

namespace Halvane.Game;

// The live events of this run of the game.
public sealed partial class DataManager
{
    /// <summary>Those that the list of events shows.</summary>
    [JsonMapperIgnore] public readonly List<IEventData> ListGlobalEventData = [];

    /// <summary>Finds out which events are on. Whatever is wrong with them keeps nobody from playing.</summary>
    public async Task TaskInitEventData()
    {
        IsEventInitialized = false;
        ListGlobalEventData.Clear();
        await MetaEventRuntimeManager.TaskInit();
        ListGlobalEventData.Sort(new EventDataComparer());
        IsGlobalEventDoneInit = IsEventInitialized = true;
        if (ListGlobalEventData.Count > 0) MessageBroker.Default.Publish(new MsgGlobalEventsDoneInit());
    }

    /// <summary>Adds to the event hub what older versions kept in the main save.</summary>
    public MetaEventHubData MigrateToNewEventHubData(MetaEventHubData hub)
    {
        var texts = JObject.Parse(JsonFieldOnlyMapper.ToJson(hub));
        foreach (var (key, old) in ((string, JToken?)[])
        [
            (nameof(hub._metaEvent04Data), metaEvent_04_Data),
            (nameof(hub._metaEvent05Data), metaEvent_05_Data),
            (nameof(hub._metaEvent18Data), metaEvent_18_Data),
            (nameof(hub._metaEventPiggyBank), metaEvent_20_Data),
            (nameof(hub._metaEventDoubleFirstBuyDiamond), metaEvent_DoubleFirstBuyDiamond),
            (nameof(hub._metaEventShipShardChest), metaEvent_ShipShardChest),
            (nameof(hub._metaEventMountBannerData), _metaEventMountBanner),
            (nameof(hub._metaEventPersonalizedMountBannerData), _metaEventPersonalizedMountBanner),
            (nameof(hub._metaEventBlackFridayData), metaEventBlackFriday),
            (nameof(hub._metaEventTreasureLadderSeasonalData), metaEventTreasureLadderSeasonal),
            (nameof(hub._metaEventBlindBoxData), metaEventBlindBoxData),
            (nameof(hub._metaEventThreadOfFateData), metaEventThreadOfFateData),
        ])
            if (old is JObject) texts[key] = old;
        return JsonFieldOnlyMapper.ToObject<MetaEventHubData>(texts.ToString())!;
    }
}
