/*
 * Tells how levelling or evolving a pet, or improving or rerolling its passive skill, has ended.
 * Three of the records hand their gold price to a common base, so that a caller can ask for cost,
 * success and lack of gold without knowing the kind. The reroll stands apart, since it counts
 * diamonds and may carry an error. Each record has its own reasons: when both flags are false,
 * only the status says why.
 */
using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>What making a pet stronger would bring, or has brought, or why it can't be.</summary>
/// <param name="goldNeeded">What it costs.</param>
public abstract record PetUpgradeResult(int goldNeeded)
{
    public abstract bool IsSuccessful { get; }

    /// <summary>Only the gold is missing.</summary>
    public abstract bool IsShortOfGold { get; }
}

/// <summary>
/// The price is held twice, here and as goldNeeded in the base. A with expression that changes one
/// leaves the other as it was.
/// </summary>
public sealed record LevelingPetResult(LevelingPetResult.Status status, int newLevel, int newExp, int goldNeedToLeveling) : PetUpgradeResult(goldNeedToLeveling)
{
    public enum Status { Unknown, Successful, ErrorFromServer, NotEnoughGold, NotEnoughPetSacrifice, PetSacrificeIsBeingEquipped, PetSacrificeIsBeingLocked, CanEvolve }

    public override bool IsSuccessful => status == Status.Successful;

    public override bool IsShortOfGold => status == Status.NotEnoughGold;
}

/// <param name="listPassiveSkillUnlocked">What it has learned; empty as long as it has not evolved.</param>
public sealed record EvolvePetResult(
    EvolvePetResult.Status status, int newLevel, int newLevelEvolution, int newLevelCap, int goldNeedToEvolve, IReadOnlyList<PassiveSkillDetail> listPassiveSkillUnlocked)
    : PetUpgradeResult(goldNeedToEvolve)
{
    public enum Status
    {
        Unknown, Successful, ErrorFromServer, NotEnoughGold, CanNotEvolve, NotEnoughPetSacrifice, PetSacrificeIsBeingEquipped, PetSacrificeIsBeingLocked,
        PetSacrificeIsNotEqualLevelEvolution,
    }

    public override bool IsSuccessful => status == Status.Successful;

    public override bool IsShortOfGold => status == Status.NotEnoughGold;
}

public sealed record UpgradePassiveSkillPetResult(UpgradePassiveSkillPetResult.Status status, int newLevel, int goldNeedToUpgrade) : PetUpgradeResult(goldNeedToUpgrade)
{
    /// <summary>
    /// The numbers differ between the kinds: NotEnoughGold is 2 here, but 3 for levelling and
    /// evolving. Compare by name, and cast no Status to another.
    /// </summary>
    public enum Status
    {
        Unknown, Successful, NotEnoughGold, ErrorFromServer, IndexSkillIsWrong, IndexSkillIsMax, IndexSkillIsNotUnlocked, PassiveSkillIsNull, NotEnoughPetSacrifice,
        PetSacrificeIsBeingEquipped, PetSacrificeIsBeingLocked, PetSacrificeIsNotSameType,
    }

    public override bool IsSuccessful => status == Status.Successful;

    public override bool IsShortOfGold => status == Status.NotEnoughGold;
}

public sealed record RerollPassiveSkillPetResult(RerollPassiveSkillPetResult.Status status, int diamondNeeded, WSError? error = null)
{
    public enum Status
    {
        Unknown, Successful, NotEnoughDiamond, ErrorFromServer, IndexSkillIsWrong, NotEnoughPetSacrifice, PassiveSkillIsNull, PetSacrificeIsBeingEquipped,
        PetSacrificeIsBeingLocked, PetSacrificeIsNotSameType,
    }
}
