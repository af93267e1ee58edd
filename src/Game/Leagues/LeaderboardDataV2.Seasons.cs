using System.Globalization;

namespace Halvane.Game;

// The league's weeks are counted from its first.
public sealed partial class LeaderboardDataV2
{
    /// <summary>The league's first Monday, and that of the leagues as they are cut now.</summary>
    public const long startEndlessTimeStamp = 1616385600, startEndlessNewTimeStamp = 1723420800;

    public const long offsetEndlessTimeDurationEachSeason = 604800;

    [JsonMapperIgnore] bool isToldOfOddClock;

    public int GetSeasonPassedFromStart(bool showLog = false)
    {
        var passed = (int)Math.Abs((endTimeFromServer - startEndlessTimeStamp) / offsetEndlessTimeDurationEachSeason);
        if (showLog) Log.Info($"Current season end {endTimeFromServer} | Passed = {passed}");
        return passed;
    }

    /// <summary>The same for the week that is flown now: it lasts until the day turns, some hours after midnight.</summary>
    public int SeasonOfThisWeek => GetSeasonPassedFromNewStart(at: DateTimeHelper.Instance.GetTimeNow() - DayTurns);

    /// <summary>How long after the server's midnight the game's day turns.</summary>
    static TimeSpan DayTurns => DateTimeHelper.Instance.FromSanFranciscoToServerTime(DateTimeHelper.Instance.NextResetDaySanFranciscoTime).TimeOfDay;

    /// <summary>-1 before the first.</summary>
    public int GetSeasonPassedFromNewStart(bool showLog = false, DateTime? at = null)
    {
        // Seasons turn by the server's wall clock.
        var now = new DateTimeOffset(at ?? DateTimeHelper.Instance.GetTimeNow(), TimeSpan.Zero).ToUnixTimeSeconds();
        if (now < startEndlessNewTimeStamp)
        {
            // It is asked many times a second.
            if (!isToldOfOddClock) Log.Error($"New League not start yet ||| Current {now}");
            isToldOfOddClock = true;
            return -1;
        }
        var passed = (int)((now - startEndlessNewTimeStamp) / offsetEndlessTimeDurationEachSeason);
        if (showLog) Log.Info($"[League] Season Passed New = ({now} - {startEndlessNewTimeStamp}) / {offsetEndlessTimeDurationEachSeason} = {passed}");
        return passed;
    }

    /// <summary>How long a season lasts, such as <c>2d, 03:04:05</c>.</summary>
    public static string ConvertSecondsToDate(string seconds)
    {
        var time = TimeSpan.FromSeconds(double.Parse(seconds, CultureInfo.InvariantCulture));
        return time.Days > 0 ? $"{time.Days}d, {time:hh\\:mm\\:ss}" : $"{time:hh\\:mm\\:ss}";
    }
}
