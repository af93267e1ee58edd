using Halvane.Game.Battle;
using Newtonsoft.Json;
using static Halvane.Game.Battle.IEnemyController.TypeEnemy;

namespace Halvane.Game;

/// <summary>Some enemies are sure to have an event's token on them.</summary>
public sealed class EventInGame_01_Data : IEventData
{
    public static readonly MetaEvent<EventInGame_01_Data> Event = new(Type.EventInGame_01, RemoteConfigKey.kValueEventInGame01Carriers, static hub => ref hub._eventInGame01Data)
    {
        // The tokens are those of the Thread of Fate, and only while it is on.
        isGlobal = true, emblem = "ticket", isOpen = static _ => LiveEvents.MayBother && MetaEvent_ThreadOfFateData.Event.IsOpen,
        show = static (data, _, onClosed) => EventDetailController.ShowOfBattles(data, onClosed),
        announced = static () => EventRuns.InWeeks("dropped-something", new FireBase_EventInGame_01_Value
        {
            listTypeEnemyCheckToAddEventCurrency = [Monster_01, Monster_04, Monster_09, Monster_14, Monster_21, Monster_33],
        }, EventDays.Whole, (2, 3), (4, 3), (6, 3), (9, 3), (11, 3)),
    };

    public List<IEnemyController.TypeEnemy> listTypeEnemyCheckToAddEventCurrency = [];

    public override IEnumerable<RewardLook> Looks => listTypeEnemyCheckToAddEventCurrency.Select(static carrier => RewardLook.Of(carrier)).OfType<RewardLook>();

    protected override object[] TextValues => [DOListItem.Instance.GetItemInfo(ItemInfo.ItemID.ThreadOfFate_Token)?.myName ?? ""];

    protected override void InitDataFromJsonString(string json)
    {
        if (json != "") listTypeEnemyCheckToAddEventCurrency = JsonConvert.DeserializeObject<FireBase_EventInGame_01_Value>(json)?.listTypeEnemyCheckToAddEventCurrency ?? [];
    }
}

public sealed partial class MetaEventHubData
{
    public EventInGame_01_Data? _eventInGame01Data;
}

public sealed class FireBase_EventInGame_01_Value : FireBase_Event_Value
{
    public List<IEnemyController.TypeEnemy> listTypeEnemyCheckToAddEventCurrency = [];
}
