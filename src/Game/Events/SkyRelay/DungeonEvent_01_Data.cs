namespace Halvane.Game;

/// <summary>Sky Relay: six ships, one baton. When one falls, the next takes over.</summary>
public sealed class DungeonEvent_01_Data : DungeonEventData
{
    public static readonly MetaEvent<DungeonEvent_01_Data> Event = OnBoard<DungeonEvent_01_Data>(Type.DungeonEvent_01, "ValueDungeonEvent01", static hub => ref hub._dungeonEvent01Data,
        "sky-relay", static () => new SkyRelayBattle(),
        static () => EventRuns.InWeeks("sky-relay", new WSDungeonEventData(), EventDays.Whole, (1, 4), (3, 4), (5, 4), (7, 4), (9, 4), (11, 4), (13, 4)));

    /// <summary>Those who wait, in their order; the last choice stands until the next one.</summary>
    public List<IMountInfo.MountType> listMountInterChange = [];

    public override int levelUnlocked => GameInformation.instance.skyRelayUnlockLevel;

    public override int ScoreToBeat => ScoreOfOwnShip("interchange");

    public override string myName => Texts.Get("Dungeons/InterChange");

    public override string myDescription => Texts.Get("Dungeons/InterChange_Text");

    public override void Prepare(Action flyOut) => InterchangeEventPanelController.Show(this, flyOut);
}

public sealed partial class MetaEventHubData
{
    public DungeonEvent_01_Data? _dungeonEvent01Data;
}
