namespace Halvane.Game;

/// <summary>Where the stages of a chapter stand on the map, from the upper left corner of its part, y down.</summary>
public static class WorldMapPlaces
{
    /// <summary>Of one chapter's part.</summary>
    public const float Height = 1320;

    /// <summary>The stretch of it that is seen when all its stages are.</summary>
    public const float Top = 200, Bottom = 1250;

    /// <summary>Between which side stages stand.</summary>
    public const float Left = 230, Right = 850;

    static readonly Vector2[]
        First = [new(330, 1120), new(760, 1000), new(330, 850), new(770, 700), new(500, 480)],
        Odd = [new(470, 1120), new(230, 985), new(590, 850), new(830, 695), new(520, 480)],
        Even = [new(680, 1120), new(300, 1000), new(590, 845), new(270, 695), new(580, 480)];

    public static IReadOnlyList<Vector2> Of(int stage) => stage == 0 ? First : stage % 2 == 1 ? Odd : Even;

    /// <summary>Of a side stage; its ratio leads from the left bound (-1) to the right one (1).</summary>
    public static Vector2 Beside(Vector2 main, MapInfoMetaData info) =>
        new(Left + (Right - Left) * (info.ExtraNodePosXRatio + 1) / 2, main.Y - info.ExtraNodeOffsetY);
}
