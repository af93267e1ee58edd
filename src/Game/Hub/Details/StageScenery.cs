using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>A look at the sky that a stage flies through, and its name.</summary>
public sealed class StageScenery : ScreenPart
{
    public required Picture far, middle, near, dusk;
    public required Label name;

    public static StageScenery View() =>
        Pane(
            new Window { radius = 28 },
            Layer().As(out var far), Layer().As(out var middle), Layer().As(out var near),
            Area(Color.Clear).Fill().As(out var dusk),
            OnSky("", 34).Across(40, 40).Top(10).As(out var name)).Fill()
        .With(new StageScenery { far = far, middle = middle, near = near, dusk = dusk, name = name });

    /// <summary>That of a chapter, counted from 0.</summary>
    public static string SkyOf(int chapter) => $"Skies/Chapter{Math.Max(0, chapter) + 1:00}";

    /// <param name="sky">Its template; where there is none, it is the first chapter's.</param>
    public void Show(string sky, string called = "")
    {
        name.text = called;
        var painted = (Template.FindOrNull(sky) ?? Skies.Chapter01).Prototype.Need<SkyRenderer>();
        (far.sprite, middle.sprite, near.sprite) = (painted.layers[0].Sprite, painted.layers[1].Sprite, painted.layers[2].Sprite);
        dusk.color = painted.veil?.Above ?? Color.Clear;
    }

    static Picture Layer() => Make(new Picture { shape = Picture.Shape.Covers }).Fill();
}
