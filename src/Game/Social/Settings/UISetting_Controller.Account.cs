namespace Halvane.Game;

// Who plays, and the copy of the game in the cloud.
public sealed partial class UISetting_Controller
{
    /// <summary>So long a tap keeps the next one from starting another backup.</summary>
    const float BackupLockSeconds = 60;

    public required Countdown txtSaveCountdown;

    double nextBackup;

    static bool IsSignedIn => LoginTypes.Stored != LoginType.Guest && !string.IsNullOrEmpty(Player.playerData.socialId);

    void RefreshAccount()
    {
        // The device's own game centre has no way out from inside a game.
        btnAccount.interactable = !(IsSignedIn && LoginTypes.Stored == LoginType.GameCenter);
        btnAccount.text = Texts.Get(!IsSignedIn ? "Setting/Setting_Login" : btnAccount.interactable ? "Setting/Setting_LogOut" : "Setting/Setting_Loggedin");
    }

    void OnClickButtonFacebook()
    {
        if (!IsSignedIn)
        {
            PopupManager.Instance.CreatePopupLogin(isPrompted: false, StartRefresh);
            return;
        }
        PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
            .WithPressBackKeyId("PopupDialog_SettingPromptLogoutFacebook")
            .WithTitle(Texts.Get("Setting/LogoutPromptTitle"), ETitlePanelAssetType.Red)
            .WithMessage(Texts.Get("Setting/LogoutPromptDescription"))
            .WithButtonLeft(Texts.Get("Setting/Setting_LogOut"), EButtonAssetType.Blue, SignOut)
            .WithButtonRight(Constant.kCancel, EButtonAssetType.DarkBlue, null)
            .Build());
    }

    static void SignOut()
    {
        DataManager.ResetToDefault();
        ApplicationManager.ClearLoginInfo();
        ApplicationManager.Instance.BackToSceneLogin();
    }

    /// <summary>Offers a backup, or counts down to the next one.</summary>
    public void RefreshSaveGame()
    {
        var left = DateTimeHelper.Instance.LeftOf(GameInformation.instance.TimeBackupInterval, Player.lastSaveTime);
        var isDue = left <= TimeSpan.Zero;
        btnSave.interactable = isDue;
        btnSave.note.SceneObject.SetActive(!isDue);
        // At least one second, for the two clocks need not agree on the last moment.
        if (!isDue) txtSaveCountdown.Show(Math.Max(1, left.TotalSeconds));
        MessageBroker.Default.Publish(new MsgRequestShowNoticeBadge(btnSave.Rect, NoticeBadgeType.Green)
        {
            IsHidePrevious = true,
            CanShow = isDue && LoginTypes.Stored != LoginType.Guest && Internet.Current.IsReachable && Player.playerData.level >= GameInformation.instance.dataBackupUnlockLevel,
        });
    }

    public void OnClickSaveAccount()
    {
        if (!IsSignedIn)
        {
            PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
                .WithTitle(Texts.Get("Setting/LoginBackupTitle"), ETitlePanelAssetType.Blue)
                .WithMessage(Texts.Get("Setting/LoginBackupDescription"))
                .WithButtonLeft(Texts.Get("Setting/Setting_Login"), EButtonAssetType.Blue, () => PopupManager.Instance.CreatePopupLogin(isPrompted: true, StartRefresh))
                .WithButtonRight(Constant.kCancel, EButtonAssetType.DarkBlue, null)
                .WithButtonClose(false)
                .Build());
            return;
        }
        if (World.Current.Clock.RealNow >= nextBackup) BackUp().Forget();
    }

    async Task BackUp()
    {
        nextBackup = World.Current.Clock.RealNow + BackupLockSeconds;
        if (!await ApplicationManager.UploadToFirebaseStorage()) return;
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.BackupData, 1));
        if (IsDestroyed) return;
        nextBackup = 0;
        RefreshSaveGame();
    }
}
