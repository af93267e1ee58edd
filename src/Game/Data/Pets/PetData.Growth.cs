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
}
