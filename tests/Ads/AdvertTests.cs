namespace Halvane.Tests;

/// <summary>Adverts between battles, and the wheel that turns after them.</summary>
public sealed class AdvertTests : PlayerScreens
{
    sealed class Line : INetwork
    {
        public bool IsReachable => true;

        public Task<NetworkReply> Send(NetworkRequest request, CancellationToken cancel) => throw new NoReply("Nobody is there.");
    }

    readonly ShortFilms films = new();

    public AdvertTests()
    {
        (QMAdsHelper.Instance.Network, Internet.Current.Network) = (films, new Line());
        (Player.storyModeData.currentMap, Purse.diamond) = (20, 0);
        // Others see none that they haven't asked for.
        Purse.AssignSegmentConfig(new() { _adRulesetSegment = ESegmentAdRuleset.Hybrid });
    }

    static DataManager Player => DataManager.Instance;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_just_watched_a_video_sees_none_after_the_results_and_who_said_no_does(bool hasWatched)
    {
        DateTimeHelper.Instance.SetupTimers();
        screens.DeviceClock.Sleep(TimeSpan.FromMinutes(4));
        Player.interstitialAdsPoint = 100;
        GameSetting.gamePlayMode = GameSetting.GamePlayMode.StoryMode;
        CollectionInfo battle = new() { AdditionRewards = [GamePlayAdditionalRewardData.EAdditionRewardType.VideoBox] };
        var results = World.Current.Add(GameOverManager.Template.Build()).Need<GameOverManager>();
        results.Init(new(new DataSubmitScoreStoryMode(Player.mountData.currentMountDetail, null, null, new(), battle, true, true, 0, 0, 0, false)));
        results.SceneObject.Activate();
        results.OnButtonNextClicked();
        screens.Run(0.5f);
        DataManager.JustWatchRvBox = hasWatched;
        World.Current.Find<AdditionalRewardNoticePanelController>()!.leave.Tapped!();
        screens.Run(5);
        Assert.Equal(hasWatched, World.Current.Find<PopupInterstitialAdNotice>() is null && World.Current.Find<PopupAdsLuckyWheel>() is null && films.Shown == 0);
    }

    [Fact]
    public void One_is_due_after_some_battles_and_some_minutes_but_never_for_those_who_paid()
    {
        DateTimeHelper.Instance.SetupTimers();
        bool IsDue() => InterstitialAdHelper.CheckConditionAds();
        for (var battles = 0; battles < 3; battles++) InterstitialAdHelper.CountBattle(isWon: true);
        Assert.False(IsDue());
        screens.DeviceClock.Sleep(TimeSpan.FromMinutes(4));
        Assert.True(IsDue());

        // Rules that don't allow any hold for the story alone.
        Player.storyModeData.currentMap = 3;
        Assert.True(InterstitialAdHelper.CheckAndShowAdsStoryMode().IsCompleted);
        Assert.Equal((true, 0), (IsDue(), films.Shown));
        Player.storyModeData.currentMap = GameInformation.instance.StageUnlockBattlePass;
        Assert.Equal((false, true), (IsDue(), IsDue()));
        Player.storyModeData.currentMap = 20;
        Player.didShowReviveVideoAd = true;
        Assert.False(IsDue());
        Player.didShowReviveVideoAd = false;
        RewardAdHelper.TaskShowAds(new(true, false, "test")).Forget();
        Assert.False(IsDue());

        Player.RemoveAdsData = new() { IsBuyRemoveAdsPermanent = true };
        InterstitialAdHelper.CountBattle(isWon: true);
        Assert.Equal(0, Player.interstitialAdsPoint);
    }

    [Fact]
    public void The_wheel_comes_with_the_first_advert_and_for_certain_after_two_without_it()
    {
        // Chance alone never brings it here.
        BackendServices.FakeDefaultKey(RemoteConfigKey.kSegmentLuckyWheelAdRulesets,
            $$"""[{ "Segment": 2, "Rulesets": [{ {{Always}}, "PointSystem": { "ThresholdPoint": 4, "PointPetAd": 2 }, "WeightAppearance": -1, "IsResetAfterLuckyWheelAd": true }] }]""");
        DateTimeHelper.Instance.SetupTimers();
        foreach (var hasWheel in (bool[])[true, false, false, true])
        {
            screens.DeviceClock.Sleep(TimeSpan.FromMinutes(4));
            Player.interstitialAdsPoint = 100;
            var (showing, before) = (InterstitialAdHelper.CheckAndShowAdsStoryMode(), films.Shown);
            screens.Run(0.1f);
            Assert.Equal((hasWheel, !hasWheel), (World.Current.Find<PopupAdsLuckyWheel>() is not null, World.Current.Find<PopupInterstitialAdNotice>() is not null));
            // It comes by itself: nobody has to ask for it.
            screens.Run(hasWheel ? 9 : 2.5f);
            screens.Tap(World.Current.Find<PopupAdvertThanks>()!.done);
            screens.Run(0.5f);
            Assert.Equal((true, before + 1, 0), (showing.IsCompletedSuccessfully, films.Shown, Player.interstitialAdsPoint));
        }
    }

    const string Always = """ "EnableSetting": { "IsEnabled": true, "FromStage": 0, "ToStage": 99 } """;

    /// <summary>Each shows the points that make an advert due, the seconds between two, and whether there are any.</summary>
    [Theory]
    [InlineData("", 6, 180, true)]
    [InlineData("[{ half of", 6, 180, true)]
    [InlineData($$"""[{ "Segment": 1, "Rulesets": [{ {{Always}}, "DelayEachShowSeconds": 7 }] }]""", 6, 180, true)]
    [InlineData($$"""[{ "Segment": 2, "Rulesets": [{ {{Always}}, "DelayEachShowSeconds": 7 }, { {{Always}} }] }]""", 6, 7, true)]
    [InlineData("""[{ "Segment": 2, "Rulesets": [{ "EnableSetting": { "IsEnabled": true, "FromStage": 21, "ToStage": 99 }, "DelayEachShowSeconds": 7 }] }]""", 4, 180, false)]
    [InlineData("""[{ "Segment": 2, "Rulesets": [{ "DelayEachShowSeconds": 7 }] }]""", 6, 180, true)]
    public void Remote_rules_hold_for_the_segments_that_they_name(string remote, int points, int seconds, bool isOn)
    {
        BackendServices.FakeDefaultKey(RemoteConfigKey.kSegmentInterstitialAdRulesets, remote);
        var rules = InterstitialAdHelper.Ruleset;
        Assert.Equal((points, seconds, isOn), (rules.PointSystem.ThresholdPoint, rules.DelayEachShowSeconds, rules.IsEnabled));
    }

    [Fact]
    public void Nobody_is_interrupted_who_has_not_come_by_an_advert()
    {
        Purse.GetCurrentSegmentConfig()._adRulesetSegment = ESegmentAdRuleset.Base;
        screens.DeviceClock.Sleep(TimeSpan.FromMinutes(60));
        foreach (var map in (int[])[5, 20, 60, 99])
        {
            Player.storyModeData.currentMap = map;
            for (var battles = 0; battles < 50; battles++) InterstitialAdHelper.CountBattle(isWon: true);
            Assert.False(InterstitialAdHelper.CheckConditionAds() || InterstitialAdHelper.IsPlayerInterrupted);
        }
    }

    [Fact]
    public void Who_pays_may_have_other_videos_than_who_does_not()
    {
        Purse.GetCurrentSegmentConfig()._adRulesetSegment = ESegmentAdRuleset.Ads;
        Assert.Equal((1, 4), (RewardAdHelper.GetAddQuickPatrolTurn, RewardAdHelper.SupplyOf(ItemInfo.ItemID.petEgg1)!.Videos));
        Player.isPayingUser = true;
        Assert.Equal((0, 3), (RewardAdHelper.GetAddQuickPatrolTurn, RewardAdHelper.SupplyOf(ItemInfo.ItemID.petEgg1)!.Videos));
    }

    [Theory]
    [InlineData(AdEnd.Watched, true)]
    [InlineData(AdEnd.Skipped, true)]
    [InlineData(AdEnd.NotReady, false)]
    public void The_wheel_turns_after_an_advert_that_was_on(AdEnd how, bool pays)
    {
        (films.End, Player.AdsLuckyWheelData.LuckyWheelAdsPoint) = (how, 4);
        var showing = PopupAdsLuckyWheel.TaskShow();
        screens.Run(9);
        // The next one has to be earned again.
        Assert.Equal(pays ? 0 : 4, Player.AdsLuckyWheelData.LuckyWheelAdsPoint);
        Assert.Equal((1, pays ? 1 : 0, pays), (films.Shown, Player.AdsLuckyWheelData.TimesWatchAds, Purse.diamond > 0));
        if (pays) screens.Tap(World.Current.Find<PopupAdvertThanks>()!.done);
        screens.Run(1);
        Assert.True(showing.IsCompletedSuccessfully);
        Assert.Null(Open);
    }

    [Theory]
    [InlineData(AdEnd.Watched, 5)]
    [InlineData(AdEnd.Skipped, 5)]
    [InlineData(AdEnd.NotReady, 0)]
    public void One_without_the_wheel_is_announced_and_brings_a_few_diamonds(AdEnd how, int diamonds)
    {
        (films.End, Player.interstitialAdsPoint) = (how, 4);
        var showing = PopupInterstitialAdNotice.TaskShow();
        screens.Run(1);
        Assert.Equal(0, films.Shown);
        screens.Tap(World.Current.Find<PopupInterstitialAdNotice>()!.skip);
        screens.Run(1);
        // One that didn't come on is still due.
        Assert.Equal((1, diamonds, diamonds > 0 ? 0 : 4), (films.Shown, Purse.diamond, Player.interstitialAdsPoint));
        if (diamonds > 0) screens.Tap(World.Current.Find<PopupAdvertThanks>()!.done);
        screens.Run(1);
        Assert.True(showing.IsCompletedSuccessfully);
        Assert.Null(Open);
    }

    [Fact]
    public void The_last_turn_of_a_round_pays_many_times_as_much()
    {
        var config = GameInformation.instance.AdsLuckyWheelConfig;
        for (var turn = 1; turn <= 2 * PopupAdsLuckyWheel.MaxProgress; turn++)
        {
            var before = Purse.diamond;
            var (place, diamonds) = PopupAdsLuckyWheel.Draw();
            Assert.Equal(config.rewards[place].gemValue * (turn % 5 == 0 ? config.multiFinalReward : 1), diamonds);
            Assert.Equal((diamonds, turn % 5), (Purse.diamond - before, Player.AdsLuckyWheelData.TimesWatchAds));
        }
    }
}
