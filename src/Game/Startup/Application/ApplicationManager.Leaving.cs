namespace Halvane.Game;

public sealed partial class ApplicationManager
{
    /// <summary>Who asks to leave once more after so many seconds has read why he shouldn't, or can't read it.</summary>
    const double SecondsToReadWhy = 2;

    /// <summary>The player has had enough for now.</summary>
    public static void CustomQuit()
    {
        if (MayLeave()) Platform.Current.Quit();
    }

    /// <summary>Saves, and says whether the program may end. Where nothing can be saved the player is asked.</summary>
    public static bool MayLeave()
    {
        Now.WillWarn = true;
        var loses = DataManager.IsInited && !DataManager.IsTesting && !DataManager.SaveAtOnce();
        Now.WillWarn = false;
        if (!loses) return true;
        var now = World.Current.Clock.RealNow;
        if (Now.Warning.OrNull() is { IsShowing: true }) return now - Now.WarnedAt > SecondsToReadWhy;
        Battle.GamePlayManager.FindInstance()?.OpenPauseScreen();
        Now.WarnedAt = now;
        Now.Warning = PopupManager.AskAtOnce(PopupDialogInfoBuilder
            .Warning("PopupDialog_CantSaveOnLeaving", Texts.Get("Error/CantSaveOnLeaving"))
            .WithButtonLeft(Texts.Get("UI/Leave"), EButtonAssetType.Red, Platform.Current.Quit)
            .WithButtonRight(Texts.Get("Theme/TryAgain"), EButtonAssetType.Yellow, static () =>
            {
                Now.Warning = null;
                CustomQuit();
            })
            .WithButtonClose(true)
            .Build());
        return false;
    }

    /// <summary>Back to the first screen, where the player signs in anew.</summary>
    public void BackToSceneLogin()
    {
        LoadingCanvas.Hide();
        SceneLoader.Instance.LoadLevel(Constant.SCENENAME_Login);
    }
}
