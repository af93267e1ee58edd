using System.Globalization;

namespace Halvane.Game;

/// <summary>How far a time can be believed.</summary>
public enum TimeTrust { None, Likely, Sure }

/// <summary>
/// Remembers from one start to the next what time it was. A clock that goes on from there is right, as far as anybody can tell. One that
/// has jumped may have been turned, or the player was away: it is sure once it has gone on for a night.
/// </summary>
sealed class ClockDiary
{
    [OfDevice] const string KnownSetting = "clock_known", DoubtedSetting = "clock_doubted";

    static readonly TimeSpan
        // Two systems that share a machine may disagree by some hours.
        Slip = TimeSpan.FromDays(1),
        // Most who play come back sooner.
        Absence = TimeSpan.FromDays(2),
        Pause = TimeSpan.FromDays(7),
        Holiday = TimeSpan.FromDays(21),
        Night = TimeSpan.FromHours(6),
        // Whoever only looks away should not wait for it to be written.
        Unwritten = TimeSpan.FromMinutes(30);

    /// <summary>The last time that was right, and the one to which the clock has jumped from there.</summary>
    DateTime? known = Read(KnownSetting) ?? DateTimeHelper.LastNotedUtc, doubted = Read(DoubtedSetting);

    /// <summary>The network has told it.</summary>
    public void Keep(DateTime now)
    {
        if (known is not { } before || (now - before).Duration() > Unwritten) Write(KnownSetting, known = now);
        if (doubted is not null) Write(DoubtedSetting, doubted = null);
    }

    /// <summary>Looks at what the device's own clock shows.</summary>
    public TimeTrust Judge(DateTime now)
    {
        if (known is not { } before || GoesOn(before, now, Absence) || doubted is { } jump && GoesOn(jump, now, Pause) && now - jump > Night)
        {
            Keep(now);
            return TimeTrust.Sure;
        }
        if (doubted is not { } since || !GoesOn(since, now, Pause)) Write(DoubtedSetting, doubted = now);
        return now > before && now < before + Holiday ? TimeTrust.Likely : TimeTrust.None;
    }

    static bool GoesOn(DateTime from, DateTime now, TimeSpan atMost) => now > from - Slip && now < from + atMost;

    static DateTime? Read(string key) =>
        DateTime.TryParse(StoredSettings.GetString(key), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date) ? date : null;

    static void Write(string key, DateTime? date)
    {
        if (date is { } some) StoredSettings.SetString(key, some.ToString("O", CultureInfo.InvariantCulture));
        else StoredSettings.DeleteKey(key);
    }
}
