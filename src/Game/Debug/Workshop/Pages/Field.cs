namespace Halvane.Game.Debug.Workshop;

/// <summary>What the pages in the play field share: a ground, pictures, lines, and a name for each thing.</summary>
static class Field
{
    /// <summary>Half of the width and height that every window shows.</summary>
    public const float Side = 2.88f, Top = 5.12f;

    /// <summary>The sky by day or, for what glows, by night.</summary>
    public static SceneObject Ground(bool isNight = false)
    {
        var (high, low) = isNight ? ((Color)"#0d1330", (Color)"#2c3a7c") : ("#2f6fd6", "#8fd0f7");
        var mesh = new Mesh();
        mesh.AddQuad(new(new(-4, -8), default, low), new(new(4, -8), default, low), new(new(4, 8), default, high), new(new(-4, 8), default, high));
        return new("Ground") { new MeshRenderer { mesh = mesh, sortingLayer = SortingLayer.Background } };
    }

    public static SceneObject Caption(string text, float x, float y, float size = 24) =>
        new("Caption", at: new(x, y, 0))
        {
            new TextRenderer { text = text, style = new() { Size = size, Bold = true, Outline = 2.5f, OutlineColor = Palette.Night }, sortingLayer = SortingLayer.Front },
        };

    public static SceneObject Picture(string name, float x = 0, float y = 0, float size = 1, SortingLayer layer = SortingLayer.Default)
    {
        var thing = new SceneObject(name[(name.LastIndexOf('/') + 1)..], at: new(x, y, 0)) { new SpriteRenderer { sprite = name, sortingLayer = layer } };
        thing.Transform.LocalScale = new(size);
        return thing;
    }

    public static SceneObject Line(Color color, float width, bool closed, params Vector2[] points) => new("Line")
    {
        new LineRenderer
        {
            points = [.. points], startWidth = width, endWidth = width, startColor = color, endColor = color,
            loop = closed, useWorldSpace = false, sortingLayer = SortingLayer.BackEffects,
        },
    };
}
