using Halvane.Engine.Screens;
using Halvane.Framework;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

/// <summary>Videos that are watched for a reward, and the daily gift that they double.</summary>
public sealed class RewardVideoTests : PlayerScreens
{
    /// <summary>A video lasts until the test ends it.</summary>
    sealed class Reel : IAdNetwork
    {
        public Action<AdEnd>? End;

        public bool IsReady { get; set; } = true;

        public bool IsShowing { get; set; }

        public void Show(AdFormat format, string unit, string placement, Action<AdEnd> ended) => End = ended;
    }

    readonly Reel reel = new();

    public RewardVideoTests() => QMAdsHelper.Instance.Network = reel;

    static DataManager Player => DataManager.Instance;

    static DailyLoginRewardData Calendar => Player.dailyLoginRewardData;

    [Theory]
    [InlineData(AdEnd.Watched, 1, "closed rewarded")]
    [InlineData(AdEnd.Skipped, 0, "closed")]
    [InlineData(AdEnd.NotReady, 0, "failed")]
    public async Task Only_a_watched_video_earns_its_reward(AdEnd end, int counted, string told)
    {
        var heard = new List<string>();
        var (watched, videos) = (0, Player.videoAdData.TimeWatchAds);
        MissionHandler.MessageSent += message => watched += message is MissionWatchAdsMessage video ? video.WatchCount : 0;
        Assert.True(await Ask(heard));
        Assert.Empty(heard);
        // While it runs there is no second one.
        Assert.False(await Ask([]));

        reel.End!(end);
        reel.End(AdEnd.Watched);
        Assert.Equal(told, string.Join(' ', heard));
        Assert.Equal((counted, 1), (watched, Player.videoAdData.TimeWatchAds - videos));
        Assert.True(await Ask([]));
    }

    [Theory]
    [InlineData(AdEnd.Watched, AdOutcome.Rewarded)]
    [InlineData(AdEnd.Skipped, AdOutcome.Closed)]
    [InlineData(AdEnd.NotReady, AdOutcome.Failed)]
    [InlineData(null, AdOutcome.Rewarded)]
    public async Task Campaigns_pay_for_a_watched_video_and_whom_a_card_spares_it(AdEnd? end, AdOutcome outcome)
    {
        if (end is null) DataHelper.PurchasePremiumCard(Player, PremiumCardData.Super);
        var showing = new HvAdService(log: null, events: null).ShowRewardedAsync("fair");
        if (end is { } ended) reel.End!(ended);
        Assert.Equal(end is null, reel.End is null);
        screens.Run(1.5f);
        Assert.True(showing.IsCompleted);
        Assert.Equal(outcome, await showing);
    }

    [Fact]
    public void Videos_bring_soul_stones_as_often_as_a_day_allows()
    {
        var ship = Player.mountData.GetMountDetail(IMountInfo.MountType.Pellit_04)!;
        ship.ForcedSummon(sendNotification: false);
        var (before, each, most) = (ship.soulStone, ship.myInfo.CurrentAdsUnlockData.NumShardsPerAds, DataHelper.GetRemainAdsGainShardToday(ship));
        var films = 0;
        for (var i = 0; i < most + 1; i++)
        {
            reel.End = null;
            ShipVideos.WatchForShards(ship);
            screens.Run(0.2f);
            if (reel.End is null) continue;
            films++;
            reel.End(AdEnd.Watched);
        }
        Assert.Equal((true, most, before + most * each), (most * each > 0, films, ship.soulStone));
        Assert.Equal(Texts.Get("Error/AdRefreshTomorrow"), Toasts.Said);
    }

    [Fact]
    public void A_network_that_never_tells_the_end_keeps_nobody_waiting()
    {
        var heard = new List<string>();
        Ask(heard).Forget();
        var late = reel.End!;
        screens.Run(19);
        Assert.Empty(heard);
        screens.Run(2);
        Assert.Equal(["failed"], heard);
        // Its late answer is not taken for the end of the next one.
        Ask(heard).Forget();
        late(AdEnd.Watched);
        Assert.Equal(["failed"], heard);
    }

    [Theory]
    [InlineData(AdEnd.Skipped, 24, "closed")]
    [InlineData(AdEnd.Skipped, 26, "closed rewarded")]
    [InlineData(AdEnd.NotReady, 26, "closed rewarded")]
    public void Whoever_has_watched_for_long_is_rewarded_whatever_the_network_says(AdEnd end, float seconds, string told)
    {
        var heard = new List<string>();
        reel.IsShowing = true;
        Ask(heard).Forget();
        screens.Run(seconds);
        reel.End!(end);
        Assert.Equal(told, string.Join(' ', heard));
    }

    [Fact]
    public async Task Who_has_paid_gets_the_reward_without_the_video()
    {
        var heard = new List<string>();
        reel.IsReady = false;
        Assert.False(await Ask(heard, isForced: true));
        Player.RemoveAdsData = new() { IsBuyRemoveAdsPermanent = true };
        Assert.True(await Ask(heard, isForced: true));
        Assert.Equal(["closed", "rewarded"], heard);
    }

    static Task<bool> Ask(List<string> heard, bool isForced = false) =>
        RewardAdHelper.TaskShowAds(new(isForced, false, "test"), () => heard.Add("closed"), () => heard.Add("rewarded"), () => heard.Add("failed"));

    [Theory]
    [InlineData(GamePlayAdditionalRewardData.EAdditionRewardType.VideoBox)]
    [InlineData(GamePlayAdditionalRewardData.EAdditionRewardType.Gachapon)]
    public void Battles_bring_so_many_boxes_of_a_kind_a_day(GamePlayAdditionalRewardData.EAdditionRewardType kind)
    {
        var (boxes, rules, isCapsule) = (Player.GamePlayAdditionalRewardData, GameInformation.instance.gamePlayAdditionalRewardInfo, kind == GamePlayAdditionalRewardData.EAdditionRewardType.Gachapon);
        var most = isCapsule ? rules.GachaponDropConfiguration.GachaponMaxPerDay : rules.GetMaxVideoBoxPerDay;
        for (var opened = 0; opened < most; opened++)
        {
            Assert.Equal((true, true), (boxes.IsVideoBoxAvailable, boxes.IsGachaponAvailable));
            boxes.LogReceivedReward(kind);
        }
        Assert.Equal((isCapsule, !isCapsule), (boxes.IsVideoBoxAvailable, boxes.IsGachaponAvailable));
        boxes.OnNewDay(new(IsNewDay: true, false, false));
        Assert.Equal((true, true), (boxes.IsVideoBoxAvailable, boxes.IsGachaponAvailable));
    }

    [Fact]
    public void Each_day_has_one_gift()
    {
        Purse.gold = 0;
        var panel = DailyLoginRewardController.Show();
        screens.Run(0.5f);
        screens.Tap(panel.claimBtn);
        panel.OnClaimNormalClick();
        Assert.Equal((500, 1, false), (Purse.gold, Calendar.numberOfRewardReceived, DailyLoginRewardController.CanClaim));

        // After the last day it begins anew; days that were missed are not lost.
        (Calendar.numberOfRewardReceived, Calendar.lastReceiveRewardDate) = (28, DateTimeHelper.Instance.GetTimeNow().AddDays(-3));
        panel = DailyLoginRewardController.Show();
        screens.Run(0.5f);
        screens.Tap(panel.claimBtn);
        Assert.Equal((1000, 1), (Purse.gold, Calendar.numberOfRewardReceived));
    }

    [Fact]
    public void A_video_doubles_the_gift_even_if_the_calendar_has_closed()
    {
        Purse.gold = 0;
        var panel = DailyLoginRewardController.Show();
        screens.Run(0.5f);
        screens.Tap(panel.claimx2Btn);
        reel.End!(AdEnd.Skipped);
        Assert.True(DailyLoginRewardController.CanClaim);

        screens.Tap(panel.claimx2Btn);
        panel.Close();
        screens.Run(0.5f);
        reel.End!(AdEnd.Watched);
        Assert.Equal((1000, 1), (Purse.gold, Calendar.numberOfRewardReceived));
    }

    [Fact]
    public void Who_is_spared_videos_has_the_gift_twice_with_the_one_button()
    {
        (Purse.gold, Player.RemoveAdsData) = (0, new() { IsBuyRemoveAdsPermanent = true });
        var panel = DailyLoginRewardController.Show();
        screens.Run(0.5f);
        Assert.False(panel.claimx2Btn.IsActive);
        screens.Tap(panel.claimBtn);
        Assert.Equal((1000, 1), (Purse.gold, Calendar.numberOfRewardReceived));
    }

    [Fact]
    public void A_video_that_ends_on_the_next_day_leaves_that_days_gift()
    {
        screens.DeviceClock.Turn(screens.DeviceClock.GetUtcNow() + DateTimeHelper.Instance.RemainTimeNextDayInSanFranciscoTime - TimeSpan.FromSeconds(4));
        var panel = DailyLoginRewardController.Show();
        screens.Run(0.5f);
        screens.Tap(panel.claimx2Btn);
        screens.Run(5);
        reel.End!(AdEnd.Watched);
        Assert.Equal((1, true), (Calendar.numberOfRewardReceived, DailyLoginRewardController.CanClaim));
    }
}
