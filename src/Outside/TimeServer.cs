using Halvane.Framework;
using Halvane.Game;

namespace Halvane.Outside;

/// <summary>
/// Stands in for the network's clocks, also for the other stand-ins, on any thread. Where there is a network it asks a real one. Otherwise
/// it reads the device's each time, and says so: that one may have been turned.
/// </summary>
public sealed class TimeServer : INetworkTime
{
    const float SlowSeconds = 5;

    static readonly TimeSpan AskAgain = TimeSpan.FromHours(1), TryAgain = TimeSpan.FromMinutes(1);

    readonly DeviceClock device = World.Current.Lasting<DeviceClock>();
    MonotonicUtc? real, tried;

    public Manner Manner { get; set; }

    /// <summary>Asks real clocks. Nobody does where each run is to be the same, or on another day than today.</summary>
    public Func<CancellationToken, Task<DateTime?>>? RealClocks { get; set; }

    /// <summary>The device's clock was set on purpose, and is what everybody goes by.</summary>
    public bool IsSet { get; init; }

    public bool IsCertain => IsSet || real is { HasParted: false };

    public DateTime UtcNow => real is { HasParted: false } told ? told.UtcNow : device.Source.GetUtcNow().UtcDateTime;

    public async Task<ToldTime?> Ask(CancellationToken cancel = default)
    {
        if (Manner == Manner.Slow) await Wait.RealSeconds(SlowSeconds);
        if (Manner == Manner.Absent) return null;
        if (Manner == Manner.Wrong) throw new InvalidDataException("This is no time");
        if (RealClocks is { } clocks && IsDue(real, AskAgain) && IsDue(tried, TryAgain))
        {
            tried = new();
            if (await clocks(cancel) is { } now) real = new(now);
        }
        return new(UtcNow, IsCertain);
    }

    static bool IsDue(MonotonicUtc? last, TimeSpan pause) => last is not { HasParted: false } || last.Passed > pause;
}
