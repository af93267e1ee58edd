namespace Halvane.Framework;

/// <summary>Writes to the log what would be counted.</summary>
public sealed class LogAnalyticsService(ILogService? log) : IAnalyticsService
{
    public void Track(string eventName, IReadOnlyDictionary<string, object?>? parameters = null) =>
        log?.Info("Analytics", string.Join(' ', [eventName, .. parameters?.Select(static parameter => $"{parameter.Key}={parameter.Value}") ?? []]));
}
