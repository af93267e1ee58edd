using static Halvane.Game.EMountRadevavoDkinId;
using static Halvane.Game.EMountRadevavoDkinTier;
using static Halvane.Game.EStatType;

namespace Halvane.Tools;

/// <summary>Something else for a pilot to wear.</summary>
/// <param name="Look">How its pictures are called.</param>
/// <param name="Bonus">What it raises, by so many percent a level.</param>
sealed record Costume(EMountRadevavoDkinId Skin, string Look, EMountRadevavoDkinTier Tier, EStatType Bonus, float Percent)
{
    /// <summary>It changes the whole ship, also in battle.</summary>
    public bool DressesShip { get; init; }

    /// <summary>It is won in a season, and the shop doesn't have it.</summary>
    public bool IsPrize { get; init; }
}

/// <summary>All costumes; first clothes are called everyday and add nothing.</summary>
static class CostumeRoster
{
    public static readonly Costume[] Costumes =
    [
        new(RadevavoDkinFrostPetal_06, "freya-snowdrop", Epic, AttackPercent, 0.5f),
        new(RadevavoDkinStarryNightIdol_06, "freya-chorus", Mythic, AttackPercent, 2),
        new(RadevavoDkinSlumberParty_07, "lulla-party", Legend, AttackPercent, 1) { DressesShip = true, IsPrize = true },
        new(RadevavoDkinChickenEmpress_08, "marigold-empress", Mythic, AttackPercent, 2) { DressesShip = true, IsPrize = true },
        new(RadevavoDkinSnowWhite_09, "kit-whiteout", Epic, AttackSpeedPercent, 0.5f),
        new(RadevavoDkinWalkInTheRain_09, "kit-puddles", Legend, AttackPercent, 1),
        new(RadevavoDkinPolarRadiance_10, "ondine-polar", Mythic, AttackPercent, 2) { DressesShip = true, IsPrize = true },
        new(RadevavoDkinWisteriaDream_11, "ren-wisteria", Legend, AttackPercent, 1) { DressesShip = true, IsPrize = true },
        new(RadevavoDkinCloverGrace_14, "tilly-clover", Epic, CriticalChance, 0.5f),
        new(RadevavoDkinCarrotPrincess_14, "tilly-crunch", Mythic, AttackPercent, 2),
        new(RadevavoDkinNaughtyAngel_15, "lilith-angel", Mythic, AttackPercent, 2),
        new(RadevavoDkinStarryNight_15, "lilith-opening", Legend, AttackSpeedPercent, 1),
        new(RadevavoDkinWinterlume_16, "hazel-lantern", Legend, AttackPercent, 1),
        new(RadevavoDkinQueenOfHearts_16, "hazel-tarts", Mythic, AttackPercent, 2),
        new(RadevavoDkinSweetDate_17, "aurelia-strawberry", Legend, AttackPercent, 1),
        new(RadevavoDkinAzureSkyIdol_17, "aurelia-encore", Mythic, AttackPercent, 2),
    ];
}
