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

    /// <param name="chapter">Counted from 0; where there is none, it is the first one's sky.</param>
    public void Show(int chapter, string called)
    {
        name.text = called;
        var sky = Template.FindOrNull($"Skies/Chapter{Math.Max(0, chapter) + 1:00}") ?? Skies.Chapter01;
        var painted = sky.Prototype.Need<SkyRenderer>();
        (far.sprite, middle.sprite, near.sprite) = (painted.layers[0].Sprite, painted.layers[1].Sprite, painted.layers[2].Sprite);
        dusk.color = painted.veil?.Above ?? Color.Clear;
    }

    static Picture Layer() => Make(new Picture { shape = Picture.Shape.Covers }).Fill();
}
