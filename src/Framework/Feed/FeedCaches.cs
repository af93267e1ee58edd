/*
 * Stores feed files under relative names with forward slashes, on disk or in memory. The feed
 * client reads from it at start and before each download, and writes to it once a whole feed has
 * been accepted.
 */
namespace Halvane.Framework;

/// <summary>Keeps files of a feed by their relative paths.</summary>
public interface IFeedCache
{
    byte[]? Read(string name);

    void Write(string name, byte[]? bytes);

    void Delete(string name);

    IReadOnlyList<string> List();
}

public sealed class FileFeedCache(string root) : IFeedCache
{
    /// <summary>What is not finished yet.</summary>
    public const string TempSuffix = ".new";

    readonly string root = Path.GetFullPath(root);

    /// <summary>One that can't be read counts as missing, and is fetched again.</summary>
    public byte[]? Read(string name)
    {
        // Stands outside the try on purpose: an unsafe name throws, while a file that fails to
        // open gives null.
        var path = PathOf(name);
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public void Write(string name, byte[]? bytes) => SafeFile.Write(PathOf(name), bytes ?? []);

    public void Delete(string name) => File.Delete(PathOf(name));

    /// <summary>
    /// Backslashes become slashes so that the names equal those in the index; the client's clean-up
    /// compares the two and would otherwise delete live files. Unfinished ".new" files are left
    /// out.
    /// </summary>
    public IReadOnlyList<string> List() => !Directory.Exists(root) ? [] :
    [
        .. Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Where(static path => !path.EndsWith(TempSuffix, StringComparison.Ordinal))
            .Select(path => Path.GetRelativePath(root, path).Replace('\\', '/')),
    ];

    /// <summary>
    /// "campaigns/a.json" becomes root, "campaigns" and "a.json", joined with the platform's
    /// separator. Names with "..", ":" or a backslash throw.
    /// </summary>
    string PathOf(string name) => FeedRules.IsSafePath(name) ? Path.Combine([root, .. name.Split('/')]) : throw new ArgumentException($"unsafe cache file name: {name}", nameof(name));
}

/// <summary>Forgets with the program.</summary>
public sealed class MemoryFeedCache : IFeedCache
{
    readonly Dictionary<string, byte[]> files = [];

    public byte[]? Read(string name) => files.GetValueOrDefault(name);

    public void Write(string name, byte[]? bytes) => files[name] = bytes ?? [];

    public void Delete(string name) => files.Remove(name);

    public IReadOnlyList<string> List() => [.. files.Keys];
}
