using System.Globalization;

namespace Halvane.Framework;

/// <summary>Writes large counts so that they fit: 1.2K, 3M.</summary>
public static class NumberText
{
    /// <summary>Never says more than there is.</summary>
    public static string Short(long value, int decimals = 0, bool trimZeros = false)
    {
        if (value < 1_000) return value.ToString("N0", Texts.Numbers);
        var (unit, suffix) = value switch
        {
            < 1_000_000 => (1_000L, "K"),
            < 1_000_000_000 => (1_000_000L, "M"),
            < 1_000_000_000_000 => (1_000_000_000L, "B"),
            _ => (1_000_000_000_000L, "T"),
        };
        var scale = Math.Clamp(decimals, 0, 2) switch { 0 => 1, 1 => 10, _ => 100 };
        var scaled = value / unit * scale + value % unit * scale / unit;
        var fraction = scale == 1 ? "" : (scaled % scale).ToString(CultureInfo.InvariantCulture).PadLeft(scale == 10 ? 1 : 2, '0');
        if (trimZeros) fraction = fraction.TrimEnd('0');
        return string.Create(CultureInfo.InvariantCulture, $"{scaled / scale}{(fraction == "" ? "" : Texts.Numbers.NumberDecimalSeparator)}{fraction}{suffix}");
    }
}
