/*
 * Decides when the feed is looked at, and holds what is known of it. RefreshAsync, called often by
 * FeedPoller, starts a check once NextCheckUtc has come; ForceRefreshAsync does not wait for that
 * time. Start allows one check at a time, CheckAsync runs UpdateAsync, and Succeed or Fail sets
 * the time of the next one. Changed is raised during the update when the campaigns differ,
 * IndexAccepted after each successful check, even a 304.
 */
using System.Text;

namespace Halvane.Framework;

public sealed class FeedClientOptions
{
    /// <summary>
    /// All in seconds. Each minimum of the poll range must not exceed its maximum, or Math.Clamp
    /// throws as early as the constructor.
    /// </summary>
    public int DefaultPollSeconds = 900, MinPollSeconds = 60, MaxPollSeconds = 21600, MinBackoffSeconds = 60, MaxBackoffSeconds = 3600;

    /// <summary>Spreads the questions of many players: 0.2 is a fifth more or less.</summary>
    public double Jitter = 0.2;

    /// <summary>What the index must say of itself; nothing is checked without it.</summary>
    public string? ExpectedGameId, ExpectedEnv;
}

/// <summary>How the feed is doing.</summary>
public sealed class FeedStatus
{
    public DateTime LastCheckUtc { get; internal set; }
    public DateTime LastSuccessUtc { get; internal set; }
    public DateTime NextCheckUtc { get; internal set; }
    public string? LastError { get; internal set; }
    public int ConsecutiveFailures { get; internal set; }
    public int PollSeconds { get; internal set; }
    public string? ETag { get; internal set; }
    public int CampaignCount { get; internal set; }
    public int PausedCount { get; internal set; }
    public bool IsChecking { get; internal set; }
}

/// <summary>
/// Gets the campaigns from a feed, and keeps a copy: what was accepted once holds until something better comes, whatever
/// happens to the network, the server or its content.
/// </summary>
public sealed partial class HttpEventFeedClient : IConfigService
{
    public const string IndexFile = "index.json", ETagFile = "index.etag";
    const string Tag = "Feed";

    readonly IFeedHttp http;
    readonly IFeedCache cache;
    readonly ILogService? log;
    readonly FeedClientOptions options;
    readonly Func<DateTime> clock;
    readonly Random random;

    /// <summary>
    /// Not null exactly while a check is under way; later callers join it instead of starting a
    /// second.
    /// </summary>
    TaskCompletionSource? running;
    string? etag;
    int pollSeconds;

    public HttpEventFeedClient(string feedRoot, IFeedHttp http, IFeedCache cache, ILogService? log = null, FeedClientOptions? options = null, Func<DateTime>? clock = null, Random? random = null)
    {
        FeedRoot = FeedRules.Root(feedRoot);
        this.http = http ?? throw new ArgumentNullException(nameof(http));
        this.cache = cache ?? throw new ArgumentNullException(nameof(cache));
        (this.log, this.options, this.random) = (log, options ?? new(), random ?? World.Current.Random);
        this.clock = clock ?? Steady();
        // RestoreCache comes last, since it needs the cache, log and options and may replace this
        // default interval with the one from the cached index.
        pollSeconds = Clamp(0);
        RestoreCache();

        static Func<DateTime> Steady()
        {
            var time = new MonotonicUtc();
            return () => time.UtcNow;
        }
    }

    public string FeedRoot { get; }
    public string? Env => options.ExpectedEnv;
    public ConfigSnapshot Current { get; private set; } = ConfigSnapshot.Empty;
    public FeedStatus Status { get; } = new();
    public FeedSettings Settings { get; private set; } = FeedSettings.Empty;
    public FeedLocalization? Localization { get; private set; }

    public event Action? Changed;

    /// <summary>The feed has been looked through, whether there was something new or not.</summary>
    public event Action? IndexAccepted;

    /// <summary>Looks whether it is time to look. Only those wait who know of no campaigns at all.</summary>
    public Task RefreshAsync(CancellationToken cancellation = default)
    {
        if (running is null && clock() >= Status.NextCheckUtc) Start(cancellation);
        // A caller with campaigns gets a finished task, so the game does not wait on the network.
        // The other task also completes normally after a failure; look at Status.LastError for the
        // outcome.
        return running is not null && Current.Origin == ConfigOrigin.None ? running.Task : Task.CompletedTask;
    }

    public Task ForceRefreshAsync(CancellationToken cancellation = default)
    {
        if (running is null)
        {
            Status.NextCheckUtc = DateTime.MinValue;
            Start(cancellation);
        }
        // With a transport that answers at once, such as FileFeedHttp, the check can be over
        // already and running null again.
        return running?.Task ?? Task.CompletedTask;
    }

    void Start(CancellationToken cancellation)
    {
        // The field is set before Run begins, because Run may finish synchronously; set
        // afterwards, it would stay filled and block every later check.
        var check = running = new(TaskCreationOptions.RunContinuationsAsynchronously);
        Run().Forget();

        async Task Run()
        {
            try
            {
                await CheckAsync(cancellation);
            }
            finally
            {
                // Cleared before the waiters are released, so that one of them can start a new
                // check straight away.
                running = null;
                check.TrySetResult();
            }
        }
    }

    async Task CheckAsync(CancellationToken cancellation)
    {
        (Status.IsChecking, Status.LastCheckUtc) = (true, clock());
        try
        {
            if (await UpdateAsync(cancellation) is { } error) Fail(error);
            else
            {
                Succeed();
                TellOfIndex();
            }
        }
        catch (OperationCanceledException)
        {
            // Being cancelled is no failure: the count and the last error stay, and the next
            // RefreshAsync may try at once.
            Status.NextCheckUtc = DateTime.MinValue;
        }
        catch (Exception fault)
        {
            Fail(fault.Message);
            log?.Exception(Tag, fault);
        }
        finally
        {
            Status.IsChecking = false;
        }
    }

    void Succeed()
    {
        var now = clock();
        (Status.LastSuccessUtc, Status.LastError, Status.ConsecutiveFailures, Status.PollSeconds, Status.ETag) = (now, null, 0, pollSeconds, etag);
        // With 900 seconds and a jitter of 0.2 the wait lies between 720 and 1080. It is spread
        // after clamping, so a poll of 60 can come down to 48.
        Status.NextCheckUtc = now.AddSeconds(pollSeconds * (1 + options.Jitter * (2 * random.NextDouble() - 1)));
    }

    void Fail(string error)
    {
        // By default the waits are 60, 120, 240, 480, 960, 1920 and then 3600 seconds. The count
        // is raised only afterwards, so the first failure waits the minimum. Stopping at 16 keeps
        // the shift from wrapping round to small values after many failures.
        var wait = Math.Min((1L << Math.Min(Status.ConsecutiveFailures, 16)) * options.MinBackoffSeconds, options.MaxBackoffSeconds);
        (Status.LastError, Status.NextCheckUtc) = (error, clock().AddSeconds(wait));
        Status.ConsecutiveFailures++;
        log?.Warning(Tag, $"{FeedRoot}{IndexFile}: {error}; keeping {Current.Campaigns.Count} campaign(s), next try at {Status.NextCheckUtc:u}");
    }

    /// <summary>
    /// A listener that throws is logged here, and does not turn a successful check into a failed
    /// one.
    /// </summary>
    void TellOfIndex()
    {
        try
        {
            IndexAccepted?.Invoke();
        }
        catch (Exception fault)
        {
            log?.Exception(Tag, fault);
        }
    }

    /// <summary>
    /// By default 0 or less gives 900, 10 gives 60 and 100000 gives 21600, so an index can neither
    /// flood the server nor silence the client for days.
    /// </summary>
    int Clamp(int wanted) => Math.Clamp(wanted <= 0 ? options.DefaultPollSeconds : wanted, options.MinPollSeconds, options.MaxPollSeconds);

    static string Utf8(byte[]? bytes) => Encoding.UTF8.GetString(bytes ?? []);
}
