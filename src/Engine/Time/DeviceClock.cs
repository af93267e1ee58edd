namespace Halvane.Engine;

/// <summary>
/// The clock of the device, and the only place that reads it. Its owner can turn it: what players gain or lose by the
/// hour goes by the game's own time.
/// </summary>
public sealed class DeviceClock
{
    /// <summary>Who tells the time. Without a window it runs with the world's frames.</summary>
    public TimeProvider Source { get; set; } = TimeProvider.System;

    /// <summary>Turns the hands, as the device's owner can.</summary>
    public void Turn(DateTimeOffset to)
    {
        if (Source is HeldClock held) held.Turn(to);
        else Source = new TurnedClock(to - TimeProvider.System.GetUtcNow());
    }

    sealed class TurnedClock(TimeSpan by) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + by;
    }

    static TimeProvider Current => World.Current.Lasting<DeviceClock>().Source;

    public static DateTimeOffset UtcNow => Current.GetUtcNow();

    /// <summary>What it shows to its owner.</summary>
    public static DateTimeOffset LocalNow => Current.GetLocalNow();

    /// <summary>Where the device is.</summary>
    public static TimeZoneInfo Zone => Current.LocalTimeZone;

    /// <summary>What its owner calls that moment.</summary>
    public static DateTime ToLocal(DateTime utc) => TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(utc, DateTimeKind.Utc), Zone);
}

/// <summary>The device's clock for a world without a window: it runs with the frames, from a moment that its holder sets.</summary>
public sealed class HeldClock(Clock frames) : TimeProvider
{
    TimeSpan turned, slept;

    static readonly DateTimeOffset Start = new(2026, 1, 14, 12, 0, 0, TimeSpan.Zero);

    /// <summary>Where the device is.</summary>
    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// <summary>Turns the hands, as the device's owner can. No time passes by that.</summary>
    public void Turn(DateTimeOffset to) => turned += to - GetUtcNow();

    /// <summary>Lets time pass without playing it, as for a device that sleeps.</summary>
    public void Sleep(TimeSpan time) => slept += time;

    public override DateTimeOffset GetUtcNow() => Start + turned + Passed;

    public override long GetTimestamp() => Passed.Ticks;

    // Sums of frame lengths are a hair off whole seconds.
    TimeSpan Passed => slept + TimeSpan.FromMilliseconds(Math.Round(frames.RealNow * 1000));
}
