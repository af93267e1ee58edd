namespace Halvane.Framework;

/// <summary>Names the sounds of modules by what they are for.</summary>
public sealed class SfxLibrary
{
    public IReadOnlyList<Entry> Entries { get; init; } = [];

    /// <param name="Clips">Names of sounds; each playing picks one of them.</param>
    public sealed record Entry(string Key, IReadOnlyList<string> Clips, float Volume = 1);

    public Entry? Find(string key) => Entries.FirstOrDefault(entry => entry.Key == key);
}
