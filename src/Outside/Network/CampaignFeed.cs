using System.Text;
using Halvane.Framework;
using Halvane.Game;
using Newtonsoft.Json.Linq;

namespace Halvane.Outside;

/// <summary>
/// Plays the server of the live campaigns: a folder of campaign files, read anew whenever somebody asks. One can write them
/// while the game runs. Of a file that can't be read the last good form stays.
/// </summary>
/// <param name="folder">Each <c>NAME.json</c> in it is a campaign; <c>texts/LANGUAGE.json</c> are their texts, <c>feed.json</c> says how they are shown and which are paused; what lies in <c>pictures</c> can be named in them by its address.</param>
public sealed class CampaignFeed(string folder)
{
    string folder = folder;
    public const string Name = "feed.halvane.example";
    const string SettingsFile = "feed.json", Campaigns = "campaigns", Pictures = "pictures/";

    readonly Lock guard = new();
    readonly Dictionary<string, string> seen = [], good = [], wrong = [];

    /// <summary>What is served beside the folder: the campaigns that ship with the game and are on about now. One of the same name in the folder replaces them.</summary>
    public Func<IEnumerable<string>> Shipped { get; set; } = static () => [];

    /// <summary>What is wrong with files of the folder, each with its name.</summary>
    public IReadOnlyList<string> Problems
    {
        get
        {
            lock (guard) return [.. wrong.Values];
        }
    }

    /// <summary>With another one, nothing but its campaigns plays.</summary>
    public string Folder
    {
        get => folder;
        set
        {
            lock (guard) (folder, Shipped) = (value, static () => []);
        }
    }

    /// <summary>The file that a campaign is served from, and what stood in it when it was last read.</summary>
    public (string Path, string Text)? Find(string id)
    {
        lock (guard) return good.Where(file => IdOf(file.Value) == id).Select(static file => ((string, string)?)(file.Key, file.Value)).FirstOrDefault();
    }

    /// <summary>Under <c>/v1/ENVIRONMENT/GAME/</c>, as real ones have it.</summary>
    public NetworkReply Answer(NetworkRequest request)
    {
        var parts = new Uri(request.Url).AbsolutePath.Split('/', 4, StringSplitOptions.RemoveEmptyEntries);
        if (parts is not ["v1", var env, var game, var path]) return new(404, []);
        if (path.StartsWith(Pictures, StringComparison.Ordinal))
            return Path.Combine(folder, Pictures, Path.GetFileName(path)) is var picture && File.Exists(picture) ? new(200, File.ReadAllBytes(picture)) : new(404, []);
        lock (guard)
        {
            var files = Build(game, env);
            if (!files.TryGetValue(path, out var bytes)) return new(404, []);
            var tag = $"\"{FeedHash.Sha256(bytes)[..16]}\"";
            return request.Headers.GetValueOrDefault("If-None-Match") == tag ? new(304, []) { ETag = tag } : new(200, bytes) { ETag = tag };
        }
    }

    Dictionary<string, byte[]> Build(string game, string env)
    {
        Look();
        Dictionary<string, string> campaigns = [];
        foreach (var text in Shipped().Concat(good.Values))
            if (CampaignParser.TryParse(text, out var read, out _)) campaigns[read.CampaignId] = text;
        // The time is always the same, or each answer would be another.
        var feed = FeedWriter.Build(game, env, campaigns.Values, pollSeconds: 60, DateTime.UnixEpoch);
        var (files, index) = (new Dictionary<string, byte[]>(feed.Files), JObject.Parse(feed.IndexJson));
        var settings = Settings();
        if (settings["settings"] is { } shown) index["settings"] = shown;
        foreach (var entry in index[Campaigns]!)
            if (settings["paused"] is JArray paused && paused.Any(id => (string?)id == (string?)entry["campaignId"])) entry["paused"] = true;
        index["localization"] = new JObject { ["defaultLanguage"] = FeedLocalization.English, ["languages"] = new JArray(Texts(game, files)) };
        files[HttpEventFeedClient.IndexFile] = Encoding.UTF8.GetBytes(index.ToString());
        return files;
    }

    /// <summary>Says once what is wrong with a file.</summary>
    void Look()
    {
        string[] names = Directory.Exists(folder) ? [.. Directory.EnumerateFiles(folder, "*.json").Where(static path => Path.GetFileName(path) != SettingsFile).Order(StringComparer.Ordinal)] : [];
        foreach (var gone in seen.Keys.Except(names).ToArray())
        {
            foreach (var known in (Dictionary<string, string>[])[seen, good, wrong]) known.Remove(gone);
            // It may have stood in their way.
            foreach (var waiting in wrong.Keys) seen.Remove(waiting);
        }
        foreach (var name in names)
        {
            var text = File.ReadAllText(name);
            if (seen.GetValueOrDefault(name) == text) continue;
            seen[name] = text;
            wrong.Remove(name);
            if ((Problem(text) ?? Twin(name, text)) is not { } error) good[name] = text;
            else Log.Error(wrong[name] = $"{name}: {error}{(good.ContainsKey(name) ? "; its last good form stays" : "")}");
        }
    }

    /// <summary>Why no feed can have it; one wrong campaign would spoil the others.</summary>
    static string? Problem(string text)
    {
        try
        {
            FeedWriter.Build("", "", [text], pollSeconds: 0, DateTime.UnixEpoch);
            return null;
        }
        catch (FormatException fault)
        {
            return fault.Message;
        }
    }

    /// <summary>Copied, and not renamed.</summary>
    string? Twin(string name, string text)
    {
        var id = IdOf(text);
        return good.Where(other => other.Key != name && IdOf(other.Value) == id).Select(other => $"the campaign '{id}' is in {Path.GetFileName(other.Key)} already").FirstOrDefault();
    }

    static string? IdOf(string text) => CampaignParser.TryParse(text, out var read, out _) ? read.CampaignId : null;

    JObject Settings() => Path.Combine(folder, SettingsFile) is var path && File.Exists(path) ? Read(path) : [];

    static JObject Read(string path)
    {
        try
        {
            return JObject.Parse(File.ReadAllText(path));
        }
        catch (Newtonsoft.Json.JsonException fault)
        {
            Log.Error($"{path}: {fault.Message}");
            return [];
        }
    }

    /// <summary>The texts lie in the feed as files of their own, a language each.</summary>
    IEnumerable<JObject> Texts(string game, Dictionary<string, byte[]> files)
    {
        var texts = Path.Combine(folder, "texts");
        foreach (var path in Directory.Exists(texts) ? Directory.EnumerateFiles(texts, "*.json").Order(StringComparer.Ordinal) : Enumerable.Empty<string>())
        {
            var language = Path.GetFileNameWithoutExtension(path);
            var bytes = Encoding.UTF8.GetBytes(new JObject { ["localizationVersion"] = 1, ["gameId"] = game, ["language"] = language, ["revision"] = 1, ["terms"] = Read(path) }.ToString());
            var digest = FeedHash.Sha256(bytes);
            var file = $"texts/{language}.{digest[..8]}.json";
            files[file] = bytes;
            yield return new() { ["language"] = language, ["revision"] = 1, ["file"] = file, ["sha256"] = digest, ["bytes"] = bytes.Length };
        }
    }
}
