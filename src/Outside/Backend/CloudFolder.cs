/*
 * Maps the game's cloud paths to files below one root folder. Each operation first awaits the
 * backend's answer, which may be slow or fail with an IOException, then looks at the cancellation,
 * and only then touches the disk. A call that fails or is cancelled by that point has changed
 * nothing.
 */
using Halvane.Game;

namespace Halvane.Outside;

/// <summary>Keeps the game's cloud files in a folder of this machine.</summary>
sealed class CloudFolder(string root, Backend backend) : ICloudFiles
{
    public async Task<byte[]?> Download(string path, CancellationToken cancel = default)
    {
        await backend.Answer();
        cancel.ThrowIfCancellationRequested();
        if (!File.Exists(PathOf(path))) return null;
        var content = File.ReadAllBytes(PathOf(path));
        // Half a file plays a broken download. The half is rounded down, so 5 bytes become 2.
        return backend.Manner == Manner.Wrong ? content[..(content.Length / 2)] : content;
    }

    public async Task Upload(string path, byte[] content, CancellationToken cancel = default)
    {
        await backend.Answer();
        cancel.ThrowIfCancellationRequested();
        SafeFile.Write(PathOf(path), content);
    }

    public async Task<bool> Replace(string path, byte[] content, string known, CancellationToken cancel = default)
    {
        await backend.Answer();
        cancel.ThrowIfCancellationRequested();
        // A missing file gets a fixed mark instead of one from MarkOf, so a caller who passes that
        // mark creates the file only where none is yet.
        if ((File.Exists(PathOf(path)) ? ICloudFiles.MarkOf(File.ReadAllBytes(PathOf(path))) : "") != known) return false;
        SafeFile.Write(PathOf(path), content);
        return true;
    }

    public async Task Delete(string path, CancellationToken cancel = default)
    {
        await backend.Answer();
        cancel.ThrowIfCancellationRequested();
        if (File.Exists(PathOf(path))) File.Delete(PathOf(path));
    }

    public async Task DeleteAll(string start, CancellationToken cancel = default)
    {
        await backend.Answer();
        cancel.ThrowIfCancellationRequested();
        if (!Directory.Exists(root)) return;
        // The start is compared as text, not as a folder: "a/1" also takes "a/10/x". The list is
        // complete before the first deletion, so deleting does not disturb the search.
        foreach (var file in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Where(file => file.StartsWith(PathOf(start), StringComparison.Ordinal)).ToArray()) File.Delete(file);
    }

    /// <summary>Ids from elsewhere are part of these paths, and must not lead out of the folder.</summary>
    string PathOf(string path)
    {
        // Dots are resolved before the comparison, and the separator keeps a neighbour such as
        // "cloud2" from passing for "cloud".
        var full = Path.GetFullPath(Path.Combine(root, path));
        return full.StartsWith(Path.GetFullPath(root) + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? full : throw new IOException($"No cloud file can be called '{path}'");
    }
}
