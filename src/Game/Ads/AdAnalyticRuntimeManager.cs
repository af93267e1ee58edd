using System.Globalization;

namespace Halvane.Game;

public enum AdFormat { None, Banner, Interstitial, Rewarded }

/// <summary>Who has sent an advert, as far as the network tells.</summary>
public sealed record AdSource(string Platform, string Network);

/// <summary>Tells how an advert goes, from its first picture to its end. There is one at a time.</summary>
public sealed class AdAnalyticRuntimeManager
{
    /// <summary>An advert that is on, or is about to be.</summary>
    sealed record Ad(AdFormat Format, AdSource Source, string Unit, string Placement, double Begun)
    {
        public Dictionary<string, string> About => new()
        {
            ["ad_format"] = $"{Format}".ToLowerInvariant(), ["ad_platform"] = Source.Platform, ["ad_network"] = Source.Network, ["ad_unit_id"] = Unit, ["placement"] = Placement,
        };
    }

    Ad? current;
    bool isShown;

    static double Now => World.Current.Clock.RealNow;

    /// <summary>The network is asked to show one.</summary>
    public void TrackAdInfo(AdFormat format, AdSource source, string unit, string placement) => (current, isShown) = (new(format, source, unit, placement, Now), false);

    /// <summary>It did not come on after all.</summary>
    public void LogAdFailed()
    {
        Log("ad_show", ("is_show", "0"));
        current = null;
    }

    void LogAdShow()
    {
        if (isShown) return;
        isShown = true;
        Log("ad_show", ("is_show", "1"));
    }

    /// <summary>It is seen, and earns something.</summary>
    /// <param name="revenue">In dollars.</param>
    public void LogAdImpression(double revenue)
    {
        LogAdShow();
        if (current is { } seen) Earn(seen, revenue);
        AnalyticEventManager.LogEventRevenue(revenue);
        if (current?.Format == AdFormat.Rewarded) AnalyticEventManager.LogEventBBAdComplete3(revenue);
    }

    /// <summary>A banner, which nobody has asked for and nothing ends, is seen and earns something, or is followed.</summary>
    public static void LogBanner(AdSource source, string unit, double? revenue = null)
    {
        var banner = new Ad(AdFormat.Banner, source, unit, "game_banner", Now);
        if (revenue is not { } earned)
        {
            ExceptionLogger.Guard(() => AnalyticEventManager.LogEvent("ad_click", banner.About));
            return;
        }
        Earn(banner, earned);
        AnalyticEventManager.LogEventRevenue(earned);
    }

    /// <summary>Those who brought the player want to know, too, what he is worth.</summary>
    static void Earn(Ad ad, double dollars)
    {
        ExceptionLogger.Guard(() => AnalyticEventManager.LogEvent("ad_impression", new Dictionary<string, string>(ad.About)
        {
            ["ad_source"] = ad.Source.Network, ["ad_unit_name"] = ad.Unit, ["is_show"] = "1", ["value"] = dollars.ToString(CultureInfo.InvariantCulture), ["currency"] = "USD",
        }));
        AdjustAnalyticTracker.LogRevenue(new(ad.Source.Platform, dollars, ad.Source.Network, ad.Unit, ad.Placement));
    }

    /// <summary>The player has followed it.</summary>
    public void LogAdClick() => Log("ad_click");

    /// <param name="isFinished">The player has seen all of it.</param>
    public void LogAdComplete(bool isFinished)
    {
        if (current is null) return;
        // Not every network tells when it begins.
        LogAdShow();
        Log("ad_complete", ("end_type", isFinished ? "done" : "quit"), ("ad_duration", $"{Math.Ceiling((Now - current.Begun) * 1000)}"));
        current = null;
    }

    void Log(string eventName, params IEnumerable<(string Key, string Value)> more)
    {
        if (current is null) return;
        var about = current.About;
        foreach (var (key, value) in more) about[key] = value;
        ExceptionLogger.Guard(() => AnalyticEventManager.LogEvent(eventName, about));
    }
}
