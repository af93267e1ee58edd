namespace Halvane.Game;

/// <summary>
/// Things that a newer version has given the player and this one doesn't know. They stay in his save, but nobody meets them until
/// a version knows them again.
/// </summary>
static class UnknownThings
{
    /// <summary>Brings back what is known by now, and sets aside what isn't.</summary>
    public static void SetAside<T>(List<T> things, ref List<T>? unknown, Func<T, bool> isKnown)
    {
        if (unknown is null && things.TrueForAll(isKnown.Invoke)) return;
        List<T> all = [.. things, .. unknown ?? []];
        things.Clear();
        things.AddRange(all.Where(isKnown));
        unknown = things.Count == all.Count ? null : [.. all.Except(things)];
    }
}
