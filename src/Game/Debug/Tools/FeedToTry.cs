using Halvane.Framework;

namespace Halvane.Game.Debug.Tools;

/// <summary>Plays the campaigns of another feed before players see them.</summary>
public static class FeedToTry
{
    /// <param name="place">An address, a folder with a whole feed, or one with campaign files. An empty one gets those of these days.</param>
    public static void Take(string place)
    {
        var game = GameInformation.instance;
        var usual = game.CampaignSettings.LiveOps;
        var feed = new LiveOpsSettings
        {
            BaseUrl = LiveOpsSettings.IsRemoteUrl(place) ? place : Path.GetFullPath(place),
            GameId = usual.GameId, Env = usual.Env, DefaultConfigs = usual.DefaultConfigs, IsOverridden = true,
        };
        if (feed.IsRemoteFeed || File.Exists(feed.FeedRoot + HttpEventFeedClient.IndexFile))
        {
            game.Put("campaigns", game.CampaignSettings with { LiveOps = feed });
            return;
        }
        Directory.CreateDirectory(feed.BaseUrl);
        if (!Directory.EnumerateFileSystemEntries(feed.BaseUrl).Any())
            foreach (var (name, text) in HvCampaignFiles.Announced(DeviceClock.UtcNow.UtcDateTime)) File.WriteAllText(Path.Combine(feed.BaseUrl, Path.GetFileName(name)), text);
        if (Internet.Current.Network is ICampaignFolder files) files.CampaignFolder = feed.BaseUrl;
    }
}
