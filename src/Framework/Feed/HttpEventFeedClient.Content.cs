/*
 * Holds the part of the client that moves content from the cache or the network into Current. Both
 * ways run through ReadIndex for the index and Check for each campaign, gather all files in a list
 * in the order of the index, and end in Apply. RestoreCache runs once, from the constructor, and
 * raises no event. UpdateAsync runs for each check, and also stores what it accepted through
 * Commit.
 */
using System.Text;

namespace Halvane.Framework;

// What is in the feed, and whether it is what its index says. Nothing is taken over before all of it has been checked.
public sealed partial class HttpEventFeedClient
{
    /// <summary>
    /// All or nothing: one missing or damaged file leaves Current empty, and etag null, so that the
    /// next check asks for the whole index.
    /// </summary>
    void RestoreCache()
    {
        if (cache.Read(IndexFile) is not { } kept) return;
        if (ReadIndex(kept, out var wrong) is not { } index)
        {
            log?.Warning(Tag, $"cached index ignored: {wrong}");
            return;
        }
        List<byte[]> files = [];
        foreach (var entry in index.Campaigns)
        {
            var bytes = cache.Read(entry.File);
            if ((bytes is null ? "missing" : Check(entry, bytes)) is { } error)
            {
                log?.Warning(Tag, $"cached feed ignored: {entry.File} {error}");
                return;
            }
            files.Add(bytes!);
        }
        etag = Utf8(cache.Read(ETagFile)) is { Length: > 0 } tag ? tag : null;
        pollSeconds = Clamp(index.PollSeconds);
        (Status.PollSeconds, Status.ETag) = (pollSeconds, etag);
        Apply(index, files, tells: false);
    }

    /// <summary>Gives what went wrong.</summary>
    async Task<string?> UpdateAsync(CancellationToken cancellation)
    {
        // The tag is sent only when campaigns are loaded. Otherwise a 304 would say "nothing new"
        // to a client that has nothing.
        var known = Current.Origin == ConfigOrigin.None ? null : etag;
        var answer = await http.GetAsync(FeedRoot + IndexFile, known, cancellation);
        if (answer.IsNotModified) return known is null ? "index: 304 without an ETag sent" : null;
        if (!answer.IsOk) return $"index: {answer.Describe()}";
        if (ReadIndex(answer.Body, out var wrong) is not { } index) return $"index: {wrong}";

        List<byte[]> files = [];
        foreach (var entry in index.Campaigns)
        {
            // A cached file is used again only if it fits the new index. With ten campaigns of
            // which one changed, one file is downloaded.
            if (cache.Read(entry.File) is { } kept && Check(entry, kept) is null)
            {
                files.Add(kept);
                continue;
            }
            var download = await http.GetAsync(FeedRoot + entry.File, null, cancellation);
            // Returning here leaves cache, Current and etag untouched, so the old campaigns go on
            // as a whole and never mix with new ones.
            if (!download.IsOk) return $"{entry.File}: {download.Describe()}";
            if (Check(entry, download.Body!) is { } problem) return $"{entry.File}: {problem}";
            files.Add(download.Body!);
        }
        try
        {
            Commit(index, answer, files);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // With a full disk one plays all the same, and fetches everything anew next time.
            etag = null;
            log?.Warning(Tag, $"not cached: {failure.Message}");
        }
        pollSeconds = Clamp(index.PollSeconds);
        Apply(index, files, tells: true);
        return null;
    }

    FeedIndex? ReadIndex(byte[]? text, out string? error)
    {
        try
        {
            // A sound index can still be refused for belonging to another game or environment;
            // that reason then takes the place of the parser's null.
            return FeedIndexParser.TryParse(Utf8(text), out var index, out error) && (error = Unexpected(index)) is null ? index : null;
        }
        // A value of the wrong kind.
        catch (Exception fault)
        {
            error = fault.Message;
            return null;
        }
    }

    string? Unexpected(FeedIndex index) =>
        !string.IsNullOrEmpty(options.ExpectedGameId) && index.GameId != options.ExpectedGameId ? $"gameId '{index.GameId}', expected '{options.ExpectedGameId}'"
        : !string.IsNullOrEmpty(options.ExpectedEnv) && index.Env != options.ExpectedEnv ? $"env '{index.Env}', expected '{options.ExpectedEnv}'"
        : null;

    /// <summary>
    /// Gives null when the file is good. The cheap length test comes first and is skipped when the
    /// size is 0, meaning unknown. Id and revision are compared as well, because a right hash only
    /// proves that the bytes are the listed ones, not that the index describes them rightly.
    /// </summary>
    static string? Check(FeedEntry entry, byte[] bytes)
    {
        if (entry.Bytes > 0 && entry.Bytes != bytes.Length) return $"{bytes.Length} bytes, expected {entry.Bytes}";
        if (FeedHash.Sha256(bytes) != entry.Sha256) return "sha256 mismatch";
        if (!CampaignParser.TryParse(Utf8(bytes), out var campaign, out var error)) return error;
        if (campaign.CampaignId != entry.CampaignId) return $"holds campaign '{campaign.CampaignId}'";
        return campaign.Revision != entry.Revision ? $"holds revision {campaign.Revision}, expected {entry.Revision}" : null;
    }

    /// <summary>
    /// The order matters. New files come before the index that names them, and old ones go only
    /// after it has been replaced, so a stop in between does not leave an index whose files were
    /// cleaned away. files[i] must belong to Campaigns[i].
    /// </summary>
    void Commit(FeedIndex index, FeedResponse answer, List<byte[]> files)
    {
        for (var i = 0; i < files.Count; i++) cache.Write(index.Campaigns[i].File, files[i]);
        cache.Write(IndexFile, answer.Body);
        etag = string.IsNullOrEmpty(answer.ETag) ? null : answer.ETag;
        if (etag is null) cache.Delete(ETagFile);
        else cache.Write(ETagFile, Encoding.UTF8.GetBytes(etag));
        foreach (var old in cache.List().Except([IndexFile, ETagFile, .. index.Campaigns.Select(static entry => entry.File)]).ToArray()) cache.Delete(old);
    }

    void Apply(FeedIndex index, List<byte[]> files, bool tells)
    {
        (Settings, Localization) = (index.Settings, index.Localization);
        string[] paused = [.. index.Campaigns.Where(static entry => entry.Paused).Select(static entry => entry.CampaignId)];
        // Any change of id, revision, digest, pause or order gives another version; pausing alone
        // turns "a@3:…;" into "a@3:…!p;". Settings and languages are not part of it, so a change
        // in those alone updates the properties without raising Changed.
        var version = $"feed:{FeedHash.Sha256(string.Concat(index.Campaigns.Select(static entry => $"{entry.CampaignId}@{entry.Revision}:{entry.Sha256}{(entry.Paused ? "!p" : "")};")))[..16]}";
        (Status.CampaignCount, Status.PausedCount) = (index.Campaigns.Count, paused.Length);
        if (Current.Origin == ConfigOrigin.Feed && Current.Version == version) return;
        Current = new(ConfigOrigin.Feed, [.. files.Select(Utf8)], EndsMissingCampaigns: false, version) { PausedCampaigns = paused.ToHashSet() };
        if (!tells) return;
        log?.Info(Tag, $"{index.Env}/{index.GameId}: {index.Campaigns.Count} campaign(s){(paused.Length == 0 ? "" : $" ({paused.Length} paused: {string.Join(", ", paused)})")}, {version}");
        Changed?.Invoke();
    }
}
