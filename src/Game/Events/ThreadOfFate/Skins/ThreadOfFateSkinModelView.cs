namespace Halvane.Game;

/// <summary>A ship whose pilot wears one of the season's costumes. It stands still until the costume is whole.</summary>
public sealed class ThreadOfFateSkinModelView : ScreenPart
{
    const float FadeSeconds = 0.3f;

    public required CanvasGroup group;
    public required Puppet model;

    /// <summary>Lights up behind a whole one.</summary>
    public required Picture light;

    bool _isFullModelActive;

    public static ThreadOfFateSkinModelView Make() =>
        Pane(
            Image("effects/rays#broad").Tinted(Palette.Trim).Size(900).Centre().Middle().Hidden().As(out var light),
            Ui.Make(new Puppet()).Size(640, 560).Centre().Middle().As(out var model)).Size(720)
        .With(new CanvasGroup { blocksTouches = false }).As(out var group)
        .With(new ThreadOfFateSkinModelView { group = group, model = model, light = light });

    /// <param name="isFull">All pieces of the costume are there.</param>
    public void InitModelView(bool isFull, IMountInfo ship, MountRadevavoDkinInfo look)
    {
        _isFullModelActive = isFull;
        var figure = new Figure(ship.Portrait);
        figure.Wear(look.Portrait);
        if (isFull) model.Show(figure, ShipPortrait.Hover(figure));
        else model.Show(figure);
    }

    /// <summary>Hides it before another one comes.</summary>
    public void PreShow()
    {
        group.StopFading();
        group.alpha = 0;
        light.SceneObject.Deactivate();
    }

    public Tween TaskShow()
    {
        light.SceneObject.SetActive(_isFullModelActive);
        return group.FadeTo(1, FadeSeconds).InRealTime();
    }
}
