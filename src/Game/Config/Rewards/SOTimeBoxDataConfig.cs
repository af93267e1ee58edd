namespace Halvane.Game;

/// <summary>What may be in an egg that takes its time.</summary>
public sealed record SOTimeBoxDataConfig
{
    public int GoldOffset { get; init; }

    /// <summary>Comes on top for every few stages that the player has reached.</summary>
    public RandomValueInt Gold { get; init; }

    public RandomValueInt Diamonds { get; init; }
    public RandomValueInt ShipShards { get; init; }
    public RandomValueInt PetShards { get; init; }

    public RandomValueInt GoldAt(int stage) =>
        new(Constant.GetGoldRewardProgressScale(Gold.min, stage, GoldOffset), Constant.GetGoldRewardProgressScale(Gold.max, stage, GoldOffset));
}

public sealed partial class GameInformation
{
    /// <summary>Null for what is no such egg.</summary>
    public SOTimeBoxDataConfig? GetTimeBoxConfig(ItemInfo.ItemID egg) => Table<Dictionary<ItemInfo.ItemID, SOTimeBoxDataConfig>>("eggs").GetValueOrDefault(egg);
}
