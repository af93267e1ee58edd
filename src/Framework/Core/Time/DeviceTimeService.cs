namespace Halvane.Framework;

/// <summary>The device's clock, which its owner can turn: it is never trusted.</summary>
public sealed class DeviceTimeService : ITimeService
{
    public DateTime UtcNow => DeviceClock.UtcNow.UtcDateTime + DebugOffset;

    public bool IsTrusted => false;

    /// <summary>For trying out what happens at another time.</summary>
    public TimeSpan DebugOffset { get; set; }
}
