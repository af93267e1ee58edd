namespace Halvane.Game;

public static partial class Constant
{
    /// <summary>A reward that grows by a step every so many levels.</summary>
    public static int GetGoldRewardProgressScale(int baseGold, int level, int offset, int levelCondition = 5) =>
        levelCondition == 0 ? offset : offset + baseGold * (level / levelCondition);

    /// <summary>The next multiple of an interval, or the number itself if it is one.</summary>
    public static int CeilToNearestInterval(float d, int multiplier) => multiplier * (int)MathF.Ceiling(d / multiplier);

    public static T RandomEnumValue<T>() where T : struct, Enum => World.Current.Random.GetItems(Enum.GetValues<T>(), 1)[0];

    /// <summary>The Monday of a date's week.</summary>
    public static DateTime GetFirstDayOfWeek(DateTime date) => date.Date.AddDays(-((int)date.DayOfWeek + 6) % 7);

    /// <summary>A large number as people read it.</summary>
    public static string convertMoneyToLocalLocale(double money) => $"{money:N0}";

    public static string ToFixed(float number, int decimals) => number.ToString($"N{decimals}");
}
