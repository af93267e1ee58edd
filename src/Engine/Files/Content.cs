namespace Halvane.Engine;

/// <summary>
/// Where the game's pictures, tables, texts and sounds lie: the project's own folder while it is being worked on,
/// so that a changed file shows at once, else the copy beside the program.
/// </summary>
public static class Content
{
    static readonly Lazy<string> Root = new(Find);

    /// <summary>The path of a folder or file in it, such as <c>art</c> or <c>tables/items.json</c>.</summary>
    public static string Folder(string name) => Path.Combine(Root.Value, name);

    static string Find()
    {
        if (Environment.GetEnvironmentVariable("HALVANE_CONTENT") is { Length: > 0 } named) return named;
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Halvane.slnx"))) return Path.Combine(folder.FullName, "content");
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
