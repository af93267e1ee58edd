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
            [petEgg1] = Pets([70, 25, 5]),
            [petEgg2] = Pets([0, 0, 80, 17, 3], (4, 10), (5, 50)),
            [petEgg3] = Pets([0, 0, 75, 20, 5], (4, 10), (5, 40)),
            [petLegendaryEgg] = Pets([0, 0, 0, 0, 100]),
            [petEggFire] = Pets([50, 40, 10]) with { element = ICharacterController.Element.fire },
            [petEggWood] = Pets([50, 40, 10]) with { element = ICharacterController.Element.wood },
            [petEggWater] = Pets([50, 40, 10]) with { element = ICharacterController.Element.water },
            // Whatever kind it is, a piece from here begins small.
            [equipmentEgg1] = Equipment([80, 18, 2]) with { equipmentStars = [75, 22, 3] },
            [equipmentEgg2] = Equipment([78, 19, 3], (4, 10), (5, 50)),
            [equipmentEgg3] = Equipment([72, 23, 5], (4, 10), (5, 40)),
            [equipmentLegendaryEgg] = Equipment([0, 0, 100]),
            [shipShardChest1] = new() { shipShardItem = new(numTypePerOpen: 2, gradeRateInfo: [50, 32, 18], new(20, 40)), guarantees = [Promise((3, 12))] },
        });

        yield return new("shop", new ShopInfo
        {
            freeEggIdAndWeights = [Free(petEgg1, 45), Free(equipmentEgg1, 45), Free(petEgg2, 5), Free(equipmentEgg2, 5)],
            eggInfos = [Diamonds(petEgg2, 100), Diamonds(equipmentEgg2, 80), Diamonds(petEgg3, 100), Diamonds(equipmentEgg3, 80), Diamonds(shipShardChest1, 120)],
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
                new(true, [Item(ItemLuckyWheelInfo.Type.Diamond, 20)]), new(true, [Item(ItemLuckyWheelInfo.Type.PetShards, 8)]),
                new(true, [Item(ItemLuckyWheelInfo.Type.PetShards, 5), Item(ItemLuckyWheelInfo.Type.SoulStone_Pellit_00, 5)]), new(true, [Item(ItemLuckyWheelInfo.Type.RareEquipmentChest, 1)]),
            ],
        });
    }

    static RewardCollectInfo Pets(float[] stars, params (int Star, int Opened)[] promises) => new() { groupRarity = stars, guarantees = [.. promises.Select(Promise)] };

    static RewardCollectInfo Equipment(float[] grades, params (int Star, int Opened)[] promises) => new() { gradeEquipmentRateInfo = grades, guarantees = [.. promises.Select(Promise)] };

    static ChestGuaranteeByStarData Promise((int Star, int Opened) promise) => new() { star = promise.Star, openNeed = promise.Opened };

    static ItemIdAndWeight Free(ItemInfo.ItemID chest, float weight) => new() { itemId = chest, weight = weight };

    static EggInShopInfo Diamonds(ItemInfo.ItemID chest, int price) => new(chest, new(PriceInfo.Currency.diamond, price), x10MultiPrice: 9);

    static ItemLuckyWheelInfo Item(ItemLuckyWheelInfo.Type type, int quantity, string more = "") => new() { myType = type, quantity = quantity, offset = more, stageRatio = 5, weight = 1 };
}
