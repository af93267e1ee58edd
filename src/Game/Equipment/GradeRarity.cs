namespace Halvane.Game;

/// <summary>How good a kind of equipment is.</summary>
public enum GradeRarity { None = 0, S = 1, SR = 2, SSR = 3 }

public sealed partial class GameInformation
{
    public GradeRarity GetGradeRarityByItemId(ItemInfo.ItemID id) => GetEquipmentInfo(id)?.Grade ?? GradeRarity.None;

    public List<EquipmentInfo> EquipmentOf(GradeRarity grade) => Table<List<EquipmentInfo>>("equipment").FindAll(info => info.Grade == grade);
}
