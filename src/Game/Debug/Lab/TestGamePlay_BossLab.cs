using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Lab;

/// <summary>One boss, at once. When it is beaten, the way leads back to where it was chosen.</summary>
public sealed class TestGamePlay_BossLab(Template bossWave) : LabBattle(BossOf(bossWave)!.typeEnemy)
{
    const string Folder = "Waves/";

    /// <summary>The names of all bosses, such as <c>Boss03</c>: whoever comes alone in a wave.</summary>
    public static IEnumerable<string> Bosses => from wave in Template.All where wave.Path.StartsWith(Folder) && BossOf(wave) is not null orderby wave.Path select wave.Path[Folder.Length..];

    public static Template? Find(string name) => Template.FindOrNull(Folder + name) is { } wave && BossOf(wave) is not null ? wave : null;

    public override bool IsBossLab => true;

    public override Template? BossWaveOf(GamePlayModeInfo rules, int stage) => bossWave;

    public override void OnBoss(IBossController boss)
    {
        base.OnBoss(boss);
        if (boss is BossWithBehaviorController { IsPlanned: true } planned) GamePlayManager.Instance.SceneObject.Add(new FightPanel { boss = planned });
    }

    public override bool TakesOver(WaveManager waves, bool hasKillBoss)
    {
        if (hasKillBoss) TestGamePlay.Return();
        return hasKillBoss;
    }

    public static IBossController? BossOf(Template wave) =>
        wave.Prototype.Get<WaveController>() is { monsters: [{ UnitTemplate: { } unit }] } ? unit.Prototype.Get<IBossController>() : null;
}
