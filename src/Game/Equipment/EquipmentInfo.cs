namespace Halvane.Game;

/// <summary>What a kind of equipment can do for its ship.</summary>
public sealed class EquipmentInfo
{
    public ItemInfo.ItemID id { get; init; }

    public GradeRarity Grade { get; init; } = GradeRarity.S;

    /// <summary>The same as its frame shows it.</summary>
    public EquipmentItemData.EquipmentGradeRarity Rarity => (EquipmentItemData.EquipmentGradeRarity)(Grade - 1);

    /// <summary>What every piece of it does.</summary>
    public EquipmentItemStatInfo primaryStat { get; init; } = new(default, default);

    /// <summary>What a piece may do besides.</summary>
    public List<EquipmentItemStatInfo> poolSecondaryStats { get; init; } = [];
}

/// <param name="rdValue">From which its value is rolled.</param>
public sealed record EquipmentItemStatInfo(EquipmentItemStatId id, RandomValue rdValue);

public sealed partial class GameInformation
{
    public EquipmentInfo? GetEquipmentInfo(ItemInfo.ItemID id) => Table<List<EquipmentInfo>>("equipment").Find(info => info.id == id);
}
