using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>A trip to a land where all are of one element, another land each time.</summary>
public sealed class DungeonEvent_02_Data : DungeonEventData
{
    public enum ElementLand { Fire = 0, Wood = 1, Water = 2 }

    public static readonly MetaEvent<DungeonEvent_02_Data> Event = OnBoard<DungeonEvent_02_Data>(Type.DungeonEvent_02, "ValueDungeonEvent02", static hub => ref hub._dungeonEvent02Data,
        "elemental-lands", static () => new ElementalLandBattle(),
        static () => EventRuns.ByTurns("elemental-land", [.. Enum.GetValues<ElementLand>().Select(static land => new WSElementalLandData { elementalLand = land })],
            EventDays.Whole, [.. Enumerable.Range(1, 13).Select(static moon => (moon, 2))]));

    public ElementLand elementalLand;

    public override int levelUnlocked => GameInformation.instance.elementalLandsUnlockLevel;

    public override int ScoreToBeat => ScoreOfOwnShip($"{elementalLand}-land".ToLowerInvariant());

    public override string myName => Texts.Get($"Dungeons/ElementalLand_{elementalLand}");

    public override string myDescription => Texts.Get($"Dungeons/ElementalLand_{elementalLand}_Text");

    public override string Scenery => $"events/elemental-lands/scene-{elementalLand}".ToLowerInvariant();

    protected override void InitDataFromJsonString(string json)
    {
        base.InitDataFromJsonString(json);
        if (json != "" && JsonConvert.DeserializeObject<WSElementalLandData>(json) is { } told) elementalLand = told.elementalLand;
    }
}

/// <summary>The trip as it is announced.</summary>
public sealed class WSElementalLandData : WSDungeonEventData
{
    public DungeonEvent_02_Data.ElementLand elementalLand;
}

public sealed partial class MetaEventHubData
{
    public DungeonEvent_02_Data? _dungeonEvent02Data;
}
