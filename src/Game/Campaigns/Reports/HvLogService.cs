using Halvane.Framework;

namespace Halvane.Game;

/// <summary>Writes what campaigns say to the program's log; what goes wrong is reported as all faults of the game are.</summary>
public sealed class HvLogService : ILogService
{
    public void Info(string tag, string message) => Log.Info($"[{tag}] {message}");

    public void Warning(string tag, string message) => Log.Warn($"[{tag}] {message}");

    public void Error(string tag, string message) => Log.Error($"[{tag}] {message}");

    public void Exception(string tag, Exception? exception) => ExceptionLogger.LogExceptionIgnoreCancelledOperation(exception);
}

/// <summary>The log and the counts of what lies between campaigns and the game.</summary>
public sealed class BridgeLogger(ILogService? log, IAnalyticsService? analytics = null)
{
    public const string Tag = "Bridge";

    public void Info(string message) => log?.Info(Tag, message);

    public void Warning(string message) => log?.Warning(Tag, message);

    public void Error(string message) => log?.Error(Tag, message);

    public void Exception(Exception exception) => log?.Exception(Tag, exception);

    public void Track(string eventName, IReadOnlyDictionary<string, object?> parameters) => analytics?.Track(eventName, parameters);
}
