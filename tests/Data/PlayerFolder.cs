using System.Diagnostics;
using System.IO.Compression;

namespace Halvane.Tests.Data;

/// <summary>A player's files, through one start of the program after another.</summary>
sealed class PlayerFolder : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("halvane-player-").FullName;

    public string Save => this["PlayerInfo3.dat"];

    public string Copy => this["PlayerInfo3.bak"];

    public string this[string name] => Path.Combine(root, name);

    /// <summary>Starts the program up to where the player's data is there, if it can be.</summary>
    /// <param name="before">What is otherwise than usual.</param>
    public HeadlessHost Start(Action<HeadlessHost>? before = null, int seed = 1)
    {
        var host = new HeadlessHost(seed);
        host.World.Lasting<DataFolder>().Root = root;
        before?.Invoke(host);
        host.Finish(DataManager.TaskInit());
        return host;
    }

    /// <summary>Starts the program, does something and ends it as a player does.</summary>
    public void Play(Action<DataManager> act)
    {
        using var host = Start();
        act(DataManager.Instance);
        host.World.Quit();
    }

    /// <summary>Where all tests run at once, another thread may have to wait long for its turn.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    /// <summary>Plays until something holds that another thread does, which lives in real time.</summary>
    public static bool Comes(HeadlessHost host, Func<bool> holds)
    {
        for (var waited = Stopwatch.StartNew(); waited.Elapsed < Patience; Thread.Sleep(1))
        {
            host.Frame();
            if (holds()) return true;
        }
        return false;
    }

    /// <summary>Keeps a file from being written, as a full disk does, until what it returns is disposed of.</summary>
    public static IDisposable Refuse(string path)
    {
        // Where the new file would be written, something else is in the way; a save under way goes first.
        for (; ; Thread.Sleep(1))
            try
            {
                Directory.CreateDirectory(path + ".new");
                return new Ending(() => Directory.Delete(path + ".new"));
            }
            catch (IOException)
            {
            }
    }

    /// <summary>The text of a save.</summary>
    public string Read(string? path = null)
    {
        if (!File.Exists(path ?? Save)) return "";
        using var text = new StreamReader(new GZipStream(File.OpenRead(path ?? Save), CompressionMode.Decompress));
        return text.ReadToEnd();
    }

    public void Write(string text, string? path = null)
    {
        using var file = new StreamWriter(new GZipStream(File.Create(path ?? Save), CompressionLevel.Fastest));
        file.Write(text);
    }

    public void Dispose() => Directory.Delete(root, recursive: true);
}
