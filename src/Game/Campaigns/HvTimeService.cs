using System.Globalization;
using Halvane.Framework;

namespace Halvane.Game;

/// <summary>
/// The time by which campaigns run. The player can't turn it: the network has told it, or roughly the server that the campaigns
/// come from, and it is asked again whenever the device may have slept. Until then it is the game's own.
/// </summary>
public sealed class HvTimeService : ITimeService, IDisposable
{
    const string Tag = "Time";
    const int HttpTimeoutSeconds = 5;
    const float RetryDelay = 30;

    /// <summary>Web servers tell whole seconds.</summary>
    static readonly TimeSpan HalfOfASecond = TimeSpan.FromMilliseconds(500);

    readonly AnchoredClock clock = new();
    readonly ILogService? log;
    readonly string? timeUrl;
    readonly IDisposable? pauses;
    readonly CancellationTokenSource life = new();

    /// <param name="timeUrl">A file of a server whose word can be trusted; null without one.</param>
    public HvTimeService(IEventBus? bus, ILogService? log, string? timeUrl)
    {
        (this.log, this.timeUrl) = (log, timeUrl);
        pauses = bus?.Subscribe<AppPauseChangedEvent>(_ => clock.MarkStale());
        StayRight().Forget();
    }

    public DateTime UtcNow => clock.TryGetUtcNow(out var now) ? now : TrustedTime.Current.UtcNow.UtcDateTime;

    public bool IsTrusted => clock.IsFresh;

    /// <summary>Ends when the time is certain, or when the player has waited for long enough.</summary>
    public async Task WaitTrustedAsync(float seconds)
    {
        var patience = World.Current.Clock.RealNow + seconds;
        await Until(() => IsTrusted || World.Current.Clock.RealNow >= patience);
        if (!IsTrusted) log?.Warning(Tag, $"no network time after {seconds:0}s: ZovoziVav starts on the device clock (untrusted)");
    }

    public void Dispose()
    {
        pauses?.Dispose();
        life.Cancel();
        life.Dispose();
    }

    /// <summary>Asks whenever the clock may be wrong, until somebody has answered.</summary>
    async Task StayRight()
    {
        var end = life.Token;
        while (!end.IsCancellationRequested)
        {
            if (Internet.Current.IsReachable) await Task.WhenAll(AskNetwork(end), AskServer(end));
            if (clock.IsFresh) await Until(() => !clock.IsFresh || end.IsCancellationRequested);
            else await RealSeconds(RetryDelay);
        }
    }

    async Task AskNetwork(CancellationToken end)
    {
        try
        {
            await TrustedTime.Current.Sync(end);
            if (TrustedTime.Current.MaySettlePaid) clock.SetNetworkTime(TrustedTime.Current.UtcNow.UtcDateTime);
        }
        // One who gives up by himself is asked again, like one who fails.
        catch (Exception fault) when (!end.IsCancellationRequested)
        {
            log?.Warning(Tag, $"no network time: {fault.Message}");
        }
    }

    async Task AskServer(CancellationToken end)
    {
        if (timeUrl is null) return;
        string problem;
        try
        {
            var reply = await Internet.Current.Send(new(timeUrl), end, HttpTimeoutSeconds);
            if (HttpDate.TryParse(reply.Date, out var date))
            {
                if (clock.SetNetworkTime(date + HalfOfASecond, isPrecise: false))
                    log?.Info(Tag, string.Create(CultureInfo.InvariantCulture,
                        $"HTTP Date {timeUrl}: {date:yyyy-MM-dd HH:mm:ss} UTC (device {(DeviceClock.UtcNow.UtcDateTime - date).TotalSeconds:0}s ahead)"));
                return;
            }
            problem = $"HTTP {reply.Status}";
        }
        catch (NoReply fault)
        {
            problem = fault.Message;
        }
        if (!clock.IsFresh && !end.IsCancellationRequested) log?.Warning(Tag, $"no HTTP Date from {timeUrl}: {problem}");
    }
}
