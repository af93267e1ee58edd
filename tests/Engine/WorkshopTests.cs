using Halvane.Engine.Input;
using Halvane.Game.Debug.Workshop;

namespace Halvane.Tests;

/// <summary>The pages that show the engine at work are also played: by a machine, without a window.</summary>
public sealed class WorkshopTests
{
    static readonly string[] Counted = ["objects", "tweens", "waits", "particles", "draw calls"];

    [Fact, Trait("Kind", "Long")]
    public void All_pages_play_without_a_fault_and_the_same_each_time()
    {
        var first = PlayThrough(seed: 5);
        Assert.Equal(Workshop.Pages.Length, first.Length);
        Assert.Equal(first, PlayThrough(seed: 5));
        Assert.NotEqual(first, PlayThrough(seed: 6));
    }

    /// <summary>What there is at the end of each page, and which chance would come next.</summary>
    static string[] PlayThrough(int seed)
    {
        var folder = Directory.CreateTempSubdirectory("halvane-test-").FullName;
        try
        {
            using var display = new NoDisplay(540, 960);
            using var host = new GameHost(display, folder, seed, isHeadless: true);
            // Each device is offered goods of its own.
            StoredSettings.SetString("DEVICE_ID", "workshop");
            Scenes.Current.Load("Workshop");
            host.Run(seconds: 0.1f);
            var pages = new List<string>();
            for (var page = 0; page < Workshop.Pages.Length; page++)
            {
                host.Run(seconds: 1);
                host.Draw();
                Assert.False(host.HasFaults, Workshop.Pages[page].Name);
                var counts = from gauge in host.World.Gauges.All where Counted.Contains(gauge.Name) select $"{gauge.Name} {gauge.Count()}";
                pages.Add($"{Scenes.Current.Active}: {string.Join(", ", counts)}, {host.World.Random.Next()}");
                display.Input.Keys.Add(new(Key.F6, true, false));
            }
            return [.. pages];
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
