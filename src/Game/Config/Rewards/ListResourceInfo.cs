using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>What eggs and chests hold, and how long eggs hatch.</summary>
public sealed partial class ListResourceInfo
{
    const int Hour = 3600;

    /// <summary>In seconds.</summary>
    public Dictionary<ItemInfo.ItemID, int> HatchingTimes { get; init; } = new()
    {
        [silverEgg] = 4 * Hour, [goldEgg] = 8 * Hour, [MagicalEgg] = 12 * Hour, [SuperMagicalEgg] = 24 * Hour,
    };

    /// <summary>How often parts of a pet come that hatches with one star, two stars, and so on.</summary>
    public float[] PetShardWeights { get; init; } = [40, 30, 18, 8, 4];

    /// <summary>How many seconds an egg hatches; 0 for what is none.</summary>
    public int GetHatchingTimeBox(ItemInfo.ItemID egg) => HatchingTimes.GetValueOrDefault(egg);
}

public sealed partial class GameInformation
{
    public ListResourceInfo listResourceInfo { get; init; } = new();
}
