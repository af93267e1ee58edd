namespace Halvane.Framework;

/// <summary>The time by which campaigns run. It never goes back, not even from one run of the game to the next.</summary>
public interface IModuleClock
{
    DateTime UtcNow { get; }

    /// <inheritdoc cref="ITimeService.IsTrusted"/>
    bool IsTrusted { get; }

    /// <summary>Counted from 1970; each begins at the game's own hour.</summary>
    long GameDay { get; }

    DateTime GameDayStartUtc(long day);

    /// <summary>Until the next day begins; nothing on a campaign's last one, as nobody should wait for another.</summary>
    TimeSpan? UntilNextDay(DateTime endUtc)
    {
        var next = GameDayStartUtc(GameDay + 1);
        return next >= endUtc ? null : next > UtcNow ? next - UtcNow : TimeSpan.Zero;
    }
}

public static class UnixTime
{
    public static long FromDateTime(DateTime time) =>
        new DateTimeOffset(time.Kind == DateTimeKind.Unspecified ? DateTime.SpecifyKind(time, DateTimeKind.Utc) : time.ToUniversalTime()).ToUnixTimeSeconds();

    public static DateTime ToDateTime(long unixSeconds) => DateTimeOffset.FromUnixTimeSeconds(unixSeconds).UtcDateTime;
}

/// <param name="store">Asked each time, since the records behind it may be replaced.</param>
sealed class ModuleClock(ITimeService time, Func<CampaignStore> store, ModuleRuntimeOptions options) : IModuleClock
{
    public const long SecondsPerDay = 86400;

    readonly ITimeService time = time ?? throw new ArgumentNullException(nameof(time));

    public DateTime UtcNow => UnixTime.ToDateTime(NowUnix);

    public bool IsTrusted => time.IsTrusted;

    public long NowUnix
    {
        get
        {
            var (known, now) = (store().Index.Clock, UnixTime.FromDateTime(time.UtcNow));
            if (time.IsTrusted) Trust(known, now);
            // A device's clock runs ahead only so far of a time that was certain.
            else if (options.MaxUntrustedClockLeadSeconds > 0 && known.LastTrustedNow > 0) now = Math.Min(now, known.LastTrustedNow + options.MaxUntrustedClockLeadSeconds);
            if (known.MaxNow >= now) return known.MaxNow;
            store().MarkIndexDirty();
            return known.MaxNow = now;
        }
    }

    public long GameDay
    {
        get
        {
            var day = FloorDiv(NowUnix - options.DayResetOffsetSeconds, SecondsPerDay);
            var known = store().Index.Clock;
            if (known.MaxGameDay >= day) return known.MaxGameDay;
            store().MarkIndexDirty();
            return known.MaxGameDay = day;
        }
    }

    public long GameDayStartUnix(long day) => options.DayResetOffsetSeconds + day * SecondsPerDay;

    public DateTime GameDayStartUtc(long day) => UnixTime.ToDateTime(GameDayStartUnix(day));

    public static long FloorDiv(long value, long divisor) => value / divisor - (value % divisor != 0 && value < 0 != divisor < 0 ? 1 : 0);

    void Trust(ClockSave known, long now)
    {
        if (known.LastTrustedNow >= now) return;
        // Until a first certain time, the device's clock held alone: set years ahead, it would end all campaigns to come.
        if (known.LastTrustedNow == 0 && known.MaxNow > now) (known.MaxNow, known.MaxGameDay) = (now, long.MinValue);
        known.LastTrustedNow = now;
        store().MarkIndexDirty();
    }
}
