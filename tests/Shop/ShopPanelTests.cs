using Halvane.Engine.Screens;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

public sealed class ShopPanelTests : PlayerScreens
{
    ShopPanelRowController Row(ItemInfo.ItemID egg)
    {
        var row = ShopPanelRowController.Of(egg);
        screens.Screens.On(Layer.Screen).SceneObject.Add(row.SceneObject);
        screens.Run(0.1f);
        return row;
    }

    void Confirm()
    {
        var buttons = new List<Button>();
        Open!.SceneObject.GetAll(buttons);
        buttons.Find(static button => button.text.Contains("Buy"))!.Tapped!();
        screens.Run(2);
    }

    [Theory]
    [InlineData(1, 100), InlineData(10, 900)]
    public void Eggs_cost_diamonds_once_the_player_agrees(int quantity, int price)
    {
        Purse.SetBalance(PriceInfo.Currency.diamond, 1000);
        var pets = DataManager.Instance.inventoryData.pets.Count;
        var row = Row(petEgg2);
        row.BuyEgg(quantity);
        screens.Run(0.5f);
        Assert.Equal(1000, Purse.diamond);
        Confirm();
        Assert.Equal((1000 - price, pets + quantity), (Purse.diamond, DataManager.Instance.inventoryData.pets.Count));
    }
}
