using System.Globalization;

namespace Halvane.Game;

// The remote configuration. It can be read at any time: as long as nothing has come from afar, the code's defaults hold.
public static partial class BackendServices
{
    /// <summary>A value by its <see cref="RemoteConfigKey"/>; empty when nobody has set it.</summary>
    public static string GetValueRemoteConfig(string key) =>
        (Now.IsInitialized ? Now.Backend!.ValueOf(key) : null) ?? Now.Defaults[key];

    /// <summary>The same as a whole number; the smallest there is when nobody has set it. One from afar that is no number does not count.</summary>
    public static int GetIntValueRemoteConfig(string key) =>
        long.TryParse(GetValueRemoteConfig(key), CultureInfo.InvariantCulture, out var number)
        || long.TryParse(Now.Defaults[key], CultureInfo.InvariantCulture, out number) ? (int)number : int.MinValue;

    /// <summary>The same as a switch: on when it is true or 1.</summary>
    public static bool GetBoolValueRemoteConfig(string key) =>
        GetValueRemoteConfig(key) is var value && (value.Equals("true", StringComparison.OrdinalIgnoreCase) || value == "1");

    /// <summary>Sets what a value is as long as nothing comes from afar.</summary>
    public static void FakeDefaultKey(string key, string value) => Now.Defaults[key] = value;
}
