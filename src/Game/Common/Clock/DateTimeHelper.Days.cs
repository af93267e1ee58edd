namespace Halvane.Game;

// The game's own days, weeks and months. They turn at 02:00 where the reset zone is: at 05:00 server time.
public sealed partial class DateTimeHelper
{
    const int SANFRANCISCO_OFFSET_HOURS_FOR_RESET = 2;

    /// <summary>How long after midnight of its zone the day turns.</summary>
    public TimeSpan OffsetResetTimeSanFrancisco { get; } = TimeSpan.FromHours(SANFRANCISCO_OFFSET_HOURS_FOR_RESET);

    public DateTime NextResetDaySanFranciscoTime => GetTimeNowSanFrancisco().NextDay(OffsetResetTimeSanFrancisco);

    public DateTime NextResetWeekSanFranciscoTime => GetTimeNowSanFrancisco().NextStartOfWeek(OffsetResetTimeSanFrancisco);

    public DateTime NextResetMonthSanFranciscoTime => GetTimeNowSanFrancisco().NextStartOfMonth(OffsetResetTimeSanFrancisco);

    public TimeSpan RemainTimeNextDayInSanFranciscoTime
    {
        get
        {
            var now = GetTimeNowSanFrancisco();
            return now.NextDay(OffsetResetTimeSanFrancisco) - now;
        }
    }

    /// <summary>Whether a time belongs to another game day than now, be it an earlier or a later one. No date counts as another day.</summary>
    public bool IsNewDaySanFranciscoTime(DateTime targetServerTime) => IsNewDaySanFranciscoTime(targetServerTime, GetTimeNow());

    public bool IsNewDaySanFranciscoTime(DateTime targetServerTime, DateTime comparedServerTime) =>
        targetServerTime.IsMinDateTime() || comparedServerTime.IsMinDateTime() || GameDay(targetServerTime) != GameDay(comparedServerTime);

    /// <summary>The same for weeks, which begin on Monday.</summary>
    public bool IsNewWeekSanFranciscoTime(DateTime targetServerTime) =>
        targetServerTime.IsMinDateTime() || GameDay(targetServerTime).NextStartOfWeek() != GameDay(GetTimeNow()).NextStartOfWeek();

    public bool IsNewMonthSanFranciscoTime(DateTime targetServerTime) =>
        targetServerTime.IsMinDateTime() || GameDay(targetServerTime).NextStartOfMonth() != GameDay(GetTimeNow()).NextStartOfMonth();

    /// <summary>Which seven days of the month it is, counted from 1.</summary>
    public int GetCurrentWeek() => (GetTimeNow().Day - 1) / 7 + 1;

    DateTime GameDay(DateTime serverTime) => (FromServerToSanFranciscoTime(serverTime) - OffsetResetTimeSanFrancisco).Date;
}
