namespace Halvane.Game;

/// <summary>Keeps how far the player has come in the Golden Tomb, and begins each of its days.</summary>
[UserStorage(4)]
public sealed class GoldenTombStorage : BaseUserStorage, IFeatureAnalyticStorage
{
    GoldenTombData? _data;

    /// <summary>The floor whose details the player opened last, and the map that he flies there.</summary>
    public MapInfo? SelectedMapInfo;

    public int SelectedFloorIndex;

    public override string FileName => "OLD_GoldenTombStorageData";

    public override string FileName3 => "GoldenTombStorageData";

    public override object? SerializedObject => _data;

    public GoldenTombData Data => _data ??= new();

    /// <summary>Whether it is up to date.</summary>
    public bool IsValidated { get; private set; }

    public static bool IsUnlocked => GameInformation.instance.HasUnlockedGoldenTomb;

    public int TotalSeenFloors => Math.Min(Data.CountSeenFloors, GoldenTombData.GoldenTombInfo.TotalMaxFloors);

    public string SelectedFloorName => Texts.Get("Dungeons/GoldenTomb_MapName", SelectedFloorIndex + 1);

    public void Select(int floor) =>
        (SelectedFloorIndex, SelectedMapInfo) = (floor, Data.GetMapInfoAtFloor(floor) ?? throw new ArgumentException($"The Golden Tomb has no floor {floor + 1}."));

    public override void ValidateData()
    {
        IsValidated = IsUnlocked;
        // On a new day everything begins anew in a moment.
        if (IsValidated && !DateTimeHelper.Instance.IsLoggedInNewDaySanFranciscoTime)
        {
            Data.ValidateData(isForced: false);
            (SelectedMapInfo, SelectedFloorIndex) = (null, -1);
        }
        Save();
    }

    public override void ResetOnNewDay()
    {
        Data.ValidateData(isForced: true);
        Save();
        MessageBroker.Default.Publish(new MsgRequestGoldenTombRefresh());
    }

    /// <summary>Counts a win on the selected floor. Whoever calls this saves.</summary>
    public void HandleAfterSubmitScoreGoldenTomb()
    {
        Data.ValidateDailyRewards(isForced: false);
        Data.IncreaseDailyWin(1);
        Data.ConsumeFreeAttempt(1);
        Data.ValidateDailyRewards(isForced: false);
        Data.CheckIncreaseFloor(SelectedFloorIndex);
        DataManager.Instance.achievementData.AddValueToAchievement(AchievementValueType.ClearToT, 1);
    }

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = GoldenTombData.FeatureAnalyticName;
        return Data.FeatureAnalyticData;
    }

    void IFeatureAnalyticStorage.Keep() => Save();

    protected override void ResetToDefaultValue() => _data = new();

    protected override void OnLoadDataJson(string json) => _data = JsonFieldOnlyMapper.ToObject<GoldenTombData>(json);
}
