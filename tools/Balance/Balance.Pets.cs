namespace Halvane.Tools;

static partial class Balance
{
    /// <summary>What a shot of a starting pet takes: with two of them flying along, about a sixth of what the ship does.</summary>
    public const float PetDamage = 20;

    public const float PetVolleysPerSecond = 1.6f;

    /// <summary>How much harder pets of a better grade hit, beside the stars that they hatch with.</summary>
    public static float PetDamageOf(IPetInfo.PetGradeRarity grade) => PetDamage + 3 * (int)grade;
}
