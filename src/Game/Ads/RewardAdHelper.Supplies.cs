using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

public static partial class RewardAdHelper
{
    const int Hour = 3600, Day = 24 * Hour;

    /// <summary>The supplies that can be had for videos.</summary>
    public static readonly IReadOnlyDictionary<ItemInfo.ItemID, FreeSupply> Supplies = new Dictionary<ItemInfo.ItemID, FreeSupply>
    {
        [petEgg1] = new(Videos: 3, 8 * Hour), [equipmentEgg1] = new(Videos: 3, 8 * Hour),
        [petEgg2] = new(Videos: 1, 5 * Day), [equipmentEgg2] = new(Videos: 1, 3 * Day), [shipShardChest1] = new(Videos: 1, 3 * Day),
    };

    public static FreeSupply? SupplyOf(ItemInfo.ItemID chest) => Supplies.GetValueOrDefault(chest);
}

/// <param name="Videos">So many can be had one after the other,</param>
/// <param name="Seconds">and then there are none for so long.</param>
public sealed record FreeSupply(int Videos, int Seconds);
