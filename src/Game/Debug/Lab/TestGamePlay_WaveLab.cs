using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Lab;

/// <summary>One wave, again and again.</summary>
public sealed class TestGamePlay_WaveLab(Template wave) : LabBattle(FoeIn(wave))
{
    const string Folder = "Waves/";
    const int Times = 50;

    /// <summary>The names of all waves of monsters, such as <c>Monster_05/Crowd</c>.</summary>
    public static IEnumerable<string> Waves => from wave in Template.All where IsWave(wave) orderby wave.Path select wave.Path[Folder.Length..];

    public static Template? Find(string name) => Template.FindOrNull(Folder + name) is { } wave && IsWave(wave) ? wave : null;

    public override bool IsBossOnlyRun => false;

    public override async Routine InstallWaves(GamePlayManager battle)
    {
        battle.waveManager.indexWaveToFightBoss = Times;
        await NextFrame;
    }

    public override async Routine<List<WaveMonsterInfo>> DrawWaves(WaveManager waves, int stage)
    {
        await NextFrame;
        return [new() { indexWave = 1, listWaveMonster = [wave] }];
    }

    static bool IsWave(Template wave) => wave.Path.StartsWith(Folder) && wave.Prototype.Get<WaveController>() is not null && TestGamePlay_BossLab.Find(wave.Path[Folder.Length..]) is null;

    static IEnemyController.TypeEnemy FoeIn(Template wave) => UtilityForWaveManager.MonstersOf(wave).FirstOrDefault()?.Prototype.Get<IEnemyController>()?.typeEnemy ?? default;
}
