using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Game.MissionInfomation.MissionValueType;

namespace Halvane.Tests;

/// <summary>What the shop's supplies cost, and which missions they count for.</summary>
public sealed class SupplyPriceTests : PlayerScreens
{
    static ShopData Shop => DataManager.Instance.shopData;

    /// <param name="waiting">How many the player has been given before.</param>
    /// <param name="beyond">The diamonds that he has beyond the price.</param>
    /// <param name="counted">Nothing where nothing is opened.</param>
    [Theory]
    [InlineData(petEgg2, 1, 0, -1, 0, "")]
    [InlineData(petEgg2, 1, 0, 0, 0, "BuyPet 1, BuyInGachaShop 1")]
    [InlineData(petEgg2, 10, 9, 5, 9, "BuyPet 10, BuyInGachaShop 10")]
    [InlineData(petEgg2, 10, 11, 5, 1, "BuyPet 10")]
    [InlineData(equipmentEgg2, 10, 0, 0, 0, "BuyEquipment 10, BuyInGachaShop 10")]
    [InlineData(shipShardChest1, 1, 0, 0, 0, "BuyInGachaShop 1")]
    [InlineData(equipmentEgg1, 1, 0, 1000, 0, "")]
    [InlineData(equipmentEgg1, 1, 1, 0, 0, "BuyEquipment 1")]
    public void What_was_given_is_opened_for_nothing_and_the_rest_for_its_price(ItemInfo.ItemID supply, int quantity, int waiting, int beyond, int left, string counted)
    {
        List<string> told = [];
        Rewards.Give([new(supply, waiting)], "a test");
        MessageBroker.Default.Subscribe<MsgOrderedMissionUpdate>(PurchaseManager.Instance, step =>
        {
            if (step.MissionType is BuyPet or BuyEquipment or BuyInGachaShop) told.Add($"{step.MissionType} {step.ValueBonus}");
        });
        var price = Shop.PriceOf(supply, quantity);
        Purse.diamond = price.price + beyond;
        Assert.Equal(counted != "", Shop.Open(supply, quantity).Make() is not null);
        Assert.Equal((counted, left, counted == "" ? price.price + beyond : beyond), (string.Join(", ", told), ShopData.Owned(supply), Purse.diamond));
    }

    [Theory]
    [InlineData(petEgg2, 100, 900)]
    [InlineData(equipmentEgg2, 80, 720)]
    [InlineData(shipShardChest1, 120, 1080)]
    public void Ten_cost_as_much_as_nine(ItemInfo.ItemID supply, int one, int ten) => Assert.Equal((one, ten), (Shop.PriceOf(supply, 1).price, Shop.PriceOf(supply, 10).price));
}
