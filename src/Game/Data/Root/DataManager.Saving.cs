using Newtonsoft.Json;

namespace Halvane.Game;

// The main save file.
public sealed partial class DataManager
{
    public const int TIME_TO_SAVE_MS = 10;
    public const string FileName = "PlayerInfo3";

    /// <summary>How features write records that the fields alone don't tell: those with several kinds of one thing.</summary>
    public static readonly JsonSerializerSettings JsonSetting = new()
    {
        NullValueHandling = NullValueHandling.Ignore,
        ReferenceLoopHandling = ReferenceLoopHandling.Ignore,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        TypeNameHandling = TypeNameHandling.Auto,
        SerializationBinder = new GameTypes(),
        Converters = { new DateTimeConverter() },
    };

    public static string FileSaveWithExtension => FileName + ".dat";

    public static string FileBackupWithExtension => FileName + ".bak";

    public static string FileDebugWithExtension => FileName + ".json";

    /// <summary>
    /// Set while the player is away or the program ends. No later moment may come then, so that each save is written before
    /// it returns.
    /// </summary>
    internal static bool IsLeaving { get => Now.IsLeaving; set => Now.IsLeaving = value; }

    internal static Saver Saver => Now.Saver;

    public static string GetApplicationPersistentPath() => World.Current.Lasting<DataFolder>().Root;

    public static string GetSaveFilePath() => DataFolder.PathOf(FileSaveWithExtension);

    public static string GetDebugFilePath() => DataFolder.PathOf(FileDebugWithExtension);

    /// <summary>Asks for a save of all that the player has, which follows a moment later. Many requests at once make one save.</summary>
    public static void ExecuteSave(bool isForced = false) => _ = Saver.Ask();

    public static void ExecuteSaveInBackground(bool isForced = false) => ExecuteSave(isForced);

    public static void Save(bool saveInBackground = true, bool forceSave = false) => ExecuteSave(forceSave);

    /// <summary>Saves on another thread what there is at this moment, and says whether it was written.</summary>
    public static Task<bool> TaskSaveData() => Saver.SaveInBackground();

    /// <summary>Saves before it returns, and says whether it was written.</summary>
    public static bool SaveAtOnce() => Saver.SaveAtOnce();

    /// <summary>The text of the main save file.</summary>
    public static string GenerateDataJsonString() => GenerateDataJsonStringWithTarget(Instance);

    public static string GenerateDataJsonStringWithTarget(DataManager? target) => JsonFieldOnlyMapper.ToJson(target);

    /// <summary>Makes a player's data of such a text, as the cloud keeps it too.</summary>
    public static DataManager? Load(string json) => JsonFieldOnlyMapper.ToObject<DataManager>(json);

    /// <summary>Lets another thread look at what a save consists of, before it is read.</summary>
    public static void FindFieldsAhead() => SavedFields.FindAhead(typeof(DataManager));

    /// <summary>Reads the save file or its copy, or begins a new game where neither is there.</summary>
    static void LoadLastSave()
    {
        if (!Saver.Has(Now.File)) BeginNewGame();
        else Instance = Saver.Read(Now.File, static json => Load(json) is { HasPlayer: true } data ? data : null, static damaged => BackendServices.LogCrashReport($"Load data fail {damaged}"))!;
    }
}
