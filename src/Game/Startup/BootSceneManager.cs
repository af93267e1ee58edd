namespace Halvane.Game;

/// <summary>The very first scene: the sky's colour until the first pictures are there.</summary>
public sealed class BootSceneManager : Component
{
    public static readonly Template Scene = new("Scenes/Boot", () => Area("#2e8fea").Fill().With(new BootSceneManager()));

    protected override void OnStart() => StartRoutine(static async () =>
    {
        await NextFrame;
        Scenes.Current.Load("SplashScreen");
    });
}
