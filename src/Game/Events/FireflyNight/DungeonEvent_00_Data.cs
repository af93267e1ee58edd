namespace Halvane.Game;

/// <summary>Firefly Night: nobody shoots, the longest flight wins, and fireflies make it count more.</summary>
public sealed class DungeonEvent_00_Data : DungeonEventData
{
    public static readonly MetaEvent<DungeonEvent_00_Data> Event = OnBoard<DungeonEvent_00_Data>(Type.DungeonEvent_00, "ValueDungeonEvent00", static hub => ref hub._dungeonEvent00Data,
        "firefly-night", static () => new FireflyNightBattle(),
        static () => EventRuns.InWeeks("firefly-night", new WSDungeonEventData(), EventDays.Whole, (1, 3), (3, 3), (5, 3), (7, 3), (9, 3), (11, 3), (13, 3)));

    public override int levelUnlocked => GameInformation.instance.firefliesUnlockLevel;

    public override int ScoreToBeat => 4000;

    public override string myName => Texts.Get("Dungeons/SurvivalDodging");

    public override string myDescription => Texts.Get("Dungeons/SurvivalDodging_Text");

    public override string Scenery => "events/firefly-night/scene";
}

public sealed partial class MetaEventHubData
{
    public DungeonEvent_00_Data? _dungeonEvent00Data;
}
