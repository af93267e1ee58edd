namespace Halvane.Game.Debug.Tools;

/// <summary>A player's game a second time, for those who want to try something on it.</summary>
public static class SpareGame
{
    /// <summary>What belongs to the program that runs there, not to the player.</summary>
    static readonly string[] Left = ["cache", "in-use"];

    public static void Copy(string from, string to)
    {
        if (!Directory.Exists(from)) return;
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(from, file);
            if (Left.Contains(name.Split(Path.DirectorySeparatorChar)[0])) continue;
            var copy = Path.Combine(to, name);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
