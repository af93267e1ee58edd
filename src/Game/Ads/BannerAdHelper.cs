namespace Halvane.Game;

/// <summary>Decides, frame by frame, whether there is a banner in the menus.</summary>
public static class BannerAdHelper
{
    const float MaxDelayRequestBanner = 8, StepIncreaseDelayRequestBanner = 1, ShortestDelay = 2, SecondsWithoutNetwork = 3;

    sealed class Loop
    {
        public bool IsRunning;

        /// <summary>Seconds from one request to the next; more of them while there is no banner to be had.</summary>
        public float Delay = ShortestDelay;

        public float Wait;
    }

    static Loop Now => World.Current.Lasting<Loop>();

    static QMAdsHelper Ads => QMAdsHelper.Instance;

    public static BannerAdRuleset Ruleset => GameInformation.instance.AdRules.Banners.ForPlayer ?? BannerAdRuleset.BaseRuleset;

    public static bool IsInBattleScene => Scenes.Current.Active is Constant.SCENENAME_GamePlay or Constant.SCENENAME_GamePlay_Tutorial or Constant.SCENENAME_TestGamePlay;

    /// <summary>Only where a list has room for one.</summary>
    public static bool CanShowBanner =>
        DataManager.IsInited && !IsInBattleScene && BannerBackground.Current is not null && !DataHelper.CanSkipBannerAd(DataManager.Instance) && Ruleset.IsEnabled;

    public static bool IsBannerWantedNow => Now.IsRunning && CanShowBanner && !ApplicationManager.IsInternetOff && !IsBusy;

    static bool IsBusy => ApplicationManager.IsShowingGameOver || SceneLoader.Instance.IsLoading;

    /// <summary>The player is in the menu: from now on there may be one.</summary>
    public static void RequestLoopShowBanner() => (Now.IsRunning, Now.Delay) = (true, ShortestDelay);

    /// <summary>Takes the banner away until the player comes back to the menu.</summary>
    public static void ClearLoopShowBanner()
    {
        Now.IsRunning = false;
        Ads.HideBanner();
    }

    internal static void OnIntervalUpdate()
    {
        var loop = Now;
        if (!loop.IsRunning) return;
        if (IsInBattleScene)
        {
            ClearLoopShowBanner();
            return;
        }
        if (!CanShowBanner)
        {
            Ads.HideBanner();
            return;
        }
        loop.Wait -= World.Current.Clock.Delta;
        if (loop.Wait > 0) return;
        if (ApplicationManager.IsInternetOff) Pause(SecondsWithoutNetwork);
        else if (IsBusy) Pause(1);
        else if (Ads.IsBannerLoaded)
        {
            loop.Delay = loop.Wait = ShortestDelay;
            Ads.ShowBanner();
        }
        else
        {
            loop.Delay = loop.Wait = MathF.Min(loop.Delay + StepIncreaseDelayRequestBanner, MaxDelayRequestBanner);
            Ads.RequestBanner();
        }

        void Pause(float seconds)
        {
            loop.Wait = seconds;
            Ads.HideBanner();
        }
    }
}

/// <summary>Whether there are banners.</summary>
public sealed record BannerAdRuleset : BaseAdRuleset, IAdRuleset<BannerAdRuleset>
{
    public static BannerAdRuleset BaseRuleset { get; } = new();

    public BannerAdRuleset Over(BannerAdRuleset local) => this;
}
