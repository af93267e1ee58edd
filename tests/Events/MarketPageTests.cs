using Halvane.Engine.Input;
using Halvane.Engine.Screens;

namespace Halvane.Tests;

/// <summary>What can be had on the pages of the market's events, and until when.</summary>
public sealed class MarketPageTests : PlayerScreens
{
    T Announce<T>(MetaEvent<T> live, string settings) where T : IEventData, new()
    {
        var now = DateTimeHelper.Instance.GetTimeNow();
        BackendServices.FakeDefaultKey(live.Key, $$"""[{"eventId":"one","timeStart":"{{now.AddDays(-1):s}}","timeExpire":"{{now.AddDays(1):s}}",{{settings}}}]""");
        var isKnown = DataManager.Instance.TaskInitEventData();
        screens.RunUntil(() => isKnown.IsCompleted);
        return live.Current!;
    }

    [Theory]
    [InlineData(19, 1, "UI/GoToShop", true)]
    [InlineData(20, 1, "Event/Trade", true)]
    [InlineData(19, 2, "Event/Trade", false)]
    public void Who_lacks_points_is_led_to_the_shop_unless_all_presents_are_taken(int points, int taken, string offered, bool canTap)
    {
        var market = Announce(MetaEvent_04_Data.Event, """ "pointNeedToClaimReward":20,"maxExchangeReward":2,"rewards":[{"rewardId":0,"quantity":7}] """);
        (market.totalPoint, market.exchangedRewardCount) = (points, taken);
        EventTradePanel.Show(EventTradePanel.ThankYouPoints, market, static () => { });
        screens.Run(1);
        var trade = World.Current.Find<EventTradePanel>()!.trade;
        Assert.Equal((Texts.Get(offered), canTap, offered == "Event/Trade"), (trade.text, trade.interactable, trade.kind == ButtonKind.Primary));
    }

    [Fact]
    public void The_guests_offer_their_supply_until_ten_were_bought()
    {
        var tour = Announce(MetaEvent_21_Data.Event, """ "overridenPets":[] """);
        (tour.bought, Purse.diamond) = (8, 1000);
        EventDetailController.Show(tour, static () => { });
        screens.Run(0.6f);
        foreach (var isLeft in new[] { true, true, false })
        {
            Assert.Equal(isLeft, World.Current.Find<EventDetailController>()!.supply.IsActive);
            if (isLeft) Buy();
        }

        void Buy()
        {
            Tap(World.Current.Find<EventDetailController>()!.btnBuy);
            if (World.Current.Find<PopupCurrencyWarningController>() is { } question) Tap(question._buttonWithPrice);
            for (var taps = 0; PanelEggOpener.Current.IsShowing && taps < 20; taps++)
            {
                screens.Run(1);
                screens.Press(Key.Escape);
            }
            screens.Run(1);
        }
    }
}
