namespace Halvane.Game;

public sealed partial class ApplicationManager
{
    /// <summary>The player has had enough for now.</summary>
    public static void CustomQuit() => Platform.Current.Quit();

    /// <summary>Back to the first screen, where the player signs in anew.</summary>
    public void BackToSceneLogin()
    {
        LoadingCanvas.Hide();
        SceneLoader.Instance.LoadLevel(Constant.SCENENAME_Login);
    }
}
