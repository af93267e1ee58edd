namespace Halvane.Engine;

/// <summary>Where the player's own files lie: one folder for each user of the machine, or the one a test or a setting names.</summary>
public sealed class DataFolder
{
    /// <summary>
    /// Where nothing else is said: the system's place for such data, or what <c>HALVANE_DATA</c> names. It is only named here:
    /// who can't make it must be able to say so.
    /// </summary>
    public static string Usual => Environment.GetEnvironmentVariable("HALVANE_DATA") is { Length: > 0 } named
        ? named
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Halvane");

    public string Root { get; set; } = Usual;

    /// <summary>The full path of a file in the running world's folder.</summary>
    public static string PathOf(string name) => Path.Combine(World.Current.Lasting<DataFolder>().Root, name);
}
