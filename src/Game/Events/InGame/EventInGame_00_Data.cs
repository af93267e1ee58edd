using Halvane.Game.Battle;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>Uninvited guests pass through the battles.</summary>
public sealed class EventInGame_00_Data : IEventData
{
    public static readonly MetaEvent<EventInGame_00_Data> Event = new(Type.EventInGame_00, RemoteConfigKey.kValueEventInGame00Guests, static hub => ref hub._eventInGame00Data)
    {
        isGlobal = true, emblem = "battle", isOpen = static _ => LiveEvents.MayBother,
        show = static (data, _, onClosed) => EventDetailController.ShowOfBattles(data, onClosed),
        announced = static () => EventRuns.InWeeks("uninvited-guests", new FireBase_EventInGame_00_Value
        {
            listTypeSpecialEnemyAppear = [new(IEnemyController.TypeEnemy.EventMonster_01, summonRate: 30)],
        }, EventDays.Whole, (2, 4), (4, 4), (6, 4), (8, 4), (10, 4), (12, 4)),
    };

    public List<TypeSpecialEnemyAppearDetail> listTypeSpecialEnemyAppear = [];

    public override IEnumerable<RewardLook> Looks => listTypeSpecialEnemyAppear.Select(static guest => RewardLook.Of(guest.typeEnemy)).OfType<RewardLook>();

    protected override void InitDataFromJsonString(string json)
    {
        if (json != "") listTypeSpecialEnemyAppear = JsonConvert.DeserializeObject<FireBase_EventInGame_00_Value>(json)?.listTypeSpecialEnemyAppear ?? [];
    }
}

public sealed partial class MetaEventHubData
{
    public EventInGame_00_Data? _eventInGame00Data;
}

public sealed class FireBase_EventInGame_00_Value : FireBase_Event_Value
{
    public List<TypeSpecialEnemyAppearDetail> listTypeSpecialEnemyAppear = [];
}
