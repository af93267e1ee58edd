namespace Halvane.Engine;

/// <summary>
/// Roughly where the shapes of each layer are. Of thousands who would have to look around in every frame, most learn here
/// at once that nobody is near them.
/// </summary>
public sealed class Whereabouts
{
    const float CellSize = 0.25f;
    const int Columns = 48, Rows = 80;

    readonly uint[] cells = new uint[Columns * Rows];

    /// <summary>The layers, as a mask, whose shapes may be within reach of a place.</summary>
    public uint At(Vector2 place) => cells[Row(place.Y) * Columns + Column(place.X)];

    internal void Clear() => Array.Clear(cells);

    internal void Note(uint layer, in Outline outline, float reach)
    {
        var (axis, half) = (Vector2.Abs(outline.Axis), outline.Half);
        var span = new Vector2(axis.X * half.X + axis.Y * half.Y, axis.Y * half.X + axis.X * half.Y) + new Vector2(outline.Rim + reach);
        var (low, high) = (outline.Centre - span, outline.Centre + span);
        var (left, right) = (Column(low.X), Column(high.X));
        for (var row = Row(low.Y); row <= Row(high.Y); row++)
            for (var column = left; column <= right; column++)
                cells[row * Columns + column] |= layer;
    }

    // Whoever is outside the field stands in its outermost cells.
    static int Column(float x) => Math.Clamp((int)(x * (1 / CellSize) + Columns / 2), 0, Columns - 1);

    static int Row(float y) => Math.Clamp((int)(y * (1 / CellSize) + Rows / 2), 0, Rows - 1);
}
