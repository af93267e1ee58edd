/*
 * Reads the campaigns' texts for one language from JSON and looks terms up in them. Both TryRead
 * methods return null on success and a message otherwise, and file is null whenever there is a
 * message. The one that takes an index entry checks size and hash before it parses, then hands
 * over to the other, which also serves cached copies that have no entry at hand.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>The campaigns' texts in one language.</summary>
public sealed class LocalizationFile
{
    public const int SupportedVersion = 1;

    public string? GameId { get; private init; }
    public required string Language { get; init; }
    public int Revision { get; private init; }
    public required string Sha256 { get; init; }

    /// <summary>By terms, whose letters may be large or small.</summary>
    public required IReadOnlyDictionary<string, string> Terms { get; init; }

    public bool TryGet(string? term, [NotNullWhen(true)] out string? text)
    {
        text = null;
        // An empty text counts as missing, so the caller can go on to its next source.
        return !string.IsNullOrEmpty(term) && Terms.TryGetValue(term, out text) && text != "";
    }

    /// <summary>Gives what is wrong with it.</summary>
    public static string? TryRead(byte[]? bytes, string language, string? gameId, out LocalizationFile? file)
    {
        file = null;
        JObject? all;
        try
        {
            // Valid JSON that is no object, such as an array, becomes null here and is reported
            // below as having no terms object.
            all = QuellmarkJson.ParseToken(Encoding.UTF8.GetString(bytes ?? [])) as JObject;
        }
        catch (JsonException failure)
        {
            return $"invalid JSON: {failure.Message}";
        }
        if (all?["terms"] is not JObject terms) return "no terms object";
        if (all["localizationVersion"].Long() is not { } version) return "no localizationVersion";
        if (version != SupportedVersion) return $"localizationVersion {version}, this build reads {SupportedVersion}";
        if (!string.IsNullOrEmpty(gameId) && all["gameId"].Text() != gameId) return $"gameId '{all["gameId"].Text()}', expected '{gameId}'";
        // Compared letter by letter: "pt-br" is refused where "pt-BR" is expected.
        if (all["language"].Text() != language) return $"holds language '{all["language"].Text()}', expected '{language}'";
        if (all["revision"].Whole() is not ({ } revision and >= 1)) return "invalid revision";
        Dictionary<string, string> texts = new(StringComparer.OrdinalIgnoreCase);
        // Empty texts are left out. Where "Title" and "title" both have a text, the first in the
        // file wins.
        foreach (var (term, text) in terms)
            if (text.Text() is { Length: > 0 } words) texts.TryAdd(term, words);
        file = new() { GameId = all["gameId"].Text(), Language = language, Revision = revision, Sha256 = FeedHash.Sha256(bytes), Terms = texts };
        return null;
    }

    public static string? TryRead(FeedLanguage? entry, byte[]? bytes, string? gameId, out LocalizationFile? file)
    {
        file = null;
        if (entry is null) return "no index entry";
        if (bytes is null) return "no data";
        // The length costs nothing to compare, so it goes before the hash.
        if (bytes.Length != entry.Bytes) return $"{bytes.Length} bytes, expected {entry.Bytes}";
        if (FeedHash.Sha256(bytes) != entry.Sha256) return "sha256 mismatch";
        if (TryRead(bytes, entry.Language, gameId, out file) is { } error) return error;
        if (file!.Revision == entry.Revision) return null;
        error = $"holds revision {file.Revision}, expected {entry.Revision}";
        // The file was read without error but is not the one the index names, so the caller must
        // not get it.
        file = null;
        return error;
    }
}
