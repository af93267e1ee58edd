/*
 * Collects debug values for one board and prints them as plain text. The caller adds titled
 * sections to the info object and fills each through chained calls that return the same section.
 * ToText then writes the sections in the order they were added, each with its stats, its table and
 * its notes. Column and label widths are worked out only while printing, so values can be added in
 * any order until then.
 */
using System.Globalization;
using System.Text;

namespace Halvane.Framework;

/// <summary>All that decides a board at one moment, for developers.</summary>
public sealed class LeaderboardDebugInfo(string periodKey, DateTime atUtc)
{
    public string PeriodKey => periodKey;
    public DateTime AtUtc => atUtc;
    public List<LeaderboardDebugSection> Sections { get; } = [];

    public LeaderboardDebugSection Add(string title, bool isFolded = false)
    {
        var section = new LeaderboardDebugSection(title, isFolded);
        Sections.Add(section);
        return section;
    }

    /// <summary>
    /// Titles aren't kept unique: the first match wins, and null means there is none.
    /// </summary>
    public LeaderboardDebugSection? Find(string title) => Sections.Find(section => section.Title == title);

    public string ToText()
    {
        var text = new StringBuilder();
        text.AppendLine(CultureInfo.InvariantCulture, $"== Leaderboard debug · {PeriodKey} · {AtUtc:yyyy-MM-dd HH:mm:ss} UTC ==");
        foreach (var section in Sections)
        {
            text.AppendLine().AppendLine("## " + section.Title);
            foreach (var line in section.Lines()) text.AppendLine(line);
        }
        return text.ToString();
    }
}

/// <summary>Values with their names, then a table, then notes: whatever of them there is.</summary>
/// <param name="isFolded">Whoever wants to see it has to unfold it first.</param>
public sealed class LeaderboardDebugSection(string title, bool isFolded)
{
    public const string Nothing = "—";

    public string Title => title;
    public bool IsFolded => isFolded;
    public List<(string Label, string Value)> Stats { get; } = [];
    public string[]? Columns { get; set; }
    public List<string?[]> Rows { get; } = [];

    /// <summary>-1 for none.</summary>
    public int MarkedRow { get; set; } = -1;
    public List<string> Notes { get; } = [];

    /// <summary>
    /// An unknown label gives null, because Find then returns a default pair. A stat added with
    /// null gives the dash instead.
    /// </summary>
    public string? Value(string label) => Stats.Find(stat => stat.Label == label).Value;

    public LeaderboardDebugSection Stat(string label, string? value)
    {
        Stats.Add((label, value ?? Nothing));
        return this;
    }

    public LeaderboardDebugSection Table(params string[] columns)
    {
        Columns = columns;
        return this;
    }

    public LeaderboardDebugSection Row(params string?[] cells)
    {
        Rows.Add(cells);
        return this;
    }

    /// <summary>The next row is the one that matters.</summary>
    public LeaderboardDebugSection MarkNext()
    {
        // Holds the index the next row will get, so call it just before Row. With two rows present
        // it marks index 2, the third.
        MarkedRow = Rows.Count;
        return this;
    }

    public LeaderboardDebugSection Note(string? text)
    {
        if (!string.IsNullOrEmpty(text)) Notes.Add(text);
        return this;
    }

    /// <summary>
    /// Labels are padded to the longest one so that the colons line up. Max runs only per stat, so
    /// a section without stats never asks for the maximum of nothing.
    /// </summary>
    internal IEnumerable<string> Lines() =>
        [.. Stats.Select(stat => $"{stat.Label.PadRight(Stats.Max(static one => one.Label.Length))} : {stat.Value}"), .. TableLines(), .. Notes];

    /// <summary>The table in letters of one width.</summary>
    public IEnumerable<string> TableLines()
    {
        // Rows are printed only once Table has set the columns.
        if (Columns is not { } columns) yield break;
        // A column is as wide as its longest cell or its heading. The heading also gives Max a
        // value when there are no rows.
        var widths = columns.Select((column, i) => Rows.Select(row => Cell(row, i).Length).Append(column.Length).Max()).ToArray();
        yield return Line(columns, "  ");
        for (var i = 0; i < Rows.Count; i++) yield return Line(Rows[i], i == MarkedRow ? "> " : "  ");

        string Line(string?[] cells, string before) =>
            before + string.Join(" | ", columns.Select((_, i) => i == columns.Length - 1 ? Cell(cells, i) : Cell(cells, i).PadRight(widths[i])));

        // A row may have fewer cells than there are columns; the rest are printed empty.
        static string Cell(string?[] row, int column) => row.ElementAtOrDefault(column) ?? "";
    }
}
