using static Halvane.Game.Battle.ICharacterController.Element;
using static Halvane.Game.Battle.IPassiveSkillInfo.Type;

namespace Halvane.Tools;

/// <summary>All pets. A pet's number sets the stars that it hatches with, and its grade.</summary>
static class PetRoster
{
    /// <summary>The elements of the pets, by their numbers; the unknown ones are not in the game.</summary>
    public static readonly ICharacterController.Element[] Elements =
    [
        wood, water, water, fire, wood, water, fire, water, fire, wood,
        water, wood, fire, wood, fire, water, wood, water, water, fire,
        wood, fire, wood, water, fire, wood, fire, wood, water, water,
        wood, fire, wood, fire, water, wood, water, wood, water, wood,
        wood, fire, water, fire, wood, water, water, fire, wood, water,
        wood, water, fire, wood, fire, fire, water, wood, wood, fire,
        water, water, wood, fire, wood, water, water, fire, wood, fire,
        wood, fire, water, fire, wood, water, wood, water, fire, water,
        fire, wood, fire, water, wood, fire, water, wood, fire, unknown,
        unknown, water, water, wood, fire,
    ];

    public static int StarsOf(int number) => number switch { < 25 => 1, < 45 => 2, < 67 => 3, < 82 => 4, _ => 5 };

    public static IPetInfo.PetGradeRarity GradeOf(int number) => number switch
    {
        < 25 => IPetInfo.PetGradeRarity.R,
        < 45 => IPetInfo.PetGradeRarity.SR,
        < 82 => IPetInfo.PetGradeRarity.SSR,
        _ => IPetInfo.PetGradeRarity.UR,
    };

    /// <summary>The passive skills that pets of an element may learn.</summary>
    public static List<IPassiveSkillInfo.Type> SkillsOf(ICharacterController.Element element) =>
    [
        SwiftHands, Sharpshooter, GreatAmmunition, SteadyAim, ComboStrike, BossFighter,
        .. element switch
        {
            fire => (IPassiveSkillInfo.Type[])[CloseCombat, NearSight, Berserk],
            wood => [EagleEyes, FirstTouch, Fearless],
            _ => [ExploitTheWeak, ExploitTheUnbenefitcal, BossSharpshooter],
        },
    ];
}
