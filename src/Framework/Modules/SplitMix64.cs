namespace Halvane.Framework;

/// <summary>
/// Chance that can be repeated: the same seed gives the same numbers on every device, for ever. Saved races, wheels and
/// boss calendars count on it.
/// </summary>
public struct SplitMix64(ulong seed)
{
    const ulong Step = 0x9E3779B97F4A7C15;

    /// <summary>In place of 0, which means that there is no seed yet.</summary>
    public const ulong DefaultSeed = 0x2545F4914F6CDD1D;

    ulong state = seed;

    /// <summary>One number out of the middle, for those who save how many they have taken.</summary>
    public static ulong At(ulong seed, ulong taken) => new SplitMix64(seed + taken * Step).Next();

    public static ulong NewSeed(IRandomService random)
    {
        var high = (ulong)(uint)random.Range(int.MinValue, int.MaxValue);
        var low = (uint)random.Range(int.MinValue, int.MaxValue);
        return (high << 32 | low) is not 0 and var seed ? seed : DefaultSeed;
    }

    public ulong Next()
    {
        var z = state += Step;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }

    /// <summary>From 0 to just below 1.</summary>
    public double NextDouble() => (Next() >> 11) * (1.0 / (1L << 53));

    /// <summary>From 0 to just below a number; nothing is drawn where there is no choice.</summary>
    public int Below(int count) => count < 2 ? 0 : (int)(Next() % (ulong)count);
}
