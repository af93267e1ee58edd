using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;

namespace Halvane.Framework;

/// <summary>Which language the player reads.</summary>
public interface IPlayerLanguage
{
    string? Current { get; }

    event Action? Changed;
}

/// <summary>The texts that campaigns bring along, in the player's language or else the feed's own.</summary>
public sealed class LiveOpsTerms(IPlayerLanguage? language)
{
    readonly Dictionary<string, LocalizationFile> files = new(StringComparer.OrdinalIgnoreCase);

    public IPlayerLanguage? Language => language;
    public string DefaultLanguage { get; set; } = FeedLocalization.English;
    public IReadOnlyCollection<LocalizationFile> Files => files.Values;

    public event Action? Changed;

    public string? CurrentLanguage
    {
        get
        {
            try
            {
                return language?.Current;
            }
            catch (Exception)
            {
                return null;
            }
        }
    }

    public void Set(LocalizationFile? file)
    {
        if (string.IsNullOrEmpty(file?.Language)) return;
        files[file.Language] = file;
        Changed?.Invoke();
    }

    public LocalizationFile? Get(string? code) => string.IsNullOrEmpty(code) ? null : files.GetValueOrDefault(code);

    /// <summary>Who has no file for "pt-BR" takes the one for "pt", and the other way round.</summary>
    public LocalizationFile? FileOf(string? code) => Match(files.Values.OrderBy(static file => file.Language, StringComparer.Ordinal), static file => file.Language, code);

    public bool TryGet(string? term, [NotNullWhen(true)] out string? text)
    {
        var first = FileOf(CurrentLanguage);
        text = null;
        return first?.TryGet(term, out text) is true || Get(DefaultLanguage) is { } main && main != first && main.TryGet(term, out text);
    }

    /// <summary>The one in just that language, or else one that its speakers read as well.</summary>
    internal static T? Match<T>(IEnumerable<T> all, Func<T, string> languageOf, string? code) where T : class
    {
        if (string.IsNullOrEmpty(code)) return null;
        var known = all.ToArray();
        return Find(code) ?? Find(Base(code)) ?? Array.Find(known, one => Base(languageOf(one)).Equals(code, StringComparison.OrdinalIgnoreCase));

        T? Find(string wanted) => Array.Find(known, one => languageOf(one).Equals(wanted, StringComparison.OrdinalIgnoreCase));
    }

    static string Base(string code) => code.IndexOf('-') is > 0 and var end ? code[..end] : code;
}

/// <summary>Texts that name a term of the campaigns: &lt;localize&gt;term&lt;/localize&gt;.</summary>
public static partial class LiveOpsText
{
    public const string TagOpen = "<localize>", TagClose = "</localize>", Category = "EventModule";
    public const int MaxTerm = 128;

    [GeneratedRegex(@"<localize>([^<>\r\n]*)</localize>", RegexOptions.CultureInvariant)]
    private static partial Regex Tag { get; }

    public static bool IsTerm(string? text) => text is { Length: > 0 and <= MaxTerm } && text.Trim() == text && text.AsSpan().IndexOfAny("<>\r\n") < 0;

    public static bool HasTag(string? text) => text?.Contains(TagOpen) is true && Tag.Matches(text).Any(static match => IsTerm(match.Groups[1].Value.Trim()));

    public static string TagOf(string term) => TagOpen + term + TagClose;

    /// <summary>Puts texts in the place of terms. One that nobody knows stays as it is, so that it is noticed.</summary>
    public static string Resolve(string? text, LiveOpsTerms? terms, ILocalizationService? texts) => text?.Contains(TagOpen) is not true
        ? text ?? ""
        : Tag.Replace(text, match => match.Groups[1].Value.Trim() is var term && IsTerm(term) && TryLookup(term, terms, texts, out var found) ? found : match.Value);

    /// <summary>Puts something else in the place of all terms that are left.</summary>
    public static string Replace(string text, Func<string, string> otherwise) => HasTag(text) ? Tag.Replace(text, match => otherwise(match.Groups[1].Value.Trim())) : text;

    public static bool TryLookup(string? term, LiveOpsTerms? terms, ILocalizationService? texts, [NotNullWhen(true)] out string? found)
    {
        var first = terms?.FileOf(terms.CurrentLanguage);
        found = null;
        if (first?.TryGet(term, out found) is true || (found = Of(term) ?? Of($"{Category}/{term}")) is not null) return true;
        return terms?.Get(terms.DefaultLanguage) is { } main && main != first && main.TryGet(term, out found);

        string? Of(string? key)
        {
            try
            {
                return texts?.Get(key) is { Length: > 0 } text ? text : null;
            }
            catch (Exception)
            {
                return null;
            }
        }
    }
}
