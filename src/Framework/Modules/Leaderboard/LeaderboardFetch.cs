/*
 * Plays out the wait for a remote board as a small state machine, driven by the time its caller
 * passes in. Start draws how long the answer takes, or that it is lost, and Tick then moves Status
 * from Waiting over Loading to Loaded, TimedOut or Disconnected. Before the first Start, Status is
 * Loaded and Tick changes nothing. A lost connection heals by itself in Tick, which calls Start
 * again, but a timeout stays until the caller starts anew.
 */
namespace Halvane.Framework;

public enum LeaderboardFetchStatus { Loaded, Waiting, Loading, TimedOut, Disconnected }

/// <summary>For trying out how it looks.</summary>
public enum LeaderboardFetchForce { Auto, Fast, OneSecond, TwoSeconds, FiveSeconds, Timeout, Disconnected }

/// <summary>How a board is waited for.</summary>
public interface ILeaderboardFetchOptions
{
    bool IsFakeFetch { get; }
    float DelayMinSeconds { get; }
    float DelayMaxSeconds { get; }
    float SlowChancePercent { get; }
    float SlowDelayMinSeconds { get; }
    float SlowDelayMaxSeconds { get; }
    float TimeoutChancePercent { get; }
    float TimeoutSeconds { get; }

    /// <summary>Nobody is told of a wait that is over at once.</summary>
    float ShowLoadingAfterSeconds { get; }
}

public sealed class LeaderboardFetchDefaults : ILeaderboardFetchOptions
{
    public static readonly LeaderboardFetchDefaults Instance = new();

    public bool IsFakeFetch => true;
    public float DelayMinSeconds => 0.15f;
    public float DelayMaxSeconds => 0.7f;
    public float SlowChancePercent => 10;
    public float SlowDelayMinSeconds => 1;
    public float SlowDelayMaxSeconds => 5;
    public float TimeoutChancePercent => 1;
    public float TimeoutSeconds => 10;
    public float ShowLoadingAfterSeconds => 0.3f;
}

/// <summary>Lets a board that the device works out itself come as one from far away does.</summary>
/// <param name="random">From 0 to just below 1.</param>
public sealed class LeaderboardFetch(ILeaderboardFetchOptions? options, Func<double> random, Func<LeaderboardFetchForce>? force = null)
{
    readonly ILeaderboardFetchOptions options = options ?? LeaderboardFetchDefaults.Instance;
    readonly Func<double> random = random ?? throw new ArgumentNullException(nameof(random));
    /// <summary>
    /// Both are in seconds on the caller's clock, since their differences are compared with the
    /// options' seconds.
    /// </summary>
    double sentAt, answerAt;
    /// <summary>
    /// Set when no answer will come; then only the timeout or a lost connection ends the wait.
    /// </summary>
    bool isLost;

    public LeaderboardFetchStatus Status { get; set; }
    public bool IsPending => Status is LeaderboardFetchStatus.Waiting or LeaderboardFetchStatus.Loading;
    public bool IsFailed => Status is LeaderboardFetchStatus.TimedOut or LeaderboardFetchStatus.Disconnected;
    public double? AnswerDelay => isLost ? null : answerAt - sentAt;

    /// <summary>For developers: how all boards come from now on.</summary>
    public static LeaderboardFetchForce DebugForce { get => World.Current.Lasting<Trick>().Force; set => World.Current.Lasting<Trick>().Force = value; }

    /// <summary>
    /// A delegate given to the constructor wins even when it returns Auto; the shared DebugForce is
    /// asked only when there is none.
    /// </summary>
    LeaderboardFetchForce Force => force?.Invoke() ?? DebugForce;

    public void Start(double now, bool isOnline, bool isReady)
    {
        if (!options.IsFakeFetch)
        {
            Status = LeaderboardFetchStatus.Loaded;
            return;
        }
        sentAt = now;
        var forced = Force;
        if (!isOnline || forced == LeaderboardFetchForce.Disconnected)
        {
            Status = LeaderboardFetchStatus.Disconnected;
            return;
        }
        // Null means the answer is lost. The Tick below lets a delay of zero finish within Start,
        // so a ready board is never seen waiting.
        var delay = Roll(forced);
        (answerAt, isLost, Status) = (now + (delay ?? 0), delay is null, LeaderboardFetchStatus.Waiting);
        Tick(now, isOnline: true, isReady);
    }

    /// <summary>Says whether anything has changed.</summary>
    /// <param name="isReady">Whether the board could be shown at all.</param>
    public bool Tick(double now, bool isOnline, bool isReady)
    {
        var (before, isCutOff) = (Status, !isOnline || Force == LeaderboardFetchForce.Disconnected);
        // The order of the tests decides: a cut connection beats an answer, and an answer beats a
        // timeout in the same tick. A board that isn't ready keeps waiting past answerAt until it
        // times out. With the defaults and a delay of 0.5, a tick after 0.2 seconds leaves
        // Waiting, one after 0.4 gives Loading, and one after 0.5 gives Loaded.
        if (IsPending)
            Status = isCutOff ? LeaderboardFetchStatus.Disconnected
                : !isLost && now >= answerAt && isReady ? LeaderboardFetchStatus.Loaded
                : now - sentAt >= Math.Max(0.1f, options.TimeoutSeconds) ? LeaderboardFetchStatus.TimedOut
                : now - sentAt >= Math.Max(0, options.ShowLoadingAfterSeconds) ? LeaderboardFetchStatus.Loading : Status;
        else if (Status == LeaderboardFetchStatus.Disconnected && !isCutOff) Start(now, isOnline: true, isReady);
        return Status != before;
    }

    sealed class Trick
    {
        public LeaderboardFetchForce Force;
    }

    /// <summary>
    /// Auto falls through the switch to the dice; Disconnected has already been dealt with in
    /// Start.
    /// </summary>
    double? Roll(LeaderboardFetchForce forced)
    {
        switch (forced)
        {
            case LeaderboardFetchForce.Fast: return 0.2;
            case LeaderboardFetchForce.OneSecond: return 1;
            case LeaderboardFetchForce.TwoSeconds: return 2;
            case LeaderboardFetchForce.FiveSeconds: return 5;
            case LeaderboardFetchForce.Timeout: return null;
        }
        if (random() * 100 < options.TimeoutChancePercent) return null;
        // Drawn only among answers that aren't lost, so with the defaults 10 percent of the
        // remaining 99 are slow.
        var isSlow = random() * 100 < options.SlowChancePercent;
        var (least, most) = isSlow ? (options.SlowDelayMinSeconds, options.SlowDelayMaxSeconds) : (options.DelayMinSeconds, options.DelayMaxSeconds);
        // Should most be below least, the span becomes 0 and the delay is least. From 0.15 to 0.7
        // with a draw of 0.5 gives about 0.425 seconds.
        return Math.Max(0, least + (Math.Max(most, least) - least) * random());
    }
}
