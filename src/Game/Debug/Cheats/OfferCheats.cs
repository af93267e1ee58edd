using Halvane.Game.Debug.Tools;

namespace Halvane.Game.Debug.Cheats;

/// <summary>What the game offers and asks by itself, on demand.</summary>
static class OfferCheats
{
    static DataManager Player => DataManager.Instance;

    [ConsoleCommand("go", "Opens a screen, such as go ShopPet")]
    static void GoToScreen(ScreenID screen) => MainMenuScreenController.instance?.GoToScreen(screen);

    [ConsoleCommand("short", "The player lacks so much gold, diamonds or wings")]
    static void TestPromptFor(ResourceType resource, int cost) => PromptForResourceFactory.CreatePromptForResource(resource, cost);

    [ConsoleCommand("video", "A video that earns something; who has a card for it is spared it")]
    static void CheckAndShowRewardVideoAds() =>
        RewardAdHelper.TaskShowAds(new(ForceShow: false, DataHelper.HasMonthlyCard(Player), "debug"),
            onAdRewarded: static () => Log.Info("It has earned its reward")).Forget();

    [ConsoleCommand("advert", "An advert between two battles, with the wheel or without")]
    static void CheckAndShowInterstitialAds(bool withWheel) => (withWheel ? PopupAdsLuckyWheel.TaskShow() : PopupInterstitialAdNotice.TaskShow()).Forget();

    [ConsoleCommand("adverts", "Which adverts are ready")]
    static string OpenTestSuite() => QMAdsHelper.Instance is not { Network: { } network } adverts ? "There is no network"
        : $"{network.Source.Platform} {network.Source.Network}: {(network.IsReady ? "answers" : "doesn't answer")}\n"
            + $"Video: {Ready(adverts.IsRewardedAdLoaded)}\nBetween battles: {Ready(adverts.IsInterstitialReady())}\n"
            + $"Banner: {Ready(adverts.IsBannerLoaded)}{(adverts.IsShowingBanner ? ", shown" : "")}";

    static string Ready(bool isThere) => isThere ? "ready" : "none";

    [ConsoleCommand("wheeladvert", "Adverts between two battles come with the wheel, wherever it may come; false leaves it to chance again")]
    static void CheatDataWeightAdsLuckyWheel(bool always) => LuckyWheelAdHelper.IsCertain = always;

    [ConsoleCommand("banner", "A banner in the shop, as some players see it, or none until the menu begins again")]
    static void ShowBanner(bool on)
    {
        if (on)
        {
            DataManager.Instance.playerData.GetCurrentSegmentConfig()._adRulesetSegment = ESegmentAdRuleset.Ads;
            BannerAdHelper.RequestLoopShowBanner();
        }
        else BannerAdHelper.ClearLoopShowBanner();
    }

    [ConsoleCommand("pocketmoney", "The player has so many coins to spend")]
    static void SetPocketMoney(int coins)
    {
        if (PurchaseManager.Store is { Purse: { } purse } store) store.Purse = purse with { Has = coins };
    }

    [ConsoleCommand("tilltest", "The till can also refuse a payment, or wait for it")]
    static void TryTill(bool on)
    {
        if (PurchaseManager.Store is { } store) store.IsTried = on;
    }

    [ConsoleCommand("nocards", "All cards have run out")]
    static void CheatExpireCards()
    {
        Player.PremiumCardData.PurchasedCards.Clear();
        Player.PremiumCardData.PurchasedCardsCounter?.Clear();
        (Player.MonthlyCardData, Player.RemoveAdsData) = (null, null);
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("starter", "The starter pack is offered anew")]
    static void CheatResetStarterPack()
    {
        var pack = Player.shopData.CurrentStarterPack;
        pack.activeDateTime = pack.expiredDateTime = pack.boughtDateTime = default;
        DataManager.ExecuteSave();
        MainMenuScreenController.instance?.homePanel.CheckAndShowStarterPackButton();
    }

    [ConsoleCommand("shippack", "The pack of ship parts begins anew")]
    static void CheatResetMountShardPack()
    {
        (Player.shopData.currentProgressMountShardPack, Player.shopData.lastTimeUpdateMountShardPack) = (0, default);
        DataManager.ExecuteSave();
        MainMenuScreenController.instance?.homePanel.CheckAndShowMountShardPackButton();
    }

    [ConsoleCommand("shippackweek", "The pack of ship parts is a week older")]
    static void CheatPastMountShardPack()
    {
        if (Player.shopData.lastTimeUpdateMountShardPack is var last && last.Ticks < TimeSpan.TicksPerDay * 7) return;
        Player.shopData.lastTimeUpdateMountShardPack = last.AddDays(-7);
        DataManager.ExecuteSave();
        MainMenuScreenController.instance?.homePanel.CheckAndShowMountShardPackButton();
    }

    [ConsoleCommand("nostarpacks", "No ship's new star offers a pack any longer")]
    static void TestClearRecordedEvolvePackOffers() => Player.mountData.ListRecordedEvolveOffers.Clear();

    [ConsoleCommand("starpacks", "The packs that ships' new stars have brought")]
    static string TestShowRecordedEvolvePackOffers() => Player.mountData.ListRecordedEvolveOffers is { Count: > 0 } offers
        ? string.Join('\n', offers.Select(static offer => $"{offer.VazarudaType} with {offer.VazarudaLevelEvolution} stars, until {offer.ExpiredDateTime}")) : "None";

    [ConsoleCommand("dialog", "A dialog with that message and none, one or two buttons; who may silence it is asked whether to see it again")]
    static void TestDialog(string message, int buttons, bool maySilence)
    {
        var dialog = new PopupDialogInfoBuilder().WithPressBackKeyId("TestPopupDialog").WithTitle(Constant.kNotice, ETitlePanelAssetType.Green).WithMessage(message).WithButtonClose(true);
        if (buttons > 0) dialog.WithButtonLeft(Constant.kYes, EButtonAssetType.Purple, null);
        if (buttons > 1) dialog.WithButtonRight(Constant.kNo, EButtonAssetType.DarkBlue, null);
        var info = dialog.Build();
        if (maySilence) info.DoNotShowId = "TestPopupDialogNotShow";
        PopupManager.Instance.CreateNewPopupDialogAsync(info);
    }

    [ConsoleCommand("sales", "Sales that are not settled")]
    static string ShowPendingTransactions() => Player.playerData.GetNewListPendingTransactions() is { Count: > 0 } all ? string.Join('\n', all) : "None";

    [ConsoleCommand("segments", "The numbers by which players are told apart")]
    static string ShowUserSegmentAttributes() => string.Join('\n', Enum.GetValues<UserSegmentType>().Select(static type => $"{type}: {new UserSegmentData { Type = type }.Value}"));
}
