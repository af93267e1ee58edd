namespace Halvane.Tests.Startup;

/// <summary>From the first frame to the menu.</summary>
public sealed class BootTests : IDisposable
{
    sealed class Trouble
    {
        public bool IsOn;
        public int Made;
    }

    public static readonly Template
        Broken = new("Boot/SplashScreen/TestBroken", static () => Now.IsOn ? throw new InvalidOperationException("It cannot be made") : new SceneObject()),
        Counted = new("Boot/TestVisited/TestCounted", static () => new SceneObject($"{Now.Made++}")),
        Visited = new("Scenes/TestVisited", static () => new SceneObject());

    readonly HeadlessHost host = new(seed: 1);

    public void Dispose()
    {
        DataManager.SaveAtOnce();
        host.Dispose();
    }

    static Trouble Now => World.Current.Lasting<Trouble>();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_game_comes_to_its_menu_by_itself(bool brokenThing)
    {
        Now.IsOn = brokenThing;
        var scenes = new List<string>();
        Scenes.Current.Loaded += scenes.Add;
        BootLoader.Begin();
        Assert.True(host.RunUntil(static () => Scenes.Current.Active == "MainMenu" && !SceneLoader.Instance.IsLoading, atMost: 5));
        Assert.Equal(["Boot", "SplashScreen", "Login", "MainMenu"], scenes);
    }

    [Fact]
    public void What_a_scene_brings_is_made_once_and_stays()
    {
        BootLoader.Begin();
        host.RunUntil(static () => Scenes.Current.Active == "MainMenu" && !SceneLoader.Instance.IsLoading, atMost: 5);
        foreach (var scene in (string[])["TestVisited", "MainMenu", "TestVisited"])
        {
            SceneLoader.Instance.LoadLevel(scene);
            host.Run(2);
        }
        Assert.Equal(("TestVisited", 1), (Scenes.Current.Active, Now.Made));
    }
}
