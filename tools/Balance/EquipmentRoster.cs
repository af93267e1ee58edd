using static Halvane.Game.EquipmentItemStatId;

namespace Halvane.Tools;

/// <summary>
/// Things of one shape. The first of a shape is plain, each later one is a grade better; all of them do the same for the ship.
/// </summary>
/// <param name="Least">From here to half as much again, in percent, for the plain one.</param>
sealed record Shape(EquipmentItemStatId Stat, float Least);

/// <summary>What ships wear: a slot's shapes come again and again in the order of its numbers.</summary>
sealed record Slot(ItemInfo.ItemID First, ItemInfo.ItemID Last, Shape[] Shapes, EquipmentItemStatId[] Besides);

static class EquipmentRoster
{
    public static readonly Slot[] Slots =
    [
        new(ItemInfo.ItemID.Equipment_Weapon_00, ItemInfo.ItemID.Equipment_Weapon_19,
        [
            // Sabres, wands, bows, hammers, fans and boomerangs.
            new(IncreaseMountAttack, 4), new(IncreaseMountCriticalRate, 3), new(IncreaseMountAttackSpeed, 3),
            new(IncreaseMountDamageVSBoss, 6), new(IncreasePetAttack, 8), new(IncreaseMountCriticalRateVSBoss, 5),
        ],
        [
            IncreaseMountAttack, IncreaseMountCriticalRate, IncreaseMountAttackSpeed, IncreaseMountDamageVSBoss,
            SlowEnemyWhenAttack, BurnEnemyWhenAttack, PoisonEnemyWhenAttack, IncreasePercentTimeUseDoubleGun,
        ]),
        new(ItemInfo.ItemID.Equipment_Clothes_00, ItemInfo.ItemID.Equipment_Clothes_14,
        [
            // Waistcoats, jackets, cloaks, breastplates, dresses, jumpers, robes and overalls.
            new(IncreaseGold, 5), new(IncreaseScore, 5), new(IncreaseDamageVsWoodMonster, 5), new(IncreaseDamageVsFireMonster, 5),
            new(IncreasePetExp, 8), new(IncreaseDamageVsWaterMonster, 5), new(DecreaseMagicalChestCountdown, 4), new(IncreasePercentTimeUseDoubleGun, 8),
        ],
        [
            IncreaseGold, IncreaseScore, IncreasePetExp, DropEggEarlier,
            IncreaseMountFlatAttack, Immune, DecreaseMagicalChestCountdown, IncreaseChangeToDropSpecialSkill,
        ]),
        new(ItemInfo.ItemID.Equipment_Jewelry_00, ItemInfo.ItemID.Equipment_Jewelry_21,
        [
            // Rings, pendants, bells, feathers, vanes, bracelets, clovers and earrings.
            new(IncreaseMountCriticalRate, 2), new(IncreasePercentDamageBonusWhenUseSpecialSkill, 8), new(IncreasePercentTimeUseDoubleScore, 8), new(IncreasePetAttackSpeed, 5),
            new(IncreaseMountAttackSpeed, 2), new(IncreaseChangeToDropSpecialSkill, 5), new(DropEggEarlier, 5), new(IncreasePetCriticalRate, 5),
        ],
        [
            IncreaseCriticalRateVsFireMonster, IncreaseCriticalRateVsWaterMonster, IncreaseCriticalRateVsWoodMonster, IncreasePetAttack,
            IncreasePetCriticalRate, IncreasePetAttackSpeed, IncreasePercentTimeUseDoubleScore, IncreasePercentDamageBonusWhenUseSpecialSkill,
        ]),
    ];
}
