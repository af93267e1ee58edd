using Halvane.Engine.Input;
using Halvane.Engine.Screens;

namespace Halvane.Tests;

public sealed class MissingResourceTests : StoreScreens
{
    static PromptForResourceNewController? Prompt => Open?.SceneObject.Get<PromptForResourceNewController>();

    static TextButton PackOf(PromptForResourceNewController prompt) => prompt.offers.SceneObject.Children.Last().GetBelow<TextButton>()!;

    [Fact]
    public void Who_lacks_the_diamonds_for_gold_buys_them_and_is_back_at_the_gold()
    {
        OpenStore();
        (Purse.gold, Purse.diamond) = (0, 0);
        var wentOn = false;
        PromptForResourceFactory.CreatePromptForResource(ResourceType.Gold, 1500, () => wentOn = true);
        screens.Run(0.6f);
        var gold = Prompt!;
        Tap(PackOf(gold));
        Assert.NotSame(gold, Prompt);
        Tap(PackOf(Prompt!));
        store.Pay(Assert.Single(store.Asked), "t1");
        screens.Run(0.6f);
        Dismiss();
        Assert.Same(gold, Prompt);

        // He may want more than he lacked.
        Tap(PackOf(gold));
        Tap(World.Current.Find<PopupCurrencyWarningController>()!._buttonWithPrice, wait: 1);
        Dismiss();
        Assert.True(Purse.gold >= 1500);
        Assert.Equal((gold, false), (Prompt, wentOn));
        CloseAll();
        Assert.True(wentOn);
    }

    [Fact]
    public void Who_has_bought_the_wings_for_a_flight_is_back_where_it_begins()
    {
        (Purse.staminaInfo.stamina, Purse.diamond) = (0, 500);
        OpenStore();
        var wentOn = false;
        PromptForResourceFactory.CreatePromptForResource(ResourceType.Wing, 1, () => wentOn = true);
        screens.Run(0.6f);
        Tap(PackOf(Prompt!), wait: 1);
        if (World.Current.Find<PopupCurrencyWarningController>() is { } question) Tap(question._buttonWithPrice, wait: 1);
        Assert.True(wentOn && Purse.staminaInfo.stamina > 0);
    }

    [Fact]
    public void Who_lacks_a_little_of_much_reads_how_much()
    {
        Purse.gold = 123_400;
        PromptForResourceFactory.CreatePromptForResource(ResourceType.Gold, 123_900);
        screens.Run(0.6f);
        Assert.Equal(Texts.Get("Shop/Missing", "123,900", "123,400"), Prompt!.need.text);
    }

    /// <summary>What can be bought is offered; of all else the player hears what he lacks.</summary>
    [Theory]
    [InlineData(PriceInfo.Currency.gold, "Gold")]
    [InlineData(PriceInfo.Currency.diamond, "Diamonds")]
    [InlineData(PriceInfo.Currency.medal, "You do not have enough medals.")]
    [InlineData(PriceInfo.Currency.token_1, "Not enough Kite Token")]
    public void Who_is_one_short_is_told_of_what(PriceInfo.Currency currency, string told)
    {
        DataHelper.SetBalance(Purse, PriceInfo.CurrencyToItemId(currency), 9);
        Assert.True(PromptForResourceFactory.CanPay(new(currency, 9)));
        Assert.False(PromptForResourceFactory.CanPay(new(currency, 10)));
        screens.Run(0.6f);
        Assert.Equal(told, Prompt is { } prompt ? prompt.popup.title!.text : Notice?._textMessage.text ?? Toasts.Said);
    }

    /// <summary>Thanks and rewards come up over it.</summary>
    void Dismiss()
    {
        for (var i = 0; i < 5 && Prompt is null; i++)
        {
            screens.Press(Key.Escape);
            screens.Run(0.6f);
        }
    }
}
