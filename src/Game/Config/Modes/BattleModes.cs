namespace Halvane.Game;

/// <summary>The rules of the battle modes, each read from its table when it is first asked for. They outlive the battles.</summary>
public sealed class BattleModes
{
    readonly Dictionary<string, GamePlayModeInfo> known = [];

    /// <param name="table">Its name in <c>content/tables/modes</c>.</param>
    public static T Read<T>(string table) where T : GamePlayModeInfo
    {
        var known = World.Current.Lasting<BattleModes>().known;
        if (!known.TryGetValue(table, out var rules)) known.Add(table, rules = Tables.Read<T>($"modes/{table}"));
        return (T)rules;
    }
}
