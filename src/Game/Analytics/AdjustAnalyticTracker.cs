namespace Halvane.Game;

/// <summary>Tells those who brought the player how far he gets. Until they answer, it is kept.</summary>
static class AdjustAnalyticTracker
{
    sealed class Run
    {
        public IAttributionService? Service;
        public Queue<Action<IAttributionService>>? Unsent = [];
    }

    static Run Now => World.Current.Lasting<Run>();

    public static void LogEvent(string token, IReadOnlyDictionary<string, string>? parameters = null)
    {
        // A caller may go on to use what he has handed over.
        var kept = parameters is null ? [] : new Dictionary<string, string>(parameters);
        Tell(service => service.Track(token, kept));
    }

    public static void LogRevenue(AdRevenue revenue) => Tell(service => service.TrackRevenue(revenue));

    /// <param name="service">Null if they don't want to hear anything.</param>
    public static void Initialize(IAttributionService? service)
    {
        Now.Service = service;
        var waits = Now.Unsent!;
        Now.Unsent = null;
        foreach (var news in waits) Tell(news);
    }

    static void Tell(Action<IAttributionService> news)
    {
        if (Now.Unsent is { } unsent) unsent.Enqueue(news);
        else if (Now.Service is { } service) ExceptionLogger.Guard(() => news(service));
    }
}

public sealed partial class GameInformation
{
    /// <summary>The events that those who brought the players want to hear of, and what they call them.</summary>
    public Dictionary<string, string> AttributionTokens => Table<Dictionary<string, string>>("attribution");
}
