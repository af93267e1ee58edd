using Halvane.Game.Battle;
using static Halvane.Game.Battle.BossRaidConfig;

namespace Halvane.Game.Debug.Lab;

/// <summary>A raid against any of its bosses, beside all events. From its results the way leads back to where he was chosen.</summary>
public sealed class TestGamePlay_BossRaid(int bossId) : BossRaidGameplay
{
    public override DungeonEventData? Data => null;

    public override MainMenuDefaultScene LeadsTo => MainMenuDefaultScene.Home;

    protected override int BossId => bossId;

    protected override Action OnClosed => TestGamePlay.Return;

    /// <summary>A boss by the name of his wave, such as <c>Boss03</c>.</summary>
    public static BossEntry? Find(string name) => Bosses.Find(boss => NameOf(boss) == name);

    public static string NameOf(BossEntry boss) => boss.bossWavePath.Split('/')[^1];
}
