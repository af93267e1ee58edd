using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>The pilots' looks: a ship's number times 100 and a number of its own, so that a new one fits in.</summary>
public enum EMountRadevavoDkinId
{
    None = 0,
    RadevavoDkinDefault_00 = 1,
    RadevavoDkinDefault_01 = 100,
    RadevavoDkinDefault_02 = 200,
    RadevavoDkinDefault_03 = 300,
    RadevavoDkinDefault_04 = 400,
    RadevavoDkinDefault_05 = 500,
    RadevavoDkinDefault_06 = 600, RadevavoDkinFrostPetal_06, RadevavoDkinStarryNightIdol_06,
    RadevavoDkinDefault_07 = 700, RadevavoDkinSlumberParty_07,
    RadevavoDkinDefault_08 = 800, RadevavoDkinColdEmber_08, RadevavoDkinChickenEmpress_08,
    RadevavoDkinDefault_09 = 900, RadevavoDkinSnowWhite_09, RadevavoDkinWalkInTheRain_09,
    RadevavoDkinDefault_10 = 1000, RadevavoDkinPolarRadiance_10,
    RadevavoDkinDefault_11 = 1100, RadevavoDkinWisteriaDream_11,
    RadevavoDkinDefault_12 = 1200,
    RadevavoDkinDefault_13 = 1300, RadevavoDkinVioletNoblesse_13,
    RadevavoDkinDefault_14 = 1400, RadevavoDkinCloverGrace_14, RadevavoDkinCarrotPrincess_14,
    RadevavoDkinDefault_15 = 1500, RadevavoDkinNaughtyAngel_15, RadevavoDkinStarryNight_15,
    RadevavoDkinDefault_16 = 1600, RadevavoDkinWinterlume_16, RadevavoDkinQueenOfHearts_16, RadevavoDkinTrailOfAcorn_16,
    RadevavoDkinDefault_17 = 1700, RadevavoDkinSweetDate_17, RadevavoDkinAzureSkyIdol_17,
    RadevavoDkinDefault_18 = 1800, RadevavoDkinSunwashedParadise_18,
}

/// <summary>How rare a look is.</summary>
public enum EMountRadevavoDkinTier { None = 0, Rare = 1, Epic = 2, Legend = 3, Mythic = 4 }

/// <summary>A pilot's look as the tables describe it.</summary>
public sealed class MountRadevavoDkinInfo
{
    public EMountRadevavoDkinId SkinId { get; init; }

    /// <summary>None for everyday clothes.</summary>
    public EMountRadevavoDkinTier SkinTier { get; init; }

    /// <summary>The pilot in it: <c>people/kit-puddles</c>.</summary>
    public string Pilot { get; init; } = "";

    /// <summary>What it changes about the ship's large picture, such as the small pilot on it. Everyday clothes change nothing.</summary>
    public string Portrait { get; init; } = "";

    /// <summary>What it changes about the ship that flies; most change nothing.</summary>
    public string Ship { get; init; } = "";

    /// <summary>What it gives to the ship, and more with each further copy.</summary>
    public StatModifier[] Stats { get; init; } = [];

    public string SkinTitle => Texts.Get(SkinTier == EMountRadevavoDkinTier.None ? "Costume/Everyday" : $"Costume/{SkinId}/Name");

    public string Text => Texts.Get($"Costume/{SkinId}/Text");

    public Grade Frame => (Grade)Math.Max(0, (int)SkinTier - 1);

    /// <summary>A number of the ship with all that the look changes about it.</summary>
    public float Change(EStatType stat, float number, int level) => Stats.Where(one => one.Stat == stat).Aggregate(number, (now, one) => one.Change(now, level));
}

public static class MountRadevavoDkinLocalization
{
    public static string LocalizedString(EMountRadevavoDkinTier tier) => tier == EMountRadevavoDkinTier.None ? "" : Texts.Get($"MountPetDetail/RadevavoDkin{tier}Label");
}

/// <summary>A look that the player has won; each further copy makes it stronger.</summary>
public sealed class MountRadevavoDkinData
{
    public const int MaxLevel = 5;

    public EMountRadevavoDkinId _skinId;
    public int _level;

    public MountRadevavoDkinData() { }

    public MountRadevavoDkinData(EMountRadevavoDkinId skinId, int level) => (_skinId, _level) = (skinId, level);

    public EMountRadevavoDkinId SkinId => _skinId;

    public int Level => Math.Clamp(_level, 1, MaxLevel);

    public void UpgradeLevel(int levels) => _level += levels;
}
