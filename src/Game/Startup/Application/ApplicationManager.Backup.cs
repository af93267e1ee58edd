namespace Halvane.Game;

// The player's game goes to the cloud when he wants it, when he signs out, and by itself: each day, after what he has paid for, and when he leaves.
public sealed partial class ApplicationManager
{
    /// <summary>How a backup went: well, if there is neither.</summary>
    /// <param name="Problem">Why there is none, as the player is told.</param>
    /// <param name="Other">What is there and was not replaced, as this device has not seen it: another game, or none where there was one.</param>
    readonly record struct BackupResult(string? Problem = null, CloudSave? Other = null);

    /// <summary>Who turns away again and again has no new backup each time.</summary>
    static readonly TimeSpan PauseBetweenBackups = TimeSpan.FromMinutes(2);

    bool isKeepingSafe, hasToldOfProblem;

    /// <summary>Whether the player has an account that a copy of the game could belong to.</summary>
    public static bool IsSignedIn => LoginTypes.Stored != LoginType.Guest && !string.IsNullOrEmpty(DataManager.Instance.playerData.socialId);

    static bool MayBackUpUnasked => IsSignedIn && !DataManager.IsTesting && !IsInternetOff && DataManager.Instance is { hasPutOffOther: false };

    /// <summary>Copies the game to the cloud. Who has no account there is offered to sign in.</summary>
    public void CheckToBackupData(Action? onLogin = null, Action? onBackupDone = null)
    {
        if (IsSignedIn) BackUp().Forget();
        else PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
            .WithTitle(Texts.Get("Setting/LoginBackupTitle"), ETitlePanelAssetType.Blue)
            .WithMessage(Texts.Get("Setting/LoginBackupDescription"))
            .WithButtonLeft(Texts.Get("Setting/Setting_Login"), EButtonAssetType.Blue, () => PopupManager.Instance.CreatePopupLogin(isPrompted: true, onLogin))
            .WithButtonRight(Constant.kCancel, EButtonAssetType.DarkBlue, null)
            .WithButtonClose(false)
            .Build());

        async Task BackUp()
        {
            if (await UploadToFirebaseStorage()) onBackupDone?.Invoke();
        }
    }

    /// <summary>Copies the player's game to the cloud, says how it went, and gives true if it went well. Where another game is there, he is asked.</summary>
    public static async Task<bool> UploadToFirebaseStorage()
    {
        for (var other = default(CloudSave);;)
        {
            (var problem, other) = await UploadWhileAllWait(other);
            if (other is null)
            {
                const string Dialog = "PopupDialog_ErrorUploadFirebaseStorage";
                if (problem is null) Tell(Dialog, Texts.Get("Setting/Setting_SaveSuccessTitle"), ETitlePanelAssetType.Blue, Texts.Get("Setting/Setting_SaveSuccessDescription"));
                else TellProblem(Dialog, problem);
                return problem is null;
            }
            if (await AskWhichGoesOn(other, isWished: true) != TwoGames.Choice.This) return false;
        }
    }

    /// <summary>Makes a last backup for who signs out, and says whether he may go: it is made, or he does without it.</summary>
    public static async Task<bool> BackUpBeforeSignOut()
    {
        // What is tried out is not the player's.
        for (var other = default(CloudSave); !DataManager.IsTesting;)
        {
            (var problem, other) = await UploadWhileAllWait(other);
            if (other is null && problem is null) return true;
            // As a guest he has no need to go.
            if (other is { Code: CloudSave.NotFound } && await AskAfterDeletion() != TwoGames.Choice.This) return false;
            if (other is { Code: not CloudSave.NotFound })
            {
                var choice = await TwoGames.Ask("PopupDialog_SignOutWithOther", other, Texts.Get("Setting/KeepSaved"), mayWait: true);
                if (choice == TwoGames.Choice.None && other.Data is null) problem = Texts.Get("Setting/CloudUnreadable");
                else if (choice != TwoGames.Choice.This) return choice == TwoGames.Choice.Saved;
            }
            if (problem is not null && await DoesWithout(problem) is { } goes) return goes;
        }
        return true;

        // Null to try again.
        static async Task<bool?> DoesWithout(string problem)
        {
            bool? goes = false;
            await PopupManager.Instance.TaskCreateNewPopupDialog(PopupDialogInfoBuilder
                .Warning("PopupDialog_SignOutWithoutBackup", problem + "\n\n" + Texts.Get("Setting/SignOutWithoutBackup"))
                .WithButtonLeft(Texts.Get("Setting/Setting_LogOut"), EButtonAssetType.Red, () => goes = true)
                .WithButtonRight(Constant.kTryAgain, EButtonAssetType.Yellow, () => goes = null)
                .WithButtonClose(true)
                .Build(), needWaitTillClose: true);
            return goes;
        }
    }

    /// <summary>
    /// Backs up the game of who has an account while he plays on: as soon as there is one, and then once a day. At each start it looks
    /// whether he has played on another device meanwhile.
    /// </summary>
    public async Task KeepSafe()
    {
        var player = DataManager.Instance;
        if (isKeepingSafe || player.hasSeenBackup && !(player.HasNewsForBackup && DateTimeHelper.Instance.IsNewDaySanFranciscoTime(player.lastSaveTime))) return;
        isKeepingSafe = true;
        await BackUpUnasked();
        isKeepingSafe = false;
    }

    /// <summary>Does so at once, for what is paid for or can be had only once must not lie on one device alone.</summary>
    public async Task BackUpUnasked()
    {
        var player = DataManager.Instance;
        if (!MayBackUpUnasked) return;
        var (isFirst, known) = (player.lastSaveTime.IsMinDateTime(), player.backupMark);
        var (problem, other) = await Upload(isAsked: false);
        // The next start finds it, too.
        if (DataManager.Instance != player || IsQuitting) return;
        if (other is not null) AskAtHome(other, known);
        else if (problem is null)
        {
            if (isFirst) await SayAfterLoading("Setting/BackedUp", "check");
        }
        else if (!hasToldOfProblem)
        {
            // After each battle it is tried again, but nobody wants to hear of it as often.
            hasToldOfProblem = true;
            await SayAfterLoading("Setting/NotBackedUp", "info");
        }

        static async Task SayAfterLoading(string text, string icon)
        {
            await Until(static () => !SceneLoader.Instance.IsLoading);
            Toasts.Say(Texts.Get(text), icon);
        }
    }

    /// <summary>Who leaves may go on with another device in a minute.</summary>
    void BackUpOnLeaving()
    {
        if (!DataManager.CanHandleData || !MayBackUpUnasked || DataManager.Instance is not { HasNewsForBackup: true } player) return;
        if (IsQuitting || Clock.LeftOf(PauseBetweenBackups, player.lastSaveTime) <= TimeSpan.Zero) World.Current.EndAfter(BackUpUnasked());
    }

    /// <summary>What is in the cloud is not what this device knows: that is a question for a quiet moment.</summary>
    void AskAtHome(CloudSave other, string known)
    {
        var player = DataManager.Instance;
        MessageBroker.Default.Publish(new MsgRequestShowUI(QueueShowUI.UIType.SavedGame, done => Ask(done).Forget()));
        if (MainMenuScreenController.instance.OrNull()?.IsAtHomeScreenWithoutTutorial == true) MessageBroker.Default.Publish(new MsgStartShowUI());

        async Task Ask(Action done)
        {
            // He may have settled it meanwhile.
            var isOpen = DataManager.Instance == player && player.backupMark == known && MayBackUpUnasked;
            var choice = isOpen ? await AskWhichGoesOn(other, isWished: false) : TwoGames.Choice.None;
            done();
            if (choice == TwoGames.Choice.This) await BackUpUnasked();
        }
    }

    /// <summary>Another game than this device knows is in the cloud. If the player wants that one, it is loaded.</summary>
    /// <param name="isWished">The player wants a backup of this device's game, and so may keep it in any case.</param>
    static async Task<TwoGames.Choice> AskWhichGoesOn(CloudSave other, bool isWished)
    {
        if (other.Code == CloudSave.NotFound) return await AskAfterDeletion();
        var player = DataManager.Instance;
        const string Dialog = "PopupDialog_BackupFoundOther";
        var choice = !isWished && TwoGames.HasGoneOn(other) ? await TwoGames.Tell(Dialog, other) : await TwoGames.Ask(Dialog, other, Texts.Get("Setting/Setting_Load"), mayWait: true);
        if (choice == TwoGames.Choice.Saved) await LoginManager.GoOnWith(LoginTypes.Stored, new(player.playerData.socialId), other);
        player.hasPutOffOther = choice == TwoGames.Choice.None;
        return choice;
    }

    /// <summary>The player has deleted his account on another device. Nothing of it comes back to the cloud unless he says so: then the answer is this game.</summary>
    static async Task<TwoGames.Choice> AskAfterDeletion()
    {
        var (player, links) = (DataManager.Instance, false);
        await PopupManager.Instance.TaskCreateNewPopupDialog(new PopupDialogInfoBuilder()
            .WithPressBackKeyId("PopupDialog_AccountDeletedElsewhere")
            .WithTitle(Texts.Get("Setting/AccountDeletedTitle"), ETitlePanelAssetType.Blue)
            .WithMessage(Texts.Get("Setting/AccountDeletedElsewhere"))
            .WithButtonLeft(Texts.Get("LoginIntroRegister/PlayAsGuest"), EButtonAssetType.Blue, () => links = false)
            .WithButtonRight(Texts.Get("Setting/LinkAgain"), EButtonAssetType.DarkBlue, () => links = true)
            .WithButtonClose(false)
            .WithOutsideTouch(false)
            .Build(), needWaitTillClose: true);
        player.KnowBackup("");
        player.ForgetBackup();
        if (!links)
        {
            player.playerData.socialId = "";
            ClearLoginInfo();
        }
        DataManager.ExecuteSave();
        return links ? TwoGames.Choice.This : TwoGames.Choice.None;
    }
}
