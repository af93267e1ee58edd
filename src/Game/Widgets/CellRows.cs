namespace Halvane.Game;

/// <summary>Equal cells of a long list, five side by side.</summary>
public sealed class CellRow<T> : ScreenPart where T : Component
{
    public required T[] cells;
}

/// <summary>Long grids of small cells: only the rows in sight exist.</summary>
public static class CellRows
{
    public const int Columns = 5;

    /// <summary>How wide a cell is where they fill a screen with the usual margins.</summary>
    public const float Side = 186;

    /// <summary>Badges and ribbons stick out of the cells, and a list shows nothing beyond its edge.</summary>
    public const float Margin = 20;

    const float Gap = 17.5f;

    public static RowKind Of<T>(float height, Func<T> cell, Action<T, int> fill) where T : Component =>
        new RowKind<CellRow<T>>(height, () => Row(Gap, Many(Columns, cell, out var cells)).Padded(Margin, 0, 0, 0).With(new CellRow<T> { cells = cells }), (row, index) => Fill(row, index * Columns, fill));

    /// <summary>A first row that something else opens; what is filled after it counts from 0.</summary>
    public static RowKind After<T>(Func<Component> first, float height, Func<T> cell, Action<T, int> fill) where T : Component =>
        new RowKind<CellRow<T>>(height, () => Row(Gap, [first(), .. Many(Columns - 1, cell, out var cells)]).Padded(Margin, 0, 0, 0).With(new CellRow<T> { cells = cells }), (row, _) => Fill(row, 0, fill));

    public static int For(int cells) => (cells + Columns - 1) / Columns;

    static void Fill<T>(CellRow<T> row, int from, Action<T, int> fill) where T : Component
    {
        for (var i = 0; i < row.cells.Length; i++) fill(row.cells[i], from + i);
    }
}
