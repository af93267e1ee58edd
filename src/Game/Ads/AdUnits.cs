using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>Our places at the network. With bids it is asked for each kind of advert at three prices, the highest first; without, at one.</summary>
public static class AdUnits
{
    public static string[] Of(AdFormat format, bool hasBids) => (format, hasBids) switch
    {
        (AdFormat.Rewarded, true) => ["8f3ac41d7be20956", "52d90be7146fa3c8", "c6e17a2f94d0835b"],
        (AdFormat.Rewarded, false) => ["1a7d4ce85b90f236"],
        (AdFormat.Interstitial, true) => ["e0429bd6f1c3758a", "7b15e8a3c02d64f9", "395cf0d8a7b64e12"],
        (AdFormat.Interstitial, false) => ["d48b2a6093ef17c5"],
        (AdFormat.Banner, true) => ["60fe93c7d2815ab4", "af2716d5e98c043b", "0bd8451c7fa3e692"],
        (AdFormat.Banner, false) => ["94c3e6f07a1b28d5"],
        _ => [],
    };
}

/// <summary>Whether bids are worth their while: a remote switch, which may leave out devices with little memory.</summary>
public static class AdsWaterfallConfigHelper
{
    sealed record AdsWaterfallConfigData(int enableWaterfall = 1, int minRamMb = 0);

    public static bool IsWaterfallEnabled
    {
        get
        {
            var (config, memory) = (GetConfig(), Device.Megabytes);
            var isEnabled = config.enableWaterfall == 1 && !(config.minRamMb > 0 && memory < config.minRamMb);
            Log.Info($"[BidFloorWaterfall] Resolved IsWaterfallEnabled={isEnabled} (enableWaterfall={config.enableWaterfall}, minRamMb={config.minRamMb}, ram={memory}MB)");
            return isEnabled;
        }
    }

    static AdsWaterfallConfigData GetConfig()
    {
        try
        {
            return JsonConvert.DeserializeObject<AdsWaterfallConfigData>(BackendServices.GetValueRemoteConfig(RemoteConfigKey.kAdsWaterfallConfig)) ?? new();
        }
        catch (JsonException e)
        {
            Log.Error("[BidFloorWaterfall] Error reading AdsWaterfallConfig: " + e.Message);
            return new();
        }
    }
}
