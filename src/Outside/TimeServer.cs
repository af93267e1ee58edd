using Halvane.Framework;
using Halvane.Game;

namespace Halvane.Outside;

/// <summary>Stands in for the network's clocks: right when the program starts, and deaf to what is done to the device's clock after that.</summary>
public sealed class TimeServer : INetworkTime
{
    readonly MonotonicUtc clock = new();

    public Task<DateTimeOffset?> Ask(CancellationToken cancel = default) => Task.FromResult<DateTimeOffset?>(clock.UtcNow);
}
