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

    /// <summary>So far from the world's middle it is seen, to the left and to the right. What would be cut off there is moved in.</summary>
    public float reach = float.PositiveInfinity;

    protected internal override void Renew(Component made)
    {
        base.Renew(made);
        var like = (TextRenderer)made;
        (text, style, reach) = (like.text, like.style, like.reach);
    }

    protected internal override void Draw(Stage stage)
    {
        if (text == "") return;
        layout ??= stage.Studio.Typesetter.LayoutInFlight(text, style);
        var place = Stage.Shrunk(Transform.Seen(stage.Clock));
        var room = MathF.Max(0, reach - layout.Size.X / 2 * place.M11);
        place.M31 = Math.Clamp(place.M31, -room, room);
        stage.Studio.TextPainter.Draw(stage.List, Order, layout, layout.Size * new Vector2(-0.5f, 0.5f), place, Tint);
    }
}
