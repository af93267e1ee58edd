namespace Halvane.Engine;

/// <summary>Where things lie that can be made again at any time, for each user of the machine.</summary>
public static class CacheFolder
{
    public static string Of(string name)
    {
        try
        {
            return Directory.CreateDirectory(Path.Combine(DataFolder.Usual, "cache", name)).FullName;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // Somebody without a home plays too.
            return Directory.CreateTempSubdirectory($"halvane-{name}-").FullName;
        }
    }
}
