using Halvane.Engine.Screens;

namespace Halvane.Tests;

/// <summary>The week in which some pets hatch more often.</summary>
public sealed class PetBannerTests : PlayerScreens
{
    static ShopData Shop => DataManager.Instance.shopData;

    TLDBBannerInfo? On(int day)
    {
        NotificationFeatureUnlockChecker.IsShopUnlocked = true;
        screens.DeviceClock.Turn(new(2027, 1, day, 12, 0, 0, TimeSpan.Zero));
        return TLDBBannerInfo.Current;
    }

    [Fact]
    public void It_is_on_for_one_week_of_the_moon()
    {
        Assert.Null(On(10));
        var banner = On(11)!;
        Assert.InRange(banner.timeLeftInSeconds, 6 * 86400, 7 * 86400);
        Purse.diamond = 1000;
        var deal = banner.Draw(1);
        Assert.Null(On(18));
        // Who asks too late keeps his diamonds.
        Assert.Null(deal.Make());
        Assert.Equal(1000, Purse.diamond);
    }

    [Fact]
    public void The_most_stars_come_for_sure_in_the_end()
    {
        var banner = On(12)!;
        Purse.diamond = 100_000;
        (Shop.lastDroneBoxID, Shop.droneBoxPity) = (banner.droneBoxID, banner.bannerPity - 1);
        Assert.Equal(5, Assert.Single(banner.Draw(1).Make()!).pet!.levelEvolution);
        Assert.Equal(0, banner.Pity());
        var ten = banner.Draw(10).Make()!;
        Assert.Equal(10, ten.Count);
        Assert.Equal(ten.AsEnumerable().Reverse().TakeWhile(static one => one.pet!.levelEvolution < 5).Count(), banner.Pity());
    }

    [Fact]
    public void Favourites_come_more_often_than_others_of_their_stars()
    {
        var rates = On(12)!.GetDropRates();
        Assert.Equal(1, rates.Sum(static alike => alike.TotalDropRate), 0.001f);
        foreach (var alike in rates.Where(static alike => alike.Stars > 3))
            Assert.True(alike.RowData.Where(static pet => pet.IsFeatured).Min(static pet => pet.DropRate) > 3 * alike.RowData.Where(static pet => !pet.IsFeatured).Max(static pet => pet.DropRate));
    }

    [Fact]
    public void More_are_drawn_where_the_last_ones_are_seen_and_who_lacks_diamonds_is_led_on_from_there()
    {
        var banner = On(12)!;
        Purse.diamond = banner.priceBuyOne;
        var buttons = screens.Show(MountBannerButtons.In(Ui.Row(0), 36));
        buttons.Show(banner);
        screens.Run(0.4f);
        screens.Tap(buttons._priceBuyOneHandler.Button);
        screens.Run(0.5f);
        screens.Tap(World.Current.Find<PopupCurrencyWarningController>()!._buttonWithPrice);
        screens.Run(6);
        var reveal = World.Current.Find<RewardReveal>()!;
        screens.Tap(reveal.foot.SceneObject.GetBelow<MountBannerButtons>()!._priceBuyOneHandler.Button);
        screens.Run(0.5f);
        Assert.True(reveal.IsDestroyed);
        Assert.NotNull(Open);
    }
}
