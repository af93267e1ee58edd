namespace Halvane.Game;

/// <summary>
/// Where the game begins. From then on each scene that comes for the first time brings to life what is called
/// <c>Boot/SCENE/…</c> among the templates: things that stay for the whole run, such as managers.
/// </summary>
public static class BootLoader
{
    const string TutorialSetting = "FINISHED_GAMEPLAY_TUTORIAL";

    sealed class Run
    {
        public readonly HashSet<string> Known = [];
        public bool HasSplashObjects;
    }

    static Run Now => World.Current.Lasting<Run>();

    /// <summary>Whether the first battle of all, which is a lesson, has ended.</summary>
    public static bool FinishedGameplayTutorial
    {
        get => StoredSettings.GetInt(TutorialSetting) == 1;
        set => StoredSettings.SetInt(TutorialSetting, value ? 1 : 0);
    }

    /// <summary>Whether all that the splash brings to life is there. What could not be made holds nobody up.</summary>
    public static bool IsLoadedAllSplashSceneObjs => Now.HasSplashObjects;

    /// <summary>Fetches the splash's pictures while all else gets ready.</summary>
    public static void ReadAhead() => Scenes.Current.Expect(Constant.SCENENAME_SPLASH);

    public static void Begin()
    {
        FollowScenes();
        World.Current.isCovered = true;
        Scenes.Current.Load("Boot");
    }

    /// <summary>Gives each scene what it brings to life the first time that it is seen.</summary>
    public static void FollowScenes() => Scenes.Current.Loaded += OnSceneLoaded;

    static void OnSceneLoaded(string scene)
    {
        if (Now.Known.Add(scene)) CreateObjects(scene).Forget();
    }

    // One a frame, and none in the scene's first, so that the scene's own things move smoothly.
    static async Task CreateObjects(string scene)
    {
        await EndOfFrame;
        foreach (var template in Template.All.Where(template => template.Path.StartsWith($"Boot/{scene}/", StringComparison.Ordinal)).OrderBy(static template => template.Path, StringComparer.Ordinal))
        {
            await NextFrame;
            try
            {
                template.Spawn().OutlivesScenes = true;
            }
            catch (Exception fault)
            {
                ExceptionLogger.LogException(fault);
            }
        }
        Now.HasSplashObjects |= scene == "SplashScreen";
    }
}
