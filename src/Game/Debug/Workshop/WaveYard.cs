using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Workshop;

/// <summary>
/// A battle in which the same wave comes again and again, for those who draw one: <c>--scene Waves/Monster_01/Crowd</c>
/// shows it, with <c>--autopilot</c> against somebody who can fly.
/// </summary>
public static class WaveYard
{
    const int Times = 50;

    public static void Begin(Template wave)
    {
        QuickStart.Fight("story", 1);
        Background.Start(async () =>
        {
            await Until(static () => GamePlayManager.Instance is { IsStarted: true });
            var waves = GamePlayManager.Instance.waveManager;
            waves.listWaveMonsterInfo = [new() { indexWave = 1, listWaveMonster = [wave] }];
            waves.indexWaveToFightBoss = Times;
        });
    }
}
