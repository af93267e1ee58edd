namespace Halvane.Game;

// Who plays, and the copy of the game in the cloud.
public sealed partial class UISetting_Controller
{
    public required Countdown txtSaveCountdown;

    void RefreshAccount()
    {
        // The device's own game centre has no way out from inside a game.
        btnAccount.interactable = !(ApplicationManager.IsSignedIn && LoginTypes.Stored == LoginType.GameCenter);
        btnAccount.text = Texts.Get(!ApplicationManager.IsSignedIn ? "Setting/Setting_Login" : btnAccount.interactable ? "Setting/Setting_LogOut" : "Setting/Setting_Loggedin");
    }

    void OnClickButtonFacebook()
    {
        if (!ApplicationManager.IsSignedIn)
        {
            PopupManager.Instance.CreatePopupLogin(isPrompted: false, StartRefresh);
            return;
        }
        PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
            .WithPressBackKeyId("PopupDialog_SettingPromptLogoutFacebook")
            .WithTitle(Texts.Get("Setting/LogoutPromptTitle"), ETitlePanelAssetType.Red)
            .WithMessage(Texts.Get("Setting/LogoutPromptDescription"))
            .WithButtonLeft(Texts.Get("Setting/Setting_LogOut"), EButtonAssetType.Blue, static () => SignOut().Forget())
            .WithButtonRight(Constant.kCancel, EButtonAssetType.DarkBlue, null)
            .Build());
    }

    static async Task SignOut()
    {
        if (!await ApplicationManager.BackUpBeforeSignOut()) return;
        DataManager.ResetToDefault();
        ApplicationManager.ClearLoginInfo();
        ApplicationManager.Instance.BackToSceneLogin();
    }

    /// <summary>Offers a backup. Where there is nothing new for it, it counts down to the next one.</summary>
    public void RefreshSaveGame()
    {
        var left = DateTimeHelper.Instance.LeftOf(GameInformation.instance.TimeBackupInterval, Player.lastSaveTime);
        var isDue = left <= TimeSpan.Zero;
        btnSave.interactable = isDue || Player.HasNewsForBackup;
        btnSave.note.SceneObject.SetActive(!btnSave.interactable);
        // At least one second, for the two clocks need not agree on the last moment.
        if (!btnSave.interactable) txtSaveCountdown.Show(Math.Max(1, left.TotalSeconds));
    }

    public void OnClickSaveAccount() => ApplicationManager.Instance.CheckToBackupData(StartRefresh, () =>
    {
        if (!IsDestroyed) RefreshSaveGame();
    });
}
