using static Halvane.Game.IMountInfo.MountType;

namespace Halvane.Tests;

/// <summary>How the ships that were drawn are shown.</summary>
public sealed class ShipDrawScreenTests : PlayerScreens
{
    static readonly MetaEventMountBanner Banner = new() { _featureData = new() { MountType = Pellit_18, Rarity = 3, Quantity = 120 }, _maxPity = 30, _priceBuyOne = 100, _priceBuyTen = 900 };

    static WSRewardData Stones(IMountInfo.MountType ship) => new(ItemInfo.ItemIdFromMountType(ship), 25);

    static MountBannerGachaResultController Shown => World.Current.Find<MountBannerGachaResultController>()!;

    void TapAnywhere() => screens.Tap(screens.Screens.View.Size / 2);

    [Fact]
    public void Each_of_ten_waits_for_a_tap_and_a_tap_too_early_only_hurries()
    {
        MountBannerGachaResultController.Show(Banner, [Stones(Pellit_00), new() { rewardMount = Pellit_18 }, Stones(Pellit_01)]);
        screens.Run(0.2f);
        TapAnywhere();
        screens.Run(5);
        Assert.Equal((true, false), (Shown.single.IsActive, Shown.model.IsActive));
        TapAnywhere();
        screens.Run(5);
        Assert.Equal((false, true), (Shown.single.IsActive, Shown.model.IsActive));
        TapAnywhere();
        screens.Run(5);
        Assert.False(Shown.all.IsActive);
        TapAnywhere();
        screens.Run(5);
        Assert.Equal((false, true, true), (Shown.one.IsActive, Shown.all.IsActive, Shown.foot.IsActive));
        Assert.Equal([false, true, false], Shown.cards.Take(3).Select(static card => card.isNew.IsActive));
    }

    [Fact]
    public void Who_is_in_a_hurry_sees_all_at_once_and_nothing_is_sold_before_they_are_there()
    {
        MountBannerGachaResultController.Show(Banner, [.. Enumerable.Repeat(Stones(Pellit_02), 10)]);
        screens.Run(2);
        Tap(Shown._buttonSkipToMulti, wait: 1.5f);
        Assert.Equal((true, false), (Shown.all.IsActive, Shown.foot.IsActive));
        screens.Run(4);
        Assert.True(Shown.foot.IsActive);
        Tap(Shown._buttonBack, wait: 2);
        Assert.Null(World.Current.Find<MountBannerGachaResultController>());
    }
}
