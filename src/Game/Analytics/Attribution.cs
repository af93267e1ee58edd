namespace Halvane.Game;

/// <summary>Whoever brings players to the game: tells where they came from, and counts how many of them get how far.</summary>
public interface IAttributionService
{
    /// <param name="onAttributionChanged">Hears where the player came from, and again when that proves wrong.</param>
    /// <param name="onDeferredDeepLink">Hears the link that he had followed before there was a game to open, once in his life.</param>
    /// <returns>Whether it counts at all.</returns>
    Task<bool> Start(Action<MmpAttributionData> onAttributionChanged, Action<string> onDeferredDeepLink);

    /// <param name="token">What it calls an event.</param>
    void Track(string token, IReadOnlyDictionary<string, string> parameters);

    /// <summary>The player has seen an advert that pays.</summary>
    void TrackRevenue(AdRevenue revenue);
}

/// <summary>What an advert has earned.</summary>
/// <param name="Source">The platform that has sold our place.</param>
/// <param name="Network">Who has bought it.</param>
public sealed record AdRevenue(string Source, double Dollars, string Network, string Unit, string Placement);

/// <summary>Which advert brought a player.</summary>
public sealed record MmpAttributionData(
    string Network = MmpAttributionData.UnAttributed, string Campaign = MmpAttributionData.UnAttributed, string AdGroup = MmpAttributionData.UnAttributed,
    string Creative = MmpAttributionData.UnAttributed, string TrackerName = MmpAttributionData.UnAttributed)
{
    public const string UnAttributed = "Unattributed";
}

/// <summary>Asks where the player came from.</summary>
public static class AdjustInitializer
{
    sealed class Run
    {
        public MmpAttributionData Attribution = new();
        public string? Link;
    }

    static Run Now => World.Current.Lasting<Run>();

    public static MmpAttributionData Attribution => Now.Attribution;

    /// <summary>The link that brought the player, for those who come too late for <see cref="MsgDeferredDeepLink"/>.</summary>
    public static string? DeferredDeepLink => Now.Link;

    public static async Task TaskInit(IAttributionService service)
    {
        if (await service.Start(OnAttributionChanged, OnDeferredDeepLink)) AdjustAnalyticTracker.Initialize(service);
        else AdjustAnalyticTracker.Initialize(null);
    }

    static void OnAttributionChanged(MmpAttributionData attribution)
    {
        Now.Attribution = attribution;
        DummyEventTracker.OnAttributionChanged(attribution);
    }

    static void OnDeferredDeepLink(string url)
    {
        Now.Link = url;
        MessageBroker.Default.Publish(new MsgDeferredDeepLink(url));
    }
}
