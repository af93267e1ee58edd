namespace Halvane.Game;

/// <summary>Comes out while a list is pulled down, and turns once it has been pulled far enough to be fetched anew.</summary>
public sealed class DragToRefreshIndicatorController : ScreenPart
{
    const float Side = 110, TurnSeconds = 0.8f;

    public required Picture indicator;

    bool isAnimating;

    /// <summary>For the upper edge of a list.</summary>
    public static DragToRefreshIndicatorController View()
    {
        var disc = Disc(Side, Palette.Inset).Holds(Icon("ui/parts/refresh", Side * 0.66f).Centre().Middle().As(out var sign));
        disc.Transform.LocalScale = default;
        return disc.Free().Centre().Top(26).With(new DragToRefreshIndicatorController { indicator = sign });
    }

    /// <param name="pull">0 for none; 1 and more is far enough.</param>
    public void SetIndicatorValue(float pull)
    {
        Transform.LocalScale = new(Math.Clamp(pull, 0, 1));
        if (pull >= 1 == isAnimating) return;
        isAnimating = !isAnimating;
        indicator.Transform.StopTweens();
        indicator.Transform.Heading = 0;
        if (isAnimating) indicator.Transform.TurnBy(-360, TurnSeconds).Cycles(-1, CycleMode.Add).InRealTime();
    }
}
