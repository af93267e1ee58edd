/*
 * Boots a headless game and checks that it reaches the login scene and that scene objects outlive
 * scene changes. Trouble, kept by the current world, links tests and templates: a test sets its
 * switch before booting and reads its counter afterwards.
 */
namespace Halvane.Tests.Startup;

/// <summary>From the first frame to the menu.</summary>
public sealed class BootTests : IDisposable
{
    sealed class Trouble
    {
        public bool IsOn;
        public int Made;
    }

    /// <summary>
    /// The factories look up Now when they run, not when these static fields are filled, so they
    /// reach the world of the running test.
    /// </summary>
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
    public void The_splash_leads_on_also_without_what_could_not_be_made(bool brokenThing)
    {
        Now.IsOn = brokenThing;
        BootLoader.Begin();
        Assert.True(host.RunUntil(static () => Scenes.Current.Active == "Login", atMost: 3));
    }

    [Fact]
    public void What_a_scene_brings_is_made_once_and_stays()
    {
        BootLoader.Begin();
        host.RunUntil(static () => Scenes.Current.Active == "GamePlay" && !SceneLoader.Instance.IsLoading, atMost: 5);
        // TestVisited is entered twice with the menu between; building Counted again would make
        // the count 2.
        foreach (var scene in (string[])["TestVisited", "MainMenu", "TestVisited"])
        {
            SceneLoader.Instance.LoadLevel(scene);
            host.Run(2);
        }
        Assert.Equal(("TestVisited", 1), (Scenes.Current.Active, Now.Made));
    }
}
