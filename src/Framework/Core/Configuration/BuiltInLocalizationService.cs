namespace Halvane.Framework;

/// <summary>Knows the texts that it was given.</summary>
public sealed class BuiltInLocalizationService : ILocalizationService
{
    readonly Dictionary<string, string> texts = [];

    /// <summary>Adds texts; later ones replace earlier ones of the same key.</summary>
    public void Register(IReadOnlyDictionary<string, string> table)
    {
        foreach (var (key, text) in table) texts[key] = text;
    }

    public string? Get(string? key) => key is null ? null : texts.GetValueOrDefault(key);
}
