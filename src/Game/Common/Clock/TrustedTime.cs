using Halvane.Framework;

namespace Halvane.Game;

/// <summary>Somebody beyond the device who knows what time it is.</summary>
public interface INetworkTime
{
    /// <summary>The time now; null when nobody can be reached.</summary>
    Task<ToldTime?> Ask(CancellationToken cancel = default);
}

/// <param name="IsCertain">It comes from a clock that the player can't turn. Otherwise the device's own has answered.</param>
public readonly record struct ToldTime(DateTimeOffset Now, bool IsCertain = true);

/// <summary>
/// The time that the player cannot turn. Once the network has told it, it goes on by how long the device runs; until
/// then it is the device's own clock.
/// </summary>
public sealed class TrustedTime
{
    readonly ClockDiary diary = new();
    MonotonicUtc? told;
    TimeTrust trust;

    public TrustedTime() => World.Current.Lasting<DayClock>().Source = () => UtcNow;

    public static TrustedTime Current => World.Current.Lasting<TrustedTime>();

    /// <summary>Who is asked; nobody where the game runs alone.</summary>
    public INetworkTime? Service { get; set; }

    /// <summary>Whether the network has told the time yet.</summary>
    public bool IsTrusted => told is not null;

    /// <summary>
    /// Whether what has ended by now may be settled: events, leagues, a day's missions. What a clock that runs ahead has ended can't
    /// be given back, so it waits for the network's time, if there is one to wait for.
    /// </summary>
    public bool MaySettle => trust >= TimeTrust.Likely || Service is null;

    /// <summary>The same for what takes weeks or was paid for: a season, a pass, a card.</summary>
    public bool MaySettlePaid => trust == TimeTrust.Sure || Service is null;

    /// <summary>Whether the device has slept since the time was told, or its clock was turned: somebody must be asked again.</summary>
    public bool IsInDoubt => told is { HasParted: true };

    public DateTimeOffset UtcNow => told?.UtcNow ?? DeviceClock.UtcNow;

    /// <summary>Asks the network again. Without an answer all stays as it is.</summary>
    public async Task Sync(CancellationToken cancel = default)
    {
        if (Service is not { } service || await service.Ask(cancel) is not { } answer) return;
        var now = answer.Now.UtcDateTime;
        told = new(now);
        if (answer.IsCertain) diary.Keep(now);
        trust = answer.IsCertain ? TimeTrust.Sure : diary.Judge(now);
    }
}
