using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using Halvane.Engine.Art;

namespace Halvane.Engine;

/// <summary>
/// Tells the log which frames took long, and what they did. The processor's time of the game's own thread counts: a
/// machine that is busy with other things makes no frame slow.
/// </summary>
sealed class SlowFrames
{
    const int NamesShown = 6;

    static readonly FramePart[] Parts = Enum.GetValues<FramePart>();

    readonly float most;
    readonly List<string> late = [];
    long began, beganOnWall;
    TimeSpan compiled, collected;
    int compiledMethods;
    string scene = "";

    /// <param name="most">Milliseconds.</param>
    public SlowFrames(float most, Gallery gallery)
    {
        this.most = most;
        gallery.Painted += late.Add;
    }

    public void Begin(World world)
    {
        world.Costs.areOfThread = true;
        late.Clear();
        (compiled, compiledMethods, collected) = (JitInfo.GetCompilationTime(currentThread: true), (int)JitInfo.GetCompiledMethodCount(currentThread: true), GC.GetTotalPauseDuration());
        (began, beganOnWall) = (ThreadClock.GetTimestamp(), Stopwatch.GetTimestamp());
    }

    public void End(World world)
    {
        if (Scenes.Current.Active != scene) Log.Info(string.Create(CultureInfo.InvariantCulture, $"{scene = Scenes.Current.Active} stands at {world.Clock.RealNow:0.00} s."));
        var took = Stopwatch.GetElapsedTime(began, ThreadClock.GetTimestamp()).TotalMilliseconds;
        if (took < most) return;
        var seen = Stopwatch.GetElapsedTime(beganOnWall).TotalMilliseconds;
        var parts = from part in Parts let cost = world.Costs[part] / 1000 where cost >= 1 orderby cost descending select string.Create(CultureInfo.InvariantCulture, $"{part} {cost:0}");
        var compiling = JitInfo.GetCompilationTime(currentThread: true) - compiled;
        var methods = JitInfo.GetCompiledMethodCount(currentThread: true) - compiledMethods;
        var pause = GC.GetTotalPauseDuration() - collected;
        Log.Info(string.Create(CultureInfo.InvariantCulture,
            $"A frame of {took:0} ms ({seen:0} by the clock) in {Scenes.Current.Active} at {world.Clock.RealNow:0.00} s: {string.Join(", ", parts)}; compiled {methods} methods in {compiling.TotalMilliseconds:0} ms, cleaned up for {pause.TotalMilliseconds:0} ms, painted {late.Count} pictures {string.Join(' ', late.Take(NamesShown))}"));
    }
}
