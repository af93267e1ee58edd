namespace Halvane.Engine;

/// <summary>Pictures that fill the view and scroll by without end, the first one farthest away.</summary>
public sealed class SkyRenderer : Renderer
{
    public SkyLayer[] layers = [];

    /// <summary>How fast it all goes by; 0 stands still.</summary>
    public float speed = 1;

    public SkyRenderer() => sortingLayer = SortingLayer.Background;

    protected internal override void Draw(Stage stage) { }
}

/// <param name="Speed">Units a second that it comes down.</param>
public sealed record SkyLayer(string Sprite, float Speed);
