using static Halvane.Game.ShopSuperBonusRewardType;

namespace Halvane.Tools;

/// <summary>The week's super bonus: about a tenth of what the supplies have cost comes back.</summary>
static class SuperBonus
{
    public static ShopSuperBonusInfo Make() => new()
    {
        ticketEarnedPerEgg = new(videoEgg: 1, equipmentChest: 4, petEgg: 5),
        ticketRequiredForRolling = [10, 15, 20, 25, 30, 40, 50, 60, 80],
        rewardInfos =
        [
            new(2, Pet5Star, 0), new(3, Equipment5Star, 0), new(3, LegendaryChestOrEgg, 0), new(10, Zedorur, 0), new(16, Soulstone, 70), new(14, Durarura, 0),
            new(8, DiamondX100, 100), new(24, Gold, 50), new(20, DiamondX50, 50),
        ],
        petNotUnlockedBonusWeight = 5,
        petPlayerBuyShardBonusWeight = 5,
        poolPets = [.. from pet in PetRoster.Pets where pet.Stars >= 4 select new PetTypeAndWeight { petType = pet.Type, weight = pet.Stars == 4 ? 10 : 3 }],
        mountNotUnlockedBonusWeight = 5,
        mountPlayerBuySoulstoneBonusWeight = 10,
        poolMountSoulstones = [.. from ship in ShipRoster.Ships where ship is { IsApart: false, IsFused: false } select new MountTypeAndWeight { mountType = ship.Type, weight = ship.Grade switch { MountGradeRarity.UR => 3, MountGradeRarity.SSR => 6, _ => 10 } }],
        unlockedEquipmentWeightMultiplier = 0.5f,
        poolEquipments = [.. from piece in EquipmentTables.All where piece.Grade == GradeRarity.SSR select new ItemIdAndWeight { itemId = piece.id, weight = 1 }],
    };
}
