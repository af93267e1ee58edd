namespace Halvane.Engine.Art;

/// <summary>
/// Remembers from run to run which pictures a scene asked for only once it stood: those of the player's own ship, of today's
/// offers, of panels that are made as they are needed. The next time they are fetched with the scene's own.
/// </summary>
sealed class LatePictures(string folder)
{
    /// <summary>Those that were asked for most recently; so what is no longer shown is forgotten at last.</summary>
    const int Most = 100;

    /// <summary>For how long a scene is only arriving.</summary>
    const float Seconds = 3;

    readonly List<string> names = [];
    string scene = "";
    double end;

    string PathOf(string scene) => Path.Combine(folder, string.Join('-', scene.Split('/')));

    public IEnumerable<string> Of(string scene)
    {
        try
        {
            return File.Exists(PathOf(scene)) ? File.ReadAllLines(PathOf(scene)) : [];
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // Another game may be writing it. Then they come late once more.
            return [];
        }
    }

    /// <summary>The scene stands.</summary>
    public void Begin(string scene)
    {
        names.Clear();
        (this.scene, end) = (scene, World.Current.Clock.RealNow + Seconds);
    }

    public void Note(string name)
    {
        if (World.Current.Clock.RealNow < end) names.Add(name);
    }

    /// <summary>Called once a frame: writes them down as soon as the scene has arrived.</summary>
    public void Turn()
    {
        if (names.Count == 0 || World.Current.Clock.RealNow < end) return;
        Write(PathOf(scene), [.. names], Of(scene));
        names.Clear();
    }

    // Apart from Turn, which would otherwise make room for what this captures in every frame.
    static void Write(string path, string[] late, IEnumerable<string> before) => Task.Run(() =>
    {
        try
        {
            File.WriteAllLines(path, late.Concat(before).Distinct().Take(Most));
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // On a full disk they come late each time.
        }
    });
}
