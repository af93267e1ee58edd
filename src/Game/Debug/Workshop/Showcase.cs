namespace Halvane.Game.Debug.Workshop;

/// <summary>
/// All there is of a kind, some of it on each page. Whatever has a template or a row in a table is there at once:
/// <c>--scene Guns</c> shows all guns, <c>--scene Guns:Saws,Wool</c> those two.
/// </summary>
/// <param name="Name">Of the scene.</param>
/// <param name="APage">How many stand on one.</param>
/// <param name="All">Their names, in the order in which they are shown.</param>
/// <param name="Show">Sets a page up.</param>
public sealed record Showcase(string Name, int APage, Func<IEnumerable<string>> All, Func<string[], SceneObject> Show)
{
    static readonly Showcase[] Known = [ShipPage.Showcase, GunPage.Showcase, SideGunPage.Showcase, PetPage.Showcase, MonsterPage.Showcase];

    /// <summary>Those that the workshop has among its pages, one for each kind.</summary>
    public static IEnumerable<(string Name, Template Page)> FirstPages => from one in Known select (one.Name, new Template($"Workshop/{one.Name}", () => one.Show([.. one.All().Take(one.APage)])));

    /// <summary>The scene that turns the pages of a showcase; null where none has that name.</summary>
    /// <param name="wanted">Such as <c>Guns</c>, or <c>Guns:Saws,Wool</c>.</param>
    public static Template? Find(string wanted)
    {
        var (name, only) = wanted.Split(':') is [var first, var rest] ? (first, rest.Split(',')) : (wanted, null);
        return Array.Find(Known, one => one.Name == name) is { } found ? Workshop.Of(wanted, () => found.Pages(only)) : null;
    }

    (string, Template)[] Pages(string[]? only)
    {
        var names = All().ToArray();
        if (only is not null)
        {
            if (Array.Find(only, one => !names.Contains(one)) is { } unknown) Log.Error($"{Name} has no '{unknown}', only {string.Join(", ", names)}.");
            names = [.. only.Intersect(names)];
        }
        return [.. from page in names.Chunk(APage) select (string.Join(", ", page), PageOf(page))];
    }

    Template PageOf(string[] names) => new($"Scenes/{Name}:{string.Join(',', names)}", () => Show(names));
}
