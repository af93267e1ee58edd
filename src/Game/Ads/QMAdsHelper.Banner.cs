namespace Halvane.Game;

// The banner among the rows of a list.
public sealed partial class QMAdsHelper
{
    const float BANNER_REFRESH_INTERVAL_SECONDS = 30, BANNER_LOAD_TIMEOUT_SECONDS = 45, FirstBannerRest = 1;

    readonly AdLoader banner = new(AdFormat.Banner, BANNER_LOAD_TIMEOUT_SECONDS, FirstBannerRest)
    {
        Units = AdUnits.Of(AdFormat.Banner, hasBids: true), IsWanted = static () => BannerAdHelper.IsBannerWantedNow, Came = static () => Instance.OnBannerLoaded(),
    };

    double bannerLoadedAt;

    public bool IsShowingBanner { get; private set; }

    public bool IsBannerLoaded => banner.Loaded is not null;

    public void RequestBanner()
    {
        if (!banner.IsResting && !DataHelper.CanSkipBannerAd(DataManager.Instance)) banner.Request();
    }

    /// <summary>Lays the banner that is there into the list that the player sees.</summary>
    public void ShowBanner()
    {
        if (IsShowingBanner || !IsBannerLoaded || !BannerAdHelper.CanShowBanner) return;
        IsShowingBanner = true;
        Lay();
        MessageBroker.Default.Publish(new MsgBannerAdToggle(true));
    }

    public void HideBanner()
    {
        banner.StopResting();
        if (!IsShowingBanner) return;
        IsShowingBanner = false;
        Network?.HideBanner();
        MessageBroker.Default.Publish(new MsgBannerAdToggle(false));
    }

    void OnBannerLoaded()
    {
        bannerLoadedAt = World.Current.Clock.RealNow;
        if (IsShowingBanner && BannerAdHelper.CanShowBanner) Lay();
    }

    void Lay()
    {
        var (source, unit) = (Network!.Source, banner.Loaded!);
        Network.ShowBanner(BannerBackground.Current!.Ground, revenue => AdAnalyticRuntimeManager.LogBanner(source, unit, revenue),
            () => AdAnalyticRuntimeManager.LogBanner(source, unit));
    }

    void UpdateBanner()
    {
        BannerAdHelper.OnIntervalUpdate();
        banner.Update();
        if (IsShowingBanner && !banner.IsLoading && !banner.IsResting
            && World.Current.Clock.RealNow - bannerLoadedAt >= BANNER_REFRESH_INTERVAL_SECONDS && BannerAdHelper.IsBannerWantedNow)
            banner.Request(isForNext: true);
    }
}

public readonly record struct MsgBannerAdToggle(bool IsShow);
