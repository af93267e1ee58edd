using System.Text;

namespace Halvane.Game;

// Copies of the features' storages, in a folder of the cloud for each player.
public sealed partial class StorageHelper
{
    static ICloudFiles Cloud => BackendServices.isBackendInitialized ? BackendServices.Backend!.Files : throw new IOException("There is no cloud");

    /// <summary>Copies all to the cloud. If one fails, so does this.</summary>
    public static Task TaskUploadDataToCloud(string socialId, CancellationToken cancel = default) => Task.WhenAll(
        from storage in BaseUserStorage.ListAllStorage
        let text = storage.Text
        where text is not null
        select Cloud.Upload(PathOf(socialId, storage.FileName3), CloudText.Pack(text), cancel));

    /// <summary>Takes a player's copies out of the cloud, also those that older versions have left there.</summary>
    public static Task DeleteAllStorageFromCloud(string socialId, CancellationToken cancel = default) => Task.WhenAll(
        from storage in BaseUserStorage.ListAllStorage
        from name in (string[])[storage.FileName3, storage.FileName]
        where name != ""
        select Cloud.Delete(PathOf(socialId, name), cancel));

    /// <summary>Fetches the texts that the cloud has of a player, without using them. A storage that has none there gets an empty one.</summary>
    public static async Task<Dictionary<Type, string>> TaskDownLoadDataFromCloudToTemporary(string socialId, CancellationToken cancel = default)
    {
        var texts = new Dictionary<Type, string>();
        foreach (var storage in BaseUserStorage.ListAllStorage.ToArray())
            texts[storage.GetType()] =
                await Cloud.Download(PathOf(socialId, storage.FileName3), cancel) is { Length: > 0 } packed ? CloudText.Unpack(packed)
                : storage.FileName != "" && await Cloud.Download(PathOf(socialId, storage.FileName), cancel) is { } plain ? CloudText.Plain(plain)
                : "";
        return texts;
    }

    /// <summary>
    /// Lets the storages have such texts in place of what they hold. One that has no text there begins anew: what it holds is
    /// another player's. If one can't read its text, all keep what they have. Whoever calls this saves.
    /// </summary>
    public static void LoadAndSetBaseUserData(IReadOnlyDictionary<Type, string> baseUserData)
    {
        var before = BaseUserStorage.ListAllStorage.ConvertAll(static storage => (storage, storage.Text));
        try
        {
            foreach (var (storage, _) in before)
            {
                if (!baseUserData.TryGetValue(storage.GetType(), out var text)) continue;
                if (text == "") storage.ClearData();
                else storage.LoadDataFromJson(text);
            }
        }
        catch (Exception)
        {
            foreach (var (storage, text) in before)
                if (text is not null) ExceptionLogger.Guard(() => storage.LoadDataFromJson(text));
            throw;
        }
    }

    static string PathOf(string socialId, string file) => $"SaveData/{socialId}/{file}";
}
