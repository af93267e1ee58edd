namespace Halvane.Game;

/// <summary>
/// The state of one feature in a file of its own, beside the main save. The feature has the data and its defaults; loading,
/// saving and getting over damaged files are done here.
/// </summary>
public abstract class BaseUserStorage : IDaily
{
    const string TempExtension = ".tmp", DataExtension = ".dat", BackupExtension = ".bak";

    /// <summary>All features' storages, in the order in which they are loaded, checked and saved.</summary>
    public static List<BaseUserStorage> ListAllStorage => World.Current.Lasting<StorageList>();

    /// <summary>The name of the file that older versions wrote, if there were any.</summary>
    public virtual string FileName => "";

    /// <summary>The name of the file, without an ending.</summary>
    public abstract string FileName3 { get; }

    /// <summary>The data that is written; null as long as nothing was loaded.</summary>
    public abstract object? SerializedObject { get; }

    public string FileNameWithExtension => FileName3 + DataExtension;

    internal SaveFile File => field ??= new(
        GetSaveFilePath(), Path.Combine(FolderStorage, FileName3 + BackupExtension), () => Text,
        fault =>
        {
            BackendServices.LogCrashReport($"Failed TaskSaveStorageData {FileName3}");
            ExceptionLogger.LogException(fault);
        });

    static string FolderStorage => DataFolder.PathOf("urst");

    public string GetSaveFilePath() => Path.Combine(FolderStorage, FileNameWithExtension);

    protected abstract void ResetToDefaultValue();

    protected abstract void OnLoadDataJson(string json);

    /// <summary>The text that is saved, as <see cref="OnLoadDataJson"/> takes it.</summary>
    protected virtual string ToJson() => JsonFieldOnlyMapper.ToJson(SerializedObject);

    /// <summary>The same, for its copy in the cloud; null as long as nothing was loaded.</summary>
    internal string? Text => SerializedObject is null ? null : ToJson();

    /// <summary>Brings the data up to date after it was loaded.</summary>
    public virtual void ValidateData()
    {
    }

    void IDaily.OnNewDay(MsgOnNewDateSanFranciscoTime date) => ResetOnNewDay();

    public virtual void ResetOnNewDay()
    {
    }

    /// <summary>Begins the feature anew.</summary>
    public virtual void ClearData()
    {
        ResetToDefaultValue();
        Save();
    }

    public void LoadDataFromJson(string json) => OnLoadDataJson(json);

    /// <summary>Reads what was saved last, an older version's file, or begins anew.</summary>
    public void Load3()
    {
        if (SerializedObject is not null || DataManager.Saver.Read(File, Parse, Report) is not null || LoadLegacy()) return;
        ResetToDefaultValue();
        Save();
    }

    /// <summary>Asks for a save of all that the player has.</summary>
    public void Save() => DataManager.ExecuteSave();

    bool LoadLegacy()
    {
        if (FileName == "") return false;
        foreach (var ending in (string[])[DataExtension, TempExtension])
        {
            var path = Path.Combine(FolderStorage, FileName + ending);
            if (!System.IO.File.Exists(path)) continue;
            try
            {
                if (Parse(SaveGameSimpleEncoder.EncryptDecrypt(System.IO.File.ReadAllText(path), SaveGameSimpleEncoder.Key)) is not null) return true;
            }
            catch (Exception damage)
            {
                Report($"{FileName + ending}: {damage.GetType().Name}");
            }
        }
        return false;
    }

    object? Parse(string json)
    {
        // Nobody has ever saved nothing.
        if (json.Trim() is "{}" or "[]") return null;
        OnLoadDataJson(json);
        return SerializedObject;
    }

    static void Report(string damaged) => BackendServices.LogCrashReport($"Exception when loading BaseUserStorage {damaged}");
}
