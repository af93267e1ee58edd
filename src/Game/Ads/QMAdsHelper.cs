namespace Halvane.Game;

/// <summary>Shows the videos, one at a time. There are none until the program names a network.</summary>
public sealed class QMAdsHelper : MonoSingletonGlobalScoped<QMAdsHelper>
{
    const float MusicSeconds = 0.3f;

    readonly AdAnalyticRuntimeManager analytics = new();

    public IAdNetwork? Network
    {
        get;
        set
        {
            field = value;
            if (value is not null) (value.Seen, value.Followed) = (analytics.LogAdImpression, analytics.LogAdClick);
        }
    }

    public bool IsRewardAdShowing { get; private set; }

    public bool IsRewardedAdLoaded => !IsRewardAdShowing && Network is { IsReady: true };

    /// <summary>Whether a video's reward can be had now, be it without the video.</summary>
    public bool IsRewardReady() => PriceLooks.IsWithoutVideos || IsRewardedAdLoaded;

    /// <returns>Whether one has begun; only then is its end told.</returns>
    public bool ShowRewarded(string placement, Action<AdEnd> ended)
    {
        AnalyticEventManager.LogEvent("ad_request", new Dictionary<string, string> { ["ad_format"] = "rewarded", ["placement"] = placement, ["is_loaded"] = IsRewardedAdLoaded ? "1" : "0" });
        return Show(AdFormat.Rewarded, placement, ended);
    }

    bool Show(AdFormat format, string placement, Action<AdEnd> ended)
    {
        if (!IsRewardedAdLoaded) return false;
        IsRewardAdShowing = true;
        AudioManager.musicVolumeScale = 0;
        analytics.TrackAdInfo(format, Network!.Source, placement);
        Network.Show(placement, end =>
        {
            if (!IsRewardAdShowing) return;
            IsRewardAdShowing = false;
            if (end == AdEnd.NotReady) analytics.LogAdFailed();
            analytics.LogAdComplete(end == AdEnd.Watched);
            AudioManager.FadeMusic(MusicSeconds, 1);
            ended(end);
            MessageBroker.Default.Publish(new MsgOnRewardVideoAdLoaded());
        });
        return true;
    }

    /// <summary>Shows one that nobody has asked for.</summary>
    public async Task<AdEnd> Watch(string placement)
    {
        AdEnd? end = null;
        if (!Show(AdFormat.Interstitial, placement, how => end = how)) return AdEnd.NotReady;
        await Until(() => end is not null);
        return end!.Value;
    }

    /// <summary>Whoever closes the game during an advert has left that, too.</summary>
    protected override void OnApplicationQuit()
    {
        analytics.LogAdComplete(isFinished: false);
        base.OnApplicationQuit();
    }
}

/// <summary>The next video can be watched.</summary>
public readonly record struct MsgOnRewardVideoAdLoaded;
