using System.Globalization;

namespace Halvane.Framework;

/// <summary>major.minor.patch, of a module or of the framework.</summary>
public readonly record struct ModuleVersion(int Major, int Minor, int Patch) : IComparable<ModuleVersion>
{
    /// <summary>Missing parts are 0, and what stands behind a '-' or '+' doesn't count.</summary>
    public static bool TryParse(string? text, out ModuleVersion version)
    {
        version = default;
        if (string.IsNullOrWhiteSpace(text)) return false;
        var parts = text.Trim().Split('-', '+')[0].Split('.');
        if (parts.Length > 3) return false;
        Span<int> numbers = stackalloc int[3];
        for (var i = 0; i < parts.Length; i++)
            if (!int.TryParse(parts[i], NumberStyles.None, CultureInfo.InvariantCulture, out numbers[i])) return false;
        version = new(numbers[0], numbers[1], numbers[2]);
        return true;
    }

    /// <summary>Whether one version will do for another; any does where none is required.</summary>
    public static bool IsAtLeast(string? available, string? required) => string.IsNullOrWhiteSpace(required)
        || TryParse(available, out var has) && TryParse(required, out var needs) && has.CompareTo(needs) >= 0;

    public int CompareTo(ModuleVersion other) => (Major, Minor, Patch).CompareTo((other.Major, other.Minor, other.Patch));

    public override string ToString() => $"{Major}.{Minor}.{Patch}";
}
