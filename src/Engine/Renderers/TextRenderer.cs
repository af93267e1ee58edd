using Halvane.Engine.Text;

namespace Halvane.Engine;

/// <summary>A text in the world, with its middle where its object is: damage numbers and names.</summary>
public sealed class TextRenderer : Renderer
{
    public string text = "";

    /// <summary>Height of the letters in units of the world.</summary>
    public float size = 0.3f;
    public TextStyle? style;

    protected internal override void Draw(Stage stage) { }
}
