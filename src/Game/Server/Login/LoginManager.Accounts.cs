namespace Halvane.Game;

// Signing in with an account from elsewhere, and with the game that the cloud has of it.
public sealed partial class LoginManager
{
    public void OnButtonLoginFacebookClicked() => TaskSignIn(LoginType.Facebook, ApplicationManager.LoginFB()).Forget();

    public void OnButtonLoginGooglePlayClicked() => TaskSignIn(LoginType.GooglePlay, ApplicationManager.LoginGooglePlay()).Forget();

    public void OnButtonLoginGameCenterClicked() => TaskSignIn(LoginType.GameCenter, ApplicationManager.LoginGameCenter()).Forget();

    async Task TaskSignIn(LoginType type, Task<SignInResult> signingIn)
    {
        BackendServices.LogCrashReport($"{type}");
        var (account, error) = await signingIn;
        if (account is null)
        {
            // Who thought better of it knows that.
            if (error != "") TellWhyNot(type, error);
            return;
        }
        var saved = await ApplicationManager.DownloadFromFirebaseStorageWithStream(account.Id);
        if (saved.Code == CloudSave.Failed) return;
        var choice = saved.Data is null ? TwoGames.Choice.This
            // Who hasn't begun here yet loses nothing.
            : !Player.playerData.HasCreatedAccount ? TwoGames.Choice.Saved
            : await TwoGames.Ask($"PopupDialog_FoundDataLogin{type}", saved, Texts.Get("Setting/Setting_Load"), mayWait: true);
        switch (choice)
        {
            case TwoGames.Choice.None:
            case TwoGames.Choice.Saved when !TakeOver(type, account, saved):
                return;
            case TwoGames.Choice.This:
                Belong(type, account);
                break;
        }
        CallLoginService();
        DataManager.ExecuteSave();
    }

    /// <summary>The game on this device belongs to the account from now on.</summary>
    internal static void Belong(LoginType type, SocialAccount account)
    {
        LoginTypes.Stored = type;
        WSLeaderBoardItem[] ownRows = [.. Player.leaderboardDataV2.OwnRows];
        Player.playerData.socialId = account.Id;
        foreach (var row in ownRows) row.playerId = Player.playerData.UserId;
        Player.ForgetBackup();
        ApplicationManager.TakePicture(account);
        LeagueAccount.Link(account.Id);
        PurchaseManager.Instance.FollowPlayer();
        TellAccount();
        // At the first screen nobody listens to messages about missions yet.
        Player.missionData.AddValueToOrderedMission(MissionInfomation.MissionValueType.BindAccount, 1);
    }

    /// <summary>Lets reports tell whose they are.</summary>
    internal static void TellAccount()
    {
        if (LoginTypes.Stored is var type and not LoginType.Guest)
        {
            BackendServices.TellOfPlayer("SocialType", type switch { LoginType.GameCenter => "GameCenter", LoginType.GooglePlay => "Google", _ => "Social" });
            BackendServices.TellOfPlayer("SocialId", Anonymous.Id(Player.playerData.socialId));
        }
        BackendServices.SetCrashReportUserId(Player.playerData.UserId);
    }

    /// <summary>Lets a saved game take the place of this one, from which the player comes back to the first screen.</summary>
    /// <param name="onTaken">Called as soon as it has.</param>
    internal static async Task GoOnWith(LoginType type, SocialAccount account, CloudSave saved, Action? onTaken = null)
    {
        if (!TakeOver(type, account, saved)) return;
        onTaken?.Invoke();
        DataManager.ExecuteSave();
        await NextFrame;
        ApplicationManager.Instance.BackToSceneLogin();
    }

    /// <summary>The account's game takes the place of the one on this device. Says whether it could: if not, the player goes on with the game that he has, and knows why.</summary>
    internal static bool TakeOver(LoginType type, SocialAccount account, CloudSave saved)
    {
        try
        {
            DataManager.ChangeTo(saved.Data!, () => StorageHelper.LoadAndSetBaseUserData(saved.Storages!));
        }
        catch (Exception fault)
        {
            ExceptionLogger.LogException(fault);
            ApplicationManager.TellProblem("PopupDialog_ErrorRestore", Texts.Get("Setting/CantLoadSavedData", Texts.Get("Setting/SavedDataDamaged")));
            return false;
        }
        LoginTypes.Stored = type;
        DeviceNotes.ForgetPlayer();
        NotificationFeatureUnlockChecker.NoteWhatIsOpen();
        Dialogue_Manager.TaskRestore();
        Player.playerData.socialId = account.Id;
        Player.KnowBackup(saved.Mark);
        DataManager.NeedReInitEventData = true;
        Player.NoteBackup(DateTimeHelper.Instance.GetTimeNow(), Player.Deeds);
        DateTimeHelper.Instance.LoadTimeFromAccount(Player.lastDateOnline);
        MetaEventRuntimeManager.ResetMetaEvents();
        Player.playerData.AssignSegmentConfig(new());
        SceneLoader.Instance.RegisterEndLoadingChecking(DataManager.CheckCanHandleData);
        DataManager.TaskValidateDataWithRemoteConfig().Forget();
        DummyEventTracker.TellAll();
        AchievementHandler.Instance.EarnAchievementsForRestoreCase();
        return true;
    }

    internal static void TellWhyNot(LoginType type, string error) => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
        .WithPressBackKeyId($"PopupDialog_Failed{type}Login")
        .WithTitle(Texts.Get("LoginIntroRegister/Login Failed"), ETitlePanelAssetType.Red)
        .WithMessage(Texts.Get("LoginIntroRegister/Login Failed Description", Texts.Get($"LoginIntroRegister/{type}"),
            type == LoginType.Facebook && !ApplicationManager.IsInternetOff ? Texts.Get("LoginIntroRegister/Reason:", error) : Texts.Get("LoginIntroRegister/Login Failed DefaultError")))
        .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, null)
        .WithButtonClose(false)
        .Build());
}
