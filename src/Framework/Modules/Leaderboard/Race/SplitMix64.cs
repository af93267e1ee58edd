namespace Halvane.Framework;

/// <summary>
/// Where all chance on boards comes from: the same seed gives the same players on every device, for ever. Saved races
/// count on it.
/// </summary>
public struct SplitMix64(ulong seed)
{
    ulong state = seed;

    public ulong Next()
    {
        var z = state += 0x9E3779B97F4A7C15;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }

    /// <summary>From 0 to just below 1.</summary>
    public double NextDouble() => (Next() >> 11) * (1.0 / (1L << 53));

    /// <summary>From 0 to just below a number; nothing is drawn where there is no choice.</summary>
    public int Below(int count) => count < 2 ? 0 : (int)(Next() % (ulong)count);
}
