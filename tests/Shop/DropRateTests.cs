using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

public sealed class DropRateTests : PlayerScreens
{
    public static TheoryData<ItemInfo.ItemID> Chests => [petEgg1, petEgg2, petEgg3, petLegendaryEgg, petEggFire, equipmentEgg1, equipmentEgg2, equipmentLegendaryEgg, shipShardChest1];

    [Theory]
    [MemberData(nameof(Chests))]
    public void Odds_make_a_hundred_and_are_those_of_the_draw(ItemInfo.ItemID chest)
    {
        var inside = GameInformation.instance.GetChestInfo(chest)!;
        var odds = inside.GetDropRates();
        Assert.Equal(1, odds.Sum(static one => one.TotalDropRate), 4);
        Assert.All(odds.SelectMany(static one => one.RowData), static row => Assert.NotEqual("", row.Name));

        const int Draws = 4000;
        var (stream, drawn) = (new Random(3), new Dictionary<ItemInfo.ItemID, int>());
        for (var i = 0; i < Draws; i++)
        {
            var id = inside.HasPets ? ItemInfo.ItemIdFromPetType(inside.GetPetType(stream)!.Value.Type) : inside.shipShardItem is null ? inside.GetEquipmentType(stream) : inside.GetShipShard(stream)[0].shipShard;
            drawn[id] = drawn.GetValueOrDefault(id) + 1;
        }
        foreach (var category in odds)
            Assert.Equal(category.TotalDropRate, category.RowData.Sum(row => drawn.GetValueOrDefault(row.ItemId)) / (float)Draws, 0.03f);
        Assert.Equal(Draws, odds.SelectMany(static one => one.RowData).Sum(row => drawn.GetValueOrDefault(row.ItemId)));
    }

    [Fact]
    public void A_ship_that_is_not_to_be_known_leaves_its_share_to_the_others()
    {
        var inside = new RewardCollectInfo { shipShardItem = new(numTypePerOpen: 1, new([0, 0, 0, 0, 0, 0, 1]), new([])) };
        Assert.Equal(1, inside.GetDropRates().Sum(static one => one.TotalDropRate), 4);
    }
}
