namespace Halvane.Framework;

public static class QuellmarkFramework
{
    /// <summary>What modules compare the version with that they need.</summary>
    public const string Version = "0.46.0";
}
