using System.Security.Cryptography;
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
    /// <summary>How soon a change of the file is seen.</summary>
    const float LookSeconds = 1;

    readonly string file, installation;
    Dictionary<string, string> values = [], fetched = [];
    DateTime written;
    double nextLook = double.MaxValue;

    public Backend(string folder)
    {
        (file, installation) = (Path.Combine(folder, "remote-config.json"), Path.Combine(folder, "installation.txt"));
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
        Read();
        nextLook = 0;
    }

    public async Task Activate()
    {
        await Wait.NextFrame;
        values = fetched;
    }

    public string? ValueOf(string key)
    {
        if (Manner == Manner.Wrong) return "{ half of";
        if (World.Current.Clock.RealNow is var now && now >= nextLook && Manner != Manner.Absent)
        {
            nextLook = now + LookSeconds;
            TakeChanges();
        }
        return values.GetValueOrDefault(key);
    }

    public async Task<string> InstallationId()
    {
        await Answer();
        if (!File.Exists(installation)) SafeFile.Write(installation, Guid.NewGuid().ToString("N"));
        return await File.ReadAllTextAsync(installation);
    }

    public async Task<string> Token()
    {
        await Answer();
        return RandomNumberGenerator.GetHexString(64, lowercase: true);
    }

    /// <summary>Whoever edits the file while the game runs sees what comes of it, once it can be read again.</summary>
    void TakeChanges()
    {
        if (File.GetLastWriteTimeUtc(file) == written) return;
        try
        {
            Read();
            values = fetched;
        }
        catch (Exception e) when (e is JsonException or IOException)
        {
            Log.Warn($"{file}: {e.Message}");
        }
    }

    void Read()
    {
        written = File.GetLastWriteTimeUtc(file);
        fetched = File.Exists(file) ? Read(File.ReadAllText(file)) : [];
    }

    /// <summary>Takes as long as an answer does now.</summary>
    internal async Task Answer()
    {
        // Without a frame, for there are none while the game is hidden, or ends.
        if (Manner == Manner.Slow) await Wait.RealSeconds(SlowSeconds);
        else await Task.Yield();
        if (Manner == Manner.Absent) throw new IOException("Nobody answers");
    }

    /// <summary>Texts are taken as they are; what is written as JSON comes to the game as its text.</summary>
    static Dictionary<string, string> Read(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        return JObject.Load(reader).Properties().ToDictionary(value => value.Name, value => value.Value is JValue { Value: string plain } ? plain : value.Value.ToString(Formatting.None));
    }
}
