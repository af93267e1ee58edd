namespace Halvane.Framework;

/// <summary>Writes large counts so that they fit: 1.2K, 3M, or as the language has it.</summary>
public static class NumberText
{
    /// <summary>Never says more than there is.</summary>
    public static string Short(long value, int decimals = 0, bool trimZeros = false)
    {
        var (unit, name) = Texts.LargeUnits.LastOrDefault(unit => unit.Size <= value);
        if (unit == 0) return value.ToString("N0", Texts.Numbers);
        var scale = Math.Clamp(decimals, 0, 2) switch { 0 => 1, 1 => 10, _ => 100 };
        var cut = Math.Truncate(value / unit * scale) / scale;
        return cut.ToString(scale == 1 ? "N0" : trimZeros ? "#,0.##" : scale == 10 ? "N1" : "N2", Texts.Numbers) + name;
    }
}
