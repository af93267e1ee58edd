namespace Halvane.Game;

// How pets grow: 10 levels for each star, then they must evolve.
public sealed partial class PetData
{
    public const int levelMax = 70, levelEvolutionMax = 7;

    /// <summary>The experience that leads to the next level; -1 where there is none.</summary>
    public static int ExpNeedToUpLevel(int level) => level switch
    {
        < 0 or >= levelMax => -1,
        < 30 => 200 * level,
        < 40 => 10_000 + 1_000 * (level - 30),
        < 50 => 25_000 + 2_000 * (level - 40),
        < 60 => 60_000 + 5_000 * (level - 50),
        _ => 145_000 + 20_000 * (level - 60),
    };

    /// <summary>The level at which a pet of so many stars can only evolve; -1 where it never need.</summary>
    public static int NextLvToEvolve(int levelEvolution) => levelEvolution is >= 0 and < levelEvolutionMax ? 10 * levelEvolution : -1;

    public static bool CanEvolve(int levelEvolution, int level) => level == NextLvToEvolve(levelEvolution);

    public static bool IsMaxLevel(int level) => level >= levelMax;

    public static bool IsMaxLevelEvolution(int levelEvolution) => levelEvolution >= levelEvolutionMax;

    /// <summary>What another star costs; -1 where there is none.</summary>
    public static int GoldNeedToEvolve(int levelEvolution) => At([0, 1_000, 3_000, 50_000, 250_000, 500_000, 2_200_000], levelEvolution);

    /// <summary>How many pets of the same stars it takes.</summary>
    public static int PetsSacrificeNeedToEvolve(int levelEvolution) => At([0, 1, 2, 3, 4, 5, 6], levelEvolution);

    /// <summary>What the next level of a passive skill costs.</summary>
    public static int GoldNeedToUpgradePassiveSkill(int skillLevel) => At([0, 200_000, 400_000, 1_000_000, 2_400_000, 7_200_000], skillLevel);

    /// <summary>What new skills for a pet cost, by how many it keeps; -1 for more than it can.</summary>
    public static int DiamondNeedToRerollPassiveSkill(int kept) => At([50, 100, 200, 400, 600], kept);

    /// <summary>How many of its skills a pet may keep while it gets new ones.</summary>
    public static int MaxSkillCanBeLocked(int levelEvolution) => Math.Min(levelEvolution - 1, 3);

    /// <summary>All that a pet has learned up to where it is.</summary>
    public static int TotalExpEarned(int level, int exp)
    {
        for (var passed = 1; passed < level; passed++) exp += Math.Max(0, ExpNeedToUpLevel(passed));
        return exp;
    }

    static int At(ReadOnlySpan<int> table, int index) => index >= 0 && index < table.Length ? table[index] : -1;
}
