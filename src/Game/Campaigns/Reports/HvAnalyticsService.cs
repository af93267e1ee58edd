using System.Globalization;
using Halvane.Framework;

namespace Halvane.Game;

/// <summary>Counts what players do in campaigns, where the game counts all else.</summary>
public sealed class HvAnalyticsService : IAnalyticsService
{
    public void Track(string eventName, IReadOnlyDictionary<string, object?>? parameters = null)
    {
        if (string.IsNullOrEmpty(eventName)) return;
        var (name, clean) = BridgeAnalytics.Sanitize(eventName, parameters);
        BackendServices.LogAnalyticsEvent(name, clean);
    }
}

/// <summary>Makes names and values such that whoever counts them takes them.</summary>
public static class BridgeAnalytics
{
    const int MaxNameLength = 40, MaxParameters = 25, MaxValueLength = 100;

    public static (string Name, Dictionary<string, string> Parameters) Sanitize(string eventName, IReadOnlyDictionary<string, object?>? parameters)
    {
        Dictionary<string, string> clean = [];
        foreach (var (name, value) in parameters ?? new Dictionary<string, object?>())
        {
            if (clean.Count >= MaxParameters) break;
            clean[SanitizeName(name)] = SanitizeValue(value);
        }
        return (SanitizeName(eventName), clean);
    }

    /// <summary>At most 40 plain letters, digits and underscores, of which the first is a letter.</summary>
    public static string SanitizeName(string? name)
    {
        if (string.IsNullOrEmpty(name)) return "unknown";
        var clean = string.Concat(name.Take(MaxNameLength).Select(static letter => char.IsAsciiLetterOrDigit(letter) ? letter : '_'));
        if (!char.IsAsciiLetter(clean[0])) clean = "e" + clean;
        return Cut(clean, MaxNameLength);
    }

    public static string SanitizeValue(object? value) => value switch
    {
        null => "",
        bool isSo => isSo ? "1" : "0",
        IFormattable number => Cut(number.ToString(null, CultureInfo.InvariantCulture), MaxValueLength),
        _ => Cut($"{value}", MaxValueLength),
    };

    static string Cut(string text, int most) => text.Length > most ? text[..most] : text;
}
