namespace Halvane.Game;

/// <summary>How popups of events and announcements are dressed. The numbers come from outside and stay.</summary>
public enum SeasonTheme
{
    Default = 0,
    MoonlitBlessings = 14, WhisperingWind, MoonlitVeil, Bloodmoon, BlackFridayReady, WovenWinter, ChristmasHoliday, NewYearNewMe,
    DreamyNight, OnceUponATime, LoveInTheAir, FadingMoonlight, PetalsBloomInSnow, MischiefCarnival, SpringGarden, SparkleIdols, QueenNight,
    SummerGetaway, LostIsland,
    TreasureLadderElementalFire = 1001, TreasureLadderElementalWood, TreasureLadderElementalWater,
}
