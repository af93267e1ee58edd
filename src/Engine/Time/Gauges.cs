namespace Halvane.Engine;

/// <summary>Counts what lives in a world, for the graph behind its key. Whoever has something of its own to count adds it.</summary>
public sealed class Gauges
{
    readonly List<(string Name, Func<long> Count)> all;
    long allocated, allocatedBefore;

    internal Gauges() => all =
    [
        ("frame µs", static () => (long)(World.Current.Clock.RealDelta * 1e6)),
        ("objects", static () => World.Current.Population),
        ("tweens", static () => World.Current.Motions.Count),
        ("waits", static () => World.Current.Waits.Count),
        ("particles", static () => World.Current.Gauges.Particles),
        ("draw calls", static () => World.Current.Gauges.DrawCalls),
        ("bytes a frame", static () => World.Current.Gauges.allocated),
    ];

    public IReadOnlyList<(string Name, Func<long> Count)> All => all;

    internal int Particles, DrawCalls;

    /// <summary>Before those that the engine counts.</summary>
    public void Add(string name, Func<long> count) => all.Insert(0, (name, count));

    /// <summary>Measures what was allocated since the last frame.</summary>
    internal void EndFrame()
    {
        var now = GC.GetAllocatedBytesForCurrentThread();
        (allocated, allocatedBefore) = (now - allocatedBefore, now);
    }
}
