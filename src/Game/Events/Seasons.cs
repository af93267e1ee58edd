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

    /// <summary>An event's picture, or the one that a season has in its place: of the same name, in a folder named after the theme beside it.</summary>
    public static string Picture(string name, SeasonTheme season)
    {
        if (season == Default || name.LastIndexOf('/') is not (>= 0 and var end)) return name;
        var own = name.Insert(end, $"/{season}");
        return File.Exists(Content.Folder($"art/{own}.svg")) ? own : name;
    }

    /// <summary>A text that a season may have in its own words: their key has the theme's name at its end.</summary>
    public static string Text(string key, SeasonTheme season, params object?[] values) => Texts.Get(season != Default && Texts.Has($"{key}_{season}") ? $"{key}_{season}" : key, values);
}
