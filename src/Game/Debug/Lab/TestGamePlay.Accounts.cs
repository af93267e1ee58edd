namespace Halvane.Game.Debug.Lab;

// Another player's game, as the cloud has it.
public sealed partial class TestGamePlay
{
    public void OnButtonLoadUserDataClicked() => StartRoutine(() => LoadUserData(inputUserId.text));

    /// <summary>Lets the game of an account take the place of the one that is played. The account hears nothing of it.</summary>
    public async Routine LoadUserData(string userId)
    {
        userId = userId.Trim();
        if (userId == "")
        {
            txtUserDataStatus.text = "Enter user id first";
            return;
        }
        if (!BackendServices.isBackendInitialized)
        {
            txtUserDataStatus.text = "Firebase not initialized";
            return;
        }
        StoredSettings.SetString(PREF_TEST_USER_ID, userId);
        txtUserDataStatus.text = $"Loading {userId}...";
        var saved = await ApplicationManager.DownloadFromFirebaseStorageWithStream(userId);
        if (saved.Data is null)
        {
            txtUserDataStatus.text = $"Load {userId} failed (code {saved.Code})";
            return;
        }
        TakeOver(saved);
        (Now.loadedUserId, UseAccountLoadout) = (userId, true);
        ReadLoadoutFromAccount();
        ShowTeam();
        RefreshUserDataStatus();
    }

    /// <summary>Puts it in the place of the player's own, which is not saved any more.</summary>
    internal static void TakeOver(CloudSave saved)
    {
        var socialId = Player.playerData.socialId;
        TestFlag = true;
        DataManager.Instance = saved.Data!;
        DataManager.NeedReInitEventData = true;
        MetaEventRuntimeManager.ResetMetaEvents();
        DateTimeHelper.Instance.LoadTimeFromAccount(Player.lastDateOnline);
        StorageHelper.LoadAndSetBaseUserData(saved.Storages!);
        Player.playerData.AssignSegmentConfig(new());
        DataManager.TaskValidateDataWithRemoteConfig().Forget();
        Player.playerData.socialId = socialId;
    }
}
