using System.Runtime;

namespace Halvane.Engine;

/// <summary>
/// Remembers from run to run which code the start and each scene need first, so that other threads compile it before it is
/// needed. Without it, the first sight of the menu would take a tenth of a second longer.
/// </summary>
public static class CodeAhead
{
    static readonly HashSet<string> Begun = [];

    /// <summary>Keeps what is remembered in a folder. Until this is called, nothing is.</summary>
    public static void Keep(string folder) => ProfileOptimization.SetProfileRoot(folder);

    /// <summary>Something begins that needs other code. Only the first time counts: later ones would overwrite it with the little that is still new.</summary>
    public static void Begin(string what)
    {
        lock (Begun) if (!Begun.Add(what)) return;
        ProfileOptimization.StartProfile(what);
    }
}
