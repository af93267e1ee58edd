using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

/// <summary>Events that make something cheaper, or more of it.</summary>
public sealed class BonusEventTests : PlayerScreens
{
    void Announce(MetaEvent<BonusEventData> live, string bonus)
    {
        BackendServices.FakeDefaultKey(live.Key, $$"""[{"eventId":"one","timeStart":"2020-01-01","timeExpire":"2099-01-01",{{bonus}}}]""");
        var ready = DataManager.Instance.TaskInitEventData();
        while (!ready.IsCompleted) screens.Frame();
    }

    [Fact]
    public void While_they_run_wings_and_eggs_cost_less_and_pets_learn_more()
    {
        var (wings, egg, meal) = (GameInformation.instance.cashShopInfo.wingPacks[0], new EggSlotData { egg = goldEgg, status = EggStatus.NewEgg }, new PetDetail { level = 1, levelEvolution = 1 });
        var (price, hatching, learned) = (wings.diamond, egg.PriceToHatch, PetDetail.CalculateExpLeveling([meal]));
        Announce(BonusEventData.Wings, "\"percentDiamondDecrease\":33");
        Announce(BonusEventData.Eggs, "\"percentDiscount\":100");
        Announce(BonusEventData.Meals, "\"percentEXPReceivedInLevelingIncrease\":50");
        Assert.Equal((50, 34), (price, wings.diamond));
        Assert.True(hatching > 0);
        Assert.Equal((0, learned + learned / 2), (egg.PriceToHatch, PetDetail.CalculateExpLeveling([meal])));
    }

    [Fact]
    public void Only_what_is_left_of_a_price_is_rounded()
    {
        var egg = new EggSlotData { egg = goldEgg, status = EggStatus.Hatching, timeLeft = 3.2f * GameInformation.instance.timeFor1Diamond };
        Assert.Equal(4, egg.PriceToHatch);
        Announce(BonusEventData.Eggs, "\"percentDiscount\":20");
        Assert.Equal(3, egg.PriceToHatch);
    }

    [Theory]
    [InlineData("2027-01-13", 0, 50)]
    [InlineData("2027-02-10", 50, 0)]
    [InlineData("2027-01-20", 0, 0)]
    public void Battles_have_their_weeks(string day, float partners, float lessons)
    {
        screens.DeviceClock.Turn(DateTimeOffset.Parse($"{day} 16:00Z"));
        var ready = DataManager.Instance.TaskInitEventData();
        while (!ready.IsCompleted) screens.Frame();
        Assert.Equal((partners, lessons), (BonusEventData.Now(BonusEventData.Partners), BonusEventData.Now(BonusEventData.Lessons)));
    }
}
