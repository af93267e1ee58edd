/*
 * Turns the text of an index into a FeedIndex, or into one error message. TryParse checks the
 * version first, then reads each campaign with ReadEntry and judges it with Problem, where the
 * first fault ends the parse. Settings and localization are read leniently: odd values fall back
 * to defaults or are dropped, so they seldom cost the player the campaigns. HttpEventFeedClient
 * uses it for cached and downloaded indexes, and FeedWriter to prove its own output.
 */
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>Reads a feed's index. One wrong campaign spoils it all, since nobody can say what else is wrong.</summary>
public static class FeedIndexParser
{
    public const int SupportedFeedVersion = 1;

    public static bool TryParse(string? text, [NotNullWhen(true)] out FeedIndex? index, [NotNullWhen(false)] out string? error)
    {
        (index, error) = (null, null);
        JToken told;
        try
        {
            told = QuellmarkJson.ParseToken(text ?? "");
        }
        catch (JsonException failure)
        {
            error = $"invalid JSON: {failure.Message}";
            return false;
        }
        if (told is not JObject all)
        {
            error = "the index is not an object";
            return false;
        }
        // These casts throw when a value can't be converted, such as a word where a number
        // belongs. ReadIndex in the client catches that and reports it as an error.
        var version = (int?)all["feedVersion"] ?? 0;
        if (version < 1) error = "no feedVersion";
        else if (version != SupportedFeedVersion) error = $"feedVersion {version} is newer than this build ({SupportedFeedVersion})";
        else if (all["campaigns"] is not JArray campaigns) error = "no campaigns array";
        else
        {
            List<FeedEntry> entries = [];
            foreach (var one in campaigns)
            {
                if (one is not JObject campaign) error = "a campaign entry is not an object";
                else
                {
                    var entry = ReadEntry(campaign);
                    // The entry is compared with those before it, so it may be added only after
                    // this check, or it would count as its own duplicate.
                    if (Problem(entry, entries) is { } problem) error = $"campaign '{entry.CampaignId}': {problem}";
                    entries.Add(entry);
                }
                if (error is not null) return false;
            }
            index = new(version, (string?)all["gameId"], (string?)all["env"], (string?)all["generatedAtUtc"], (int?)all["pollSeconds"] ?? 0,
                ReadSettings(all["settings"] as JObject), ReadLocalization(all["localization"] as JObject), entries);
        }
        return error is null;
    }

    /// <summary>
    /// Missing values become ones that Problem refuses, such as "" or revision 0, except bytes,
    /// where 0 means unknown. The digest is lowered because IsDigest and the later comparison with
    /// the computed hash know only small letters. Only a real JSON true pauses a campaign; the text
    /// "true" does not.
    /// </summary>
    static FeedEntry ReadEntry(JObject told) => new(
        (string?)told["campaignId"] ?? "", (int?)told["revision"] ?? 0, (string?)told["status"], (string?)told["startUtc"], (string?)told["endUtc"],
        (string?)told["file"] ?? "", ((string?)told["sha256"] ?? "").ToLowerInvariant(), (long?)told["bytes"] ?? 0, told["paused"] is { Type: JTokenType.Boolean } paused && (bool)paused);

    static string? Problem(FeedEntry entry, List<FeedEntry> before) => entry switch
    {
        _ when !ContractIds.IsValidId(entry.CampaignId) => "invalid campaignId",
        _ when before.Exists(other => other.CampaignId == entry.CampaignId) => "listed twice",
        { Revision: < 1 } => "invalid revision",
        _ when !FeedRules.IsSafePath(entry.File) => $"unsafe file '{entry.File}'",
        _ when !FeedRules.IsDigest(entry.Sha256) => "invalid sha256",
        { Bytes: < 0 } => "invalid bytes",
        _ => null,
    };

    static FeedSettings ReadSettings(JObject? told)
    {
        if (told is null) return FeedSettings.Empty;
        var (entry, order) = (told["entry"] as JObject, (told["list"] as JObject)?["order"] as JArray);
        // A stage of -3 becomes 0, and 5000000000 becomes 2147483647 instead of overflowing in the
        // cast. Empty and repeated ids are dropped from the order.
        return new(entry?["mode"].Text(), (int)Math.Clamp(entry?["hubUnlockStage"].Long() ?? 0, 0, int.MaxValue),
            [.. order?.Select(static one => one.Text()).OfType<string>().Where(static id => id != "").Distinct() ?? []]);
    }

    /// <summary>A language that is not as it should be is passed over: players then read another one.</summary>
    static FeedLocalization? ReadLocalization(JObject? told)
    {
        if (told?["languages"] is not JArray languages) return null;
        List<FeedLanguage> read = [];
        foreach (var one in languages.OfType<JObject>())
        {
            // A missing size becomes -1 and drops the language, unlike campaigns, where it may
            // stay unknown. Of two entries that differ only in case, such as en-US and en-us, the
            // first valid one stays.
            var language = new FeedLanguage(one["language"].Text() ?? "", (int)Math.Clamp(WholeNumber(one["revision"]) ?? 0, 0, int.MaxValue),
                one["file"].Text() ?? "", one["sha256"].Text()?.ToLowerInvariant() ?? "", WholeNumber(one["bytes"]) ?? -1);
            if (FeedRules.IsLanguage(language.Language) && language is { Revision: > 0, Bytes: >= 0 } && FeedRules.IsSafePath(language.File) && FeedRules.IsDigest(language.Sha256)
                && !read.Exists(other => other.Language.Equals(language.Language, StringComparison.OrdinalIgnoreCase))) read.Add(language);
        }
        return new(told["defaultLanguage"].Text() is { } main && FeedRules.IsLanguage(main) ? main : FeedLocalization.English, read);
    }

    /// <summary>
    /// Takes 3.0 as 3, but gives null for 3.5. The bound lies just under the largest long, about
    /// 9.22e18, so the cast can't overflow.
    /// </summary>
    static long? WholeNumber(JToken? token) =>
        token.Long() ?? (token is JValue { Type: JTokenType.Float, Value: double value } && double.IsInteger(value) && Math.Abs(value) < 9.2e18 ? (long)value : null);
}
