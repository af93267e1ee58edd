using Halvane.Framework;
using Halvane.Game;

namespace Halvane.Outside;

/// <summary>Stands in for the network's clocks: right when the program starts, and deaf to what is done to the device's clock after that.</summary>
public sealed class TimeServer : INetworkTime
{
    const float SlowSeconds = 5;

    readonly MonotonicUtc clock = new();

    public Manner Manner { get; set; }

    public async Task<DateTimeOffset?> Ask(CancellationToken cancel = default)
    {
        if (Manner == Manner.Slow) await Wait.RealSeconds(SlowSeconds);
        return Manner switch
        {
            Manner.Absent => null,
            Manner.Wrong => throw new InvalidDataException("This is no time"),
            _ => clock.UtcNow,
        };
    }
}
