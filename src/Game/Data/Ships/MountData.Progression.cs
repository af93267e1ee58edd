/*
 * Answers what a ship's next step costs and how strong the ship is, from fixed tables by stars or
 * skill level and from the configuration's tables by ship level. Costs of a single step go through
 * At, which gives -1 outside a table, so callers must test for that before they pay or compare.
 * MaxLevelOfEvolution clamps the stars instead, and the sums for calling a ship add up the first
 * entries of the evolving tables.
 */
namespace Halvane.Game;

// What ships' levels, stars and skills cost. -1 stands where there is no next step.
public sealed partial class MountData
{
    public const int LevelEvolutionMax = 7, OldLevelEvolutionMax = 5, PityLevelEvolution = 3;
    public const int AchivementPellit100LevelCompareValue = 100, AchivementPellit50LevelCompareValue = 50, AchivementPellit5StarsCompareValue = 5;

    // By stars.
    static readonly float[] growthValue = [0, 50, 60, 70, 80, 90, 110, 130];
    /// <summary>
    /// The index is the stars held, the value the highest level they allow: 3 stars stop at level
    /// 45. MaxLevelOfEvolution clamps to LevelEvolutionMax, so that index must exist.
    /// </summary>
    static readonly int[] levelNeedToEvolve = [0, 10, 25, 45, 70, 100, 140, 200];
    /// <summary>
    /// The index is the stars before the step: going from 2 to 3 takes 150. Index 7 lies outside
    /// and gives -1.
    /// </summary>
    static readonly int[] soulStoneNeedToEvolve = [30, 50, 150, 450, 1350, 1600, 1800];
    static readonly int[] goldNeedToEvolve = [5000, 10000, 20000, 50000, 100000, 200000, 500000];

    // By the skill's level.
    static readonly int[] goldNeedToUpgradePassiveSkill = [0, 200000, 400000, 1000000, 2400000];
    static readonly int[] soulStoneNeedToUpgradePassiveSkill = [0, 100, 200, 500, 1200];
    static readonly int[] goldNeedToUpgradeActiveSkill = [0, 300000, 1200000, 2000000, 3000000];
    static readonly int[] soulStoneNeedToUpgradeActiveSkill = [0, 100, 200, 1200, 2000];

    /// <summary>
    /// The -1 past the last entry ends the loop in Feed, which goes on only while the need is above
    /// 0.
    /// </summary>
    public static int ExpNeedToUpLevel(int level) => At(GameInformation.instance.ShipDataConfig.expNeedToUpLevel, level);

    public static int GoldNeedToUpLevel(int level) => At(GameInformation.instance.ShipDataConfig.goldNeedToUpLevel, level);

    public static float GrowthValue(int evolution) => evolution >= 0 && evolution < growthValue.Length ? growthValue[evolution] : -1;

    /// <summary>The highest level with so many stars.</summary>
    public static int MaxLevelOfEvolution(int evolution) => levelNeedToEvolve[Math.Clamp(evolution, 0, LevelEvolutionMax)];

    public static float GetMaxLevelCapAtThisEvolution(int evolution) => MaxLevelOfEvolution(evolution);

    public static bool IsMaxLevel(int level, int evolution) => level >= MaxLevelOfEvolution(evolution);

    public static bool IsMaxLevelEvolution(int evolution) => evolution >= LevelEvolutionMax;

    public static int NumSoulStonesNeedToEvolve(IMountInfo.MountType type, int evolution) => At(soulStoneNeedToEvolve, evolution);

    public static int GoldNeedToEvolve(int evolution) => At(goldNeedToEvolve, evolution);

    /// <summary>What calling a ship with so many stars needs: all that its stars would have cost.</summary>
    public static int GetNumSoulStoneToUnlock(int evolution) => soulStoneNeedToEvolve.Take(evolution).Sum();

    public static int NumShardNeedToUnlock(IMountInfo.MountType type, int evolution) => GetNumSoulStoneToUnlock(evolution);

    /// <summary>
    /// For 3 stars 5000 + 10000 + 20000 = 35000; for 0 or less, nothing.
    /// </summary>
    public static int GetGoldToUnlock(int evolution) => goldNeedToEvolve.Take(evolution).Sum();

    public static int GoldNeedToUpgradePassiveSkill(int skillLevel) => At(goldNeedToUpgradePassiveSkill, skillLevel);

    public static int SoulStoneNeedToUpgradePassiveSkill(int skillLevel) => At(soulStoneNeedToUpgradePassiveSkill, skillLevel);

    public static int GoldNeedToUpgradeActiveSkill(int skillLevel) => At(goldNeedToUpgradeActiveSkill, skillLevel);

    public static int SoulStoneNeedToUpgradeActiveSkill(int skillLevel) => At(soulStoneNeedToUpgradeActiveSkill, skillLevel);

    /// <summary>The attack of a ship if it had that level and those stars.</summary>
    public static float GetAtkPowerOfMountAtLevel(MountDetail? ship, int level, int evolution)
    {
        if (ship?.myInfo is not { GunInfo: { } gun } info) return 0;
        // Growth is a percentage of the basic damage for each level: damage 100, growth 50 and
        // level 10 give 100 + 100 * 50 * 10 / 100 = 600.
        var power = gun.basicDamage + gun.basicDamage * info.GetGrowthValueAtEvolution(evolution) * level / 100;
        // The VIP percentage applies to the grown attack, so 20 percent turns 600 into 720.
        return power + power * MountDetail.CurrentVipAtkBonusPercent / 100;
    }

    static int At(IReadOnlyList<int> table, int index) => index >= 0 && index < table.Count ? table[index] : -1;
}
