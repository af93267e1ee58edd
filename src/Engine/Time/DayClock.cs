namespace Halvane.Engine;

/// <summary>What time it is for the player: the device's, unless the game knows better. It goes on while the device sleeps.</summary>
public sealed class DayClock
{
    public Func<DateTimeOffset> Source { get; set; } = static () => DeviceClock.UtcNow;

    public static DateTimeOffset UtcNow => World.Current.Lasting<DayClock>().Source();
}
