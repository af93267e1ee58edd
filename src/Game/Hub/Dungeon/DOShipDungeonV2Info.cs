using Element = Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>The rules of the Dungeon.</summary>
public sealed class DOShipDungeonV2Info
{
    /// <summary>For a grade that has none of its own.</summary>
    const int UsualLimit = 3;

    /// <summary>Battles a day that all ships share.</summary>
    public int DailyPermission { get; init; }

    /// <summary>How many of them one ship may fly.</summary>
    public Dictionary<MountGradeRarity, int> Limits { get; init; } = [];

    /// <summary>What each ship can win there. A random soul stone is another one each time.</summary>
    public Dictionary<IMountInfo.MountType, List<ItemInfo.ItemID>> Rewards { get; init; } = [];

    public IReadOnlyList<ItemInfo.ItemID> GetReward(IMountInfo.MountType ship) => Rewards.GetValueOrDefault(ship) ?? [];

    public bool BringsSoulStones(IMountInfo.MountType ship) =>
        GetReward(ship).Any(static item => item == ItemInfo.ItemID.RandomSoultone || ItemInfo.ItemTypeForId(item) == ItemType.MountSoulStone);

    public int GetTotalLimit(MountGradeRarity grade) => Limits.GetValueOrDefault(grade, UsualLimit);

    /// <summary>The stages for ships of an element, the first one first.</summary>
    public static List<DOShipDungeonV2StageDetail> GetListShipDungeonV2StageDetailByElement(Element element) =>
        element == Element.unknown ? [] : GameInformation.instance.DungeonStages(element);

    /// <summary>What each challenge of the selected stage brings.</summary>
    public List<WSRewardData> GetWsRewardData()
    {
        if (ShipDungeonV2Data.CurrentStageDetail is not { } stage || ShipDungeonV2Storage.Instance is not { } dungeon) return [];
        if (dungeon.Data.RewardsOf(dungeon.CurrentMountType, dungeon.Data.CurrentDungeonStageIndex) is not [var item, ..]) return [];
        return [.. stage.ListObjectives.Select(aim => new WSRewardData(item, aim.RewardQuantity))];
    }
}

public sealed partial class GameInformation
{
    public DOShipDungeonV2Info ShipDungeonV2Info => Table<DOShipDungeonV2Info>("dungeon");

    internal List<DOShipDungeonV2StageDetail> DungeonStages(Element element) => Table<List<DOShipDungeonV2StageDetail>>($"dungeon/{element}");
}
