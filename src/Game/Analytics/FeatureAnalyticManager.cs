using static Halvane.Game.ScreenID;

namespace Halvane.Game;

/// <summary>
/// Tells how players meet the game's features: when they first see one, how often they open it, by themselves or because it came
/// up, and how long they stay. How often is kept with the feature's own data, and so goes on with the player.
/// </summary>
public static class FeatureAnalyticManager
{
    /// <summary>The screens that are open, and since when.</summary>
    sealed class Run : Dictionary<ScreenID, (FeatureAnalyticData Feature, double Since)>;

    static readonly Dictionary<ScreenID, Func<DataManager, IFeatureAnalyticStorage>> Storages = new()
    {
        [PellitDetail] = static player => player.mountData,
        [PetList] = static player => player.petData,
        [PellitDetailEquipment] = static player => player.inventoryData,
        [StarterPack] = static player => player.shopData,
        [DailyLoginReward] = static player => player.dailyLoginRewardData,
        [Achievement] = static player => player.achievementData,
        [MonthlyCard] = static player => player.FeatureAnalyticCollection,
        [Shop] = static player => player.shopData,
        [Settings] = static player => player.FeatureAnalyticCollection,
        [AccountLogin] = static player => player.playerData,
        [LeaderboardLeague] = static player => player.FeatureAnalyticCollection,
        [LuckyWheel] = static player => player.LuckyWheelData,
        [EggHatch] = static player => player.inventoryData,
        [BattlePass] = static player => player.playerData,
        [ShipPatrol] = static _ => ShipPatrolStorage.Instance,
        [ShipDungeonV2] = static _ => ShipDungeonV2Storage.Instance,
        [TreasureHunt] = static player => player.TreasureHuntV2Data,
        [GoldenTomb] = static _ => StorageHelper.Instance.GetStorage<GoldenTombStorage>()!,
        [AdStation] = static player => player.AdStationData,
        [AdDailyStreak] = static player => player.DailyStreakData,
        [NewbieTraining] = static _ => NewbieTrainingStorage.Instance,
    };

    static Run Open => World.Current.Lasting<Run>();

    /// <summary>The player sees the feature, or the way to it.</summary>
    public static void CheckLogFirstShow(ScreenID screen) => ExceptionLogger.Guard(() =>
    {
        if (StorageOf(screen) is not { } storage || storage.GetData(screen) is not { IsFirstShow: false } feature) return;
        Log("feature_first_show", feature);
        storage.SaveData(screen, feature with { IsFirstShow = true });
    });

    /// <param name="isPrompted">It came up by itself.</param>
    public static void CheckLogFeatureOpen(ScreenID screen, bool isPrompted = false) => ExceptionLogger.Guard(() =>
    {
        CheckLogFeatureClose(screen);
        if (StorageOf(screen) is not { } storage) return;
        var feature = storage.GetData(screen);
        feature = feature with { OpenedCount = feature.OpenedCount + 1 };
        Open[screen] = (feature, World.Current.Clock.RealNow);
        Log("feature_open", feature, ("open_type", isPrompted ? "popup" : "click"), ("open_index", $"{feature.OpenedCount}"));
        storage.SaveData(screen, feature);
    });

    public static void CheckLogFeatureClose(ScreenID screen)
    {
        if (!Open.Remove(screen, out var visit)) return;
        var milliseconds = Math.Ceiling((World.Current.Clock.RealNow - visit.Since) * 1000);
        Log("feature_close", visit.Feature, ("open_index", $"{visit.Feature.OpenedCount}"), ("feature_duration", $"{milliseconds}"));
    }

    /// <summary>Live events say themselves whether their visits count.</summary>
    static IFeatureAnalyticStorage? StorageOf(ScreenID screen) => !DataManager.IsInited ? null
        : Storages.TryGetValue(screen, out var storage) ? storage(DataManager.Instance)
        : LiveEvents.Find(screen) is { visits: not null } ? MetaEventRuntimeManager.EventHubStorage : null;

    static void Log(string eventName, FeatureAnalyticData feature, params IEnumerable<(string Key, string Value)> more) =>
        AnalyticEventManager.LogEvent(eventName, more.Prepend(("feature_name", feature.Name)).ToDictionary());
}

/// <summary>Reports the visits to the feature whose screen it is part of.</summary>
/// <param name="isPrompted">It came up by itself.</param>
public sealed class FeatureVisit(ScreenID screen, bool isPrompted = false) : Component
{
    public bool isPrompted = isPrompted;

    /// <summary>Where several features share a screen: the one that is seen.</summary>
    public ScreenID Screen
    {
        get;
        set
        {
            if (field == value) return;
            Leave();
            field = value;
            if (Enabled && IsActive) Come();
        }
    } = screen;

    protected override void OnEnable() => Come();

    protected override void OnDisable() => Leave();

    void Come()
    {
        FeatureAnalyticManager.CheckLogFirstShow(Screen);
        FeatureAnalyticManager.CheckLogFeatureOpen(Screen, isPrompted);
    }

    void Leave() => FeatureAnalyticManager.CheckLogFeatureClose(Screen);
}
