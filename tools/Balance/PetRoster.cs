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

    /// <summary>The passive skills that a pet may learn.</summary>
    public static List<IPassiveSkillInfo.Type> SkillsOf(int number) => number switch
    {
        15 => SkillsOfRoundabat,
        30 or 50 => SkillsOfHelpers,
        // Their player, or what they throw, sets their pace.
        36 or 37 or 43 or 44 or 45 or 47 or 53 or 54 or 65 or 76 or 94 => [.. SkillsOf(Elements[number]).Where(static skill => skill != SwiftHands)],
        _ => SkillsOf(Elements[number]),
    };

    /// <summary>Who doesn't shoot teaches the others.</summary>
    static List<IPassiveSkillInfo.Type> SkillsOfHelpers => [Alchemy, Medalist, WealthyMagic, QuickCooldown, TormentExtender, Leadership, InspiringCompanion];

    static List<IPassiveSkillInfo.Type> SkillsOf(ICharacterController.Element element) =>
    [
        SwiftHands, Sharpshooter, GreatAmmunition, SteadyAim, ComboStrike, BossFighter,
        .. element switch
        {
            fire => (IPassiveSkillInfo.Type[])[CloseCombat, NearSight, Berserk],
            wood => [EagleEyes, FirstTouch, Fearless],
            _ => [ExploitTheWeak, ExploitTheUnbenefitcal, BossSharpshooter],
        },
    ];

    /// <summary>A Roundabat may learn from all elements, and has one skill that no other pet has. It stands last.</summary>
    static List<IPassiveSkillInfo.Type> SkillsOfRoundabat =>
        [.. SkillsOf(fire).Union(SkillsOf(wood)).Union(SkillsOf(water)), ThirdShot, ChainPower];

    /// <summary>How a pet fights; most have a steady gun.</summary>
    public static string AttackOf(int number) => number switch
    {
        12 or 14 => "Dice",
        3 or 7 or 49 or 78 or 79 => "Storm",
        38 or 39 or 66 => "Spray",
        33 or 34 => "Bouncer",
        53 or 76 => "Returner",
        61 or 62 => "Duo",
        2 => "TailGun",
        59 => "Tail",
        35 or 42 => "Aimer",
        15 => "Satellite",
        57 or 67 or 88 => "Pointer",
        8 => "Rammer",
        55 => "Hunter",
        36 or 37 or 43 or 54 => "Tapper",
        44 or 45 => "Encore",
        26 or 27 => "Revenge",
        47 or 48 => "Decoy",
        50 => "Roof",
        20 or 21 => "Fetcher",
        30 or 31 => "Giver",
        70 or 71 or 73 or 74 => "Parade",
        94 => "Prism",
        _ => "Steady",
    };
}
