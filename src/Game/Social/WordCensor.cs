namespace Halvane.Game;

/// <summary>Puts stars in place of what players must not write.</summary>
public sealed class WordCensor(WordFilterInfo wordFilterInfo)
{
    readonly int longestPhrase = wordFilterInfo.listWordBaned.Select(static phrase => phrase.Count(static letter => letter == ' ') + 1).DefaultIfEmpty().Max();

    /// <summary>Gives the text as others may read it, and whether that is all of it.</summary>
    public (bool IsTextCorrect, string Result) CensorText(string text)
    {
        var result = text.ToCharArray();
        var words = WordsOf(text);
        for (var first = 0; first < words.Count; first++)
        {
            var word = text[words[first]].ToLowerInvariant();
            if (wordFilterInfo.listWebBaned.Exists(part => word.Contains(part, StringComparison.Ordinal))) Hide(words[first]);
            var phrase = "";
            for (var last = first; last < words.Count && last < first + longestPhrase; last++)
            {
                phrase += (last == first ? "" : " ") + text[words[last]].ToLowerInvariant();
                if (wordFilterInfo.listWordBaned.Contains(phrase)) Hide(words[first].Start..words[last].End);
            }
        }
        var censored = new string(result);
        return (censored == text, censored);

        void Hide(Range place) => result.AsSpan(place).Fill('*');
    }

    static List<Range> WordsOf(string text)
    {
        var words = new List<Range>();
        foreach (var place in text.AsSpan().Split(' ')) if (!text.AsSpan(place).IsEmpty) words.Add(place);
        return words;
    }
}
