namespace Halvane.Game;

public static partial class RewardAdHelper
{
    /// <summary>The supplies that can be had for videos.</summary>
    public static IReadOnlyDictionary<ItemInfo.ItemID, FreeSupply> Supplies => Ruleset.Supplies;

    public static FreeSupply? SupplyOf(ItemInfo.ItemID chest) => Supplies.GetValueOrDefault(chest);
}
