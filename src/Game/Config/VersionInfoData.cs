namespace Halvane.Game;

/// <summary>Which versions of the game may still play, as the remote configuration says it.</summary>
public sealed record VersionInfoData
{
    public string minimumRequiredVersion = "", newestVersion = "";
    public List<string> buggyVersions = [];

    /// <summary>The number of this build. A save remembers which one played it last and is brought up to date by it.</summary>
    public static string fullVersionCode => "40024";
}
