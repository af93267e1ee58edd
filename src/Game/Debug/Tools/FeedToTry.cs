using Halvane.Framework;

namespace Halvane.Game.Debug.Tools;

/// <summary>Plays the campaigns of another feed before players see them.</summary>
public static class FeedToTry
{
    /// <param name="place">An address, or a folder. One without a feed gets one, of the campaigns of these days.</param>
    public static void Take(string place)
    {
        var game = GameInformation.instance;
        var usual = game.CampaignSettings.LiveOps;
        var feed = new LiveOpsSettings { BaseUrl = LiveOpsSettings.IsRemoteUrl(place) ? place : Path.GetFullPath(place), GameId = usual.GameId, Env = usual.Env, IsOverridden = true };
        if (!feed.IsRemoteFeed && !File.Exists(feed.FeedRoot + HttpEventFeedClient.IndexFile))
            FeedWriter.Write(feed.FeedRoot, feed.GameId!, feed.Env, HvCampaignFiles.Announced(DeviceClock.UtcNow.UtcDateTime).Select(static file => file.Text), pollSeconds: 60);
        game.Put("campaigns", game.CampaignSettings with { LiveOps = feed });
    }
}
