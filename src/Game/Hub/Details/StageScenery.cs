using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>A look at the sky that a stage flies through, and its name.</summary>
public sealed class StageScenery : ScreenPart
{
    public required Picture far, middle, near;
    public required Label name;

    public static StageScenery View() =>
        Pane(Layer().As(out var far), Layer().As(out var middle), Layer().As(out var near), OnSky("", 34).Across(40, 40).Top(10).As(out var name), new Window { radius = 28 }).Fill()
            .With(new StageScenery { far = far, middle = middle, near = near, name = name });

    /// <param name="chapter">Counted from 0; where there is none, it is the first one's sky.</param>
    public void Show(int chapter, string called)
    {
        name.text = called;
        var sky = Template.FindOrNull($"Skies/Chapter{Math.Max(0, chapter) + 1:00}") ?? Skies.Chapter01;
        var layers = sky.Prototype.Need<SkyRenderer>().layers;
        (far.sprite, middle.sprite, near.sprite) = (layers[0].Sprite, layers[1].Sprite, layers[2].Sprite);
    }

    static Picture Layer() => Make(new Picture { shape = Picture.Shape.Covers }).Fill();
}
