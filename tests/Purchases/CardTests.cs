using Halvane.Engine.Screens;

namespace Halvane.Tests;

/// <summary>What the player's cards bring each day.</summary>
public sealed class CardTests : PlayerScreens
{
    static PremiumCardPanel Panel => World.Current.Find<PremiumCardPanel>()!;

    void Take()
    {
        var buttons = new List<TextButton>();
        Panel.SceneObject.GetAll(buttons);
        if (buttons.Find(static button => button.text == Texts.Get("Cards/Take")) is { } take) screens.Tap(take);
        screens.Run(0.6f);
        if (Open!.SceneObject.Get<PopupRewardsController>() is { } rewards) rewards.Close();
        screens.Run(0.6f);
    }

    [Fact]
    public void Gifts_are_taken_once_a_day()
    {
        var player = DataManager.Instance;
        DataHelper.ValidateNewMonthlyCardData(player, GameInformation.instance.MonthlyCardNewConfig[0]);
        PremiumCardPanel.Show(null);
        screens.Run(0.6f);
        var before = Purse.diamond;
        for (var i = 0; i < 3; i++) Take();
        Assert.Equal((before + 45, 0), (Purse.diamond, PremiumCardPanel.CountGifts()));

        screens.DeviceClock.Turn(screens.DeviceClock.GetUtcNow().AddDays(1));
        MessageBroker.Default.Publish(new MsgOnNewDateSanFranciscoTime(IsNewDay: true, false, false));
        screens.Run(1.5f);
        for (var i = 0; i < 3; i++) Take();
        Assert.Equal((before + 90, 0), (Purse.diamond, PremiumCardPanel.CountGifts()));
    }

    /// <summary>What else a card brings at once is on its receipt, and must not come twice.</summary>
    [Theory]
    [InlineData(Constant.kIAPMonthlyCardNew, 300, 40, 5)]
    [InlineData(Constant.kIAPMonthlyCard, 300, 40, 0)]
    [InlineData(Constant.kIAPMonthlySuperCard, 800, 100, 10)]
    public void A_new_card_leaves_the_days_diamonds_to_be_taken(string product, int diamonds, int aDay, int wings)
    {
        var (sale, seller, before, gifts, room) = (new InAppPurchaseTransaction(product), new MonthlyCardPurchaseRewardHandler(), Purse.diamond, PremiumCardPanel.CountGifts(), Purse.maxStamina);
        Assert.True(seller.VerifyBeforeClaim(sale));
        Assert.Equal((before, gifts + 1, room + wings), (Purse.diamond, PremiumCardPanel.CountGifts(), Purse.maxStamina));
        // The till has said what comes day by day.
        Assert.Equal(aDay, Assert.Single(seller.ToCome(product)!.Goods).item!.quantity);
        Assert.Equal(diamonds, seller.TryGenerateSerializedRewards(sale)!.Sum(static reward => reward.ItemID is ItemInfo.ItemID.diamond or ItemInfo.ItemID.DailyDiamond ? reward.Quantity : 0));
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.3f)]
    [InlineData(0.4f)]
    public void Quick_taps_on_a_gift_do_not_buy_what_takes_its_place(float pause)
    {
        var (player, store) = (DataManager.Instance, new TestStore());
        PurchaseManager.Store = store;
        PurchaseManager.Instance.TaskCreateService().Forget();
        DataHelper.ValidateNewMonthlyCardData(player, GameInformation.instance.MonthlyCardNewConfig[0]);
        PremiumCardPanel.Show(null);
        screens.Run(0.6f);
        var (buttons, before) = (new List<TextButton>(), Purse.diamond);
        Panel.SceneObject.GetAll(buttons);
        var place = TestScreens.CentreOf(buttons.FindLast(static button => button.text == Texts.Get("Cards/Take"))!);
        for (var tap = 0; tap < 6; tap++)
        {
            screens.Tap(place);
            screens.Run(pause);
        }
        Assert.Equal((before + 40, 0), (Purse.diamond, store.Asked.Count));
        screens.Run(1);
        screens.Tap(place);
        screens.Run(0.6f);
        Assert.Single(store.Asked);
    }

    [Fact]
    public void An_old_card_brings_what_it_promised_when_it_was_bought()
    {
        var player = DataManager.Instance = JsonFieldOnlyMapper.ToObject<DataManager>("""
            {"_listCronJobs":[{"JobId":"1","ExcuteType":1,"StartDate":"03/05/2024 14:07:09","IsActive":true,"ExtentData":"monthly.premium.card","listRewards":[{"itemId":0,"quantity":500},{"itemId":1,"quantity":77}]},
              {"JobId":"2","ExcuteType":1,"StartDate":"03/05/2024 14:07:09","IsActive":true,"ExtentData":"monthly.premium.card.super","listRewards":[{"itemId":1,"quantity":99}]}]}
            """)!;
        DataHelper.PurchasePremiumCard(player, PremiumCardData.Premium);
        player.CanReceiveFreeDailyDiamond = false;
        player.LastTimeReceiveFreeDailyDiamond = DateTimeHelper.Instance.GetTimeNow();
        PremiumCardPanel.Show(null);
        screens.Run(0.6f);
        var before = Purse.diamond;
        Take();
        Assert.Equal(before + 77, Purse.diamond);
        screens.DeviceClock.Turn(screens.DeviceClock.GetUtcNow().AddDays(31));
        player.PremiumCardData.ResetData();
        // It is forgotten with its card, and what another one has promised is not.
        Assert.Equal((false, true), (JsonFieldOnlyMapper.ToJson(player).Contains("\"quantity\":77"), JsonFieldOnlyMapper.ToJson(player).Contains("\"quantity\":99")));
    }

    [Theory]
    [InlineData("", 0, false)]
    [InlineData(Constant.kIAPRemoveAdsWeekly, 6.99, true)]
    [InlineData(Constant.kIAPRemoveAdsWeekly, 7, false)]
    [InlineData(Constant.kIAPRemoveAdsPermanent, 4000, true)]
    [InlineData(Constant.kIAPMonthlyCardNew, 29.99, true)]
    [InlineData(Constant.kIAPMonthlyCardNew, 30, false)]
    [InlineData(Constant.kIAPMonthlyCard, 28.99, true)]
    [InlineData(Constant.kIAPMonthlyCard, 30, false)]
    public void Adverts_stay_away_for_as_long_as_was_paid(string product, double days, bool areAway)
    {
        Pay(product);
        Wait(days);
        Assert.Equal((areAway, areAway), (DataHelper.CanSkipBannerAd(DataManager.Instance), DataHelper.CanSkipInterstitialAd(DataManager.Instance)));
    }

    [Theory]
    [InlineData(Constant.kIAPRemoveAdsWeekly, 3, 11)]
    [InlineData(Constant.kIAPRemoveAdsWeekly, 8, 7)]
    [InlineData(Constant.kIAPMonthlyCardNew, 10, 50)]
    [InlineData(Constant.kIAPMonthlyCardNew, 31, 30)]
    [InlineData(Constant.kIAPMonthlyCard, 10, 50)]
    [InlineData(Constant.kIAPMonthlyCard, 31, 30)]
    public void What_is_bought_again_lasts_longer_and_after_its_end_as_long_as_the_first(string product, double pause, double days)
    {
        Pay(product);
        Wait(pause);
        Pay(product);
        Wait(days - 1.01);
        // A day that begins takes no card away that still runs.
        DataManager.Instance.PremiumCardData.ResetData();
        Assert.True(DataHelper.CanSkipBannerAd(DataManager.Instance));
        Wait(1.02);
        Assert.False(DataHelper.CanSkipBannerAd(DataManager.Instance));
    }

    static void Pay(string product)
    {
        var (player, rules) = (DataManager.Instance, GameInformation.instance);
        if (rules.RemoveAdsConfig.Find(card => card.IAPPackId == product) is { } pack) DataHelper.ValidateRemoveAdData(player, pack);
        if (rules.MonthlyCardNewConfig.Find(card => card.IapPackId == product) is { } monthly) DataHelper.ValidateNewMonthlyCardData(player, monthly);
        if (product == Constant.kIAPMonthlyCard) DataHelper.PurchasePremiumCard(player, PremiumCardData.Premium);
    }

    void Wait(double days) => screens.DeviceClock.Turn(screens.DeviceClock.GetUtcNow().AddDays(days));

    [Theory]
    [InlineData(PremiumCardData.Premium, 0), InlineData(PremiumCardData.Super, 1)]
    public void The_patrol_is_hurried_on_more_often_for_as_long_as_a_card_says_so(string card, int bonus)
    {
        DataHelper.PurchasePremiumCard(DataManager.Instance, card);
        Assert.Equal(bonus, DataHelper.GetAllQuickClaimPatrolBonus(DataManager.Instance));
        Wait(31);
        Assert.Equal(0, DataHelper.GetAllQuickClaimPatrolBonus(DataManager.Instance));
    }

    [Fact]
    public void A_card_that_is_over_goes_with_the_day()
    {
        var player = DataManager.Instance;
        DataHelper.PurchasePremiumCard(player, PremiumCardData.Premium);
        DataHelper.PurchasePremiumCard(player, PremiumCardData.Premium);
        Assert.InRange(player.PremiumCardData.PurchasedCards.Single().RemainedTimeSpan.TotalDays, 59, 60);
        // What an old card spares its owner stays as long as the card does.
        player.PremiumCardData.HadReceiveSuperCardVariant = true;
        player.PremiumCardData.ResetData();
        Assert.True(player.PremiumCardData.HadReceiveSuperCardVariant);
        screens.DeviceClock.Turn(screens.DeviceClock.GetUtcNow().AddDays(60));
        Assert.False(DataHelper.IsPurchasedCardAndAvailable(player, PremiumCardData.Premium));
        player.PremiumCardData.ResetData();
        Assert.Equal((0, 2, false), (player.PremiumCardData.PurchasedCards.Count, player.PremiumCardData.GetCounter(PremiumCardData.Premium), player.PremiumCardData.HadReceiveSuperCardVariant));
    }

    [Theory]
    [InlineData(true, false), InlineData(false, true)]
    public void One_kind_of_adverts_can_be_gone_for_good_and_the_other_comes_back(bool hasNoBanners, bool hasNoFilms)
    {
        DataManager.Instance.RemoveAdsData = new() { IsFreeBannerAdsPermanent = hasNoBanners, IsFreeInterstitialAdsPermanent = hasNoFilms };
        Assert.Equal((hasNoBanners, hasNoFilms), (DataHelper.CanSkipBannerAd(DataManager.Instance), DataHelper.CanSkipInterstitialAd(DataManager.Instance)));
    }
}
