namespace Halvane.Game;

/// <summary>Tells those who brought the player how far he gets. Until they answer, it is kept.</summary>
static class AdjustAnalyticTracker
{
    sealed class Run
    {
        public IAttributionService? Service;
        public Queue<(string Token, IReadOnlyDictionary<string, string> Parameters)>? Unsent = [];
    }

    static Run Now => World.Current.Lasting<Run>();

    public static void LogEvent(string token, IReadOnlyDictionary<string, string>? parameters = null)
    {
        // A caller may go on to use what he has handed over.
        var kept = parameters is null ? [] : new Dictionary<string, string>(parameters);
        if (Now.Unsent is { } unsent) unsent.Enqueue((token, kept));
        else Track(token, kept);
    }

    /// <param name="service">Null if they don't want to hear anything.</param>
    public static void Initialize(IAttributionService? service)
    {
        Now.Service = service;
        while (Now.Unsent!.TryDequeue(out var waits)) Track(waits.Token, waits.Parameters);
        Now.Unsent = null;
    }

    static void Track(string token, IReadOnlyDictionary<string, string> parameters) => ExceptionLogger.Guard(() => Now.Service?.Track(token, parameters));
}

public sealed partial class GameInformation
{
    /// <summary>The events that those who brought the players want to hear of, and what they call them.</summary>
    public Dictionary<string, string> AttributionTokens => Table<Dictionary<string, string>>("attribution");
}
