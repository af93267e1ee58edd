namespace Halvane.Game;

/// <summary>Brings to life what each scene needs from its first time on and what then stays for the whole run.</summary>
public static class BootLoader
{
    const string TutorialSetting = "FINISHED_GAMEPLAY_TUTORIAL";

    /// <summary>Whether the first battle of all, which is a lesson, has ended.</summary>
    public static bool FinishedGameplayTutorial
    {
        get => StoredSettings.GetInt(TutorialSetting) == 1;
        set => StoredSettings.SetInt(TutorialSetting, value ? 1 : 0);
    }

    /// <summary>Whether everything is there that the splash waits for.</summary>
    public static bool IsLoadedAllSplashSceneObjs => true;
}
