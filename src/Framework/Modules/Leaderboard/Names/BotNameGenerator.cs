/*
 * Turns a roll into a name for a simulated player. Name seeds a SplitMix64 with the roll and
 * passes it by reference through its helpers, so each step goes on where the last one stopped:
 * region, first name, last name, then a format and its digits for each try. The tests for what can
 * be picked, the token list and Width also serve BotNameChecks, so changing them changes what a
 * catalog is blamed for.
 */
using System.Globalization;
using System.Text;

namespace Halvane.Framework;

/// <summary>Draws names. One roll always gives the same one: nothing here may be drawn in another order.</summary>
public static class BotNameGenerator
{
    /// <summary>
    /// Both years are included. Changing them changes the remainder taken in Year, and with it the
    /// names that known rolls give.
    /// </summary>
    public const int FormatDraws = 8, FirstYear = 1985, LastYear = 2012;

    /// <summary>
    /// Case matters: F writes the name as it is, f writes it folded.
    /// </summary>
    internal static readonly HashSet<string> Tokens = ["F", "L", "f", "l", "F1", "L1", "NN", "NNN", "YY", "YYYY"];

    /// <summary>Latin letters with accents, behind the one that they are without. The program carries no tables of the system's for that.</summary>
    static readonly Dictionary<char, char> Plain = new[]
    {
        "aàáâãäåāăąǎǟǡǻȁȃȧḁạảấầẩẫậắằẳẵặ", "bḃḅḇ", "cçćĉċčḉ", "dďḋḍḏḑḓ",
        "eèéêëēĕėęěȅȇȩḕḗḙḛḝẹẻẽếềểễệ", "fḟ", "gĝğġģǧǵḡ", "hĥȟḣḥḧḩḫẖ",
        "iìíîïĩīĭįǐȉȋḭḯỉị", "jĵǰ", "kķǩḱḳḵ", "lĺļľḷḹḻḽ",
        "mḿṁṃ", "nñńņňǹṅṇṉṋ", "oòóôõöōŏőơǒǫǭȍȏȫȭȯȱṍṏṑṓọỏốồổỗộớờởỡợ", "pṕṗ",
        "rŕŗřȑȓṙṛṝṟ", "sśŝşšșṡṣṥṧṩ", "tţťțṫṭṯṱẗ", "uùúûüũūŭůűųưǔǖǘǚǜȕȗṳṵṷṹṻụủứừửữự",
        "vṽṿ", "wŵẁẃẅẇẉẘ", "xẋẍ", "yýÿŷȳẏẙỳỵỷỹ",
        "zźżžẑẓẕ",
    }.SelectMany(static family => family.Skip(1).Select(letter => (letter, family[0]))).ToDictionary();

    public static string? Name(IReadOnlyList<BotRegionName?>? regions, IReadOnlyList<BotNameFormat?>? formats, int maxWidth, ulong roll)
    {
        var draws = new SplitMix64(roll);
        if (Pick(regions, IsPicked, static region => region.Weight, ref draws) is not { } region) return null;
        var first = NameAt(region.FirstNames, draws.Below(region.FirstNames.Count));
        // A region without last names uses up no draw for one.
        var hasLast = HasName(region.LastNames);
        var last = hasLast ? NameAt(region.LastNames, SkewedIndex(region.LastNames.Count, region.LastNameSkew, ref draws)) : "";
        // A region's own formats count only if one of them can be used here; otherwise the
        // catalog's are taken.
        var ways = region.Formats?.Exists(format => Fits(format, hasLast)) is true ? region.Formats : formats;
        for (var i = 0; i < FormatDraws; i++)
        {
            // Each try draws the format and its digits anew while first and last stay, so a
            // shorter format may follow one that came out too wide.
            if (Pick(ways, format => Fits(format, hasLast), static format => format.Weight, ref draws) is not { } format) break;
            var name = Write(format.Pattern!, first, last, ref draws);
            if (name != "" && (maxWidth < 1 || Width(name) <= maxWidth)) return name;
        }
        // Reached when no format can be used or each try was too wide. The first name is returned
        // whatever its width.
        return first;
    }

    internal static bool IsPicked(BotRegionName? region) => region is { Weight: > 0 } && HasName(region.FirstNames);

    internal static bool HasName(IReadOnlyList<string?>? names) => names?.Any(static name => !string.IsNullOrWhiteSpace(name)) is true;

    internal static bool Fits(BotNameFormat? format, bool hasLast) =>
        format is { Weight: >= 1 } && !string.IsNullOrWhiteSpace(format.Pattern) && (hasLast || !NeedsLast(format.Pattern));

    internal static bool NeedsLast(string pattern) => pattern.Contains("{L}") || pattern.Contains("{l}") || pattern.Contains("{L1}");

    static T? Pick<T>(IReadOnlyList<T?>? all, Func<T?, bool> isPicked, Func<T, int> weight, ref SplitMix64 draws) where T : class
    {
        // Filters first, so that entries that can't be used take no share of the weights. The sum
        // is a long because several large int weights would overflow an int. If nothing is left,
        // no draw is used up.
        T[] able = [.. all?.Where(isPicked).OfType<T>() ?? []];
        var sum = able.Sum(one => (long)weight(one));
        if (sum < 1) return null;
        // With weights 2 and 3, left is 0 to 4: 0 and 1 fall below zero at the first entry, 2 to 4
        // only at the second.
        var left = (long)(draws.Next() % (ulong)sum);
        return able.First(one => (left -= weight(one)) < 0);
    }

    static string NameAt(IReadOnlyList<string?> names, int index)
    {
        // Goes on from a blank entry to the next name, round the end if need be: index 1 in Ann,
        // blank, Bea gives Bea.
        for (var i = 0; i < names.Count; i++)
            if (names[(index + i) % names.Count]?.Trim() is { Length: > 0 } name) return name;
        return "";
    }

    /// <summary>
    /// Raising a number below 1 to a power pulls it towards 0: of 100 names, a draw of 0.5 gives
    /// index 50 at skew 1 and 25 at skew 2. A skew below 1 counts as 1.
    /// </summary>
    static int SkewedIndex(int count, float skew, ref SplitMix64 draws) => Math.Clamp((int)Math.Floor(Math.Pow(draws.NextDouble(), Math.Max(1, skew)) * count), 0, count - 1);

    static string Write(string pattern, string first, string last, ref SplitMix64 draws)
    {
        // The test below finds a pattern that is one token alone. '{F}' keeps 'Mary Ann', while
        // '{F}{YY}' makes it 'MaryAnn07'.
        var trimmed = pattern.Trim();
        // A name alone may have blanks in it; written together with something else it is one word.
        var isJoined = !pattern.Contains(' ') && !(trimmed.Length > 2 && trimmed[0] == '{' && trimmed[^1] == '}' && trimmed.IndexOf('{', 1) < 0);
        var written = new StringBuilder();
        for (var i = 0; i < pattern.Length; i++)
        {
            // Only a known token is replaced. Other braces, closed or not, are copied as they
            // stand.
            if (pattern[i] == '{' && pattern.IndexOf('}', i) is > 0 and var end && Tokens.Contains(pattern[(i + 1)..end]))
            {
                written.Append(Token(pattern[(i + 1)..end], first, last, isJoined, ref draws));
                i = end;
            }
            else written.Append(pattern[i]);
        }
        return written.ToString().Trim();
    }

    /// <summary>
    /// Only the number tokens draw, so the chosen format decides how many draws a try uses. The
    /// last case is YYYY, as Write lets nothing through that isn't in Tokens.
    /// </summary>
    static string Token(string token, string first, string last, bool isJoined, ref SplitMix64 draws) => token switch
    {
        "F" => isJoined ? first.Replace(" ", "") : first,
        "L" => isJoined ? last.Replace(" ", "") : last,
        "f" => Fold(first),
        "l" => Fold(last),
        "F1" => StringInfo.GetNextTextElement(first),
        "L1" => StringInfo.GetNextTextElement(last),
        "NN" => Digits(draws.Next() % 100, 2),
        "NNN" => Digits(draws.Next() % 900 + 100, 3),
        "YY" => Digits(Year(ref draws) % 100, 2),
        _ => Digits(Year(ref draws), 4),
    };

    /// <summary>
    /// The remainder is 0 to 27, so a draw of 30 gives 2 and the year 1987.
    /// </summary>
    static ulong Year(ref SplitMix64 draws) => FirstYear + draws.Next() % (LastYear - FirstYear + 1);

    static string Digits(ulong number, int length) => number.ToString(CultureInfo.InvariantCulture).PadLeft(length, '0');

    /// <summary>How many columns a text takes.</summary>
    public static int Width(string text) => text.EnumerateRunes().Sum(static rune => rune.Value switch
    {
        > 0xFFFF => 2,
        _ when Rune.GetUnicodeCategory(rune) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format => 0,
        >= 0x1100 and <= 0x115F or >= 0x2E80 and <= 0xA4CF or >= 0xAC00 and <= 0xD7A3 or >= 0xF900 and <= 0xFAFF or >= 0xFE30 and <= 0xFE4F or >= 0xFF00 and <= 0xFF60 or >= 0xFFE0 and <= 0xFFE6 => 2,
        _ => 1,
    });

    /// <summary>As somebody would write it who can't find the accents: small letters and nothing else.</summary>
    public static string Fold(string text)
    {
        // 'Zoë Groß' becomes 'zoegross': blanks and signs are dropped, and ß is the one letter
        // that turns into two.
        var folded = new StringBuilder();
        foreach (var letter in text.ToLowerInvariant())
            folded.Append(letter switch
            {
                'đ' => "d",
                'ß' => "ss",
                _ when Plain.TryGetValue(letter, out var plain) => plain.ToString(),
                _ when char.IsLetterOrDigit(letter) || char.GetUnicodeCategory(letter) == UnicodeCategory.SpacingCombiningMark => letter.ToString(),
                // An accent of its own belongs to letters of other scripts.
                _ when char.GetUnicodeCategory(letter) == UnicodeCategory.NonSpacingMark && folded.Length > 0 && folded[^1] >= 0x250 => letter.ToString(),
                _ => "",
            });
        return folded.ToString();
    }
}
