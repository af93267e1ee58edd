using Halvane.Game.Battle;
using static Halvane.Game.Battle.GameSetting;

namespace Halvane.Game;

// What it finds out about its stage.
public sealed partial class UIPanelGameplayModeMapDetails_NewUI
{
    static ShipDungeonV2Storage Dungeon => ShipDungeonV2Storage.Instance;

    static DataManager Player => DataManager.Instance;

    GameplayPenaltyData? Penalty => (Battles.Of(_currentMode).ModeInfo as LimitedModeInfo)?.PenaltyData;

    int DungeonStars => Dungeon.Data.DungeonOf(Dungeon.CurrentMountType).StageAt(_mapIndex)._star;

    /// <summary>The ship that the stage lends, as it will fly.</summary>
    MountDetail? LentShip()
    {
        var type = _currentMapInfo.ShipTrialType;
        if (_currentMode == GamePlayMode.GoldenTomb || type == IMountInfo.MountType.None || Player.mountData.GetMountDetail(type) is not { IsHiddenByApeparSegments: false }) return null;
        var ship = Player.mountData.CopyFromCurrentMountDetail(type, isOwned: false);
        ship.UpdateMountDetailForTrial(_currentMapInfo.TrialMountInfo);
        return ship;
    }

    StageElementInfo CreateNewStageElementInfo(MountDetail ship, bool isLent)
    {
        // A borrowed ship is always the right one.
        var target = isLent ? ship.element : _currentMapInfo.BossElement;
        var advantage = StageElementInfo.ELEMENT_ADVANCE_DEFAULT * (_currentMapInfo.boostElemental ? StageElementInfo.ELEMENT_BOOST_RATIO : 1);
        return new(ship.element, target, MathF.Round(advantage * 100));
    }

    static MapInfo DungeonMap(int mapInStage)
    {
        if (Dungeon.CurrentListShipDungeonV2StageDetail.ElementAtOrDefault(mapInStage) is not { } stage) return new();
        var map = stage.ToMap();
        map.RecommendLevel = stage.RecommendedShipLevel;
        map.listEnemyInfo = [.. Dungeon.GetTodaysEnemies(mapInStage).Select(static enemy => new MapInfo.EnemyInfo { monsterType = enemy })];
        map.ListObjectives = [.. stage.ListObjectives];
        map.rewards = GameInformation.instance.ShipDungeonV2Info.GetWsRewardData();
        return map;
    }
}
