namespace Halvane.Engine;

/// <summary>A band through points: ropes, lightning, warning lines.</summary>
public sealed class LineRenderer : Renderer
{
    /// <summary>The picture that is laid along it; empty is a plain band.</summary>
    public string sprite = "";
    public List<Vector2> points = [];

    /// <summary>Whether the points lie in the world instead of on its object.</summary>
    public bool useWorldSpace = true;
    public float startWidth = 0.1f, endWidth = 0.1f;
    public Color startColor = Color.White, endColor = Color.White;

    /// <summary>Back to the first point.</summary>
    public bool loop;

    protected internal override void Draw(Stage stage) { }
}
