using Halvane.Game;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Outside;

/// <summary>
/// Plays the service behind the game from a folder: <c>remote-config.json</c> there has values that lie over the code's
/// defaults, reports are written to a log, and the cloud's files lie in a folder of their own.
/// </summary>
public sealed class Backend : IBackend
{

    readonly string file;
    Dictionary<string, string> values = [], fetched = [];

    public Backend(string folder)
    {
        file = Path.Combine(folder, "remote-config.json");
        Reports = new ReportLog(Path.Combine(folder, "reports.log"));
        Files = new CloudFolder(Path.Combine(folder, "cloud"), this);
    }

    public Manner Manner { get; set; }

    /// <summary>How long a slow answer takes.</summary>
    public float SlowSeconds { get; set; } = 10;

    public IReports Reports { get; }

    public ICloudFiles Files { get; }

    public async Task<bool> Start()
    {
        await Wait.NextFrame;
        return Manner != Manner.Absent;
    }

    public async Task Fetch(TimeSpan expiry)
    {
        await Answer();
        if (File.Exists(file)) fetched = Read(File.ReadAllText(file));
    }

    public async Task Activate()
    {
        await Wait.NextFrame;
        values = fetched;
    }

    public string? ValueOf(string key) => Manner == Manner.Wrong ? "{ half of" : values.GetValueOrDefault(key);

    /// <summary>Takes as long as an answer does now.</summary>
    internal async Task Answer()
    {
        await Wait.RealSeconds(Manner == Manner.Slow ? SlowSeconds : 0);
        if (Manner == Manner.Absent) throw new IOException("Nobody answers");
    }

    /// <summary>Texts are taken as they are; what is written as JSON comes to the game as its text.</summary>
    static Dictionary<string, string> Read(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        return JObject.Load(reader).Properties().ToDictionary(value => value.Name, value => value.Value is JValue { Value: string plain } ? plain : value.Value.ToString(Formatting.None));
    }
}
