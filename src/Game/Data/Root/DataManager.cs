namespace Halvane.Game;

/// <summary>
/// All that the game knows of its player: one record for each feature, with the settings, counters and dates that belong to
/// none. Features reach it as <see cref="Instance"/>, change the records in place and then ask for a save. The whole of it
/// is the main save file.
/// </summary>
public sealed partial class DataManager
{
    public const int LATEST_VERSION_CODE = 5;

    /// <summary>What belongs to this run of the program and to no player.</summary>
    sealed class Run : IDisposable
    {
        public readonly SaveFile File = new(
            GetSaveFilePath(), DataFolder.PathOf(FileBackupWithExtension),
            static () => IsInited ? GenerateDataJsonString() : null,
            static fault => BackendServices.LogCrashReport($"DataManager Save Exception: {fault.Message}"));

        public readonly Saver Saver = new(static () => [Now.File, .. BaseUserStorage.ListAllStorage.Select(static one => one.File)]);

        // Before all who show what the day changes.
        readonly IDisposable newDay = MessageBroker.Default.Receive<MsgOnNewDateSanFranciscoTime>().Subscribe(OnDateTurned);

        public DataManager? Root;
        public Task Validation = Task.CompletedTask;
        public bool IsLeaving, IsEventInitialized, HadFinishedValidatingData, JustWatchRvBox, JustWatchRVGoldBonus, NeedReInitEventData;
        public bool didLoadSeasonPrize, isLeagueDisabled, IsTesting;

        public void Dispose()
        {
            newDay.Dispose();
            Saver.Dispose();
        }
    }

    static Run Now => World.Current.Lasting<Run>();

    /// <summary>
    /// The player's data; null until it was loaded or begun, and where the save files cannot be read. What the data before
    /// it listens to ends first.
    /// </summary>
    public static DataManager Instance
    {
        get => Now.Root!;
        set
        {
            ClearAllHandlers();
            Now.Root = value;
            if (value is not null) value.saveVersionCode = LATEST_VERSION_CODE;
        }
    }

    /// <summary>
    /// Lets another game take this one's place, once all that belongs to it has been brought. Where that fails, this one goes on.
    /// </summary>
    internal static void ChangeTo(DataManager other, Action bringTheRest)
    {
        var before = Now.Root;
        Now.Root = other;
        try
        {
            bringTheRest();
        }
        finally
        {
            Now.Root = before;
        }
        Instance = other;
    }

    public static bool IsInited => Now.Root is not null;

    /// <summary>
    /// Whether a player has ever used it: any text of the right kind can be read as data, but few are a save. Whoever has begun has a
    /// date, and in the oldest saves at least a name.
    /// </summary>
    public bool HasPlayer => _playerData is { name: not "" } or { firstLoginTime.Ticks: > 0 };

    /// <summary>Whether the data was brought up to date too, so that features may act on it.</summary>
    public static bool CanHandleData => IsInited && HadFinishedValidatingData;

    public static bool CheckCanHandleData() => CanHandleData;

    public static bool HadFinishedValidatingData { get => Now.HadFinishedValidatingData; set => Now.HadFinishedValidatingData = value; }

    /// <summary>False while the live events are being set up.</summary>
    public static bool IsEventInitialized { get => Now.IsEventInitialized; set => Now.IsEventInitialized = value; }

    public static bool JustWatchRvBox { get => Now.JustWatchRvBox; set => Now.JustWatchRvBox = value; }

    public static bool JustWatchRVGoldBonus { get => Now.JustWatchRVGoldBonus; set => Now.JustWatchRVGoldBonus = value; }

    public static bool NeedReInitEventData { get => Now.NeedReInitEventData; set => Now.NeedReInitEventData = value; }

    /// <summary>Set while somebody tries things out with the player's data: from then on nothing of it is saved.</summary>
    public static bool IsTesting { get => Now.IsTesting; set => Now.IsTesting = value; }

    public static bool didLoadSeasonPrize { get => Now.didLoadSeasonPrize; set => Now.didLoadSeasonPrize = value; }

    public static bool isLeagueDisabled { get => Now.isLeagueDisabled; set => Now.isLeagueDisabled = value; }

    /// <summary>
    /// Reads what the player left, or begins a new game, and brings it up to date. Where save files are there but cannot be
    /// read it leaves no data: then the player decides whether to try again or to begin anew.
    /// </summary>
    public static async Task TaskInit()
    {
        if (IsInited) return;
        LoadLastSave();
        await NextFrame;
        StorageHelper.Instance.LoadData();
        if (IsInited) await TaskValidateDataWithRemoteConfig();
    }

    /// <summary>The saved records that there are.</summary>
    IEnumerable<object?> Records => SavedFields.Of(typeof(DataManager)).Written.Select(one => one.Info.GetValue(this));

    /// <summary>Ends what the records of the present data listen to.</summary>
    public static void ClearAllHandlers()
    {
        if (!IsInited) return;
        foreach (var record in Instance.Records.OfType<IDisposable>()) record.Dispose();
    }
}
