namespace Halvane.Game;

/// <summary>
/// The state of one feature in a file of its own, beside the main save. The feature gives the data object and its defaults;
/// reading, saving and putting aside what is damaged are done here.
/// </summary>
public abstract class BaseUserStorage
{
    /// <summary>Called when a save of this storage has ended, whatever came of it.</summary>
    public Action? OnSaveCompleted;

    /// <summary>All features' storages, in the order in which they are read, checked and saved.</summary>
    public static List<BaseUserStorage> ListAllStorage => World.Current.Lasting<List<BaseUserStorage>>();

    /// <summary>The name of the file that older versions wrote; may be empty.</summary>
    public abstract string FileName { get; }

    /// <summary>The name of the file, without an ending.</summary>
    public abstract string FileName3 { get; }

    /// <summary>The data that is written; null as long as nothing was loaded.</summary>
    public abstract object? SerializedObject { get; }

    protected abstract void ResetToDefaultValue();

    protected abstract void OnLoadDataJson(string json);

    /// <summary>Asks for a save, which follows a moment later.</summary>
    public void Save(bool saveOnBackground = true)
    {
    }

    /// <summary>Begins the feature anew.</summary>
    public virtual void ClearData()
    {
        ResetToDefaultValue();
        Save();
    }

    /// <summary>Brings the data up to date after it was loaded.</summary>
    public virtual void ValidateData()
    {
    }

    public virtual void ResetOnNewDay()
    {
    }
}
