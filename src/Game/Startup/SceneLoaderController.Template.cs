namespace Halvane.Game;

public sealed partial class SceneLoaderController
{
    /// <summary>How many there are to choose from, <c>Tip/01</c> and on.</summary>
    const int Tips = 60;

    public static readonly Template Template = new("Screens/Loading", () =>
        Make(new CanvasGroup(), [
            new TouchArea(),
            Backdrop("ui/scenes/map"),
            Column(24,
                Text("", Styles.OnSky(36).Centred().Wrapped()).Height(120).As(out var tip),
                Bar().As(out var bar)).Across(120, 120).Bottom(160),
        ]).Fill().As(out var group)
        .With(new SceneLoaderController { _canvasGroup = group, LoadingSlider = bar, tip = tip }));
}
