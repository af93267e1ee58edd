namespace Halvane.Engine;

/// <summary>Draws a band where its object has been.</summary>
public sealed class TrailRenderer : Renderer
{
    public string sprite = "";

    /// <summary>Seconds until a place is forgotten.</summary>
    public float time = 0.5f;
    public float startWidth = 0.1f, endWidth;
    public Color startColor = Color.White, endColor = "#ffffff00";

    /// <summary>Whether it goes on drawing; what is drawn already fades in any case.</summary>
    public bool emitting = true;

    /// <summary>Forgets where it has been, for those that come back at another place.</summary>
    public void Clear() { }

    protected internal override void Draw(Stage stage) { }
}
