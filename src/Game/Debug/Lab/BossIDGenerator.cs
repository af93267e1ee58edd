using Halvane.Game.Debug.Tools;

namespace Halvane.Game.Debug.Lab;

static class BossIDGenerator
{
    /// <summary>For who puts together a raid or an event.</summary>
    [ConsoleCommand("drawbosses", "So many bosses by chance, never the same one twice running; the clipboard has them too")]
    static string Generate(int count)
    {
        var (bosses, drawn) = (TestGamePlay_BossLab.Bosses.ToArray(), new string[Math.Max(1, count)]);
        for (var i = 0; i < drawn.Length; i++)
            do drawn[i] = World.Current.Random.GetItems(bosses, 1)[0];
            while (i > 0 && drawn[i] == drawn[i - 1]);
        var output = string.Concat(drawn.Select(static boss => boss + "\r\n"));
        Platform.Copy(output);
        return output;
    }
}
