namespace Halvane.Game;

/// <summary>What each season of the thread of fate brings along beside its numbers: pictures and words.</summary>
public static class ThreadOfFateHelper
{
    static SeasonTheme Theme => ThreadOfFateSeason.Current.Event.seasonTheme;

    public static string Art(string name) => Seasons.Picture($"events/thread-of-fate/{name}", Theme);

    /// <summary>A text that a season may have in its own words: their key has the theme's name at its end.</summary>
    public static string Text(string key, params object?[] values) => Seasons.Text(key, Theme, values);

    /// <summary>What the player has reached in the part of the event that a tab shows.</summary>
    public static IThreadOfFateDataProvider? GetProvider(ThreadOfFateTabNavigationType tab)
    {
        var data = ThreadOfFateStorage.Instance.Data;
        return tab switch
        {
            ThreadOfFateTabNavigationType.Shop => data._threadOfFateShopData,
            ThreadOfFateTabNavigationType.Gacha => data._threadOfFateGachaData,
            ThreadOfFateTabNavigationType.Mission => data._missionsData,
            ThreadOfFateTabNavigationType.Pass => data._threadOfFateEventPassData,
            ThreadOfFateTabNavigationType.Skin => data._skinData,
            _ => null,
        };
    }
}
