using static Halvane.Game.SeasonTheme;

namespace Halvane.Game;

/// <summary>What the time of the year makes of live events: a sign hangs on them, and they may have words of their own.</summary>
public static class Seasons
{
    /// <summary>Four weeks each, from the first Monday of the year on.</summary>
    static readonly SeasonTheme[] Year =
    [
        NewYearNewMe, LoveInTheAir, PetalsBloomInSnow, SpringGarden, OnceUponATime, SparkleIdols, SummerGetaway,
        LostIsland, WhisperingWind, MoonlitBlessings, MischiefCarnival, WovenWinter, ChristmasHoliday,
    ];

    /// <param name="moon">Counted from 0, also beyond the year.</param>
    public static SeasonTheme OfMoon(int moon) => Year[(moon % Year.Length + Year.Length) % Year.Length];

    /// <summary>The picture that hangs on a season's events; empty for one without.</summary>
    public static string SignOf(SeasonTheme season) => Year.Contains(season) ? $"ui/season/signs#{season}" : "";

    /// <summary>A text that a season may have in its own words: their key has the theme's name at its end.</summary>
    public static string Text(string key, SeasonTheme season, params object?[] values) => Texts.Get(season != Default && Texts.Has($"{key}_{season}") ? $"{key}_{season}" : key, values);
}
