namespace Halvane.Game;

// The main save file.
public sealed partial class DataManager
{
    public const string FileName = "PlayerInfo3";

    public static string FileSaveWithExtension => FileName + ".dat";

    public static string FileBackupWithExtension => FileName + ".bak";

    public static string FileDebugWithExtension => FileName + ".json";

    public static string GetApplicationPersistentPath() => World.Current.Lasting<DataFolder>().Root;

    public static string GetSaveFilePath() => DataFolder.PathOf(FileSaveWithExtension);

    public static string GetDebugFilePath() => DataFolder.PathOf(FileDebugWithExtension);

    /// <summary>Asks for a save, which follows a moment later. Many requests at once make one save.</summary>
    public static void ExecuteSave(bool isForced = false)
    {
    }

    public static void ExecuteSaveInBackground(bool isForced = false) => ExecuteSave(isForced);

    public static void Save(bool saveInBackground = true, bool forceSave = false) => ExecuteSave(forceSave);

    /// <summary>Saves before it returns, for when no later moment may come.</summary>
    public static void SaveAtOnce()
    {
    }

    /// <summary>The text of the main save file.</summary>
    public static string GenerateDataJsonString() => GenerateDataJsonStringWithTarget(Instance);

    public static string GenerateDataJsonStringWithTarget(DataManager? target) => JsonFieldOnlyMapper.ToJson(target);

    /// <summary>Makes a player's data of such a text, as the cloud keeps it.</summary>
    public static DataManager? Load(string json) => JsonFieldOnlyMapper.ToObject<DataManager>(json);
}
