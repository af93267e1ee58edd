using System.Globalization;

namespace Halvane.Framework;

/// <summary>Reads the date header of web answers, a rough clock that every server offers.</summary>
public static class HttpDate
{
    /// <summary>Earlier dates come from servers whose own clock is wrong.</summary>
    public static readonly DateTime MinValid = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public static bool TryParse(string? header, out DateTime utc)
    {
        const DateTimeStyles asUtc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (DateTime.TryParseExact(header?.Trim(), "r", CultureInfo.InvariantCulture, asUtc, out utc) && utc >= MinValid) return true;
        utc = default;
        return false;
    }
}
