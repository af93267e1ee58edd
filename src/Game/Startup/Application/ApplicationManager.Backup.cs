namespace Halvane.Game;

// The player's game goes to the cloud when he wants it, when he signs out, and once a day by itself.
public sealed partial class ApplicationManager
{
    /// <summary>How a backup went: well, if there is neither.</summary>
    /// <param name="Problem">Why there is none, as the player is told.</param>
    /// <param name="Other">The game that is there and was not replaced, as this device has not seen it.</param>
    readonly record struct BackupResult(string? Problem = null, CloudSave? Other = null);

    bool isKeepingSafe, hasToldOfProblem;

    /// <summary>Whether the player has an account that a copy of the game could belong to.</summary>
    public static bool IsSignedIn => LoginTypes.Stored != LoginType.Guest && !string.IsNullOrEmpty(DataManager.Instance.playerData.socialId);

    /// <summary>Whether it is time for one, unless the player has put it off.</summary>
    static bool HasNoneOfToday => DataManager.Instance is { hasPutOffOther: false, lastSaveTime: var last } && DateTimeHelper.Instance.IsNewDaySanFranciscoTime(last);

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
        while (true)
        {
            var (problem, other) = await UploadWhileAllWait();
            if (other is null)
            {
                const string Dialog = "PopupDialog_ErrorUploadFirebaseStorage";
                if (problem is null) Tell(Dialog, Texts.Get("Setting/Setting_SaveSuccessTitle"), ETitlePanelAssetType.Blue, Texts.Get("Setting/Setting_SaveSuccessDescription"));
                else TellProblem(Dialog, problem);
                return problem is null;
            }
            if (await AskWhichGoesOn(other) != TwoGames.Choice.This) return false;
        }
    }

    /// <summary>Makes a last backup for who signs out, and says whether he may go: it is made, or he does without it.</summary>
    public static async Task<bool> BackUpBeforeSignOut()
    {
        // What is tried out is not the player's.
        while (!DataManager.IsTesting)
        {
            var (problem, other) = await UploadWhileAllWait();
            if (other is not null)
            {
                var choice = await TwoGames.Ask("PopupDialog_SignOutWithOther", other, Texts.Get("Setting/KeepSaved"), mayWait: true);
                if (choice != TwoGames.Choice.This) return choice == TwoGames.Choice.Saved;
            }
            else if (problem is null) return true;
            else if (await DoesWithout(problem) is { } goes) return goes;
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

    /// <summary>Backs up the game of who has an account while he plays on: as soon as there is one, and then once a day.</summary>
    public async Task KeepSafe()
    {
        var player = DataManager.Instance;
        if (isKeepingSafe || !IsSignedIn || DataManager.IsTesting || IsInternetOff || !HasNoneOfToday) return;
        var isFirst = player.lastSaveTime.IsMinDateTime();
        isKeepingSafe = true;
        var (problem, other) = await Upload();
        isKeepingSafe = false;
        if (DataManager.Instance != player) return;
        if (other is not null) AskAtHome(other);
        else if (problem is null)
        {
            player.wasBackedUpByItself = true;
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

    /// <summary>Another device has saved its game: that is a question for a quiet moment.</summary>
    void AskAtHome(CloudSave other)
    {
        MessageBroker.Default.Publish(new MsgRequestShowUI(QueueShowUI.UIType.SavedGame, done => Ask(done).Forget()));
        if (MainMenuScreenController.instance.OrNull()?.IsAtHomeScreenWithoutTutorial == true) MessageBroker.Default.Publish(new MsgStartShowUI());

        async Task Ask(Action done)
        {
            // He may have settled it meanwhile.
            var choice = HasNoneOfToday ? await AskWhichGoesOn(other) : TwoGames.Choice.None;
            done();
            if (choice == TwoGames.Choice.This) await KeepSafe();
        }
    }

    /// <summary>Another game than this device knows is in the cloud. If the player wants that one, it is loaded.</summary>
    static async Task<TwoGames.Choice> AskWhichGoesOn(CloudSave other)
    {
        var player = DataManager.Instance;
        var choice = await TwoGames.Ask("PopupDialog_BackupFoundOther", other, Texts.Get("Setting/Setting_Load"), mayWait: true);
        if (choice == TwoGames.Choice.Saved) await LoginManager.GoOnWith(LoginTypes.Stored, new(player.playerData.socialId), other);
        player.hasPutOffOther = choice == TwoGames.Choice.None;
        return choice;
    }
}
