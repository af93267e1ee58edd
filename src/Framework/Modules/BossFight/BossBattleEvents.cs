namespace Halvane.Framework;

/// <summary>How far a boss battle that the game plays for the module has come.</summary>
public readonly record struct BossBattleCheckpointEvent(long BattleId, long Damage, int HpBars) : IEvent;

/// <summary>That battle is over.</summary>
public readonly record struct BossBattleEndedEvent(long BattleId, int BossId, long Damage, int HpBars, bool IsQuit, bool IsResultShown = false) : IEvent;
