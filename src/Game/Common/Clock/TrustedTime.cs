using Halvane.Framework;

namespace Halvane.Game;

/// <summary>Somebody beyond the device who knows what time it is.</summary>
public interface INetworkTime
{
    /// <summary>The time now; null when nobody can be reached.</summary>
    Task<DateTimeOffset?> Ask(CancellationToken cancel = default);
}

/// <summary>
/// The time that the player cannot turn. Once the network has told it, it goes on by how long the device runs; until
/// then it is the device's own clock.
/// </summary>
public sealed class TrustedTime
{
    MonotonicUtc? told;

    public static TrustedTime Current => World.Current.Lasting<TrustedTime>();

    /// <summary>Who is asked; nobody where the game runs alone.</summary>
    public INetworkTime? Service { get; set; }

    /// <summary>Whether the network has told the time yet.</summary>
    public bool IsTrusted => told is not null;

    /// <summary>
    /// Whether what has ended by now may be settled: seasons, leagues, events. What a clock that runs ahead has ended can't be
    /// given back, so it waits for the network's time, if there is one to wait for.
    /// </summary>
    public bool MaySettle => IsTrusted || Service is null;

    public DateTimeOffset UtcNow => told?.UtcNow ?? DeviceClock.UtcNow;

    /// <summary>Asks the network again. Without an answer all stays as it is.</summary>
    public async Task Sync(CancellationToken cancel = default)
    {
        if (Service is { } service && await service.Ask(cancel) is { } now) told = new(now.UtcDateTime);
    }
}
