namespace Halvane.Game;

public sealed partial class SceneInitializer
{
    public static readonly Template Scene = new("Scenes/SplashScreen", () => TitleArt.Build().With(new SceneInitializer()));
}
