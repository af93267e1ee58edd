using Halvane.Game.Battle;
using Newtonsoft.Json;
using static Halvane.Game.Battle.PowerUpController;

namespace Halvane.Game;

/// <summary>Boxes offer other power-ups than usual.</summary>
public sealed class EventInGame_07_Data : IEventData
{
    public static readonly MetaEvent<EventInGame_07_Data> Event = new(Type.EventInGame_07, RemoteConfigKey.kValueEventInGame07PowerUps, static hub => ref hub._eventInGame07Data)
    {
        isGlobal = true, emblem = "chest",
        show = static (data, _, onClosed) => EventDetailController.ShowOfBattles(data, onClosed),
        announced = static () => EventRuns.InWeeks("other-boxes", new FireBase_EventInGame_07_Value
        {
            weightDropPowerUpInfoOfMagicChest = new()
            {
                weightDropPowerUp_SpecialSkill = 40, weightDropPowerUp_AttackPowerUp = 20, weightDropPowerUp_DoubleScore = 30, weightDropPowerUp_LevelUp = 10,
            },
        }, EventDays.Whole, (1, 4), (3, 4), (5, 4), (7, 4), (9, 4), (11, 4), (13, 4)),
    };

    public WeightDropPowerUpData weightDropPowerUpInfoOfMagicChest = new();

    protected override void InitDataFromJsonString(string json)
    {
        if (json != "") weightDropPowerUpInfoOfMagicChest = JsonConvert.DeserializeObject<FireBase_EventInGame_07_Value>(json)?.weightDropPowerUpInfoOfMagicChest ?? new();
    }
}

public sealed partial class MetaEventHubData
{
    public EventInGame_07_Data? _eventInGame07Data;
}

/// <summary>How likely kinds of power-ups are while the event is on.</summary>
public sealed class WeightDropPowerUpData
{
    /// <summary>So many kinds of attacks there are for each of the others.</summary>
    const int Attacks = 9;

    public float weightDropPowerUp_SpecialSkill, weightDropPowerUp_AttackPowerUp, weightDropPowerUp_DoubleScore, weightDropPowerUp_LevelUp;

    /// <summary>Shares among these kinds anew what they weigh together. All others come as often as ever.</summary>
    public void Apply(IEnumerable<PowerUpItem> offers)
    {
        var kinds = (from item in offers let weight = Of(item.Kind.PowerUpType) where weight is not null select (item, Weight: weight.Value)).ToArray();
        var (usual, all) = (kinds.Sum(static kind => kind.item.Weight), kinds.Sum(static kind => kind.Weight));
        if (all <= 0) return;
        foreach (var (item, weight) in kinds) item.Weight = weight * usual / all;
    }

    float? Of(ETypePowerUp kind) => kind switch
    {
        ETypePowerUp.DualGun => 0,
        ETypePowerUp.DoubleScore => weightDropPowerUp_DoubleScore * Attacks,
        ETypePowerUp.PellitSpecialSkill => weightDropPowerUp_SpecialSkill * Attacks,
        ETypePowerUp.TeamLevelUp => weightDropPowerUp_LevelUp * Attacks,
        >= ETypePowerUp.ThunderBall and <= ETypePowerUp.FlyingLeaf => weightDropPowerUp_AttackPowerUp,
        _ => null,
    };
}

public sealed class FireBase_EventInGame_07_Value : FireBase_Event_Value
{
    public WeightDropPowerUpData weightDropPowerUpInfoOfMagicChest = new();
}
