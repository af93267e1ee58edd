using System.Globalization;
using Halvane.Game;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Outside;

/// <summary>
/// Plays whoever brings players to the game. A file says which advert this one has followed, and with <c>Link</c> where it was
/// to lead: <c>{ "Network": "Kite", "Campaign": "Spring", "Link": "halvane://play?segment_hp=Casual" }</c>. Without it he
/// came by himself.
/// </summary>
public sealed class Attribution(string file, IReports log) : IAttributionService
{
    public Manner Manner { get; set; }

    public async Task<bool> Start(Action<MmpAttributionData> onAttributionChanged, Action<string> onDeferredDeepLink)
    {
        await Wait.NextFrame;
        if (Manner == Manner.Absent) return false;
        if (!File.Exists(file)) return true;
        try
        {
            var click = JObject.Parse(File.ReadAllText(file));
            onAttributionChanged(new(Told("Network"), Told("Campaign"), Told("AdGroup"), Told("Creative"), Told("TrackerName")));
            if (click["Link"] is { } link)
            {
                // It is told once in a player's life.
                click.Remove("Link");
                SafeFile.Write(file, click.ToString());
                onDeferredDeepLink($"{link}");
            }

            string Told(string what) => (string?)click[what] ?? MmpAttributionData.UnAttributed;
        }
        catch (JsonException fault)
        {
            Log.Warn($"Nobody can tell where the player came from: {fault.Message}");
        }
        return true;
    }

    public void Track(string token, IReadOnlyDictionary<string, string> parameters) =>
        log.Event("attribution", new Dictionary<string, object>(parameters.Select(static one => KeyValuePair.Create(one.Key, (object)one.Value))) { ["token"] = token });

    public void TrackRevenue(AdRevenue revenue) => log.Event("attribution", new Dictionary<string, object>
    {
        ["source"] = revenue.Source, ["dollars"] = revenue.Dollars, ["network"] = revenue.Network, ["unit"] = revenue.Unit, ["placement"] = revenue.Placement,
    });
}
