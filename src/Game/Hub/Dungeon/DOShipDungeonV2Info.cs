namespace Halvane.Game;

/// <summary>The rules of the Dungeon.</summary>
public sealed class DOShipDungeonV2Info
{
    /// <summary>What each ship can win there. A random soul stone is another one each time.</summary>
    public Dictionary<IMountInfo.MountType, List<ItemInfo.ItemID>> Rewards { get; init; } = [];

    public IReadOnlyList<ItemInfo.ItemID> GetReward(IMountInfo.MountType ship) => Rewards.GetValueOrDefault(ship) ?? [];
}

public sealed partial class GameInformation
{
    public DOShipDungeonV2Info ShipDungeonV2Info => Table<DOShipDungeonV2Info>("dungeon");
}
