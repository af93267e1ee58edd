namespace Halvane.Framework;

/// <summary>Starts at a given time and only runs forwards, whatever happens to the device's clock.</summary>
public sealed class MonotonicUtc
{
    /// <summary>Clocks are nudged by less all the time.</summary>
    static readonly TimeSpan Nudge = TimeSpan.FromSeconds(5);

    readonly TimeProvider time;
    readonly DateTimeOffset device;
    readonly DateTime start;
    readonly long startTicks;

    /// <param name="startUtc">The device's time if none is given.</param>
    public MonotonicUtc(DateTime? startUtc = null, TimeProvider? time = null)
    {
        this.time = time ?? World.Current.Lasting<DeviceClock>().Source;
        device = this.time.GetUtcNow();
        start = DateTime.SpecifyKind(startUtc ?? device.UtcDateTime, DateTimeKind.Utc);
        startTicks = this.time.GetTimestamp();
    }

    public DateTime UtcNow => start + Passed;

    /// <summary>
    /// Whether the device's clock has gone another way since. Its owner has turned it, or the device has slept: then this one has
    /// stood still.
    /// </summary>
    public bool HasParted => (time.GetUtcNow() - device - Passed).Duration() > Nudge;

    /// <summary>How long it has run.</summary>
    public TimeSpan Passed => time.GetElapsedTime(startTicks);
}
