namespace Halvane.Framework;

/// <summary>
/// A clock set by the network: it goes on from the last time that it was told, whatever the device's own clock does.
/// Answers from the network may come in on any thread.
/// </summary>
public sealed class AnchoredClock(TimeProvider? time = null)
{
    readonly Lock guard = new();
    readonly TimeProvider time = time ?? World.Current.Lasting<DeviceClock>().Source;
    MonotonicUtc? anchor;
    bool isStale, isPrecise;

    bool IsRight => anchor is { HasParted: false } && !isStale;

    public bool HasAnchor
    {
        get { lock (guard) return anchor is not null; }
    }

    /// <summary>Whether nothing has happened since it was set that may have stopped it, such as a device that slept.</summary>
    public bool IsFresh
    {
        get { lock (guard) return IsRight; }
    }

    public bool IsPrecise
    {
        get { lock (guard) return anchor is not null && isPrecise; }
    }

    /// <summary>Sets the clock, unless it knows better: a rough time never replaces a precise one that is fresh.</summary>
    public bool SetNetworkTime(DateTime networkUtc, bool isPrecise = true)
    {
        var told = new MonotonicUtc(networkUtc, time);
        lock (guard)
        {
            if (!isPrecise && IsRight && this.isPrecise) return false;
            (anchor, isStale, this.isPrecise) = (told, false, isPrecise);
            return true;
        }
    }

    /// <summary>It goes on, but takes the next time it is told, however rough.</summary>
    public void MarkStale()
    {
        lock (guard) isStale = true;
    }

    public bool TryGetUtcNow(out DateTime utcNow)
    {
        MonotonicUtc? set;
        lock (guard) set = anchor;
        utcNow = set?.UtcNow ?? default;
        return set is not null;
    }
}
