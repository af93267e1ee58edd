using Halvane.Game;

namespace Halvane.Outside;

/// <summary>Stands in for the achievements of the system's game services: a file says how far the player is with each.</summary>
public sealed class AchievementShelf(string file) : IAchievement
{
    readonly Lazy<SortedDictionary<string, float>> all = new(() => Notebook.Read<SortedDictionary<string, float>>(file) ?? []);

    public Task<bool> Authenticate() => Task.FromResult(true);

    public Task<bool> ReportAchievementProgress(string id, float progress)
    {
        // The game tells at each start all that was ever reached.
        if (all.Value.TryGetValue(id, out var known) && known >= progress) return Task.FromResult(true);
        all.Value[id] = progress;
        Notebook.Write(file, all.Value);
        return Task.FromResult(true);
    }
}
