using System.Text;
using Halvane.Game.Battle;

namespace Halvane.Game.Debug;

/// <summary>Writes down which waves chance has chosen, stage after stage, for those who tune its odds.</summary>
static class WaveLog
{
    const string File = "wave-random-debug.text", Line = "--------------------------------------";

    /// <summary>Follows a battle that is about to begin.</summary>
    public static async Routine Follow()
    {
        await Until(static () => GamePlayManager.Instance is not null);
        for (List<WaveMonsterInfo> written = []; GamePlayManager.Instance is { } battle; await NextFrame)
            if (battle.waveManager.OrNull()?.listWaveMonsterInfo is { Count: > 0 } waves && waves != written) DebugForWave(written = waves);
    }

    static void DebugForWave(List<WaveMonsterInfo> listWaves)
    {
        var text = new StringBuilder().AppendLine(Line);
        foreach (var wave in listWaves)
        {
            foreach (var template in wave.listWaveMonster) text.AppendLine($"w:{wave.indexWave} - {template.Path}");
            text.AppendLine();
        }
        System.IO.File.AppendAllText(DataFolder.PathOf(File), text.AppendLine(Line).AppendLine().ToString());
    }
}
