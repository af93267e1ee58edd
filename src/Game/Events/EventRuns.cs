namespace Halvane.Game;

/// <summary>Runs of a live event that this build brings along, in the words of the remote configuration.</summary>
public static class EventRuns
{
    public const string None = "[]";

    const int Months = 12;

    /// <summary>A run that begins anew on the first of every month. The months before and after this one are there for clocks that go wrong.</summary>
    /// <param name="settings">The event's own settings: what stands between the braces of a JSON object.</param>
    public static string EachMonth(string id, string settings)
    {
        var today = DeviceClock.UtcNow;
        var first = new DateTime(today.Year, today.Month, 1).AddMonths(-1);
        return $"[{string.Join(',', Enumerable.Range(0, Months).Select(month => Run(first.AddMonths(month))))}]";

        string Run(DateTime start) => $$"""{"eventId":"{{id}}-{{start:yyyy-MM}}","timeStart":"{{start:s}}","timeExpire":"{{start.AddMonths(1):s}}",{{settings}}}""";
    }
}
