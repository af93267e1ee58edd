using System.Text;

namespace Halvane.Game;

/// <summary>What the cloud has of a player.</summary>
/// <param name="Code">0 for data, <see cref="NotFound"/> for none. After any other the player knows already that it went wrong.</param>
/// <param name="Storages">The texts of the features' storages.</param>
public sealed record CloudSave(int Code, DataManager? Data = null, IReadOnlyDictionary<Type, string>? Storages = null)
{
    public const int Failed = -1, NotFound = -13010;
}

// The player's game in the cloud: one file for the data, and one for each of the features' storages.
public sealed partial class ApplicationManager
{
    /// <summary>Copies the player's game to the cloud, says how it went, and gives true if it went well.</summary>
    public static async Task<bool> UploadToFirebaseStorage()
    {
        LoadingCanvas.Show();
        var problem = await Upload();
        LoadingCanvas.Hide();
        if (problem is null) Tell("PopupDialog_ErrorUploadFirebaseStorage", Texts.Get("Setting/Setting_SaveSuccessTitle"), ETitlePanelAssetType.Blue, Texts.Get("Setting/Setting_SaveSuccessDescription"));
        else TellProblem("PopupDialog_ErrorUploadFirebaseStorage", problem);
        return problem is null;
    }

    /// <summary>Fetches the game of an account. Nothing of it counts until somebody makes it the player's.</summary>
    public static async Task<CloudSave> DownloadFromFirebaseStorageWithStream(string socialId)
    {
        LoadingCanvas.Show();
        try
        {
            return await InTime(cancel => Download(socialId, cancel), Constant.FetchDataTimeOut);
        }
        catch (Exception fault)
        {
            Log.Warn($"The game of {Anonymous.Id(socialId)} could not be fetched: {fault.Message}");
            TellProblem("PopupDialog_ErrorDownloadFirebaseStorage", Texts.Get("Setting/CantLoadSavedData", fault.Message));
            return new(CloudSave.Failed);
        }
        finally
        {
            LoadingCanvas.Hide();
        }
    }

    /// <summary>Takes the player's game out of the cloud, and says whether nothing of it is left there.</summary>
    public static async Task<bool> DeleteFromFirebaseStorage()
    {
        var socialId = DataManager.Instance.playerData.socialId;
        if (string.IsNullOrEmpty(socialId)) return true;
        if (!BackendServices.isBackendInitialized || !await CheckInternet.AsyncCheckOnline()) return false;
        try
        {
            var files = BackendServices.Backend!.Files;
            return await InTime(async cancel =>
            {
                await Task.WhenAll(files.Delete(PathOf(socialId) + "_V3", cancel), files.Delete(PathOf(socialId), cancel), StorageHelper.DeleteAllStorageFromCloud(socialId, cancel));
                return true;
            }, Constant.UploadDataToCloudTimeOut);
        }
        catch (Exception fault)
        {
            Log.Warn($"The game of {Anonymous.Id(socialId)} could not be taken out of the cloud: {fault.Message}");
            return false;
        }
    }

    /// <summary>Gives what went wrong, or null.</summary>
    static async Task<string?> Upload()
    {
        var (data, socialId) = (DataManager.Instance, DataManager.Instance.playerData.socialId);
        if (string.IsNullOrEmpty(socialId) || !BackendServices.isBackendInitialized) return Texts.Get("Setting/Setting_SaveFailedDescription");
        if (!await CheckInternet.AsyncCheckOnline()) return Texts.Get("Setting/Setting_SaveFailedNoInternet");
        try
        {
            data.lastDateOnline = DateTimeHelper.Instance.GetTimeNow();
            await InTime(async cancel =>
            {
                await Task.WhenAll(
                    BackendServices.Backend!.Files.Upload(PathOf(socialId) + "_V3", CloudText.Pack(DataManager.GenerateDataJsonStringWithTarget(data)), cancel),
                    StorageHelper.TaskUploadDataToCloud(socialId, cancel));
                return true;
            }, Constant.UploadDataToCloudTimeOut);
            data.lastSaveTime = DateTimeHelper.Instance.GetTimeNow();
            DataManager.ExecuteSave();
            return null;
        }
        catch (TimeoutException)
        {
            return Texts.Get("Setting/CannotUploadDataToCloud");
        }
        catch (Exception fault)
        {
            return fault.Message;
        }
    }

    static async Task<CloudSave> Download(string socialId, CancellationToken cancel)
    {
        if (!BackendServices.isBackendInitialized) throw new IOException(Texts.Get("LoginIntroRegister/NoAnswer"));
        var files = BackendServices.Backend!.Files;
        var text = await files.Download(PathOf(socialId) + "_V3", cancel) is { } packed ? CloudText.Unpack(packed)
            // Older versions did not pack it.
            : await files.Download(PathOf(socialId), cancel) is { } plain ? CloudText.Plain(plain)
            : null;
        if (text is null) return new(CloudSave.NotFound);
        if (DataManager.Load(text) is not { HasPlayer: true } data) throw new InvalidDataException("It is no saved game.");
        return new(0, data, await StorageHelper.TaskDownLoadDataFromCloudToTemporary(socialId, cancel));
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

    static string PathOf(string socialId) => $"SaveData/{socialId}";

    internal static void TellProblem(string backKey, string message) => Tell(backKey, Constant.kError, ETitlePanelAssetType.Red, message);

    static void Tell(string backKey, string title, ETitlePanelAssetType ribbon, string message) => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
        .WithPressBackKeyId(backKey)
        .WithTitle(title, ribbon)
        .WithMessage(message)
        .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, null)
        .WithButtonClose(true)
        .Build());
}
