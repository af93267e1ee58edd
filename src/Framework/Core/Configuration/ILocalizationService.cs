namespace Halvane.Framework;

/// <summary>The framework's texts in the player's language.</summary>
public interface ILocalizationService
{
    /// <summary>Nothing for a key without a text: the caller has words of its own.</summary>
    string? Get(string? key);
}
