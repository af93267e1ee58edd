namespace Halvane.Framework;

/// <summary>Plays sounds as effects of the game. Of two libraries with the same key, the later one is asked.</summary>
public sealed class AudioSourceSfxService : ISFXService
{
    readonly List<SfxLibrary> libraries = [];

    public void Play(string key)
    {
        var entry = libraries.AsEnumerable().Reverse().Select(library => library.Find(key)).FirstOrDefault(found => found is not null);
        if (entry is { Clips.Count: > 0 }) Sounds.Play(entry.Clips[World.Current.Random.Next(entry.Clips.Count)], entry.Volume);
    }

    public void RegisterLibrary(SfxLibrary library)
    {
        if (!libraries.Contains(library)) libraries.Add(library);
    }

    public void UnregisterLibrary(SfxLibrary library) => libraries.Remove(library);
}
