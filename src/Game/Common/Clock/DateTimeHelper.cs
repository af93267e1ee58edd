namespace Halvane.Game;

/// <summary>
/// The game's clock. All dates that the game stores, compares, shows or counts down to are server times: what a
/// wall clock shows at UTC−4, wherever the player is.
/// </summary>
public sealed partial class DateTimeHelper : MonoSingletonGlobalScoped<DateTimeHelper>
{
    const int BASE_UTC_HOUR_OFFSET = -4, SANFRANCISCO_UTC_HOUR_OFFSET = -7;

    /// <summary>Where server times are at home. There is no summer time.</summary>
    public TimeZoneInfo ServerTimeZone { get; } = Zone(BASE_UTC_HOUR_OFFSET);

    /// <summary>Where days, weeks and months turn.</summary>
    public TimeZoneInfo SanFranciscoTimeZone { get; } = Zone(SANFRANCISCO_UTC_HOUR_OFFSET);

    public TimeSpan TimeZoneOffsetTimeSpan => ServerTimeZone.BaseUtcOffset;

    /// <summary>Set by the debug panel; nothing depends on it.</summary>
    public bool IsUsingStimulateTime { get; set; }

    public DateTime GetTimeNow() => TimeZoneInfo.ConvertTime(TrustedTime.Current.UtcNow, ServerTimeZone).DateTime;

    public DateTime GetTimeNowSanFrancisco() => TimeZoneInfo.ConvertTime(TrustedTime.Current.UtcNow, SanFranciscoTimeZone).DateTime;

    /// <summary>What a right clock would show where the player is.</summary>
    public DateTime GetTimeNowLocal() => Local(TrustedTime.Current.UtcNow);

    /// <summary>Seconds since the first day of the calendar, for what only needs differences.</summary>
    public double GetTotalsSecondNow() => GetTimeNow().Ticks / (double)TimeSpan.TicksPerSecond;

    public long GetUnixTimeInSecondNow() => TrustedTime.Current.UtcNow.ToUnixTimeSeconds();

    public long GetUnixTimeInMilliSecondsNow() => TrustedTime.Current.UtcNow.ToUnixTimeMilliseconds();

    public long GetUnixTimeInSeconds(DateTime dateTime) => Instant(dateTime).ToUnixTimeSeconds();

    public long GetUnitTimeInMilliSeconds(DateTime dateTime) => Instant(dateTime).ToUnixTimeMilliseconds();

    public DateTime GetServerDateTime(long unixTimeInSeconds) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(unixTimeInSeconds), ServerTimeZone).DateTime;

    public DateTime ConvertFromServerToLocal(DateTime serverDateTime) => Local(Instant(serverDateTime));

    public DateTime FromSanFranciscoToServerTime(DateTime sanFranciscoTime) => TimeZoneInfo.ConvertTime(sanFranciscoTime, SanFranciscoTimeZone, ServerTimeZone);

    public DateTime FromServerToSanFranciscoTime(DateTime serverTime) => TimeZoneInfo.ConvertTime(serverTime, ServerTimeZone, SanFranciscoTimeZone);

    /// <summary>
    /// What is left of a time that began then. None is left where it is still to begin: that was noted by a clock that ran
    /// ahead, and must not keep anybody waiting.
    /// </summary>
    public TimeSpan LeftOf(TimeSpan whole, DateTime begun)
    {
        var passed = GetTimeNow() - begun;
        return passed >= TimeSpan.Zero && passed < whole ? whole - passed : TimeSpan.Zero;
    }

    /// <summary>Asks the network for the time and gives it in the player's zone; false and the device's own where nobody answers.</summary>
    public async Task GetInternetTimeNowAsync(Action<DateTime, bool> onCompleteGetTime)
    {
        var told = TrustedTime.Current.Service is { } service ? await service.Ask(Lifetime) : null;
        onCompleteGetTime(Local(told?.Now ?? DeviceClock.UtcNow), told is not null);
    }

    DateTimeOffset Instant(DateTime serverTime) => TimeZoneInfo.ConvertTimeToUtc(serverTime, ServerTimeZone);

    static DateTime Local(DateTimeOffset instant) => DateTime.SpecifyKind(TimeZoneInfo.ConvertTime(instant, DeviceClock.Zone).DateTime, DateTimeKind.Local);

    static TimeZoneInfo Zone(int hours) => TimeZoneInfo.CreateCustomTimeZone("Atlantic Standard Time", TimeSpan.FromHours(hours), "Atlantic Standard Time", "");
}
