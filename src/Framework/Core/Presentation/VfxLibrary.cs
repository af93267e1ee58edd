namespace Halvane.Framework;

/// <summary>Names the effects of modules by what they are for.</summary>
public sealed class VfxLibrary
{
    public IReadOnlyList<Entry> Entries { get; init; } = [];

    /// <param name="Lifetime">The seconds after which it is gone.</param>
    public sealed record Entry(string Key, Template EffectTemplate, float Lifetime = 2);

    public Entry? Find(string key) => Entries.FirstOrDefault(entry => entry.Key == key);
}
