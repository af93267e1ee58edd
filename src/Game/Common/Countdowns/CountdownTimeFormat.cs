namespace Halvane.Game;

/// <summary>How a <see cref="CountdownTimer"/> writes the time that is left.</summary>
public enum CountdownTimeFormat
{
    None, Normal3_DDHHMMSS, Upper2_DH, Normal2_MS, NormalDayFull3_DDHHMMSS, NormalDayShort3_DDHHMMSS, Short3_HHMMSS, OnlyDay, Adaptive_HMS,
    Short2_Adaptive_Animation,
}

public static class CountdownTimeFormats
{
    /// <summary>Takes the room of a colon and shows none.</summary>
    public const string DarkColon = "<color=#00000000>:</color>";

    extension(CountdownTimeFormat format)
    {
        /// <param name="colon">What stands between the two parts of the blinking form.</param>
        public string Write(TimeSpan time, string colon = ":") => (format, time.Days) switch
        {
            (CountdownTimeFormat.Normal3_DDHHMMSS, 0) => $"{time.Hours:00}h {time.Minutes:00}m {time.Seconds:00}s",
            (CountdownTimeFormat.Normal3_DDHHMMSS, _) => $"{time.Days:00}d {time.Hours:00}h {time.Minutes:00}m",
            (CountdownTimeFormat.Upper2_DH, 0) => $"{time.Hours}H",
            (CountdownTimeFormat.Upper2_DH, _) => $"{time.Days}D {time.Hours}H",
            (CountdownTimeFormat.Normal2_MS, _) => $"{(int)time.TotalMinutes:00}m {time.Seconds:00}s",
            (CountdownTimeFormat.NormalDayFull3_DDHHMMSS, _) => $@"{time.Days:00} days {time:hh\:mm\:ss}",
            (CountdownTimeFormat.NormalDayShort3_DDHHMMSS, _) => $@"{time.Days:00}d {time:hh\:mm\:ss}",
            (CountdownTimeFormat.Short3_HHMMSS, _) or (CountdownTimeFormat.OnlyDay, 0) => $@"{(int)time.TotalHours:00}:{time:mm\:ss}",
            (CountdownTimeFormat.OnlyDay, _) => $"{time.Days} days",
            (CountdownTimeFormat.Adaptive_HMS, 0) => time switch
            {
                { Hours: > 0 } => $"{time.Hours}h",
                { Minutes: > 0 } => $"{time.Minutes}m",
                _ => $"{time.Seconds}s",
            },
            (CountdownTimeFormat.Short2_Adaptive_Animation, _) => time switch
            {
                { Days: > 0 } => $"{time.Days:00}d{colon}{time.Hours:00}h",
                { Hours: > 0 } => $"{time.Hours:00}h{colon}{time.Minutes:00}m",
                _ => $"{time.Minutes:00}m{colon}{time.Seconds:00}s",
            },
            _ => " ",
        };
    }
}
