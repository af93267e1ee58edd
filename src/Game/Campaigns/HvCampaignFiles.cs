using Halvane.Framework;

namespace Halvane.Game;

/// <summary>The campaigns that the game brings along, for who has never reached the feed.</summary>
public static class HvCampaignFiles
{
    /// <summary>All in <c>content/campaigns</c>.</summary>
    public static IEnumerable<(string Name, string Text)> Shipped =>
        Directory.EnumerateFiles(Content.Folder("campaigns"), "*.json").Order(StringComparer.Ordinal).Select(static path => (path, File.ReadAllText(path)));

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
