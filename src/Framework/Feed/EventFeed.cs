/*
 * Builds the campaign client and the client for its texts from one LiveOpsSettings, and keeps the
 * first one polling. Create picks the transport and the cache folder, lets the client restore its
 * cached campaigns in its constructor, then hangs a FeedPoller on a scene object that outlives
 * scenes. CreateLocalization needs the client from Create, since it takes the feed root and the
 * environment from it. The pollers register themselves in a list kept by the world, which is how
 * Stop finds them again by client.
 */
namespace Halvane.Framework;

/// <summary>Puts the game's feed together.</summary>
public static class EventFeed
{
    public const string CacheFolder = "Quellmark/feed", LocalizationCacheFolder = "Quellmark/localization";
    const string Tag = "Feed";

    /// <param name="http">The way to other machines.</param>
    /// <param name="polls">Goes on asking by itself.</param>
    public static HttpEventFeedClient? Create(LiveOpsSettings? settings, IFeedHttp http, ILogService? log = null, string? env = null, bool polls = true, string? cacheRoot = null)
    {
        if (settings is not { HasFeed: true }) return null;
        env = string.IsNullOrWhiteSpace(env) ? settings.Env : env;
        if (!settings.IsOverridden && !settings.BaseUrl!.Trim().StartsWith("https://", StringComparison.OrdinalIgnoreCase))
        {
            // Campaigns give rewards: nobody on the way may add to them.
            log?.Warning(Tag, settings.IsRemoteFeed
                ? $"LiveOpsSettings.BaseUrl '{settings.BaseUrl}' is not https: ignored"
                : $"LiveOpsSettings.BaseUrl '{settings.BaseUrl}' is a local folder: ignored outside the Editor");
            return null;
        }
        // Environment and game each get a cache folder of their own, so switching from staging to
        // prod does not restore the other's campaigns.
        var client = new HttpEventFeedClient(
            settings.FeedRootOf(env), settings.IsRemoteFeed ? http : new FileFeedHttp(), new FileFeedCache(Path.Combine(cacheRoot ?? DataFolder.PathOf(CacheFolder), env, settings.GameId!)), log,
            new() { ExpectedGameId = settings.GameId, ExpectedEnv = env });
        if (polls) FeedPoller.Attach(client);
        return client;
    }

    public static LocalizationFeedClient? CreateLocalization(LiveOpsSettings? settings, HttpEventFeedClient? feed, LiveOpsTerms? terms, IFeedHttp http, ILogService? log = null)
    {
        if (settings is null || feed is null || terms is null) return null;
        var env = string.IsNullOrWhiteSpace(feed.Env) ? settings.Env : feed.Env;
        var client = new LocalizationFeedClient(
            feed.FeedRoot, settings.IsRemoteFeed ? http : new FileFeedHttp(),
            new FileFeedCache(Path.Combine(DataFolder.PathOf(LocalizationCacheFolder), env, settings.GameId!)), terms, settings.GameId, log);
        client.Follow(feed);
        return client;
    }
}

/// <summary>Reminds the feed to look whether it is time to look.</summary>
public sealed class FeedPoller : Component
{
    public const float TickSeconds = 5;

    sealed class Pollers
    {
        public readonly List<FeedPoller> All = [];
    }

    double nextTick;

    public HttpEventFeedClient? Client { get; private set; }

    public static FeedPoller Attach(HttpEventFeedClient client)
    {
        var poller = new FeedPoller { Client = client };
        World.Current.Add(new SceneObject("Quellmark.EventFeed") { OutlivesScenes = true }).Add(poller);
        return poller;
    }

    public static void Stop(HttpEventFeedClient client)
    {
        // Works on a copy, because OnDestroy takes the poller out of the same list.
        foreach (var poller in World.Current.Lasting<Pollers>().All.Where(poller => poller.Client == client).ToArray()) poller.SceneObject.Destroy();
    }

    protected override void OnCreate() => World.Current.Lasting<Pollers>().All.Add(this);

    protected override void OnUpdate()
    {
        var now = World.Current.Clock.RealNow;
        // This beat only sets how often the client is asked. Whether a request goes out is decided
        // in RefreshAsync by NextCheckUtc, so a shorter tick does not mean more traffic.
        if (Client is null || now < nextTick) return;
        nextTick = now + TickSeconds;
        Client.RefreshAsync(Lifetime).Forget();
    }

    protected override void OnDestroy()
    {
        World.Current.Lasting<Pollers>().All.Remove(this);
        Client = null;
    }
}
