using Halvane.Game.Battle;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tools;

/// <summary>What eggs and chests of the shop hold, and what the lucky wheel turns to.</summary>
sealed class ChestTables : ITables
{
    public IEnumerable<Table> Make()
    {
        yield return new("chests", new SortedDictionary<ItemInfo.ItemID, RewardCollectInfo>
        {
            [petEgg1] = Pets([70, 25, 5]) with { poolRewardPet = Shy(0.5f) },
            [petEgg2] = Pets([0, 0, 80, 17, 3], (4, 10), (5, 50)) with { poolRewardPet = Shy(0.5f) },
            [petEgg3] = Pets([0, 0, 75, 20, 5], (4, 10), (5, 40)) with { poolRewardPet = Shy(2) },
            [petLegendaryEgg] = Pets([0, 0, 0, 0, 100]),
            [petEggFire] = Pets([50, 40, 10]) with { element = ICharacterController.Element.fire },
            [petEggWood] = Pets([50, 40, 10]) with { element = ICharacterController.Element.wood },
            [petEggWater] = Pets([50, 40, 10]) with { element = ICharacterController.Element.water },
            // Whatever kind it is, a piece from here begins small.
            [equipmentEgg1] = Equipment([80, 18, 2]) with { equipmentStars = [75, 22, 3] },
            [equipmentEgg2] = Equipment([78, 19, 3], (4, 10), (5, 50)) with { poolRewardEquipment = Sought(0.5f) },
            [equipmentEgg3] = Equipment([72, 23, 5], (4, 10), (5, 40)) with { poolRewardEquipment = Sought(2) },
            [equipmentLegendaryEgg] = Equipment([0, 0, 100]),
            [shipShardChest1] = new() { shipShardItem = Ships([50, 32, 18], 2, (70, 20, 30), (25, 30, 45), (5, 60, 80)), guarantees = [Promise((3, 12))] },
            [commonAllIn1Chest] = Pets([32, 12, 2]) with { gradeEquipmentRateInfo = [20, 4], equipmentStars = [70, 26, 4], shipShardItem = Ships([22, 8], 1, (80, 4, 8), (20, 9, 14)) },
            [rareAllIn1Chest] = Pets([0, 0, 30, 5, 1]) with { gradeEquipmentRateInfo = [25, 7, 1], shipShardItem = Ships([14, 12, 5], 1, (80, 10, 18), (20, 20, 30)) },
            [legendaryAllIn1Chest] = Pets([0, 0, 0, 0, 34]) with { gradeEquipmentRateInfo = [0, 0, 33], shipShardItem = Ships([0, 10, 23], 1, (80, 40, 60), (20, 70, 100)) },
        });

        yield return new("shop", new ShopInfo
        {
            freeEggIdAndWeights = [Free(petEgg1, 45), Free(equipmentEgg1, 45), Free(petEgg2, 5), Free(equipmentEgg2, 5)],
            eggInfos = [Diamonds(petEgg2, 100), Diamonds(equipmentEgg2, 80), Diamonds(petEgg3, 100), Diamonds(equipmentEgg3, 80), Diamonds(shipShardChest1, 120)],
            superBonusInfo = SuperBonus.Make(),
            priceInfoCommonChestDrone = new(PriceInfo.Currency.gold, 3000),
            priceInfoCommonChestEquipment = new(PriceInfo.Currency.gold, 3000),
        });

        yield return new("lucky-wheel", new LuckyWheelInfo
        {
            refreshPrice = 10, maxSpin = 5, spinCost = 15, numberOfFreeRollPerDay = 1, maxAdsPerDay = 3, delayBetweenAds = 600,
            listSlot =
            [
                new(false, [Item(ItemLuckyWheelInfo.Type.Gold, 500, "0:999:150")]), new(false, [Item(ItemLuckyWheelInfo.Type.Gold, 1200, "0:999:300")]),
                new(false, [Item(ItemLuckyWheelInfo.Type.Wing, 5)]), new(false, [Item(ItemLuckyWheelInfo.Type.ConsumableShield, 1), Item(ItemLuckyWheelInfo.Type.ConsumableX2PetExp, 1)]),
                new(false, [Item(ItemLuckyWheelInfo.Type.Gold, 800, "0:999:200")]), new(false, [Item(ItemLuckyWheelInfo.Type.Wing, 3)]),
                new(true, [Item(ItemLuckyWheelInfo.Type.Diamond, 20)]), new(true, [Item(ItemLuckyWheelInfo.Type.PetShards, 8)]),
                new(true, [Item(ItemLuckyWheelInfo.Type.VipPoints, 10)]), new(true, [Item(ItemLuckyWheelInfo.Type.RareAllInOneChest, 1)]),
                new(true, [Item(ItemLuckyWheelInfo.Type.PetShards, 5), Item(ItemLuckyWheelInfo.Type.SoulStone_Pellit_00, 5)]), new(true, [Item(ItemLuckyWheelInfo.Type.RareEquipmentChest, 1)]),
            ],
        });
    }

    static RewardCollectInfo Pets(float[] stars, params (int Star, int Opened)[] promises) => new() { groupRarity = stars, guarantees = [.. promises.Select(Promise)] };

    static RewardCollectInfo Equipment(float[] grades, params (int Star, int Opened)[] promises) => new() { gradeEquipmentRateInfo = grades, guarantees = [.. promises.Select(Promise)] };

    /// <summary>Pets that seldom come to the shop, two for each number of stars. Special supplies are there to find them.</summary>
    static List<PetTypeAndWeight> Shy(float weight) =>
        [.. from pet in (IPetInfo.PetType[])[IPetInfo.PetType.Pet_15, IPetInfo.PetType.Pet_24, IPetInfo.PetType.Pet_43, IPetInfo.PetType.Pet_44, IPetInfo.PetType.Pet_65, IPetInfo.PetType.Pet_66, IPetInfo.PetType.Pet_80, IPetInfo.PetType.Pet_81, IPetInfo.PetType.Pet_93, IPetInfo.PetType.Pet_94]
            select new PetTypeAndWeight { petType = pet, weight = weight }];

    /// <summary>The same for what everybody wants against bosses.</summary>
    static List<ItemIdAndWeight> Sought(float weight) =>
        [.. from kind in (ItemInfo.ItemID[])[Equipment_Weapon_03, Equipment_Weapon_09, Equipment_Weapon_15, Equipment_Weapon_17] select new ItemIdAndWeight { itemId = kind, weight = weight }];

    /// <param name="stars">How often ships come that begin with one star, two, three.</param>
    static RewardShipShardInfo Ships(float[] stars, int kinds, params (float Weight, int Least, int Most)[] parts) =>
        new(kinds, new(stars), new([.. parts.Select(static some => new RandomValueWithWeight { weight = some.Weight, rdValue = new(some.Least, some.Most) })]));

    static ChestGuaranteeByStarData Promise((int Star, int Opened) promise) => new() { star = promise.Star, openNeed = promise.Opened };

    static ItemIdAndWeight Free(ItemInfo.ItemID chest, float weight) => new() { itemId = chest, weight = weight };

    static EggInShopInfo Diamonds(ItemInfo.ItemID chest, int price) => new(chest, new(PriceInfo.Currency.diamond, price), x10MultiPrice: 9);

    static ItemLuckyWheelInfo Item(ItemLuckyWheelInfo.Type type, int quantity, string more = "") => new() { myType = type, quantity = quantity, offset = more, stageRatio = 5, weight = 1 };
}
