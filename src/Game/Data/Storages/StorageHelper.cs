namespace Halvane.Game;

/// <summary>
/// Hands out the features' storages, and loads, checks and saves them all. When the player turns away it saves everything
/// that he has, for he may not come back.
/// </summary>
public sealed class StorageHelper : MonoSingletonGlobalScoped<StorageHelper>
{
    /// <summary>The storage of exactly this type, or null.</summary>
    public T? GetStorage<T>() where T : BaseUserStorage => BaseUserStorage.ListAllStorage.Find(static one => one.GetType() == typeof(T)) as T;

    public void LoadData() => ForEach(static one => one.Load3());

    /// <summary>Brings all up to date after the player's data was.</summary>
    public void ValidateData()
    {
        ForEach(static one => one.ValidateData());
        SaveStorages();
    }

    /// <summary>Saves all, and tells when that has ended, be it well or not.</summary>
    public void SaveStorages(Action? onFinish = null)
    {
        SaveAll().Forget();

        async Task SaveAll()
        {
            await DataManager.Saver.Ask();
            onFinish?.Invoke();
        }
    }

    /// <summary>Begins all features anew.</summary>
    public void ClearData() => ForEach(static one => one.ClearData());

    /// <summary>
    /// Lets the storages have the texts of another game in place of what they hold. One that has no text there begins anew: what it
    /// holds is another player's. If one can't read its text, all keep what they have. Whoever calls this saves.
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

    protected override void OnApplicationPause(bool paused)
    {
        DataManager.IsLeaving = paused;
        if (paused) DataManager.SaveAtOnce();
    }

    protected override void OnApplicationQuit()
    {
        base.OnApplicationQuit();
        DataManager.IsLeaving = true;
        DataManager.SaveAtOnce();
        DataManager.ClearAllHandlers();
    }

    static void ForEach(Action<BaseUserStorage> act)
    {
        foreach (var storage in BaseUserStorage.ListAllStorage) ExceptionLogger.Guard(() => act(storage));
    }
}
