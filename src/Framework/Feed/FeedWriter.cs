/*
 * Builds a feed that HttpEventFeedClient will accept from the texts of campaigns. Build works in
 * memory: it parses each campaign, names and hashes its compact bytes, and reads the finished
 * index back through FeedIndexParser. Write puts that result into a folder. The index carries no
 * settings, localization or paused flags.
 */
using System.Text;
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>Makes a feed of campaign files.</summary>
public static class FeedWriter
{
    /// <param name="Files">What lies in the feed's folder, beside its index.</param>
    public sealed record Output(string IndexJson, FeedIndex Index, IReadOnlyDictionary<string, byte[]> Files);

    /// <exception cref="FormatException">One of the campaigns can't be read, or comes twice.</exception>
    public static Output Build(string gameId, string env, IEnumerable<string> campaigns, int pollSeconds, DateTime? generatedAtUtc = null)
    {
        Dictionary<string, byte[]> files = [];
        Dictionary<string, JObject> entries = [];
        foreach (var text in campaigns)
        {
            if (!CampaignParser.TryParse(text, out var campaign, out var error)) throw new FormatException(error);
            // The digest and the size must come from exactly the bytes that are stored, since the
            // client compares both with what it downloads.
            var bytes = Encoding.UTF8.GetBytes(CampaignFiles.Compact(campaign.Source));
            var digest = FeedHash.Sha256(bytes);
            // Another revision lies elsewhere, so that nobody takes an old copy for it.
            var file = $"campaigns/{campaign.CampaignId}.r{campaign.Revision}.{digest[..8]}.json";
            if (!entries.TryAdd(campaign.CampaignId, new()
            {
                ["campaignId"] = campaign.CampaignId, ["revision"] = campaign.Revision, ["status"] = campaign.Status,
                ["startUtc"] = CampaignFiles.Format(campaign.StartUtc), ["endUtc"] = CampaignFiles.Format(campaign.EndUtc),
                ["file"] = file, ["sha256"] = digest, ["bytes"] = bytes.Length,
            })) throw new FormatException($"campaign '{campaign.CampaignId}' listed twice");
            files[file] = bytes;
        }
        var json = new JObject
        {
            ["feedVersion"] = FeedIndexParser.SupportedFeedVersion, ["gameId"] = gameId, ["env"] = env,
            ["generatedAtUtc"] = CampaignFiles.Format(generatedAtUtc ?? DeviceClock.UtcNow.UtcDateTime), ["pollSeconds"] = pollSeconds, ["campaigns"] = new JArray(entries.Values),
        }.ToString(Formatting.Indented);
        // An index that the parser would refuse, for instance over an invalid campaign id, fails
        // here and not at the players.
        return FeedIndexParser.TryParse(json, out var index, out var problem) ? new(json, index, files) : throw new FormatException(problem);
    }

    public static Output Write(string folder, string gameId, string env, IEnumerable<string> campaigns, int pollSeconds)
    {
        var feed = Build(gameId, env, campaigns, pollSeconds);
        // Campaign files go first and the index last, so that the index never names a file that is
        // not there yet. Files of earlier builds stay in the folder.
        foreach (var (file, bytes) in feed.Files) SafeFile.Write(Path.Combine([folder, .. file.Split('/')]), bytes);
        // Line ends are made the same on every platform, so the index file can differ in bytes
        // from the IndexJson that is returned.
        SafeFile.Write(Path.Combine(folder, HttpEventFeedClient.IndexFile), feed.IndexJson.ReplaceLineEndings("\n"));
        return feed;
    }
}
