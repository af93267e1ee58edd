namespace Halvane.Game;

/// <summary>Keeps the player's progress in the live events.</summary>
[UserStorage(6)]
public sealed class MetaEventHubStorage : BaseUserStorage, IFeatureAnalyticStorage
{
    bool isLoaded;

    public MetaEventHubData Data { get; private set; } = new();

    public override string FileName => "";

    public override string FileName3 => "MetaEventHubData";

    public override object? SerializedObject => isLoaded ? Data : null;

    public static void ExecuteSave() => MetaEventRuntimeManager.EventHubStorage.Save();

    void IFeatureAnalyticStorage.Keep() => Save();

    protected override void ResetToDefaultValue() => Take(new());

    protected override void OnLoadDataJson(string json) => Take(json == "" ? new() : JsonFieldOnlyMapper.ToObject<MetaEventHubData>(json) ?? new());

    /// <summary>Events used to be kept in the main save. What is still there moves here, once.</summary>
    void Take(MetaEventHubData data)
    {
        (Data, isLoaded) = (data, true);
        if (data._isMigrateFromDataManager) return;
        if (DataManager.IsInited) ExceptionLogger.Guard(() => Data = DataManager.Instance.MigrateToNewEventHubData(data));
        Data._isMigrateFromDataManager = true;
    }

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        var visits = LiveEvents.Find(screen)?.visits ?? throw new NotImplementedException($"Feature analytic of type {screen} had not been implemented");
        name = visits.Name;
        return visits.Of(Data);
    }
}

/// <summary>
/// The player's live events. Each has its field where it stands itself; what belongs to one that this version doesn't know is
/// kept as it was read.
/// </summary>
public sealed partial class MetaEventHubData
{
    public bool _isMigrateFromDataManager;
}
