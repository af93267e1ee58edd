/*
 * Builds a new effect for each call, in the world or under a UI anchor, and schedules its
 * destruction after the lifetime that its library entry names.
 */
namespace Halvane.Framework;

/// <summary>Shows each effect for its time. Of two libraries with the same key, the later one is asked.</summary>
public sealed class PooledVfxService : IVFXService
{
    readonly List<VfxLibrary> libraries = [];

    public void Play(string key, Vector3 worldPosition)
    {
        if (Find(key) is { } entry) EndLater(entry.EffectTemplate.Spawn(worldPosition), entry);
    }

    public void PlayOnUI(string key, RectTransform anchor)
    {
        // An anchor that is already destroyed gets no effect, and no library is searched for it.
        if (!anchor.IsDestroyed && Find(key) is { } entry) EndLater(anchor.SceneObject.Add(entry.EffectTemplate.Build()), entry);
    }

    public void RegisterLibrary(VfxLibrary library)
    {
        if (!libraries.Contains(library)) libraries.Add(library);
    }

    public void UnregisterLibrary(VfxLibrary library) => libraries.Remove(library);

    /// <summary>
    /// A library without the key yields null, and the search goes on to the one registered before
    /// it.
    /// </summary>
    VfxLibrary.Entry? Find(string key) =>
        libraries.AsEnumerable().Reverse().Select(library => library.Find(key)).FirstOrDefault(found => found is not null);

    static void EndLater(SceneObject effect, VfxLibrary.Entry entry) => Background.After(entry.Lifetime, effect.Destroy);
}
