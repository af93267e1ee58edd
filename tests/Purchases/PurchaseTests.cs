using Halvane.Engine.Input;
using Halvane.Engine.Screens;
using Halvane.Outside;
using static Halvane.Game.ETransactionState;

namespace Halvane.Tests;

/// <summary>What becomes of a player's money and of what he has paid for.</summary>
public sealed class PurchaseTests : StoreScreens
{
    /// <summary>In the first pack of a kind there are twice as many.</summary>
    const int Diamonds = 2 * 550;

    [Fact]
    public void What_is_paid_is_given_at_once_and_seen_afterwards()
    {
        OpenStore();
        var before = Purse.diamond;
        Buy();
        Assert.Equal((Pack, true, PurchaseRequested), (store.Asked.Single(), Loading.IsShown, Saved.Single().CurrentState));
        store.Pay(Pack, "t1");
        screens.Run(0.6f);
        Assert.Equal((before + Diamonds, false, "order-t1", 0), (Purse.diamond, Loading.IsShown, Purse.listPurchasedIAP.Single().orderId, Saved.Count));
        Assert.Equal("success", Heard);
        // One popup follows, and no other.
        var thanks = Open!;
        Assert.NotNull(thanks.SceneObject.Get<PopupRewardsController>());
        thanks.Close();
        screens.Run(1);
        Assert.Null(Open);
        screens.RunUntil(() => store.Finished.Count > 0);
        Assert.Equal(("success, rewarded, callback True", "t1"), (Heard, store.Finished.Single()));
        // The store may tell of it again.
        store.Pay(Pack, "t1");
        ComeHome();
        Assert.Equal((before + Diamonds, null), (Purse.diamond, Open));
    }

    [Theory]
    [InlineData("", "", true)]
    [InlineData("Ada", "", true)]
    [InlineData("Ada", "Ada", true)]
    [InlineData("Ada", "Bo", false)]
    [InlineData("", "Bo", false)]
    public void What_is_paid_is_given_to_whom_it_belongs_also_by_a_store_that_knows_no_names(string player, string buyer, bool isGiven)
    {
        Purse.socialId = player;
        OpenStore();
        var before = Purse.diamond;
        Buy();
        store.Pay(Pack, "t1", buyer);
        screens.Run(0.6f);
        Assert.Equal(before + (isGiven ? Diamonds : 0), Purse.diamond);
    }

    [Fact]
    public void A_guest_who_has_paid_is_asked_for_an_account_once_a_day_and_not_at_the_till()
    {
        OpenStore();
        StoredSettings.DeleteKey(AskedForAccount);
        Buy();
        store.Pay(Pack, "t1");
        CloseAll();
        ComeHome();
        Assert.Equal(Texts.Get("UI/TitleLoginPrompt"), Notice!._textTitle.text);
        CloseAll();
        foreach (var (days, buys, isAsked) in ((int, bool, bool)[])[(0, true, false), (1, false, false), (0, true, true)])
        {
            screens.DeviceClock.Turn(screens.DeviceClock.GetUtcNow().AddDays(days));
            if (buys)
            {
                Buy();
                store.Pay(Pack, $"{days} {isAsked}");
                CloseAll();
            }
            ComeHome();
            Assert.Equal(isAsked, Notice is not null);
            CloseAll();
        }
    }

    [Theory]
    [InlineData(PurchaseFailureReason.UserCancelled, false)]
    [InlineData(PurchaseFailureReason.PaymentDeclined, true)]
    public void What_is_not_paid_is_told_and_can_be_tried_again(PurchaseFailureReason reason, bool isNoticed)
    {
        OpenStore();
        var before = Purse.diamond;
        Buy();
        store.Answer(new NotPaid(Pack, reason));
        screens.Run(0.6f);
        Assert.Equal((isNoticed, !isNoticed, false), (Notice is not null, Toasts.Said == Texts.Get("UI/PurchaseCancelledWarning"), Loading.IsShown));
        Assert.Equal($"{reason}, callback False", Heard);
        CloseAll();
        Buy();
        Assert.Equal((before, 2), (Purse.diamond, store.Asked.Count));
    }

    [Fact]
    public void A_purchase_that_was_cut_off_is_given_once_at_the_next_start()
    {
        OpenStore();
        var before = Purse.diamond;
        Buy();
        Restart();
        store.Pay(Pack, "t1");
        store.Pay(Pack, "t1");
        screens.Run(0.6f);
        Assert.Equal((before, null), (Purse.diamond, Open));
        ComeHome();
        // The player comes home again while the first notice still stands.
        ComeHome();
        Assert.Equal(before + Diamonds, Purse.diamond);
        CloseAll();
        Restart();
        store.Pay(Pack, "t1");
        ComeHome();
        screens.RunUntil(() => store.Finished.Count > 0);
        Assert.Equal((before + Diamonds, null, "t1"), (Purse.diamond, Open, store.Finished.Single()));
    }

    [Fact]
    public void Who_pays_later_plays_on_and_finds_it_at_home()
    {
        OpenStore();
        var before = Purse.diamond;
        Buy();
        store.Answer(new PaysLater(Pack));
        screens.Run(200);
        Assert.Equal((false, null), (Loading.IsShown, Open));
        store.Pay(Pack, "t1");
        screens.Run(0.6f);
        Assert.Equal((before, null), (Purse.diamond, Open));
        ComeHome();
        Assert.Equal(before + Diamonds, Purse.diamond);
        CloseAll();
    }

    [Fact]
    public void A_payment_that_was_processed_but_not_given_survives_in_the_save()
    {
        OpenStore();
        var before = Purse.diamond;
        store.Pay(Pack, "t1");
        Restart();
        ComeHome();
        Assert.Equal((before + Diamonds, "order-t1"), (Purse.diamond, Purse.listPurchasedIAP.Single().orderId));
        CloseAll();
    }

    [Fact]
    public void The_store_keeps_a_sale_until_what_it_gave_is_written()
    {
        OpenStore();
        Buy();
        using (Data.PlayerFolder.Refuse(DataManager.GetSaveFilePath()))
        {
            store.Pay(Pack, "t1");
            screens.Run(2);
            Assert.Empty(store.Finished);
        }
        screens.RunUntil(() => store.Finished.Count > 0);
        Assert.Equal(["t1"], store.Finished);
    }

    [Fact]
    public void What_the_store_never_heard_of_can_be_bought_after_the_next_start()
    {
        OpenStore();
        Buy();
        Restart();
        Buy();
        Assert.Equal(Pack, Assert.Single(store.Asked));
    }

    [Fact]
    public void A_store_that_does_not_answer_holds_nobody_and_is_given_up_after_an_hour()
    {
        OpenStore();
        Buy();
        screens.Run(121);
        Assert.Equal((false, Texts.Get("UI/TitlePurchaseDelayNotice")), (Loading.IsShown, Notice!._textTitle.text));
        CloseAll();
        Buy();
        Assert.Equal(("ExistingPurchasePending", 1), (heard[^1], store.Asked.Count));
        CloseAll();
        Saved.Clear();
        ComeHome();
        Assert.Null(Open);
    }

    [Fact]
    public void A_store_that_breaks_is_told_of_once()
    {
        OpenStore();
        store.IsBroken = true;
        Buy();
        Assert.NotNull(Notice);
        CloseAll();
        screens.Run(121);
        Assert.Null(Open);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_till_whose_disk_is_full_sells_nothing_and_says_so(bool isFullAtOnce)
    {
        var (book, before) = (DataFolder.PathOf("outside/till.json"), Purse.diamond);
        PurchaseManager.Store = new Till(book);
        PurchaseManager.Instance.TaskCreateService().Forget();
        screens.Frame();
        if (!isFullAtOnce) Buy();
        using (Data.PlayerFolder.Refuse(book))
        {
            if (isFullAtOnce) Buy();
            else
            {
                var buttons = new List<TextButton>();
                Open!.SceneObject.GetAll(buttons);
                Tap(buttons.Find(static button => button.text == Texts.Get("Till/Buy"))!);
            }
            screens.Run(3);
            Assert.Equal((false, true, before), (Loading.IsShown, Notice is not null, Purse.diamond));
            CloseAll();
        }
    }

    [Fact]
    public void Without_a_store_nothing_is_bought_and_nothing_is_silent()
    {
        Buy();
        Assert.NotNull(Notice);
        CloseAll();
        store.IsOpen = false;
        OpenStore();
        Assert.Equal(PocketMoney.Write(50), PurchaseManager.Instance.GetProductLocalizedPrice(Pack));
        Buy();
        Assert.Equal(("PurchasingUnavailable", 0, 0), (Heard, store.Asked.Count, Saved.Count));
        CloseAll();
        // It opens later, as somebody comes by.
        store.IsOpen = true;
        Buy();
        CloseAll();
        Buy();
        Assert.Single(store.Asked);
    }

    [Fact]
    public void A_store_that_has_forgotten_to_open_is_asked_anew()
    {
        store.IsSilent = true;
        OpenStore();
        store.IsSilent = false;
        Buy();
        CloseAll();
        Assert.Empty(store.Asked);
        screens.Run(16);
        Buy();
        CloseAll();
        Buy();
        Assert.Single(store.Asked);
    }

    [Fact]
    public void Nobody_pays_for_what_cannot_be_given()
    {
        OpenStore();
        Buy(LiveOpsIapProducts.All[0].Id);
        Assert.Equal(("Unknown", 0, 0), (Heard, store.Asked.Count, Saved.Count));
        CloseAll();
    }

    [Fact]
    public void What_a_mail_brings_needs_no_payment()
    {
        OpenStore();
        var before = Purse.diamond;
        Assert.Equal(Diamonds, PurchaseManager.Instance.GetListCompensatedRewards(Pack)[0].item!.quantity);
        PurchaseManager.Instance.TaskCompensatePurchase(new(Pack)).Forget();
        screens.Run(0.6f);
        Assert.Equal((before + Diamonds, 0), (Purse.diamond, Purse.listPurchasedIAP.Count));
        CloseAll();
        Assert.Equal("compensated, rewarded", Heard);
    }

    [Fact]
    public void Who_has_the_ship_already_that_he_has_paid_for_gets_the_stones_that_calling_it_takes()
    {
        OpenStore();
        var ship = DataManager.Instance.mountData.listMountDetail.Find(static ship => ship is { hasSummoned: false, myInfo.CurrentIAPUnlockData.HasValidIapProductId: true })!;
        foreach (var stones in (int[])[0, MountData.GetNumSoulStoneToUnlock(ship.myInfo.basicLevelEvolution)])
        {
            Buy(ship.myInfo.CurrentIAPUnlockData.ProductId);
            store.Pay(ship.myInfo.CurrentIAPUnlockData.ProductId, $"t{stones}");
            CloseAll();
            Assert.Equal((true, stones), (ship.hasSummoned, ship.soulStone));
        }
    }

    [Fact]
    public void A_pack_with_a_ship_shows_and_gives_its_stones_to_who_has_the_ship_already()
    {
        OpenStore();
        var pack = GameInformation.instance.starterPackInfos[1];
        var ship = DataManager.Instance.mountData.GetMountDetail(pack.MountReward)!;
        var whole = pack.AllRewards()[0].item!.infoId;
        ship.ForcedSummon(sendNotification: false);
        var stones = pack.AllRewards().Where(reward => reward.item!.infoId == ItemInfo.ItemIdFromMountType(pack.MountReward)).Sum(static reward => reward.item!.quantity);
        Buy(pack.PackageID);
        store.Pay(pack.PackageID, "t1");
        CloseAll();
        Assert.Equal((true, MountData.GetNumSoulStoneToUnlock(ship.myInfo.basicLevelEvolution) + 60, stones), (ItemInfo.IsMount(whole), stones, ship.soulStone));
    }

    [Fact]
    public void Cards_last_longer_each_time_and_spare_their_owners_what_they_promise()
    {
        OpenStore();
        var player = DataManager.Instance;
        foreach (var (product, id) in ((string, string)[])[(Constant.kIAPMonthlyCardNew, "a"), (Constant.kIAPMonthlyCardNew, "b"), (Constant.kIAPMonthlySuperCard, "c"), (Constant.kIAPRemoveAdsWeekly, "d"), (Constant.kIAPRemoveAdsPermanent, "e")])
        {
            Buy(product);
            store.Pay(product, id);
            screens.Run(0.6f);
            CloseAll();
        }
        Assert.Equal((60, 7), ((int)Math.Round(player.MonthlyCardData!.RemainedTimeSpan.TotalDays), (int)Math.Round(player.RemoveAdsData!.RemainedTimeSpan.TotalDays)));
        Assert.InRange(player.PremiumCardData.PurchasedCards.Single().RemainedTimeSpan.TotalDays, 29, 30);
        Assert.True(DataHelper.HasMonthlyCard(player) && DataHelper.ShouldRemoveRewardVideoAd(player) && player.RemoveAdsData.IsBuyRemoveAdsPermanent);
        Assert.True(player is { CanReceiveSuperDailyDiamond: true, CanReceiveDailyDiamond: false, MonthlyCardData.CanReceiveDailyDiamond: true });
        Assert.Equal(15, Purse.bonusMaxStaminaFromMonthlyCard);
    }

    [Fact]
    public void A_card_that_only_helps_is_no_failure()
    {
        GameInformation.instance.Put("monthly-card", (List<PremiumCardInfo>)[new() { IapPackId = Constant.kIAPMonthlyCardNew, ActiveDays = 30, Rewards = [new(ItemInfo.ItemID.RemoveAds, 1)] }]);
        OpenStore();
        Buy(Constant.kIAPMonthlyCardNew);
        store.Pay(Constant.kIAPMonthlyCardNew, "a");
        CloseAll();
        Assert.Equal(("success, rewarded, callback True", true), (Heard, DataHelper.HasMonthlyCard(DataManager.Instance)));
    }

    [Fact]
    public void A_chapters_pack_is_sold_once_and_the_offer_goes_with_the_last()
    {
        OpenStore();
        ChapterPackPopup.Show(isShowLastPackFirst: true, () => heard.Add("closed"));
        screens.Run(0.6f);
        Assert.Equal("2 / 2", World.Current.Find<ChapterPackPopup>()!.shop.place.text);
        foreach (var chapter in (int[])[1, 0])
        {
            var offer = World.Current.Find<ChapterPackPopup>()!.shop.packs.content.SceneObject.Children[^1].Get<ChapterPackItemUI>()!;
            Assert.Equal(chapter, offer.pack.chapter);
            screens.Tap(offer.buy);
            screens.Run(0.3f);
            store.Pay(offer.pack.FullPackId, $"{chapter}");
            screens.Run(0.6f);
            while (Open is { } front && front.SceneObject.Get<ChapterPackPopup>() is null)
            {
                front.Dismiss();
                screens.Run(0.6f);
            }
        }
        Assert.Equal(("closed", false), (heard.Find(static word => word == "closed"), DataManager.Instance.shopData.HasAnyChapterPack));
    }

    [Fact]
    public void A_sale_that_is_told_twice_is_not_forgotten_before_it_is_saved()
    {
        OpenStore();
        Buy();
        using (Data.PlayerFolder.Refuse(DataManager.GetSaveFilePath()))
        {
            for (var time = 0; time < 2; time++)
            {
                store.Pay(Pack, "t1");
                screens.Run(1.5f);
            }
            Assert.Empty(store.Finished);
        }
    }

    [Fact]
    public void Nobody_pays_while_the_disk_is_full()
    {
        OpenStore();
        MessageBroker.Default.Subscribe<MsgSaveFailed>(PurchaseManager.Instance, _ => heard.Add("not saved"));
        using (Data.PlayerFolder.Refuse(DataManager.GetSaveFilePath())) Buy();
        // Other saves may fail meanwhile.
        Assert.Equal(["not saved", "PurchasingUnavailable"], heard.Distinct().Take(2));
        Assert.Equal((false, null), (Loading.IsShown, Notice));
        Assert.Empty(store.Asked);
        Buy();
        Assert.Single(store.Asked);
    }

    [Fact]
    public void A_sale_to_a_player_who_was_never_saved_is_kept_for_the_next()
    {
        OpenStore();
        Buy();
        using (Data.PlayerFolder.Refuse(DataManager.GetSaveFilePath()))
        {
            MessageBroker.Default.Subscribe<MsgSaveFailed>(PurchaseManager.Instance, _ => heard.Add("not saved"));
            store.Pay(Pack, "t1");
            screens.RunUntil(() => heard.Count(static word => word == "not saved") > 1);
            DataManager.ResetToDefault();
        }
        // The next save comes after some seconds, and another thread writes it.
        var frames = 0;
        screens.RunUntil(() => ++frames > 400);
        Assert.Empty(store.Finished);
    }
}
