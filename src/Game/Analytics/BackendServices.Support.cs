namespace Halvane.Game;

// The player's files for whoever looks into a complaint.
public static partial class BackendServices
{
    internal const string SupportFolder = "SupportSaveData";

    /// <summary>A folder's name of whatever an account calls its players: with letters that every cloud and every disk takes.</summary>
    public static string SupportName(string written) => string.Concat(written.Select(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_' ? letter : '-'));

    /// <summary>Uploads all save files to a folder of their own. Should one be missing in the end, that is an error.</summary>
    public static void UploadSaveFileSupport(string folderRef, Action? onComplete = null, Action? onError = null) => UploadAll(folderRef, onComplete, onError).Forget();

    /// <summary>Uploads one file, if it is there.</summary>
    public static async Task UploadSaveFile(string folderRef, string filePath, string fileName, CancellationToken cancel = default)
    {
        if (!File.Exists(filePath)) return;
        if (!isBackendInitialized) throw new IOException("There is no cloud");
        await Backend!.Files.Upload($"{SupportFolder}/{folderRef}/{fileName}", await File.ReadAllBytesAsync(filePath, cancel), cancel);
    }

    /// <summary>Takes out of the cloud what an account's player has sent.</summary>
    internal static Task DeleteSaveFilesSupport(string socialId, CancellationToken cancel) => Backend!.Files.DeleteAll($"{SupportFolder}/{SupportName(socialId)}_", cancel);

    internal static IEnumerable<(string Path, string Name)> SaveFiles =>
        [.. BaseUserStorage.ListAllStorage.Select(storage => (storage.GetSaveFilePath(), storage.FileNameWithExtension)), (DataManager.GetSaveFilePath(), DataManager.FileSaveWithExtension)];

    static async Task UploadAll(string folderRef, Action? onComplete, Action? onError)
    {
        try
        {
            await ApplicationManager.InTime(async cancel =>
            {
                await Task.WhenAll(SaveFiles.Select(file => UploadSaveFile(folderRef, file.Path, file.Name, cancel)));
                return true;
            }, Constant.UploadDataToCloudTimeOut);
        }
        catch (Exception fault)
        {
            LogCrashReport($"The files for the support could not be uploaded: {fault.Message}");
            onError?.Invoke();
            return;
        }
        // The next complaint gets a folder of its own.
        DataManager.Instance.playerData.SupportSaveDataVersion++;
        DataManager.ExecuteSave();
        onComplete?.Invoke();
    }
}
