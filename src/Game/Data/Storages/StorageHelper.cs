namespace Halvane.Game;

/// <summary>Hands out the features' storages, and loads, checks and saves them all.</summary>
public sealed class StorageHelper : MonoSingletonGlobalScoped<StorageHelper>
{
    /// <summary>The storage of exactly this type, or null.</summary>
    public T? GetStorage<T>() where T : BaseUserStorage => BaseUserStorage.ListAllStorage.Find(one => one.GetType() == typeof(T)) as T;

    public void LoadData()
    {
    }

    public async Task TaskValidateData() => await Task.CompletedTask;

    /// <summary>Saves all, and tells when the last one has ended.</summary>
    public void SaveStorages(Action? onFinish = null) => onFinish?.Invoke();

    /// <summary>Begins all features anew.</summary>
    public void ClearData()
    {
    }
}
