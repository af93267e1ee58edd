namespace Halvane.Game;

/// <summary>A text that comes from the server in several languages, such as the name of an event. As a string it is the player's.</summary>
public sealed class LocalizedStringInternal
{
    public sealed class Content
    {
        public string? LanguageCode, TranslatedString;
    }

    public Content[]? Contents;

    public static implicit operator string(LocalizedStringInternal text) => text.ToString();

    /// <summary>Where the player's language is missing, the first one stands in.</summary>
    public override string ToString()
    {
        if (Contents is { Length: > 0 } contents)
            return (Array.Find(contents, static content => content.LanguageCode == Texts.Language) ?? contents[0]).TranslatedString ?? "";
        Log.Error("LocalizedStringInternal.Contents is empty");
        return "";
    }
}
