using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>The Unbeaten: each day another of the great ones, whom nobody beats. Who fills the most chests leads the board.</summary>
public sealed class BossThreatData : DungeonEventData
{
    public static readonly MetaEvent<BossThreatData> Event = OnBoard<BossThreatData>(Type.DungeonEvent_BossThreat, "ValueBossThreat", static hub => ref hub._bossThreatData,
        "boss-threat", static () => new BossRaidGameplay(),
        static () => EventRuns.InWeeks("boss-threat", Rules, EventDays.Whole, (2, 4), (4, 4), (6, 4), (8, 4), (10, 4), (12, 4)));

    /// <summary>Three attempts a day.</summary>
    static WSDungeonEventData Rules => new() { currentKey = 3, maxCurrentKey = 3, timeFor1Key = 28800, diamondNeedToRestoreFullKey = 30 };

    public override int levelUnlocked => GameInformation.instance.bossThreatUnlockLevel;

    /// <summary>A usual flight of the player's own team reaches a third of it.</summary>
    public override int ScoreToBeat => BossRaidGameplay.ScoreAfter(seconds: 1200);

    public override string myName => Texts.Get("Dungeons/BossThreat");

    public override string myDescription => Texts.Get(RemainedTimeSpan.TotalDays > 1 ? "Dungeons/BossThreat_Text" : "Dungeons/BossThreat_LastText", Texts.Get($"Foe/{(IEnemyController.TypeEnemy)BossOfToday}/Name"));

    /// <summary>They take turns through the year.</summary>
    public override int BossOfToday => BossRaidGameplay.Bosses[(timeToActive.DayOfYear + DaysSinceStart) % BossRaidGameplay.Bosses.Count].bossId;
}

public sealed partial class MetaEventHubData
{
    public BossThreatData? _bossThreatData;
}
