namespace Halvane.Game;

public sealed partial class SceneLoaderController
{
    public static readonly Template Template = new("Screens/Loading", () =>
        Make(new CanvasGroup(), [
            new TouchArea(),
            TitleArt.Build(),
            Column(28,
                Row(20, new Picture { sprite = "ui/parts/panel" }, Icon("info", 72), Text("", Styles.Body.Wrapped()).Wide().As(out var tip)).Padded(36, 20, 36, 32).Height(176),
                Bar().As(out var bar)).Across(80, 80).Bottom(110),
        ]).Fill().As(out var group)
        .With(new SceneLoaderController { _canvasGroup = group, LoadingSlider = bar, tip = tip }));
}
