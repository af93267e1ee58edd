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
            (CountdownTimeFormat.Normal3_DDHHMMSS, 0) => $"{Hours($"{time:hh}")} {Minutes($"{time:mm}")} {Seconds($"{time:ss}")}",
            (CountdownTimeFormat.Normal3_DDHHMMSS, _) => $"{Days($"{time:dd}")} {Hours($"{time:hh}")} {Minutes($"{time:mm}")}",
            (CountdownTimeFormat.Upper2_DH, 0) => Hours(time.Hours).ToUpperInvariant(),
            (CountdownTimeFormat.Upper2_DH, _) => $"{Days(time.Days)} {Hours(time.Hours)}".ToUpperInvariant(),
            (CountdownTimeFormat.Normal2_MS, _) => $"{Minutes($"{(int)time.TotalMinutes:00}")} {Seconds($"{time:ss}")}",
            (CountdownTimeFormat.NormalDayFull3_DDHHMMSS, _) => $@"{LongDays($"{time:dd}")} {time:hh\:mm\:ss}",
            (CountdownTimeFormat.NormalDayShort3_DDHHMMSS, _) => $@"{Days($"{time:dd}")} {time:hh\:mm\:ss}",
            (CountdownTimeFormat.Short3_HHMMSS, _) or (CountdownTimeFormat.OnlyDay, 0) => $@"{(int)time.TotalHours:00}:{time:mm\:ss}",
            (CountdownTimeFormat.OnlyDay, _) => LongDays(time.Days),
            (CountdownTimeFormat.Adaptive_HMS, 0) => Writing.Roughly(time),
            (CountdownTimeFormat.Short2_Adaptive_Animation, _) => time switch
            {
                { Days: > 0 } => $"{Days($"{time:dd}")}{colon}{Hours($"{time:hh}")}",
                { Hours: > 0 } => $"{Hours($"{time:hh}")}{colon}{Minutes($"{time:mm}")}",
                _ => $"{Minutes($"{time:mm}")}{colon}{Seconds($"{time:ss}")}",
            },
            _ => " ",
        };
    }

    static string LongDays(object number) => Texts.Get("Theme/LongDays", number);

    static string Days(object number) => Texts.Get("Theme/Days", number);

    static string Hours(object number) => Texts.Get("Theme/Hours", number);

    static string Minutes(object number) => Texts.Get("Theme/Minutes", number);

    static string Seconds(object number) => Texts.Get("Theme/Seconds", number);
}
