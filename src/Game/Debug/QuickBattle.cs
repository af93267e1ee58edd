using Halvane.Game.Battle;

namespace Halvane.Game.Debug;

/// <summary>Flies out without the menus that usually lead to a battle.</summary>
public static class QuickBattle
{
    /// <param name="map">Counted from 1 through the whole story.</param>
    public static void Story(int map) => Begin(new StoryBattle { Map = map - 1 });

    /// <summary>A run in the league, from where eggs come.</summary>
    public static void League() => Begin(new LeagueBattle());

    /// <param name="floor">Counted from 1.</param>
    public static void Tomb(int floor) => Begin(FloorOfTomb(floor));

    public static ICustomGameplayMode FloorOfTomb(int floor)
    {
        StorageHelper.Instance.GetStorage<GoldenTombStorage>()!.Data.ValidateData(isForced: false);
        return new GoldenTombBattle { Floor = floor - 1 };
    }

    /// <param name="stage">Counted from 1, of the current ship's dungeon.</param>
    public static void Dungeon(int stage) => Begin(StageOfDungeon(stage));

    /// <param name="element">Flies the current ship in the dungeon of another element than its own.</param>
    public static ICustomGameplayMode StageOfDungeon(int stage, ICharacterController.Element? element = null)
    {
        var dungeon = ShipDungeonV2Storage.Instance;
        dungeon.ValidateData();
        dungeon.Select(DataManager.Instance.mountData.currentMountDetail.mountType);
        if (element is { } other) dungeon.CurrentListShipDungeonV2StageDetail = DOShipDungeonV2Info.GetListShipDungeonV2StageDetailByElement(other);
        return new DungeonBattle { Stage = stage - 1 };
    }

    /// <summary>Somebody who comes this way does not want to be led by the hand.</summary>
    public static void Begin(ICustomGameplayMode mode)
    {
        DataManager.Instance.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
        Dialogue_Manager.TaskRestore(int.MaxValue);
        Battles.Begin(mode);
    }
}
