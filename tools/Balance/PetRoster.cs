using static Halvane.Game.Battle.ICharacterController.Element;
using static Halvane.Game.Battle.IPassiveSkillInfo.Type;

namespace Halvane.Tools;

/// <summary>A pet: its number, its name for whoever looks for it here, its element, and the stars that it hatches with.</summary>
/// <param name="Attack">How it fights; most have a steady gun.</param>
/// <param name="HasRhythm">Not where the player, or what it throws, sets its pace: faster guns would bring it nothing.</param>
/// <param name="Misses">Not whose needles always come home: who never misses learns nothing from it.</param>
/// <param name="Learns">Who learns other skills than its element's.</param>
sealed record Pet(int Number, string Name, ICharacterController.Element Element, int Stars, string Attack = "Steady", bool HasRhythm = true, bool Misses = true, List<IPassiveSkillInfo.Type>? Learns = null)
{
    public IPetInfo.PetType Type => IPetInfo.PetType.Pet_00 + Number;

    public IPetInfo.PetGradeRarity Grade => Stars switch
    {
        1 => IPetInfo.PetGradeRarity.R,
        2 => IPetInfo.PetGradeRarity.SR,
        5 => IPetInfo.PetGradeRarity.UR,
        _ => IPetInfo.PetGradeRarity.SSR,
    };

    /// <summary>The passive skills that it may learn.</summary>
    public List<IPassiveSkillInfo.Type> Skills => Learns ?? [.. from skill in PetRoster.SkillsOf(Element)
        where (HasRhythm || skill != SwiftHands) && (Misses || skill != EagleEyes)
        // Fast for a while is as little use to them: they learn to begin well instead.
        select !HasRhythm && skill == Berserk ? FirstTouch : skill];
}

/// <summary>All pets.</summary>
static class PetRoster
{
    /// <summary>Who doesn't shoot teaches the others.</summary>
    static readonly List<IPassiveSkillInfo.Type> SkillsOfHelpers = [Alchemy, Medalist, WealthyMagic, QuickCooldown, TormentExtender, Leadership, InspiringCompanion];

    /// <summary>A Roundabat may learn from all elements, and has one skill that no other pet has. It stands last.</summary>
    static readonly List<IPassiveSkillInfo.Type> SkillsOfRoundabat = [.. SkillsOf(fire).Union(SkillsOf(wood)).Union(SkillsOf(water)), ThirdShot, ChainPower];

    public static readonly Pet[] Pets =
    [
        new(0, "Bumblet", wood, 1),
        new(1, "Bumbolo", water, 1),
        new(2, "Paddlebeak", water, 1, "TailGun"),
        new(3, "Fizzkitten", fire, 1, "Storm"),
        new(4, "Pebblepup", wood, 1),
        new(5, "Puddlehoot", water, 1),
        new(6, "Toffeetoad", fire, 1),
        new(7, "Stormlet", water, 1, "Storm"),
        new(8, "Buttinsky", fire, 1, "Rammer"),
        new(9, "Sprigget", wood, 1),
        new(10, "Lanternfin", water, 1),
        new(11, "Quillow", wood, 1),
        new(12, "Gamblehog", fire, 1, "Dice"),
        new(13, "Mintmoth", wood, 1),
        new(14, "Kindlekit", fire, 1, "Dice"),
        new(15, "Roundabat", water, 1, "Satellite", Learns: SkillsOfRoundabat),
        new(16, "Marshmole", wood, 1),
        new(17, "Snowpip", water, 1),
        new(18, "Sprinklefin", water, 1),
        new(19, "Tickbeetle", fire, 1),
        new(20, "Fetchet", wood, 1, "Fetcher"),
        new(21, "Bombeagle", fire, 1, "Fetcher"),
        new(22, "Archerbill", wood, 1),
        new(23, "Pondwink", water, 1),
        new(24, "Spritzel", fire, 1),
        new(25, "Cobblecub", wood, 2),
        new(26, "Tantrumkin", fire, 2, "Revenge"),
        new(27, "Gulpaca", wood, 2, "Revenge"),
        new(28, "Rookling", water, 2),
        new(29, "Tidepup", water, 2),
        new(30, "Parcelkin", wood, 2, "Giver", Learns: SkillsOfHelpers),
        new(31, "Duckaloon", fire, 2, "Giver"),
        new(32, "Thimblet", wood, 2, Misses: false),
        new(33, "Bouncelot", fire, 2, "Bouncer"),
        new(34, "Ricoshrew", water, 2, "Bouncer"),
        new(35, "Swivowl", wood, 2, "Lookout"),
        new(36, "Crystalope", water, 2, "Tapper", HasRhythm: false),
        new(37, "Compasset", wood, 2, "Tapper", HasRhythm: false),
        new(38, "Teapotamus", water, 2, "Spray"),
        new(39, "Pollenpig", wood, 2, "Spray"),
        new(40, "Hazeldozer", wood, 2),
        new(41, "Slingslug", fire, 2),
        new(42, "Plumette", water, 2, "Fan"),
        new(43, "Hoardster", fire, 2, "Tapper", HasRhythm: false),
        new(44, "Cheermunk", wood, 2, "Encore", HasRhythm: false),
        new(45, "Encorca", water, 3, "Encore", HasRhythm: false),
        new(46, "Nibnewt", water, 3),
        new(47, "Decoyote", fire, 3, "Decoy", HasRhythm: false),
        new(48, "Marionewt", wood, 3, "Decoy"),
        new(49, "Zenguin", water, 3, "Storm"),
        new(50, "Shellter", wood, 3, "Roof", Learns: SkillsOfHelpers),
        new(51, "Plumbear", water, 3),
        new(52, "Wickwren", fire, 3),
        new(53, "Boomeroo", wood, 3, "Returner", HasRhythm: false),
        new(54, "Taptapir", fire, 3, "Tapper", HasRhythm: false),
        new(55, "Lynxlash", fire, 3, "Hunter"),
        new(56, "Skipskink", water, 3),
        new(57, "Mortarmot", wood, 3, "Pointer"),
        new(58, "Leanlemur", wood, 3, "Aimer"),
        new(59, "Maceling", fire, 3, "Tail"),
        new(60, "Gustgoose", water, 3),
        new(61, "Doublebass", water, 3, "Duo"),
        new(62, "Cellotter", wood, 3, "Duo"),
        new(63, "Sootsprite", fire, 3),
        new(64, "Fernfawn", wood, 3),
        new(65, "Brinebun", water, 3, HasRhythm: false),
        new(66, "Frostoat", water, 3, "Spray"),
        new(67, "Markhawk", fire, 4, "Pointer"),
        new(68, "Bamboodle", wood, 4),
        new(69, "Firecrake", fire, 4),
        new(70, "Caterpillow", wood, 4, "Parade"),
        new(71, "Centipeep", fire, 4, "Parade"),
        new(72, "Glimmergnu", water, 4),
        new(73, "Paradillo", fire, 4, "Parade"),
        new(74, "Congaconda", wood, 4, "Parade"),
        new(75, "Moonmanx", water, 4),
        new(76, "Returnip", wood, 4, "Returner", HasRhythm: false),
        new(77, "Swoonswan", water, 4),
        new(78, "Thundermole", fire, 4, "Storm"),
        new(79, "Teslark", water, 4, "Storm"),
        new(80, "Tiltoucan", fire, 4),
        new(81, "Swayfinch", wood, 4),
        new(82, "Ambermink", fire, 5),
        new(83, "Coralcolt", water, 5),
        new(84, "Thornhound", wood, 5),
        new(85, "Lavalamb", fire, 5),
        new(86, "Opaloris", water, 5),
        new(87, "Zephyrhino", wood, 5),
        new(88, "Pointerrier", fire, 5, "Pointer"),
        new(91, "Nebulynx", water, 5),
        new(92, "Auroryx", water, 5),
        new(93, "Jadeagle", wood, 5),
        new(94, "Prismantis", fire, 5, "Prism", HasRhythm: false),
    ];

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
