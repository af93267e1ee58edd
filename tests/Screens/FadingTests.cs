using Halvane.Engine.Desktop;
using Halvane.Engine.Screens;

namespace Halvane.Tests;

[Collection("Alone")]
public sealed class FadingTests
{
    [Fact]
    public void A_group_fades_as_one_picture()
    {
        var folder = Directory.CreateTempSubdirectory("halvane-test-").FullName;
        using (var window = new GameWindow("test", 108, 192, offscreen: true))
        using (var host = new GameHost(window, folder, seed: 1, isHeadless: true))
        {
            // A red area with a green one on it, and inside that a group that fades too.
            var inner = Ui.Pane(Ui.Area("#0000ff").Fill(), Ui.Area("#ffffff").Size(100, 100)).Size(200, 200).With(new CanvasGroup { alpha = 0.5f });
            var outer = Ui.Pane(Ui.Area("#ff0000").Fill(), Ui.Area("#00ff00").Size(540, 1920), inner).Fill().With(new CanvasGroup { alpha = 0.5f });
            Screens.Current.On(Layer.Screen).Add(outer.SceneObject);
            host.Run(seconds: 0.1f);
            host.Draw();
            var picture = window.Gpu.Read()!;
            // No red is seen through the green one.
            Near(new(0, 128, 0), picture[40, 100]);
            Near(new(128, 0, 0), picture[80, 100]);
            Near(new(0, 64, 64), picture[15, 15]);
            Near(new(64, 128, 64), picture[5, 5]);

            outer.alpha = 1;
            host.Draw();
            Near(new(0, 255, 0), window.Gpu.Read()![40, 100]);
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_last_look_stays_over_whatever_comes_until_it_is_let_go_and_takes_taps_meanwhile()
    {
        var folder = Directory.CreateTempSubdirectory("halvane-test-").FullName;
        using (var window = new GameWindow("test", 216, 192, offscreen: true))
        using (var host = new GameHost(window, folder, seed: 1, isHeadless: true))
        {
            // Red on the left and green on the right, and then all blue.
            var before = Ui.Pane(Ui.Area("#ff0000").Fill(), Ui.Area("#00ff00").Size(540, 1920).Right(0)).Fill();
            Screens.Current.On(Layer.Screen).Add(before.SceneObject);
            host.Run(seconds: 0.1f);
            host.Draw();
            var look = LastLook.Take()!;
            before.SceneObject.Destroy();
            Screens.Current.On(Layer.Popup).Add(Ui.Area("#0000ff").Fill().SceneObject);
            Screens.Current.On(Layer.Popup).Add(Ui.Make(new Button { Tapped = static () => { } }).Fill().SceneObject);
            Assert.Equal(("#ff0000", "#00ff00"), See());
            Assert.Equal((false, true), Hear());
            look.LetGo();
            host.Run(seconds: 0.5f);
            Assert.Equal(("#0000ff", "#0000ff"), See());
            Assert.Equal((true, true), Hear());

            (Color Left, Color Right) See()
            {
                host.Run(seconds: 0.1f);
                host.Draw();
                var picture = window.Gpu.Read()!;
                return (picture[70, 100], picture[146, 100]);
            }

            // Whether a finger finds the button of the place that comes, and whether keys do.
            (bool Finger, bool Keys) Hear()
            {
                var (touches, middle) = (Screens.Current.Touches, Screens.Current.View.Centre);
                return (touches.Find(middle) is Button, touches.Find(middle, isByKeys: true) is Button);
            }
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void What_a_group_lays_over_the_sides_of_a_wide_window_fades_with_it()
    {
        var folder = Directory.CreateTempSubdirectory("halvane-test-").FullName;
        using (var window = new GameWindow("test", 216, 192, offscreen: true))
        using (var host = new GameHost(window, folder, seed: 1, isHeadless: true))
        {
            var card = Ui.Pane(Ui.Shade("#ffffff").Fill(), Ui.Area("#ff0000").Size(100, 100)).Fill().With(new CanvasGroup { alpha = 0.5f });
            Screens.Current.On(Layer.Screen).Add(card.SceneObject);
            host.Run(seconds: 0.1f);
            host.Draw();
            var picture = window.Gpu.Read()!;
            Near(new(128, 128, 128), picture[108, 100]);
            Near(new(128, 128, 128), picture[5, 100]);
        }
        Directory.Delete(folder, recursive: true);
    }

    static void Near(Color expected, Color seen) =>
        Assert.True(Math.Abs(expected.R - seen.R) <= 2 && Math.Abs(expected.G - seen.G) <= 2 && Math.Abs(expected.B - seen.B) <= 2, $"{seen} is not {expected}");
}
