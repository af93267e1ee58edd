using static Halvane.Game.EquipmentItemStatId;

namespace Halvane.Game;

/// <summary>How equipment and its stats look and are written, wherever they are shown.</summary>
public static class SOEquipmentConfig
{
    /// <summary>Pictures become richer up to this many stars.</summary>
    const int RichestStars = 5;

    extension(EquipmentItemData equipment)
    {
        public string Picture => (equipment.myInfo?.icon ?? "ui/icons/equipment").Replace("#star1", $"#star{Math.Clamp(equipment.Stars, 1, RichestStars)}");

        public Grade Frame => (Grade)Math.Max(0, (int)equipment.Grade);

        public string Name => equipment.myInfo?.myName ?? "";

        public ItemType Type => ItemInfo.ItemTypeForId(equipment.infoId);
    }

    /// <summary>What stands for a type where there is no piece of it.</summary>
    public static string GetIconType(ItemType type) => $"icons/equipment/Equipment_{type}_00#star1";

    /// <summary>The lights that run around a piece; the more stars it has, the more of them. Plain ones have none.</summary>
    public static BorderEffect? GetBorderEffectOnRarity(Rarity rarity) => rarity switch
    {
        Rarity.Rare => new("#8fd8ff", Lights: 1),
        Rarity.Legendary => new("#ffd75e", Lights: 2),
        Rarity.Legendary_1 => new("#ff9d5c", Lights: 3),
        Rarity.Legendary_2 => new("#ff7ac8", Lights: 4),
        _ => null,
    };

    public static string GetIconStat(EquipmentItemStatId stat) =>
        "icons/equipment/" + (stat is DecreaseMiningTimeByPercent or DecreaseMiningTimeByMinune ? "DecreaseMiningTime" : $"{stat}");

    public static string GetDescriptionForStat(EquipmentItemStatId stat) => Texts.Get($"EquipmentStat/{stat}/Name");

    /// <summary>Its value with its sign and unit. Immunity has none.</summary>
    public static string FullStat(EquipmentItemStatId stat, double value) => stat == Immune ? "" : Whole(stat, Number(value));

    /// <summary>Between what it will be, while nobody knows more.</summary>
    public static string FullStat(EquipmentItemStatId stat, double least, double most) => stat == Immune ? "" : Whole(stat, $"{Number(least)}–{Number(most)}");

    static string Number(double value) => Math.Round(value, 1).ToString("F1", Texts.Numbers);

    static string Whole(EquipmentItemStatId stat, string value) => stat switch
    {
        IncreaseMountFlatAttack or ShootDancingSabre or ShootMagicalBolts or ShootPiercingSword => $"+{value}",
        DecreaseMiningTimeByMinune => Texts.Get("Equipment/Minutes", value),
        DecreaseMiningTimeByPercent or DecreaseMagicalChestCountdown => Writing.Percent($"−{value}"),
        _ => Writing.Percent($"+{value}"),
    };
}
