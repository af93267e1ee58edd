namespace Halvane.Game;

/// <summary>Something that floats beside the way: where, how it is turned and how large.</summary>
/// <param name="Position">From the upper left corner of the chapter, y down.</param>
public readonly record struct WorldMapDecorator(string Asset, Vector2 Position, float Rotation = 0, float Scale = 1);

/// <summary>What floats in one chapter of the world map.</summary>
public sealed class SOWorldMapDecoratorConfig(params WorldMapDecorator[] decorators)
{
    /// <summary>Clouds take on some of the sky's colour.</summary>
    const float CloudStrength = 0.55f;

    /// <summary>Puts it into a holder, in place of what was there.</summary>
    public void CreateDecorators(Pane holder)
    {
        while (holder.SceneObject.Children.Count < decorators.Length) holder.Holds(Make(new Picture()));
        foreach (var (picture, (asset, position, rotation, scale)) in holder.SceneObject.Children.Select(static thing => thing.Need<Picture>()).ToArray().Showing(decorators))
        {
            picture.sprite = asset;
            picture.color = Color.White.Fade(asset == UIWorldMapDecoratorOrganizer.Cloud ? CloudStrength : 1);
            picture.Left(position.X).Top(position.Y);
            (picture.Transform.Heading, picture.Transform.LocalScale) = (rotation, new(scale));
        }
    }
}

/// <summary>Gives each chapter of the world map its decorations, never those of one of the two before it.</summary>
public static class UIWorldMapDecoratorOrganizer
{
    internal const string Cloud = "ui/pictures/cloud";

    const string Kite = "ui/parts/kite";

    static readonly SOWorldMapDecoratorConfig[] Sets =
    [
        new(new(Cloud, new(-150, 380), Scale: 0.8f), new(Kite, new(930, 620), -12, 0.8f), new(Kite, new(90, 1090), 10, 0.6f)),
        new(new(Cloud, new(800, 600), Scale: 0.9f), new(Kite, new(60, 560), 14, 0.8f), new(Cloud, new(-180, 1220), Scale: 0.7f)),
        new(new(Kite, new(950, 360), -8, 0.7f), new(Kite, new(860, 470), 16, 0.5f), new(Cloud, new(-120, 800), Scale: 0.9f)),
        new(new(Cloud, new(-160, 560), Scale: 0.7f), new(Cloud, new(790, 1300), Scale: 0.8f), new(Kite, new(70, 330), 8, 0.7f)),
    ];

    public static SOWorldMapDecoratorConfig GetDecoratorsForStage(int stage) => Sets[Math.Max(0, stage) % Sets.Length];
}
