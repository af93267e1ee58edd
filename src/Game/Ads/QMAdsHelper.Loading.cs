using System.Globalization;

namespace Halvane.Game;

// Fetches adverts before they are wanted.
public sealed partial class QMAdsHelper
{
    /// <summary>However often somebody asks whether there is one, the network is asked no more often than this.</summary>
    const float DELAY_TIME_REQUEST_ADS = 20;

    const float REWARDED_LOAD_TIMEOUT_SECONDS = 60, FirstRest = 2;
    const string EVENT_RV_LOAD_CYCLE = "rv_load_cycle";

    readonly AdLoader rewarded = new(AdFormat.Rewarded, REWARDED_LOAD_TIMEOUT_SECONDS, FirstRest)
    {
        Units = AdUnits.Of(AdFormat.Rewarded, hasBids: true), Came = static () => MessageBroker.Default.Publish(new MsgOnRewardVideoAdLoaded()),
        Ended = static (tier, unit, seconds) => AnalyticEventManager.LogEvent(EVENT_RV_LOAD_CYCLE, new Dictionary<string, object>
        {
            ["tier"] = (long)tier, ["ad_unit_name"] = unit, ["seconds"] = Math.Round((double)seconds, 1),
        }),
    };

    readonly AdLoader interstitial = new(AdFormat.Interstitial, REWARDED_LOAD_TIMEOUT_SECONDS, FirstRest) { Units = AdUnits.Of(AdFormat.Interstitial, hasBids: true) };

    double nextRequest, nextInterstitialRequest;

    public bool IsRewardedAdLoaded => !IsRewardAdShowing && Network is { IsReady: true } && rewarded.Loaded is not null;

    /// <summary>Whether a video's reward can be had now, be it without the video.</summary>
    public bool IsRewardReady()
    {
        if (PriceLooks.IsWithoutVideos || IsRewardedAdLoaded) return true;
        if (IsRewardAdShowing || World.Current.Clock.RealNow < nextRequest) return false;
        nextRequest = World.Current.Clock.RealNow + DELAY_TIME_REQUEST_ADS;
        RequestRewardVideoAds();
        return IsRewardedAdLoaded;
    }

    public void RequestRewardVideoAds() => rewarded.Request();

    /// <summary>Whether there is one for between two battles; looks for one if not.</summary>
    public bool IsInterstitialReady()
    {
        if (Network is not { IsReady: true } || IsRewardAdShowing || DataHelper.CanSkipInterstitialAd(DataManager.Instance)) return false;
        if (interstitial.Loaded is null && World.Current.Clock.RealNow >= nextInterstitialRequest)
        {
            nextInterstitialRequest = World.Current.Clock.RealNow + DELAY_TIME_REQUEST_ADS;
            interstitial.Request();
        }
        return interstitial.Loaded is not null;
    }

    /// <summary>Learns whether bids are worth their while, and begins.</summary>
    async Task TaskInitAds()
    {
        await Until(static () => DataManager.IsInited);
        await BackendServices.TaskWaitForRemoteConfig();
        var hasBids = AdsWaterfallConfigHelper.IsWaterfallEnabled;
        BackendServices.SetAnalyticsUserProperty("ads_waterfall", hasBids ? "on" : "off");
        (rewarded.Units, interstitial.Units, banner.Units) = (AdUnits.Of(AdFormat.Rewarded, hasBids),
            AdUnits.Of(AdFormat.Interstitial, hasBids), AdUnits.Of(AdFormat.Banner, hasBids));
        TaskActiveAds();
    }

    /// <summary>Fetches the first ones; not for those who see none, nor in the battles of the first lesson.</summary>
    public void TaskActiveAds()
    {
        var player = DataManager.Instance;
        if (DataHelper.IsActiveRemoveAdsPack(player) || player.IsInGamePlayTutorial) return;
        RequestRewardVideoAds();
        IsInterstitialReady();
    }
}
