using Halvane.Engine.Text;

namespace Halvane.Engine;

/// <summary>A text in the world, with its middle where its object is: damage numbers, names.</summary>
public sealed class TextRenderer : Renderer
{
    static readonly TextStyle Usual = new() { Size = 32, Bold = true, Outline = 3, OutlineColor = "#14213f" };

    TextLayout? layout;

    public string text
    {
        get;
        set => (field, layout) = (value, field == value ? layout : null);
    } = "";

    /// <summary>Its measures are pixels of the play field.</summary>
    public TextStyle style
    {
        get;
        set => (field, layout) = (value, null);
    } = Usual;

    protected internal override void Renew(Component made)
    {
        base.Renew(made);
        (text, style) = (((TextRenderer)made).text, ((TextRenderer)made).style);
    }

    protected internal override void Draw(Stage stage)
    {
        if (text == "") return;
        layout ??= stage.Studio.Typesetter.LayoutInFlight(text, style);
        stage.Studio.TextPainter.Draw(stage.List, Order, layout, layout.Size * new Vector2(-0.5f, 0.5f), Stage.Shrunk(Transform.Seen(stage.Clock)), Tint);
    }
}
