/*
 * Decorates a popup with two counter-rotating rays and a tinted title, both chosen by season.
 * Shine looks the colours up once through SeasonLightColor.Of, then has Light hang each ray on the
 * popup's scrim. Nothing is kept afterwards, so a popup needs one call, and a second would add two
 * more rays.
 */
namespace Halvane.Game;

/// <summary>Two rays that turn behind a popup, in the colours of a season.</summary>
static class SeasonLights
{
    const float TurnSeconds = 60;

    /// <summary>Over bright screens more would look like mud.</summary>
    const float Strength = 0.4f;

    public static void Shine(Popup popup, SeasonTheme season)
    {
        var colours = SeasonLightColor.Of(season);
        // The larger ray goes in first and turns against the smaller one, so the two keep shifting
        // against each other.
        Light(popup, 2300, colours.ColorLight2, -360);
        Light(popup, 1700, colours.ColorLight1, 360);
        // A popup may have no title. The copy made by "with" changes the colour alone and leaves
        // the shared style untouched for other labels.
        if (popup.title is { } title) title.style = title.style with { Color = colours.ColorTitle };
    }

    /// <summary>Behind the panel, and gone with the scrim.</summary>
    static void Light(Popup popup, float side, Color colour, float turn)
    {
        popup.scrim.Holds(Image("ui/opening/rays").Size(side).Centre().Middle().As(out var light));
        light.color = colour.Fade(Strength);
        // One turn of 360 degrees in 60 seconds makes 6 degrees a second, repeated without end;
        // Add lets each turn go on from where the last one stopped. With movesLittle set the ray
        // is still shown but stands still.
        if (!Screens.Current.movesLittle) light.Transform.TurnBy(turn, TurnSeconds).Cycles(-1, CycleMode.Add).InRealTime();
    }
}

/// <summary>The light in which a season is announced: two rays behind the panel, and the title.</summary>
public sealed record SeasonLightColor(SeasonTheme SeasonTheme, Color ColorLight1, Color ColorLight2, Color ColorTitle)
{
    static readonly SeasonLightColor Everyday = new(SeasonTheme.Default, "#ffe9a8", "#ffffff66", Color.White);

    static readonly SeasonLightColor[] All =
    [
        new(SeasonTheme.MoonlitBlessings, "#cfd8ff", "#8f9cf066", "#fff3c4"),
        new(SeasonTheme.WhisperingWind, "#c4f5df", "#7fd6c266", "#e6fff4"),
        new(SeasonTheme.MoonlitVeil, "#d9c8ff", "#8f7be066", "#f4ecff"),
        new(SeasonTheme.Bloodmoon, "#ff9a8a", "#b8304a66", "#ffd9c9"),
        new(SeasonTheme.BlackFridayReady, "#ffc94d", "#3a3a5c99", "#ffe28a"),
        new(SeasonTheme.WovenWinter, "#d6f0ff", "#8fc4f066", "#eefaff"),
        new(SeasonTheme.ChristmasHoliday, "#ff9d8f", "#5fbf7a66", "#fff0c2"),
        new(SeasonTheme.NewYearNewMe, "#ffdf6b", "#ff8fb066", "#fff6cf"),
        new(SeasonTheme.DreamyNight, "#b8b4ff", "#5d5fc966", "#e9e7ff"),
        new(SeasonTheme.OnceUponATime, "#ffd9a0", "#b98be066", "#fff0d6"),
        new(SeasonTheme.LoveInTheAir, "#ffb3cb", "#ff7fa866", "#ffe6ee"),
        new(SeasonTheme.FadingMoonlight, "#c9d4e8", "#7f8fb066", "#f0f4ff"),
        new(SeasonTheme.PetalsBloomInSnow, "#ffd0e0", "#d6ecff66", "#fff0f6"),
        new(SeasonTheme.MischiefCarnival, "#ffb04d", "#9a5fe066", "#ffe9b8"),
        new(SeasonTheme.SpringGarden, "#d2f58f", "#ff9fc066", "#f6ffdc"),
        new(SeasonTheme.SparkleIdols, "#ff9fe6", "#7fd0ff66", "#ffe6fa"),
        new(SeasonTheme.QueenNight, "#e0b0ff", "#6a35a866", "#ffe28a"),
        new(SeasonTheme.SummerGetaway, "#ffe46b", "#5fd6e066", "#fffbd0"),
        new(SeasonTheme.LostIsland, "#9ff0c0", "#3f9f8f66", "#e4ffe9"),
        new(SeasonTheme.TreasureLadderElementalFire, "#ffa060", "#ff5a3c66", "#ffe3c4"),
        new(SeasonTheme.TreasureLadderElementalWood, "#b4ea6f", "#4faf5566", "#eeffd6"),
        new(SeasonTheme.TreasureLadderElementalWater, "#8fd4ff", "#3f8fe066", "#dff3ff"),
    ];

    /// <summary>
    /// The first row with the theme wins. A theme without a row, such as Default, finds null and
    /// gets Everyday, so a new season works before it has colours here.
    /// </summary>
    public static SeasonLightColor Of(SeasonTheme season) => Array.Find(All, light => light.SeasonTheme == season) ?? Everyday;
}
