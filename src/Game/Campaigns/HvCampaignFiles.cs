using Halvane.Framework;

namespace Halvane.Game;

/// <summary>The campaigns that the game brings along, for who has never reached the feed.</summary>
public static class HvCampaignFiles
{
    /// <summary>They come again in weeks that the other great events leave free, from Tuesday on and at the hour of the first time.</summary>
    static readonly Dictionary<string, (int Moon, int Week)[]> Returns = new()
    {
        ["great_rematch"] = [(1, 2), (7, 2), (10, 2)],
        ["lost_luggage"] = [(3, 2), (5, 2), (8, 1), (12, 1)],
        ["lamplight_eve"] = [(13, 2)],
    };

    /// <summary>All in <c>content/campaigns</c>.</summary>
    public static IEnumerable<(string Name, string Text)> Shipped =>
        Directory.EnumerateFiles(Content.Folder("campaigns"), "*.json").Order(StringComparer.Ordinal).Select(static path => (path, File.ReadAllText(path)));

    /// <summary>Those that are on, or will be soon. Whoever was away still gets what he earned in the last ones.</summary>
    public static IEnumerable<(string Name, string Text)> Announced(DateTime now)
    {
        foreach (var (name, text) in Shipped)
        {
            if (!CampaignParser.TryParse(text, out var first, out _)) continue;
            if (IsNear(first.StartUtc)) yield return (name, text);
            foreach (var turn in EventRuns.Turns(now, Returns.GetValueOrDefault(first.CampaignId, [])))
                if (turn.Start.AddDays(1) + first.StartUtc.TimeOfDay is var start && start > first.EndUtc && IsNear(start))
                    yield return (name, CampaignFiles.ShiftTo(text, start, $"{first.CampaignId}_{turn.Year}_{turn.Moon}"));
        }

        bool IsNear(DateTime start) => start > now.AddDays(-EventRuns.DaysRemembered) && start < now.AddDays(14);
    }

    /// <summary>Of a file that can't be read it says why; the others count.</summary>
    /// <param name="now">If given, all of them began a minute ago.</param>
    public static StaticConfigService Load(IEnumerable<(string Name, string Text)> files, BridgeLogger? log, DateTime? now = null)
    {
        List<string> campaigns = [];
        foreach (var (name, text) in files)
        {
            try
            {
                var read = CampaignFiles.Split(text);
                campaigns.AddRange(now is { } moment ? read.ConvertAll(one => CampaignFiles.ShiftTo(one, moment.AddMinutes(-1))) : read);
            }
            catch (Exception fault) when (fault is Newtonsoft.Json.JsonException or FormatException)
            {
                log?.Error($"{name}: {fault.Message}");
            }
        }
        var source = new StaticConfigService(ConfigOrigin.Local);
        source.Set(campaigns);
        return source;
    }
}
