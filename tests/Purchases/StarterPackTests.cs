using Halvane.Tests.Data;
using static Halvane.Game.StarterPackData.StatusCode;

namespace Halvane.Tests;

/// <summary>Which starter pack is offered, and until when.</summary>
public sealed class StarterPackTests : IDisposable
{
    readonly SmallGame game = new();

    public StarterPackTests() => SmallGame.Rules.Put("starter-packs", (List<StarterPackInfo>)
    [
        new() { PackageID = "first", MountReward = IMountInfo.MountType.Pellit_01, UnlockStage = 3, MaxStageActive = 20, MaxPlayerLevelActive = 30, ActiveTimeInSeconds = 86400 },
        new() { PackageID = "second", MountReward = IMountInfo.MountType.Pellit_02, UnlockStage = 3, MaxStageActive = 20, MaxPlayerLevelActive = 30, ActiveTimeInSeconds = 86400 },
    ]);

    static DataManager Player => SmallGame.Player;

    static StarterPackData Offer => Player.shopData.CurrentStarterPack;

    static IReadOnlyList<StarterPackInfo> Packs => GameInformation.instance.starterPackInfos;

    public void Dispose() => game.Dispose();

    static void Buy() => Assert.True(new PackPurchaseRewardHandler().VerifyBeforeClaim(new(Offer.Info.PackageID)));

    [Fact]
    public void The_first_opens_once_and_whoever_lets_it_pass_is_left_in_peace()
    {
        Player.storyModeData.currentMap = Packs[0].UnlockStage - 1;
        Assert.Equal(InActive, Offer.CheckActivation());
        Player.storyModeData.currentMap++;
        Assert.Equal((Active, 0), (Offer.CheckActivation(), Offer.starterIndex));
        var clock = game.Host.DeviceClock;
        clock.Turn(clock.GetUtcNow().AddSeconds(Packs[0].ActiveTimeInSeconds - 2));
        Assert.InRange(Offer.RemainedTimeInSeconds, 0, 2);
        clock.Turn(clock.GetUtcNow().AddSeconds(3));
        Assert.Equal((Expired, -1), (Offer.CheckActivation(), Offer.RemainedTimeInSeconds));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_second_follows_who_has_bought_the_first_or_has_its_ship(bool isBought)
    {
        Player.storyModeData.currentMap = Packs[0].UnlockStage;
        if (isBought) Buy();
        else Player.mountData.GetMountDetail(Packs[0].MountReward)!.ForcedSummon(sendNotification: false);
        Assert.Equal((Active, 1), (Offer.CheckActivation(), Offer.starterIndex));
        Buy();
        Assert.Equal(Bought, Offer.CheckActivation());
    }

    [Theory]
    [InlineData(3, Active)]
    [InlineData(4, Bought)]
    public void The_second_still_helps_a_ship_that_has_few_stars(int stars, StarterPackData.StatusCode status)
    {
        Player.storyModeData.currentMap = Packs[0].UnlockStage;
        Buy();
        var ship = Player.mountData.GetMountDetail(Packs[1].MountReward)!;
        ship.ForcedSummon(sendNotification: false);
        ship.levelEvolution = stars;
        Assert.Equal((status, 1), (Offer.CheckActivation(), Offer.starterIndex));
    }

    [Theory]
    [InlineData(19, 29, Active)]
    [InlineData(20, 29, Expired)]
    [InlineData(19, 30, Expired)]
    public void Nobody_who_has_come_far_is_a_beginner(int stage, int level, StarterPackData.StatusCode status)
    {
        (Player.storyModeData.currentMap, Player.playerData.level) = (stage, level);
        Assert.Equal(status, Offer.CheckActivation());
    }
}
