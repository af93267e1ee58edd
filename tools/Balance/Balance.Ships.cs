namespace Halvane.Tools;

static partial class Balance
{
    /// <summary>What one shot of a starting ship takes, and how many volleys it fires a second.</summary>
    public const float GunDamage = 100, VolleysPerSecond = 4;

    /// <summary>How much harder ships of a better grade hit, beside the stars that they come with.</summary>
    public static float GunDamageOf(MountGradeRarity grade) => GunDamage + 8 * (grade - MountGradeRarity.R);

    public static int StarsOf(MountGradeRarity grade) => Math.Min((int)grade, 3);

    /// <summary>In percent, of every shot.</summary>
    public const float CriticalChance = 5;

    public const int HighestShipLevel = 200;

    /// <summary>
    /// Gold, and as much experience, from a level to the next. Those of the first star leave enough for the second one when it is
    /// due, those of the third for the fourth. Those of the second star climb fast, since they ask for nothing but gold, and chapter 3
    /// brings a level and a half of it with each stage.
    /// </summary>
    public static int ShipLevelCost(int level) => level switch
    {
        0 => 0,
        _ when level < ShipLevelCap[0] => 250 + 50 * level,
        _ when level < ShipLevelCap[2] => Math.Max(Math.Min(220 * level - 600, 3600), 50 * level + level * level),
        _ => 50 * level + 2 * level * level,
    };

    /// <summary>
    /// Element shards for a level, and for each star from the first on. Gold alone lifts a ship to the end of its second star:
    /// by then its player knows the Dungeon.
    /// </summary>
    public static int ShardsOfLevel(int level) => level <= ShipLevelCap[1] ? 0 : level / 10;

    public static readonly int[] ShardsOfStar = [0, 0, 20, 60, 120, 240, 400];

    /// <summary>The stars that wake a ship's passive skills and team bonuses, and what those bonuses give in percent.</summary>
    public static readonly int[] StarsOfPassives = [1, 2, 4, 5, 6, 7];

    public static readonly (int Stars, IBonusEffectInfo.Target Target, float Percent)[] TeamBonuses =
        [(3, IBonusEffectInfo.Target.PARTNER, 3), (6, IBonusEffectInfo.Target.PET, 6), (7, IBonusEffectInfo.Target.TEAM, 10)];

    public const int HighestSkillLevel = 5;
}
