using Halvane.Tests.Data;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

public sealed class CashShopTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(5, 1, "1:10:50", 1250)]
    [InlineData(10, 1, "1:10:50", 1500)]
    [InlineData(11, 1, "1:10:50", 1000)]
    [InlineData(11, 1, "1:10:50, 11:30:1.5", 1016)]
    [InlineData(5, 2, "1:10:50", 1100)]
    [InlineData(5, 0, "1:10:50", 1000)]
    [InlineData(5, 1, "1:10,soon:x:7,1:10:20", 1100)]
    [InlineData(5, 1, "", 1000)]
    public void Gold_packs_grow_with_the_story(int stage, int ratio, string offsets, int gold)
    {
        SmallGame.Player.storyModeData._currentMap = stage;
        Assert.Equal(gold, new WSGoldPack { goldObscured = 1000, stageRatio = ratio, offsetConfig = offsets }.gold);
    }

    [Fact]
    public void The_remote_configuration_may_change_a_gold_pack()
    {
        SmallGame.Player.storyModeData._currentMap = 5;
        var pack = new WSGoldPack { packageId = 2, goldObscured = 1000, offsetConfig = "1:10:50" };
        BackendServices.FakeDefaultKey(RemoteConfigKey.kCashShopInfoOffset, """[{"packageId":2,"offset":"1:10:100"},{"packageId":2,"offset":""}]""");
        Assert.Equal(1500, pack.gold);
        BackendServices.FakeDefaultKey(RemoteConfigKey.kCashShopInfoOffset, "[{");
        Assert.Equal(1250, pack.gold);
    }

    [Theory]
    [InlineData("1", Constant.kIAPProductPack1)]
    [InlineData("2", Constant.kIAPProductPack2)]
    public void Of_the_two_smallest_packs_of_diamonds_one_is_sold(string chosen, string pack)
    {
        BackendServices.FakeDefaultKey(RemoteConfigKey.kDiamondPackMin, chosen);
        var sold = GameInformation.instance.cashShopInfo.DiamondPacksOnSale.Select(static one => one.packageId).ToArray();
        Assert.Equal((pack, GameInformation.instance.cashShopInfo.diamondPacks.Count - 1), (sold[0], sold.Length));
    }

    [Fact]
    public void The_shop_recommends_the_first_pack_that_is_more_than_enough()
    {
        var shop = new WSCashShopInfo
        {
            goldPacks = [new() { goldObscured = 100 }, new() { goldObscured = 900 }],
            wingPacks = [new() { wingObscured = 10 }, new() { wingObscured = 50 }],
            diamondPacks = [Diamonds("a", 200), Diamonds("b", 240), Diamonds("c", 900)],
        };
        Assert.Equal([100, 900, 900], new[] { 99, 100, 5000 }.Select(amount => shop.FindBestGoldPack(amount)!.gold));
        // Each counts twice the first time.
        Assert.Equal(["b", "b", "c", "c"], new[] { 100, 479, 480, 5000 }.Select(amount => shop.FindBestDiamondPack(amount)!.packageId));
        Assert.Equal([10, 50, 50], new[] { 9, 10, 5000 }.Select(amount => shop.FindBestStaminaPack(amount)!.wing));
        Assert.Null(new WSCashShopInfo().FindBestStaminaPack(1));

        static WSDiamondPack Diamonds(string id, int count) => new() { packageId = id, rewards = [new(vipPoint, 500), new(diamond, count)] };
    }

    [Fact]
    public void The_players_packs_are_those_that_are_sold_now()
    {
        SmallGame.Rules.Put("cash-shop", new WSCashShopInfo { weeklyPacks = [new() { packageId = "week", duration = 7 * 86400 }, new() { packageId = "month" }] });
        var shop = SmallGame.Player.cashShopData;
        shop.specialPacks![0].timeLeft = 3600;
        shop.specialPacks[1].packageId = "gone";
        Assert.Equal(["week", "month"], SmallGame.Player.cashShopData.specialPacks!.Select(pack => pack.packageId));
        var week = shop.specialPacks[0];
        Assert.Equal((7, DateTimeHelper.Instance.GetTimeNow().AddHours(1)), (week.durationInDays, week.expireTime));
    }
}
