/*
 * Carries the outcome of feeding a ship, giving it a star or raising a skill: a status, and the
 * values that go with it.
 */
using Halvane.Game.Battle;

namespace Halvane.Game;

public sealed record FeedMountResult(FeedMountResult.Status status, int newLevel, int newExp)
{
    /// <summary>
    /// Successful is 5 here but 1 in the other two enums, so their numbers can't be exchanged.
    /// </summary>
    public enum Status { Unknown = 0, NotEnoughSoulStone, NotEnoughGold, NotBeSummonedYet, MaxLevel, Successful, ErrorFromServer }
}

/// <summary>What another star brings.</summary>
public sealed record EvolveMountResult(
    EvolveMountResult.Status status, int newLevelEvolution = 0, float newAtkPower = 0, float newLevelCap = 0,
    List<PassiveSkillDetail>? listPassiveSkillUnlocked = null, List<BonusEffectDetail>? listBonusEffectUnlocked = null)
{
    public enum Status { Unknown = 0, Successful, ErrorFromServer, NotEnoughSoulStone, NotEnoughGold, NotEnoughDiamond, NotBeSummonedYet, MaxLevelEvolution, NotEnoughElementShard, HiddenMount }
}

/// <summary>
/// The level stays -1 when the check ends before it looks at the level; for a skill at its maximum
/// it is the level already reached.
/// </summary>
public sealed record UpgradeSkillMountResult(UpgradeSkillMountResult.Status status, int newLevel = -1)
{
    public enum Status { Unknown = 0, Successful, ErrorFromServer, NotBeSummonedYet, NotEnoughGold, NotEnoughSoulStone, IndexSkillIsWrong, IndexSkillIsMax, IndexSkillIsNotUnlocked, SkillIsNull }
}
