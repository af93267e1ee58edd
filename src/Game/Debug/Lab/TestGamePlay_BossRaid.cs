using Halvane.Game.Battle;
using static Halvane.Game.Battle.BossRaidConfig;

namespace Halvane.Game.Debug.Lab;

/// <summary>A raid against any of its bosses. From its results the way leads back to where he was chosen.</summary>
public sealed class TestGamePlay_BossRaid(int bossId) : BossRaidGameplay(bossId)
{
    public static List<BossEntry> Bosses => BattleModes.Read<BossRaidModeInfo>("boss-raid").config.bosses;

    /// <summary>A boss by the name of his wave, such as <c>Boss03</c>.</summary>
    public static BossEntry? Find(string name) => Bosses.Find(boss => NameOf(boss) == name);

    public static string NameOf(BossEntry boss) => boss.bossWavePath.Split('/')[^1];

    protected override DataSubmitScoreBossRaid ResultOf(GamePlayManager battle, BossRaidRunStats stats)
    {
        var result = base.ResultOf(battle, stats);
        result.OnClosed = TestGamePlay.Return;
        return result;
    }
}
