using Halvane.Game;

namespace Halvane.Outside;

/// <summary>Stands in for the achievements of the system's game services: a file says how far the player is with each.</summary>
public sealed class AchievementShelf(string file) : IAchievement
{
    public Task<bool> Authenticate() => Task.FromResult(true);

    public Task<bool> ReportAchievementProgress(string id, float progress)
    {
        var all = Notebook.Read<SortedDictionary<string, float>>(file) ?? [];
        all[id] = Math.Max(all.GetValueOrDefault(id), progress);
        Notebook.Write(file, all);
        return Task.FromResult(true);
    }
}
