using Halvane.Tests.Data;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

/// <summary>What the player reaches in the thread of fate, and what becomes of it when the season is over.</summary>
public sealed partial class ThreadOfFateTests : IDisposable
{
    readonly SmallGame game = new();

    public ThreadOfFateTests()
    {
        SmallGame.Player.storyModeData.currentMap = 10;
        StartOn("2027-03-30");
    }

    public void Dispose() => game.Dispose();

    static MetaEvent_ThreadOfFateData Event => MetaEvent_ThreadOfFateData.Event.Current!;

    static ThreadOfFateData Reached => ThreadOfFateStorage.Instance.Data;

    static PlayerData Purse => SmallGame.Player.playerData;

    void StartOn(string day)
    {
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse($"{day} 12:00Z"));
        BackendServices.FakeDefaultKey(RemoteConfigKey.kValueMetaEventThreadOfFate, MetaEvent_ThreadOfFateData.Event.announced());
        game.Host.Finish(SmallGame.Player.TaskInitEventData());
    }

    /// <summary>The game stays open.</summary>
    void SleepUntilTomorrow()
    {
        game.Host.DeviceClock.Sleep(TimeSpan.FromDays(1));
        game.Host.Run(2);
    }

    [Theory]
    [InlineData("2027-02-10", SeasonTheme.WovenWinter)]
    [InlineData("2027-03-30", SeasonTheme.WhisperingWind)]
    [InlineData("2027-05-25", SeasonTheme.WhisperingWind)]
    [InlineData("2028-02-01", SeasonTheme.WovenWinter)]
    public void Each_season_has_its_time_of_the_year(string day, SeasonTheme theme)
    {
        StartOn(day);
        Assert.Equal(theme, Event.seasonTheme);
    }

    [Fact]
    public void Each_chapter_lets_the_player_find_more_tokens_a_day()
    {
        Event.DailyLimitDropTokenConfig = [100, 200];
        Reached.TotalTokenCollectInBattle = 90;
        Assert.Equal((10, 5, 0), (Reached.GetNumberTokenCanDrop(25), Reached.GetNumberTokenCanDrop(5), Reached.GetNumberTokenCanDrop(-5)));
        // They fall in the battles that it names, until the day has enough.
        IEnumerable<GameSetting.GamePlayMode> WithTokens() => Enum.GetValues<GameSetting.GamePlayMode>().Where(static mode => EventTokenDrops.For(mode) is not null);
        Assert.Equal([GameSetting.GamePlayMode.Endless, GameSetting.GamePlayMode.StoryMode, GameSetting.GamePlayMode.GoldenTomb, GameSetting.GamePlayMode.ShipDungeon], WithTokens());
        Reached.TotalTokenCollectInBattle = 100;
        Assert.Empty(WithTokens());
        Reached._missionsData.Chapter = 7;
        Assert.Equal(25, Reached.GetNumberTokenCanDrop(25));
        SleepUntilTomorrow();
        Assert.Equal(0, Reached.TotalTokenCollectInBattle);
    }

    [Theory]
    [InlineData(99, 0, null)]
    [InlineData(100, 0, "From the next chapter of this event on it is 200.")]
    [InlineData(200, 1, "More tomorrow.")]
    public void Who_has_found_all_of_a_day_s_tokens_hears_when_there_are_more(int found, int chapter, string? told)
    {
        Event.DailyLimitDropTokenConfig = [100, 200];
        (Reached.TotalTokenCollectInBattle, Reached._missionsData.Chapter) = (found, chapter);
        new TokenCollectSection(3).CheckAndShowPopupLimitTokenDrop();
        game.Host.Run(0.6f);
        var text = World.Current.Find<PopupNewDialogController>()?._textMessage.text;
        if (told is null) Assert.Null(text);
        else Assert.EndsWith(told, text);
    }

    [Fact]
    public void What_was_earned_and_not_taken_comes_home_at_the_end_also_for_who_was_away()
    {
        Rewards.Give([new(ThreadOfFate_Exp, 130), new(ThreadOfFate_Token, 40)], "a test");
        var pass = Reached._threadOfFateEventPassData;
        Assert.Equal((3, 30), (pass.Level, pass.Experience));
        pass.ReceiveReward.ReceiveFreeAtIndex(0);
        Reached._threadOfFateGachaData.PostSpin(GachaInThreadOfFateRarity.Rare, 5);
        var gold = Purse.gold;
        StartOn("2027-05-10");
        // Levels 2 and 3 of the pass, and the first mark of the draws.
        Assert.Equal((gold + 3000, 0), (Purse.gold, Purse.GetStackableItemNum(ThreadOfFate_Token)));
        Assert.Equal((null, 1, 3000), (MetaEvent_ThreadOfFateData.Event.Current, pass.Level, Reached.ListExpireRewards.Single(static reward => reward.item!.infoId == ItemInfo.ItemID.gold).item!.quantity));
        Assert.DoesNotContain(Reached.ListExpireRewards, static reward => reward.item!.infoId == ThreadOfFate_Token);
    }

    [Fact]
    public void What_the_pass_has_given_is_not_owed_again()
    {
        Rewards.Give([new(ThreadOfFate_Exp, 130)], "a test");
        var pass = Reached._threadOfFateEventPassData;
        Assert.Empty(pass.Claim(0, isPremium: true));
        pass.BuyEventPassPremium();
        Assert.Equal((6, true, false, 5), (pass.Waiting, pass.Claim(0, isPremium: true).Count > 0, pass.Claim(0, isPremium: true).Count > 0, pass.Waiting));
        // Nobody has reached the fourth level.
        Assert.Empty(pass.Claim(3, isPremium: false));
        pass.ClaimAll();
        Assert.Empty(pass.GetAllRewardsWhenEventEnd());
    }

    [Fact]
    public void Tokens_that_are_left_become_gold_also_those_that_waited_on_the_pass()
    {
        Rewards.Give([new(ThreadOfFate_Token, 40)], "a test");
        StartOn("2027-05-10");
        // Thirty more were on the first level.
        var letter = SmallGame.Player.mailBoxData.listMails!.Single(static mail => mail.kind == MailDetail.MailType.RewardWithCustomMessage);
        Assert.Equal((gold, 3500), (letter.MultipleRewards!.Single().item!.infoId, letter.MultipleRewards![0].item!.quantity));
        Assert.Contains("70 × Red Spool → 3,500 × Gold", letter.Text);
        StartOn("2027-05-11");
        Assert.Single(SmallGame.Player.mailBoxData.listMails!, static mail => mail.kind == MailDetail.MailType.RewardWithCustomMessage);
    }

    [Fact]
    public void A_letter_with_tokens_is_paid_at_the_end_and_does_not_come_again()
    {
        var (box, before) = (SmallGame.Player.mailBoxData, Purse.gold);
        box.CreateAndAddNewMail("thanks", "Thanks", "For you!", MailDetail.MailType.ServerCompensation, [new(ThreadOfFate_Token, 5), new(gold, 70)]);
        StartOn("2027-05-10");
        Assert.Equal((before + 70, null, true), (Purse.gold, box.GetMailDetail("thanks"), DataHelper.IsClaimedTYLetter(SmallGame.Player.CompensationData, "thanks")));
    }

    [Fact]
    public void A_draw_costs_its_price_and_brings_as_much_as_it_may()
    {
        Event.GachaPool = [new() { Rewards = [new(gold, 3, 1, 3), new(Shard_Wood, 1, 2, 2)] }];
        Rewards.Give([new(ThreadOfFate_Token, 20_015)], "a test");
        var (before, gachas, found) = (Purse.gold, Reached._threadOfFateGachaData, new List<WSRewardData>());
        for (var turn = 0; turn < 200; turn++) found.AddRange(gachas.Spin(GachaInThreadOfFateRarity.Rare, 10)!);
        Assert.Equal((15, 2000), (Purse.GetStackableItemNum(ThreadOfFate_Token), gachas.GetThreadOfFateGachaProgressData(GachaInThreadOfFateRarity.Rare)!.TimesSpin));
        var heaps = found.Where(static reward => reward.item!.infoId == gold).Select(static reward => reward.item!.quantity).ToArray();
        Assert.Equal(heaps.Sum(), Purse.gold - before);
        Assert.Equal([1, 2, 3], heaps.Distinct().Order());

        // Too dear, and not open yet.
        Assert.Null(gachas.Spin(GachaInThreadOfFateRarity.Rare, 2));
        Assert.Null(gachas.Spin(GachaInThreadOfFateRarity.Epic, 0));
        Assert.Equal(15, Purse.GetStackableItemNum(ThreadOfFate_Token));
    }

    [Theory]
    [InlineData(0, 1, null)]
    [InlineData(9, 1, null)]
    [InlineData(10, 1, 0)]
    [InlineData(99, 10, null)]
    [InlineData(103, 10, 3)]
    public void Who_has_the_price_can_draw(int tokens, int times, int? left)
    {
        Rewards.Give([new(ThreadOfFate_Token, tokens)], "a test");
        Event.GachaPool = [new() { Rewards = [new(gold, 1, 1, 1)] }];
        Assert.Equal(left is null ? null : times, Reached._threadOfFateGachaData.Spin(GachaInThreadOfFateRarity.Rare, times)?.Sum(static reward => reward.item!.quantity));
        Assert.Equal(left ?? tokens, Purse.GetStackableItemNum(ThreadOfFate_Token));
    }

    [Fact]
    public void A_draw_that_brings_nothing_costs_nothing()
    {
        Event.GachaPool = [new() { Rewards = [new(none, 1, 1, 1)] }];
        Rewards.Give([new(ThreadOfFate_Token, 10)], "a test");
        Assert.Null(Reached._threadOfFateGachaData.Spin(GachaInThreadOfFateRarity.Rare, 1));
        Assert.Equal(10, Purse.GetStackableItemNum(ThreadOfFate_Token));
    }

    [Fact]
    public void A_full_tin_is_emptied_once()
    {
        var gachas = Reached._threadOfFateGachaData;
        gachas.PostSpin(GachaInThreadOfFateRarity.Rare, 5);
        var tin = gachas.GetThreadOfFateGachaProgressData(GachaInThreadOfFateRarity.Rare)!.ProgressionCheckPoints.Single();
        Assert.Equal((1, 0), (gachas.Claim(tin).Count, gachas.Claim(tin).Count));
        gachas.PostSpin(GachaInThreadOfFateRarity.Rare, 1);
        Assert.Equal(0, gachas.Waiting);
    }

    [Theory]
    [InlineData(49, 1, 49)]
    [InlineData(50, 2, 0)]
    [InlineData(100, 3, 0)]
    public void A_level_of_the_pass_takes_exactly_its_points(int points, int level, int left)
    {
        Rewards.Give([new(ThreadOfFate_Exp, points)], "a test");
        Assert.Equal((level, left), (Reached._threadOfFateEventPassData.Level, Reached._threadOfFateEventPassData.Experience));
    }

    [Fact]
    public void Points_for_the_pass_are_sold_up_to_its_last_level_and_only_while_the_event_is_on()
    {
        var pass = Reached._threadOfFateEventPassData;
        Purse.diamond = 1_000_000;
        while (!pass.IsMaxLevel) Assert.NotNull(pass.BuyPoints().Make());
        var left = Purse.diamond;
        Assert.Equal((null, left), (pass.BuyPoints().Make(), Purse.diamond));
        // With it comes the reward at the end of the row.
        Assert.NotEmpty(pass.Claim(ThreadOfFateSeason.Current.Pass.AllLevels.Count() - 1, isPremium: false));
        StartOn("2027-05-10");
        left = Purse.diamond;
        Assert.Equal((false, null, left), (pass.IsMaxLevel, pass.BuyPoints().Make(), Purse.diamond));
    }

    [Theory]
    [InlineData("2027-03-30", -1, false)]
    [InlineData("2027-03-30", 0, true)]
    [InlineData("2027-05-10", 0, false)]
    public void It_is_open_to_who_has_come_far_enough_in_the_story(string day, int beyond, bool isOpen)
    {
        SmallGame.Player.storyModeData.currentMap = ThreadOfFateSeason.Current.requiredStageUnlock + beyond;
        StartOn(day);
        Assert.Equal(isOpen, MetaEvent_ThreadOfFateData.Event.IsOpen);
    }

    [Fact]
    public void The_pass_gives_each_reward_once_and_the_others_to_who_has_bought_it()
    {
        var pass = Reached._threadOfFateEventPassData;
        Rewards.Give([new(ThreadOfFate_Exp, 60)], "a test");
        Assert.Equal((1, 0, 0, 0), (pass.Claim(0, false).Count, pass.Claim(0, false).Count, pass.Claim(1, true).Count, pass.Claim(2, false).Count));

        Assert.Contains($"{ThreadOfFateSeason.Current.Pass.PremiumListItems.Single(static item => item.ItemID == vipPoint).Quantity}", ThreadOfFateEventPassPurchaseDetail.VipText);
        var (sale, thread) = (new ThreadOfFatePurchaseRewardHandler(), new InAppPurchaseTransaction(Constant.kIAPThreadOfFatePremium) { ScreenLabel = "event_threadoffate" });
        // What is promised is tokens, and the first level with them.
        Assert.Equal([vipPoint, ThreadOfFate_Token, ThreadOfFate_Token], sale.TryGenerateSerializedRewards(thread)!.Select(static reward => reward.ItemID));
        Assert.True(sale.VerifyBeforeClaim(thread));
        Assert.Equal((0, 1, 0), (pass.Claim(0, true).Count, pass.Claim(1, true).Count, pass.Claim(2, true).Count));
        Assert.Null(sale.TryGenerateSerializedRewards(thread));
    }

    [Fact]
    public void Videos_count_for_every_pack_and_packs_sell_out()
    {
        var shop = Reached._threadOfFateShopData;
        ShopTicketItemInfo dear = Pack("dear", 3), cheap = Pack("cheap", 1);
        Assert.Equal((0, 0, 1, 0), (shop.Collect(dear).Count, shop.Collect(dear).Count, shop.Collect(cheap).Count, shop.WatchedAdsCount));
        Assert.Equal((2, 1), (shop.LeftOf(dear), shop.LeftOf(cheap)));
        shop.Collect(cheap);
        Assert.Empty(shop.Collect(cheap));
        shop.Collect(dear);
        SleepUntilTomorrow();
        // Films that paid for nothing yet were yesterday's.
        Assert.Equal((2, 0), (shop.LeftOf(cheap), shop.WatchedAdsCount));

        var (sale, pinch) = (new ThreadOfFatePurchaseRewardHandler(), new InAppPurchaseTransaction(Constant.KIAPThreadOfFate3U) { ScreenLabel = "event_threadoffate" });
        Assert.NotNull(sale.TryGenerateSerializedRewards(pinch));
        sale.VerifyBeforeClaim(pinch);
        SleepUntilTomorrow();
        // It can be had once in a season.
        Assert.Null(sale.TryGenerateSerializedRewards(pinch));

        static ShopTicketItemInfo Pack(string id, int videos) =>
            new("", "", new(PriceInfo.Currency.ads, videos, id), [WSRewardSerializeData.CreateItemReward(gold, 5)], enableLimitPack: false, enableDailyLimitPack: true, limitPack: 2, valueSale: 0, valueVipPoint: 0);
    }

    [Fact]
    public void It_ends_once_for_who_is_playing_too()
    {
        var ended = 0;
        MessageBroker.Default.Subscribe<MsgThreadOfFateEnded>(PurchaseManager.Instance, _ => ended++);
        Rewards.Give([new(ThreadOfFate_Token, 40)], "a test");
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse("2027-04-26 03:59:58Z"));
        game.Host.Run(1.5f);
        Assert.Equal((0, 40), (ended, Purse.GetStackableItemNum(ThreadOfFate_Token)));
        game.Host.Run(3);
        Assert.Equal((1, 0, null), (ended, Purse.GetStackableItemNum(ThreadOfFate_Token), MetaEvent_ThreadOfFateData.Event.Current));
    }

    [Theory]
    [InlineData("Story_Normal", "0.5:1:3/0.2:1:1/1:2:4", Halvane.Game.Battle.GameSetting.GamePlayMode.StoryMode, 0.2f)]
    [InlineData("TowerOfTrial", "0.5:1:3/much:1:1/1:2:4", Halvane.Game.Battle.GameSetting.GamePlayMode.GoldenTomb, 0)]
    [InlineData("Dungeon of the league", "0.5:1:3/0.2/1:2:4", Halvane.Game.Battle.GameSetting.GamePlayMode.Endless, 0)]
    [InlineData("arena", "0.5:1:3/0.2:1:1", Halvane.Game.Battle.GameSetting.GamePlayMode.None, 0)]
    public void What_cannot_be_read_drops_nothing_and_leaves_the_rest_alone(string mode, string config, Halvane.Game.Battle.GameSetting.GamePlayMode read, float chanceOfMonster)
    {
        var drops = new EventItemDropConfig { mode = mode, config = config };
        Assert.Equal((read, chanceOfMonster), (drops.GamePlayMode, drops.DropOf(TokenSource.Monster).Chance));
        Assert.Equal(config.Count('/') == 2 ? (0.5f, new RandomValue(1, 3)) : default, drops.DropOf(TokenSource.Boss));
    }
}
