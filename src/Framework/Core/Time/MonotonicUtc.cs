namespace Halvane.Framework;

/// <summary>Starts at a given time and only runs forwards, whatever happens to the device's clock.</summary>
public sealed class MonotonicUtc
{
    readonly TimeProvider time;
    readonly DateTime start;
    readonly long startTicks;

    /// <param name="startUtc">The device's time if none is given.</param>
    public MonotonicUtc(DateTime? startUtc = null, TimeProvider? time = null)
    {
        this.time = time ?? World.Current.Lasting<DeviceClock>().Source;
        start = DateTime.SpecifyKind(startUtc ?? this.time.GetUtcNow().UtcDateTime, DateTimeKind.Utc);
        startTicks = this.time.GetTimestamp();
    }

    public DateTime UtcNow => start + time.GetElapsedTime(startTicks);
}
