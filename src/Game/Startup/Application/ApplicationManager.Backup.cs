namespace Halvane.Game;

public sealed partial class ApplicationManager
{
    /// <summary>So long a tap keeps the next one from starting another backup.</summary>
    const float BackupLockSeconds = 60;

    double nextBackup;

    /// <summary>Whether the player has an account that a copy of the game could belong to.</summary>
    public static bool IsSignedIn => LoginTypes.Stored != LoginType.Guest && !string.IsNullOrEmpty(DataManager.Instance.playerData.socialId);

    /// <summary>Copies the game to the cloud. Who has no account there is offered to sign in.</summary>
    public void CheckToBackupData(Action? onLogin = null, Action? onBackupDone = null)
    {
        if (!IsSignedIn)
        {
            PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
                .WithTitle(Texts.Get("Setting/LoginBackupTitle"), ETitlePanelAssetType.Blue)
                .WithMessage(Texts.Get("Setting/LoginBackupDescription"))
                .WithButtonLeft(Texts.Get("Setting/Setting_Login"), EButtonAssetType.Blue, () => PopupManager.Instance.CreatePopupLogin(isPrompted: true, onLogin))
                .WithButtonRight(Constant.kCancel, EButtonAssetType.DarkBlue, null)
                .WithButtonClose(false)
                .Build());
        }
        else if (World.Current.Clock.RealNow >= nextBackup) BackUp(onBackupDone).Forget();
    }

    async Task BackUp(Action? onBackupDone)
    {
        nextBackup = World.Current.Clock.RealNow + BackupLockSeconds;
        if (!await UploadToFirebaseStorage()) return;
        nextBackup = 0;
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.BackupData, 1));
        onBackupDone?.Invoke();
    }
}
