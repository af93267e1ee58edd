using Halvane.Game;
using Newtonsoft.Json;

namespace Halvane.Outside;

/// <summary>Stands in for the achievements of the system's game services: a file says how far the player is with each.</summary>
public sealed class AchievementShelf(string file) : IAchievement
{
    public Task<bool> Authenticate() => Task.FromResult(true);

    public Task<bool> ReportAchievementProgress(string id, float progress)
    {
        var all = File.Exists(file) ? JsonConvert.DeserializeObject<SortedDictionary<string, float>>(File.ReadAllText(file)) ?? [] : [];
        all[id] = Math.Max(all.GetValueOrDefault(id), progress);
        SafeFile.Write(file, JsonConvert.SerializeObject(all, Formatting.Indented));
        return Task.FromResult(true);
    }
}
