/*
 * Fetches the language files that a feed index lists, puts them into the shared LiveOpsTerms and
 * keeps copies in the cache. Construction loads the cached copies, so their texts are there before
 * the first request. After that an accepted index or a change of language leads to SyncAsync,
 * which lets one Sync loop run at a time. The loop asks Wanted for entries, and Update downloads
 * those whose revision or hash differs from the held copy. A call that comes while the loop runs
 * marks another pass as due.
 */
namespace Halvane.Framework;

/// <summary>Keeps the campaigns' texts up to date, in the feed's own language and in the player's.</summary>
public sealed class LocalizationFeedClient : IDisposable
{
    public const string FileSuffix = ".json";
    const string Tag = "Localization";

    readonly string root;
    readonly IFeedHttp http;
    readonly IFeedCache cache;
    readonly string? gameId;
    readonly ILogService? log;
    readonly CancellationTokenSource lifetime = new();

    /// <summary>Files that are wrong as they stand in the feed: fetching them again would not help.</summary>
    readonly HashSet<string> rejected = [];
    HttpEventFeedClient? feed;
    /// <summary>
    /// Not null while a Sync loop runs; its task is what callers of SyncAsync wait for.
    /// </summary>
    TaskCompletionSource? running;
    bool isSyncDue;

    public LocalizationFeedClient(string feedRoot, IFeedHttp http, IFeedCache cache, LiveOpsTerms terms, string? gameId = null, ILogService? log = null)
    {
        root = FeedRules.Root(feedRoot);
        this.http = http ?? throw new ArgumentNullException(nameof(http));
        this.cache = cache ?? throw new ArgumentNullException(nameof(cache));
        Terms = terms ?? throw new ArgumentNullException(nameof(terms));
        (this.gameId, this.log) = (gameId, log);
        // Reads the cache, game id and log, so it must come after they are set.
        RestoreCache();
        if (terms.Language is { } language) language.Changed += OnLanguageChanged;
    }

    public LiveOpsTerms Terms { get; }
    public FeedLocalization? Index { get; private set; }
    /// <summary>
    /// Set when Update refuses an answer, and cleared when a later file is taken, whichever
    /// language that one has.
    /// </summary>
    public string? LastError { get; private set; }

    /// <summary>Looks for texts whenever the feed has been looked through.</summary>
    public void Follow(HttpEventFeedClient? client)
    {
        // Letting go of the old client first keeps one that is followed twice from being heard
        // twice.
        if (feed is not null) feed.IndexAccepted -= OnIndexAccepted;
        feed = client;
        if (client is null) return;
        client.IndexAccepted += OnIndexAccepted;
        // The client may have accepted an index before it was followed, so look at once.
        OnIndexAccepted();
    }

    public Task SyncAsync(FeedLocalization? localization)
    {
        Index = localization;
        if (localization is not null) Terms.DefaultLanguage = localization.DefaultLanguage;
        if (lifetime.IsCancellationRequested) return Task.CompletedTask;
        // The running pass has already picked its entries from the old index or language. The flag
        // makes the loop go round again, and the shared task ends after that extra pass.
        if (running is not null) isSyncDue = true;
        else
        {
            running = new(TaskCreationOptions.RunContinuationsAsynchronously);
            Sync(running).Forget();
        }
        // With nothing to download, Sync ends before it returns and has set running back to null,
        // hence the completed task.
        return running?.Task ?? Task.CompletedTask;
    }

    public void Dispose()
    {
        Follow(null);
        if (Terms.Language is { } language) language.Changed -= OnLanguageChanged;
        lifetime.Cancel();
    }

    void OnIndexAccepted() => SyncAsync(feed?.Localization).Forget();

    void OnLanguageChanged() => SyncAsync(Index).Forget();

    void RestoreCache()
    {
        IReadOnlyList<string> kept;
        try
        {
            kept = cache.List();
        }
        catch (Exception failure)
        {
            log?.Warning(Tag, $"cache not read: {failure.Message}");
            return;
        }
        foreach (var name in kept.Where(static name => name.EndsWith(FileSuffix, StringComparison.Ordinal) && !name.Contains('/')))
        {
            LocalizationFile? file = null;
            // No index entry is at hand here, so the file name gives the expected language:
            // "pt-BR.json" must hold "pt-BR". The hash is taken from the bytes, and Update later
            // compares it with the index.
            var error = cache.Read(name) is { } bytes ? LocalizationFile.TryRead(bytes, name[..^FileSuffix.Length], gameId, out file) : "unreadable";
            if (error is null) Terms.Set(file);
            else
            {
                log?.Warning(Tag, $"cached {name} deleted: {error}");
                Try(() => cache.Delete(name), $"cached {name} not deleted");
            }
        }
    }

    async Task Sync(TaskCompletionSource done)
    {
        try
        {
            do
            {
                // Cleared before Wanted looks, so a request that comes during the downloads is not
                // lost.
                isSyncDue = false;
                foreach (var entry in Wanted()) await Update(entry);
            }
            while (isSyncDue && !lifetime.IsCancellationRequested);
        }
        catch (OperationCanceledException) { }
        catch (Exception fault)
        {
            log?.Exception(Tag, fault);
        }
        finally
        {
            // Cleared before the task completes, so whoever waited for it can start a new loop.
            running = null;
            done.TrySetResult();
        }
    }

    /// <summary>
    /// The default language comes first, then the best match for the player. With "en" and "pt" in
    /// the index, "en" as default and a player on "pt-BR", that is "en" and "pt". Missing entries
    /// drop out, and one that serves as both comes once.
    /// </summary>
    IEnumerable<FeedLanguage> Wanted() => Index is null ? []
        : new[] { Index.Find(Index.DefaultLanguage), LiveOpsTerms.Match(Index.Languages, static entry => entry.Language, Terms.CurrentLanguage) }.OfType<FeedLanguage>().Distinct();

    async Task Update(FeedLanguage entry)
    {
        if (rejected.Contains(entry.Sha256) || Terms.Get(entry.Language) is { } held && held.Revision == entry.Revision && held.Sha256 == entry.Sha256) return;
        var answer = await http.GetAsync(root + entry.File, null, lifetime.Token);
        // An answer that arrives after Dispose must change neither the terms nor the cache.
        lifetime.Token.ThrowIfCancellationRequested();
        LocalizationFile? file = null;
        var error = answer.IsOk ? LocalizationFile.TryRead(entry, answer.Body, gameId, out file) : answer.Describe();
        if (error is not null)
        {
            // Size and hash match the index, so the download was whole and the fault lies in the
            // contents. A cut-off download fails this test and is tried again; a corrected file
            // has another hash and is fetched too.
            if (answer.IsOk && answer.Body!.Length == entry.Bytes && FeedHash.Sha256(answer.Body) == entry.Sha256) rejected.Add(entry.Sha256);
            LastError = $"{entry.File}: {error}";
            log?.Warning(Tag, $"{root}{LastError}; {(Terms.Get(entry.Language) is { } old ? $"keeping revision {old.Revision}" : "no copy yet")}, next try at the next index");
            return;
        }
        var name = entry.Language + FileSuffix;
        // A failed write is merely logged: the texts still go into use, but the next start won't
        // find them.
        Try(() => cache.Write(name, answer.Body), $"{name}: not cached");
        LastError = null;
        Terms.Set(file);
        log?.Info(Tag, $"{entry.File}: {file!.Terms.Count} term(s), revision {file.Revision}");
    }

    void Try(Action action, string otherwise)
    {
        try
        {
            action();
        }
        catch (Exception failure)
        {
            log?.Warning(Tag, $"{otherwise}: {failure.Message}");
        }
    }
}
