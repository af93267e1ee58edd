using Element = Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>The circle in which elements beat each other. The ship's is marked, and what doesn't matter against this stage is pale.</summary>
public sealed class UIElementRelationshipDiagram : ScreenPart
{
    const float Side = 150, Pale = 0.22f;

    /// <summary>Each beats the next one.</summary>
    static readonly Element[] Circle = [Element.fire, Element.wood, Element.water];

    static readonly Vector2[] Corners = [new(0, -170), new(210, 130), new(-210, 130)];

    public required Picture[] elements, arrows;
    public required Picture _objHighlight;
    public required Stack results;

    public static UIElementRelationshipDiagram View()
    {
        var elements = Circle.Select(static (element, at) => Icon($"{element}", Side).Centre(Corners[at].X).Middle(Corners[at].Y)).ToArray();
        var arrows = Corners.Select(static (from, at) => Arrow(from, Corners[(at + 1) % Corners.Length])).ToArray();
        var ring = Disc(Side * 1.4f, Palette.Trim.Fade(0.55f));
        return Column(20,
            Pane([ring.Centre().Middle(), .. arrows, .. elements]).Height(540),
            Column(14).As(out var results)).Padded(8, 10, 8, 12)
        .With(new UIElementRelationshipDiagram { elements = elements, arrows = arrows, _objHighlight = ring, results = results });
    }

    public void Init(StageElementInfo match)
    {
        var (own, foe) = (Array.IndexOf(Circle, match.BaseElement), Array.IndexOf(Circle, match.TargetElement));
        SetHighlightPos(own);
        if (own < 0) return;
        SetDamageInfoText(own, match.DamageAdvantage);
        // Against its own element, or none, the ship does what it always does.
        if (foe < 0 || foe == own) return;
        for (var i = 0; i < Circle.Length; i++)
        {
            var next = (i + 1) % Circle.Length;
            if (i != own && i != foe) elements[i].color = Color.White.Fade(Pale);
            if ((i, next) != (own, foe) && (i, next) != (foe, own)) arrows[i].color = Palette.Violet.Fade(Pale);
        }
    }

    void SetHighlightPos(int element)
    {
        _objHighlight.SceneObject.SetActive(element >= 0);
        if (element >= 0) _objHighlight.Centre(Corners[element].X).Middle(Corners[element].Y);
    }

    void SetDamageInfoText(int own, float damageAdvantage) => results.Holds(
        Result(own, (own + 1) % Circle.Length, "UI/AtkElementStronger", Palette.Gain, damageAdvantage),
        Result(own, (own + 2) % Circle.Length, "UI/AtkElementWeaker", Palette.Short, damageAdvantage));

    static Picture Arrow(Vector2 from, Vector2 to)
    {
        var (middle, way) = ((from + to) / 2, to - from);
        var arrow = Icon("next", 96).Tinted(Palette.Violet).Centre(middle.X).Middle(middle.Y);
        arrow.Transform.Heading = MathF.Atan2(-way.Y, way.X) * 180 / MathF.PI;
        return arrow;
    }

    static Stack Result(int own, int other, string text, Color color, float percent) =>
        Row(14, Icon($"{Circle[own]}", 64), Icon("next", 40).Tinted(Palette.Soft), Icon($"{Circle[other]}", 64),
            Text(Texts.Get(text, percent), Styles.Body with { Color = color }).Width(400)).Packed(Engine.Screens.Side.Middle);
}
