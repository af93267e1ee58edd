namespace Halvane.Tests;

public sealed class CostumeShopTests : PlayerScreens
{
    static CostumeOffer First => CostumeOffer.ThisWeek[0];

    [Fact]
    public void A_costume_is_paid_and_tried_on_and_a_further_copy_makes_it_stronger()
    {
        Purse.diamond = 10_000;
        var shop = screens.Show(CostumeShopController.Department()).SceneObject.Need<CostumeShopController>();
        var (offer, ship) = (First, First.Ship!);
        for (var copy = 1; copy <= 2; copy++)
        {
            screens.Run(0.4f);
            screens.Tap(shop.offers[0].buy.Button);
            screens.Run(0.5f);
            screens.Tap(World.Current.Find<PopupCurrencyWarningController>()!._buttonWithPrice);
            screens.Run(2);
            Assert.Equal((10_000 - copy * offer.Price, copy), (Purse.diamond, ship.GetRadevavoDkinData(offer.SkinId)!.Level));
            screens.Tap(World.Current.Find<UIPanelSkinReward>()!.collect);
            screens.Run(0.5f);
        }
    }

    [Fact]
    public void Who_has_all_copies_is_offered_another_costume()
    {
        Purse.diamond = 100_000;
        var offer = First;
        for (var copy = 0; copy < MountRadevavoDkinData.MaxLevel; copy++) Assert.NotNull(offer.Deal().Make());
        Assert.Null(offer.Deal().Make());
        Assert.DoesNotContain(offer, CostumeOffer.ThisWeek);
        Assert.Equal(CostumeOffer.OffersAWeek, CostumeOffer.ThisWeek.Count);
    }

    [Fact]
    public void Whoever_saves_for_a_costume_finds_it_all_week_whatever_ships_come()
    {
        var offers = CostumeOffer.ThisWeek;
        foreach (var ship in DataManager.Instance.mountData.listMountDetail) ship.hasSummoned = true;
        Assert.Equal(offers, CostumeOffer.ThisWeek);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(5)]
    public void Each_week_brings_another_costume_and_each_costume_has_its_week(int ships)
    {
        foreach (var ship in GameInformation.instance.costumeOffers.Select(static offer => offer.Ship!).Distinct().Take(ships)) ship.hasSummoned = true;
        var (seen, before) = (new HashSet<CostumeOffer>(), Array.Empty<CostumeOffer>());
        for (var week = 0; week < 12; week++)
        {
            CostumeOffer[] offers = [.. CostumeOffer.ThisWeek];
            Assert.Equal(CostumeOffer.OffersAWeek, offers.Distinct().Count());
            Assert.NotEmpty(offers.Except(before));
            seen.UnionWith(before = offers);
            screens.DeviceClock.Turn(screens.DeviceClock.GetUtcNow().AddDays(7));
        }
        Assert.Equal(GameInformation.instance.costumeOffers.Count, seen.Count);
    }

    [Fact]
    public void What_a_season_gives_is_not_for_sale()
    {
        var seasons = string.Concat(Directory.GetFiles(Content.Folder("tables/thread-of-fate")).Select(File.ReadAllText));
        Assert.DoesNotContain(GameInformation.instance.costumeOffers, offer => seasons.Contains($"\"{offer.SkinId}\""));
    }
}
