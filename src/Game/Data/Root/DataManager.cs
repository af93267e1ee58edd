namespace Halvane.Game;

/// <summary>
/// All that the game knows of its player: one record for each feature, with the settings, counters and dates that belong to
/// none. Features reach it as <see cref="Instance"/>, change the records in place and then ask for a save. The whole of it
/// is the main save file.
/// </summary>
public sealed partial class DataManager
{
    public const int LATEST_VERSION_CODE = 5, TIME_TO_SAVE_MS = 10;

    /// <summary>What belongs to this run of the program and to no player.</summary>
    sealed class Run
    {
        public DataManager? Root;
        public bool IsEventInitialized, JustWatchRvBox, JustWatchRVGoldBonus, NeedReInitEventData, ContinuousSave;
        public bool HadFinishedValidatingData, didLoadSeasonPrize, isLeagueDisabled;
    }

    static Run Now => World.Current.Lasting<Run>();

    /// <summary>The player's data; null until it was loaded or begun. The handlers of the one before it end first.</summary>
    public static DataManager Instance
    {
        get => Now.Root!;
        set
        {
            ClearAllHandlers();
            Now.Root = value;
        }
    }

    public static bool IsInited => Now.Root is not null;

    /// <summary>Whether the data was brought up to date too, so that features may act on it.</summary>
    public static bool CanHandleData => IsInited && HadFinishedValidatingData;

    public static bool CheckCanHandleData() => CanHandleData;

    public static bool HadFinishedValidatingData { get => Now.HadFinishedValidatingData; set => Now.HadFinishedValidatingData = value; }

    /// <summary>False while the live events are being set up.</summary>
    public static bool IsEventInitialized { get => Now.IsEventInitialized; set => Now.IsEventInitialized = value; }

    public static bool JustWatchRvBox { get => Now.JustWatchRvBox; set => Now.JustWatchRvBox = value; }

    public static bool JustWatchRVGoldBonus { get => Now.JustWatchRVGoldBonus; set => Now.JustWatchRVGoldBonus = value; }

    public static bool NeedReInitEventData { get => Now.NeedReInitEventData; set => Now.NeedReInitEventData = value; }

    /// <summary>Whether features save after each change, not only now and then.</summary>
    public static bool ContinuousSave { get => Now.ContinuousSave; set => Now.ContinuousSave = value; }

    public static bool didLoadSeasonPrize { get => Now.didLoadSeasonPrize; set => Now.didLoadSeasonPrize = value; }

    public static bool isLeagueDisabled { get => Now.isLeagueDisabled; set => Now.isLeagueDisabled = value; }

    /// <summary>Reads what the player left, or begins a new game, and brings it up to date.</summary>
    public static async Task TaskInit() => await TaskResetToDefault();

    /// <summary>Ends what the records of the present data listen to.</summary>
    public static void ClearAllHandlers()
    {
    }

    /// <summary>Begins a new game in place of the present one.</summary>
    public static void ResetToDefault() => Now.Root = new();

    public static async Task TaskResetToDefault()
    {
        ResetToDefault();
        await Task.CompletedTask;
    }

    /// <summary>Brings newly loaded or brought data up to date with the program and its configuration.</summary>
    public static async Task TaskValidateDataWithRemoteConfig()
    {
        HadFinishedValidatingData = true;
        await Task.CompletedTask;
    }
}
