namespace Halvane.Game;

public sealed partial class SceneInitializer
{
    public static readonly Template Scene = new("Scenes/SplashScreen", () => Backdrop("ui/scenes/home").With(new SceneInitializer()));
}
