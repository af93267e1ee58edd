namespace Halvane.Game;

// What goes to the cloud and comes from there, and what the player hears of it.
public sealed partial class ApplicationManager
{
    /// <summary>Fetches the game of an account. Nothing of it counts until somebody makes it the player's.</summary>
    public static async Task<CloudSave> DownloadFromFirebaseStorageWithStream(string socialId)
    {
        LoadingCanvas.Show();
        try
        {
            var saved = await InTime(cancel => CloudGame.Find(socialId, cancel), Constant.FetchDataTimeOut);
            if (saved.Code == CloudSave.Failed) TellWhy("Setting/SavedDataDamaged");
            return saved;
        }
        catch (Exception fault)
        {
            Log.Warn($"The game of {Anonymous.Id(socialId)} could not be fetched: {fault.Message}");
            TellWhy("LoginIntroRegister/NoAnswer");
            return new(CloudSave.Failed);
        }
        finally
        {
            LoadingCanvas.Hide();
        }

        static void TellWhy(string reason) => TellProblem("PopupDialog_ErrorDownloadFirebaseStorage", Texts.Get("Setting/CantLoadSavedData", Texts.Get(reason)));
    }

    /// <summary>Takes the player's game out of the cloud, and says whether nothing of it is left there.</summary>
    public static async Task<bool> DeleteFromFirebaseStorage()
    {
        var (data, socialId) = (DataManager.Instance, DataManager.Instance.playerData.socialId);
        if (string.IsNullOrEmpty(socialId)) return true;
        if (!BackendServices.isBackendInitialized || !await CheckInternet.AsyncCheckOnline()) return false;
        await Now.CloudTurns.WaitAsync();
        try
        {
            // Who keeps his account after all must not believe in a backup that is gone.
            data.ForgetBackup();
            return await InTime(async cancel =>
            {
                await CloudGame.Delete(socialId, cancel);
                return true;
            }, Constant.UploadDataToCloudTimeOut);
        }
        catch (Exception fault)
        {
            Log.Warn($"The game of {Anonymous.Id(socialId)} could not be taken out of the cloud: {fault.Message}");
            return false;
        }
        finally
        {
            Now.CloudTurns.Release();
        }
    }

    /// <param name="replaced">What the player wanted to replace the last time that he tried, as it can't be read.</param>
    static async Task<BackupResult> UploadWhileAllWait(CloudSave? replaced)
    {
        LoadingCanvas.Show();
        try
        {
            var result = await Upload(isAsked: true);
            // Not the file is damaged, then, but what comes of it.
            return replaced is { Code: CloudSave.Failed } && result.Other is { Code: CloudSave.Failed } ? new(Texts.Get("Setting/CloudUnreadable")) : result;
        }
        finally
        {
            LoadingCanvas.Hide();
        }
    }

    /// <summary>Copies the player's game to the cloud, once what was begun before is over: it must know the last backup's mark.</summary>
    /// <param name="isAsked">The player wants it. If not, and there is nothing new, it only looks whether all is as it was.</param>
    static async Task<BackupResult> Upload(bool isAsked)
    {
        await Now.CloudTurns.WaitAsync();
        try
        {
            var (data, socialId) = (DataManager.Instance, DataManager.Instance.playerData.socialId);
            if (string.IsNullOrEmpty(socialId) || !BackendServices.isBackendInitialized) return new(Texts.Get("Setting/Setting_SaveFailedDescription"));
            if (isAsked && !await CheckInternet.AsyncCheckOnline()) return new(Texts.Get("Setting/Setting_SaveFailedNoInternet"));
            if (await InTime(cancel => Put(data, socialId, isAsked, cancel), Constant.UploadDataToCloudTimeOut) is { } other) return new(Other: other);
            DataManager.ExecuteSave();
            MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.BackupData, 1));
            return default;
        }
        catch (TimeoutException)
        {
            return new(Texts.Get("Setting/CannotUploadDataToCloud"));
        }
        catch (Exception fault)
        {
            Log.Warn($"There is no new backup: {fault.Message}");
            return new(Texts.Get("Setting/BackupFailed"));
        }
        finally
        {
            Now.CloudTurns.Release();
        }
    }

    /// <summary>Puts the player's game into the cloud, unless what is there is not what this device knows: that it gives.</summary>
    static async Task<CloudSave?> Put(DataManager data, string socialId, bool isAsked, CancellationToken cancel)
    {
        var hasNews = isAsked || data.HasNewsForBackup || data.lastSaveTime.IsMinDateTime();
        // Nothing was saved from here yet, or it isn't known whether the last one arrived.
        if (!hasNews || data.backupMark == "" || data.triedBackupMark != "" || data.lastSaveTime.IsMinDateTime())
            if (await FindOther(data, socialId, cancel) is { } there) return there;
        // All this takes time, in which he may have signed out: nobody else's game belongs to his account.
        if (DataManager.Instance != data) throw new IOException("Another game is played by now");
        var deeds = data.Deeds;
        if (!hasNews)
        {
            data.NoteBackup(Clock.GetTimeNow(), deeds);
            return null;
        }
        data.lastDateOnline = Clock.GetTimeNow();
        var game = CloudGame.Pack();
        data.triedBackupMark = ICloudFiles.MarkOf(game);
        // Who closes the game before there is an answer must not take his own backup for another device's.
        DataManager.ExecuteSave();
        if (!await CloudGame.Replace(socialId, game, data.backupMark, cancel)) return await CloudGame.Find(socialId, cancel);
        data.KnowBackup(data.triedBackupMark);
        data.NoteBackup(Clock.GetTimeNow(), deeds);
        return null;
    }

    /// <summary>What the cloud has in the place of the game that this device knows, be it nothing; null where that one is there.</summary>
    static async Task<CloudSave?> FindOther(DataManager data, string socialId, CancellationToken cancel)
    {
        var known = data.backupMark;
        if (known == "" || !await CloudGame.Has(socialId, known, cancel))
        {
            var there = await CloudGame.Find(socialId, cancel);
            if (there.Code == CloudSave.NotFound ? !data.lastSaveTime.IsMinDateTime() : !data.Knows(there)) return there;
            known = there.Mark;
        }
        data.KnowBackup(known);
        return null;
    }

    /// <summary>Does something with the cloud, but gives up after so many of the player's seconds.</summary>
    internal static async Task<T> InTime<T>(Func<CancellationToken, Task<T>> act, float seconds)
    {
        using var givingUp = new CancellationTokenSource();
        var acting = act(givingUp.Token);
        if (await Task.WhenAny(acting, Patience()) == acting) return await acting;
        await givingUp.CancelAsync();
        throw new TimeoutException(Texts.Get("LoginIntroRegister/NoAnswer"));

        async Task Patience() => await RealSeconds(seconds);
    }

    internal static void TellProblem(string backKey, string message) => Tell(backKey, Constant.kError, ETitlePanelAssetType.Red, message);

    static void Tell(string backKey, string title, ETitlePanelAssetType ribbon, string message) => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
        .WithPressBackKeyId(backKey)
        .WithTitle(title, ribbon)
        .WithMessage(message)
        .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, null)
        .WithButtonClose(true)
        .Build());
}
