namespace Halvane.Framework;

/// <summary>Counts what players do.</summary>
public interface IAnalyticsService
{
    void Track(string eventName, IReadOnlyDictionary<string, object?>? parameters = null);
}
