namespace Halvane.Game;

/// <summary>The splash: the game's name over its sky, until the login can take over.</summary>
public sealed partial class SceneInitializer : Component
{
    /// <summary>Named here so that its pictures are drawn ahead, with the splash's own.</summary>
    public readonly Template loadingScreen = SceneLoaderController.Template;

    const float StepSeconds = 1, LongestWait = 10;

    protected override void OnStart() => TaskLeadToLogin().Forget();

    async Task TaskLeadToLogin()
    {
        var (loader, began) = (SceneLoader.Instance, Time.Now);
        var login = Scenes.Current.Load("Login");
        login.MayBegin = false;
        try
        {
            await loader.TaskShowLoading();
            await loader.TaskSlideLoadingBar(0.4f, StepSeconds);
            var patience = Time.Now + LongestWait;
            await Until(() => login.IsReady || Time.Now > patience);
            await loader.TaskSlideLoadingBar(0.8f, StepSeconds);
            await Until(() => BootLoader.IsLoadedAllSplashSceneObjs || Time.Now > patience);
            SceneLoader.TellTime((float)(Time.Now - began));
            AchievementHandler.Instance.EarnAchievementsForRestoreCase();
        }
        catch (Exception fault)
        {
            ExceptionLogger.LogException(fault);
        }
        // Whatever went wrong, nobody stays on the splash for ever.
        login.MayBegin = true;
    }
}
