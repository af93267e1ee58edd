namespace Halvane.Game;

/// <summary>
/// Shows an advert between two battles now and then. Who has paid is spared, and nobody sees one early in the story, soon after
/// the last, or after a battle in which he has watched a video of his own accord.
/// </summary>
public static class InterstitialAdHelper
{
    public const string InterstitialAdPlacement = "level_complete";

    const int DIAMOND_REWARD_INTERSTITIAL = 5;

    sealed class Pause
    {
        public double Began;
    }

    public static InterstitialAdRuleset Ruleset => AdRules.ForPlayer(GameInformation.instance.AdRules.Interstitials) ?? new();

    static DataManager Player => DataManager.Instance;

    static double Now => DateTimeHelper.Instance.GetTotalsSecondNow();

    static bool CanSkip => DataHelper.IsActiveRemoveAdsPack(Player) || DataHelper.ShouldRemoveRewardVideoAd(Player) || DataHelper.HasMonthlyCard(Player)
        || Player.RemoveAdsData is { IsFreeInterstitialAdsPermanent: true } || DataHelper.IsPurchasedCardAndAvailable(Player, PremiumCardData.Premium);

    /// <summary>Each battle brings the next advert closer.</summary>
    public static void CountBattle(bool isWon)
    {
        if (!CanSkip) Player.interstitialAdsPoint += isWon ? Ruleset.WinPoints : Ruleset.LossPoints;
    }

    /// <summary>Whether one is due.</summary>
    public static bool CheckConditionAds()
    {
        var rules = Ruleset;
        return rules.IsEnabled && Internet.Current.IsReachable && !CanSkip && Player.interstitialAdsPoint >= rules.ThresholdPoint
            && !Player.didShowReviveVideoAd && !DataManager.JustWatchRvBox && !DataManager.JustWatchRVGoldBonus
            && Now - DateTimeHelper.Instance.StartGameTimestamp >= rules.DelayFirstShow && Now - World.Current.Lasting<Pause>().Began >= rules.DelayEachShow;
    }

    /// <summary>Ends when the player may go on.</summary>
    public static async Task CheckAndShowAds()
    {
        if (!CheckConditionAds() || !QMAdsHelper.Instance.IsRewardedAdLoaded) return;
        if (IsWheelsTurn())
        {
            await PopupAdsLuckyWheel.TaskShow();
            return;
        }
        if (await Watch() != AdEnd.Watched) return;
        Player.AdsLuckyWheelData.LuckyWheelAdsPoint += LuckyWheelAdHelper.Ruleset.PointPerAd;
        await Give(DIAMOND_REWARD_INTERSTITIAL);
    }

    /// <summary>The first advert has the wheel, so that the player knows it.</summary>
    static bool IsWheelsTurn()
    {
        if (LuckyWheelAdHelper.IsCannotShowLuckyWheelAd) return false;
        var wheel = Player.AdsLuckyWheelData;
        var isFirst = !wheel.HadForceWatchAds;
        wheel.HadForceWatchAds = true;
        return isFirst || LuckyWheelAdHelper.IsEnoughPointToForceShow(wheel.LuckyWheelAdsPoint) || LuckyWheelAdHelper.RollForChance();
    }

    /// <summary>Shows one, and begins to count anew if it has come on.</summary>
    public static async Task<AdEnd> Watch()
    {
        var end = await QMAdsHelper.Instance.Watch(InterstitialAdPlacement);
        if (end != AdEnd.NotReady) ResetInterstitialData();
        return end;
    }

    public static void ResetInterstitialData()
    {
        (Player.interstitialAdsPoint, DataManager.JustWatchRvBox, DataManager.JustWatchRVGoldBonus) = (0, false, false);
        World.Current.Lasting<Pause>().Began = Now;
        DataManager.ExecuteSave();
    }

    static Task Give(int diamonds) =>
        PopupManager.Instance.CreateSplitPopupMultiRewardAsync(Rewards.Give([new(ItemInfo.ItemID.diamond, diamonds)], "an advert"));
}

public sealed record InterstitialAdRuleset : BaseAdRuleset
{
    /// <summary>An advert is due at so many points; battles give them.</summary>
    public int ThresholdPoint { get; init; } = 4;

    public int WinPoints { get; init; } = 2;
    public int LossPoints { get; init; } = 1;

    /// <summary>Seconds from the game's start.</summary>
    public int DelayFirstShow { get; init; } = 180;

    /// <summary>Seconds from the last one.</summary>
    public int DelayEachShow { get; init; } = 180;

    public bool IsResetAfterRewardVideoAd { get; init; } = true;
}
