namespace Halvane.Game;

/// <summary>
/// Shows an advert between two battles now and then. Who has paid is spared, and nobody sees one early in the story, soon after
/// the last, or after a battle in which he has watched a video of his own accord.
/// </summary>
public static class InterstitialAdHelper
{
    public const string InterstitialAdPlacement = "level_complete";

    public const int DIAMOND_REWARD_INTERSTITIAL = 5;

    sealed class Pause
    {
        public double Began;
    }

    public static InterstitialAdRuleset Ruleset => GameInformation.instance.AdRules.Interstitials.ForPlayer ?? InterstitialAdRuleset.BaseRuleset;

    /// <summary>Whether the player sees any that he hasn't asked for, between battles or in the menus. Others are spared offers, too.</summary>
    public static bool IsPlayerInterrupted => Ruleset.IsEnabled || BannerAdHelper.Ruleset.IsEnabled;

    static DataManager Player => DataManager.Instance;

    static double Now => DateTimeHelper.Instance.GetTotalsSecondNow();

    static bool CanSkip => DataHelper.CanSkipInterstitialAd(Player);

    /// <summary>Each battle brings the next advert closer.</summary>
    public static void CountBattle(bool isWon)
    {
        if (!CanSkip) Player.interstitialAdsPoint += (isWon ? Ruleset.PointSystem.WinPoints : Ruleset.PointSystem.LossPoints) ?? 0;
    }

    /// <summary>Whether one is due.</summary>
    public static bool CheckConditionAds()
    {
        var rules = Ruleset;
        return Internet.Current.IsReachable && !CanSkip && Player.interstitialAdsPoint >= rules.PointSystem.ThresholdPoint
            && (rules.IsShowAfterReviveAd || !Player.didShowReviveVideoAd)
            && (rules.IsShowAfterRewardAdBox || !DataManager.JustWatchRvBox) && (rules.IsShowAfterAdGoldBonus || !DataManager.JustWatchRVGoldBonus)
            && Now - DateTimeHelper.Instance.StartGameTimestamp >= rules.DelayFirstShowSeconds && Now - World.Current.Lasting<Pause>().Began >= rules.DelayEachShowSeconds
            && !HasSeasonJustOpened();
    }

    /// <summary>Once: the player has enough to look at then.</summary>
    static bool HasSeasonJustOpened()
    {
        if (!Player.storyModeData.haveJustUnlockedBattlePass || StoredSettings.GetInt(GameConstant.HasCheckFSBattlePass) != 0) return false;
        StoredSettings.SetInt(GameConstant.HasCheckFSBattlePass, 1);
        return true;
    }

    /// <summary>After a battle of the story the rules must allow any; ends when the player may go on.</summary>
    public static Task CheckAndShowAdsStoryMode() => Ruleset.IsEnabled ? CheckAndShowAds() : Task.CompletedTask;

    /// <summary>Ends when the player may go on.</summary>
    public static Task CheckAndShowAds() =>
        !QMAdsHelper.Instance.IsInterstitialReady() || !CheckConditionAds() ? Task.CompletedTask
            : IsWheelsTurn() ? PopupAdsLuckyWheel.TaskShow() : PopupInterstitialAdNotice.TaskShow();

    /// <summary>The first advert has the wheel, so that the player knows it.</summary>
    static bool IsWheelsTurn()
    {
        if (LuckyWheelAdHelper.IsCannotShowLuckyWheelAd) return false;
        var wheel = Player.AdsLuckyWheelData;
        var isFirst = !wheel.HadForceWatchAds;
        wheel.HadForceWatchAds = true;
        return isFirst || LuckyWheelAdHelper.IsEnoughPointToForceShow(wheel.LuckyWheelAdsPoint) || LuckyWheelAdHelper.RollForChance();
    }

    /// <summary>Shows one. It counts from its beginning, also for who closes the game meanwhile, and not at all if it didn't come on.</summary>
    public static async Task<AdEnd> Watch()
    {
        var pause = World.Current.Lasting<Pause>();
        var before = (Player.interstitialAdsPoint, DataManager.JustWatchRvBox, DataManager.JustWatchRVGoldBonus, pause.Began);
        ResetInterstitialData();
        var end = await QMAdsHelper.Instance.Watch(InterstitialAdPlacement);
        if (end != AdEnd.NotReady) return end;
        (Player.interstitialAdsPoint, DataManager.JustWatchRvBox, DataManager.JustWatchRVGoldBonus, pause.Began) = before;
        DataManager.ExecuteSave();
        return end;
    }

    public static void ResetInterstitialData()
    {
        (Player.interstitialAdsPoint, DataManager.JustWatchRvBox, DataManager.JustWatchRVGoldBonus) = (0, false, false);
        World.Current.Lasting<Pause>().Began = Now;
        DataManager.ExecuteSave();
    }

    /// <summary>An advert without the wheel was watched.</summary>
    public static List<WSRewardData> GrantAdRewards()
    {
        Player.AdsLuckyWheelData.LuckyWheelAdsPoint += LuckyWheelAdHelper.Ruleset.PointSystem.PointPetAd;
        Player.playerData.interstitialShowOnDay++;
        return Rewards.Give([new(ItemInfo.ItemID.diamond, DIAMOND_REWARD_INTERSTITIAL)], "an advert");
    }
}
