namespace Halvane.Tests.Data;

/// <summary>A player's files, through one start of the program after another.</summary>
sealed class PlayerFolder : IDisposable
{
    readonly string root = Path.Combine(Path.GetTempPath(), "halvane-player", Guid.NewGuid().ToString("N"));

    public PlayerFolder() => Directory.CreateDirectory(root);

    public string Save => this["PlayerInfo3.dat"];

    public string Copy => this["PlayerInfo3.bak"];

    public string this[string name] => Path.Combine(root, name);

    /// <summary>Starts the program up to where the player's data is there, if it can be.</summary>
    public HeadlessHost Start()
    {
        var host = new HeadlessHost(seed: 1);
        host.World.Lasting<DataFolder>().Root = root;
        host.Finish(DataManager.TaskInit());
        return host;
    }

    /// <summary>Plays a little and ends the program as a player does.</summary>
    public void Play(Action<DataManager> act)
    {
        using var host = Start();
        act(DataManager.Instance);
        host.World.Quit();
    }

    public void Dispose() => Directory.Delete(root, recursive: true);
}
