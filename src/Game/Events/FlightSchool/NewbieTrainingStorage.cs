namespace Halvane.Game;

/// <summary>Keeps which presents of Flight School the player has taken.</summary>
[UserStorage(9)]
public sealed class NewbieTrainingStorage : BaseUserStorage, IFeatureAnalyticStorage
{
    public const string NewbieTrainingFeatureAnalyticName = "newbie_training";

    /// <summary>The last map whose present has flown into the school's button.</summary>
    const string SeenKey = "NewbieTrainingLastSeenMapAtBattleMap";

    /// <summary>A present was taken.</summary>
    public readonly record struct MsgDataChange;

    NewbieTrainingData? _data;

    public static NewbieTrainingStorage Instance => StorageHelper.Instance.GetStorage<NewbieTrainingStorage>()!;

    public override string FileName => "NewbieTrainingDataOldSystem";

    public override string FileName3 => "NewbieTrainingData";

    public override object? SerializedObject => _data;

    public NewbieTrainingData Data
    {
        get
        {
            var config = GameInformation.instance.FlightSchool;
            return _data is null || _data.VersionID != config.VersionID && config.IsOverrideExistConfig ? _data = Begin(config) : _data;
        }
    }

    static int CurrentMap => DataManager.Instance.storyModeData.currentMap;

    public bool IsPlayerClaimAllReward => Data.RewardData.TrueForAll(static present => present.IsClaimed);

    public int CountRewardsAvailable => RewardsAvailable.Count();

    public bool IsAnyRewardAvailable => CountRewardsAvailable > 0;

    /// <summary>Whether the player has come to the school. It opens with its first present.</summary>
    public bool IsPlayerMeetStage(out int requiredStage) => (requiredStage = Data.RewardData is [var first, ..] ? first.ItemData.StageRequiredToClaim : int.MaxValue) < CurrentMap;

    public static string WhyClosed(int requiredStage) => Texts.Get("Tutorial/ClearStage15", StoryModeData.GetStageNameByMapIndex(requiredStage));

    /// <summary>It has opened, and the player doesn't know yet.</summary>
    public bool NewbieTrainingIsJustUnlocked => !Data.HasBeenOpened && !IsPlayerClaimAllReward && IsPlayerMeetStage(out _);

    /// <summary>The player has just been told that it is open.</summary>
    public void Open()
    {
        Data.HasBeenOpened = true;
        Save();
    }

    /// <summary>The present of the stage that was won last, until the player has seen it.</summary>
    public VazarudaTrainingRewardData? NewPresent =>
        CurrentMap - 1 is var won && won > StoredSettings.GetInt(SeenKey) ? Data.RewardData.Find(present => present.ItemData.StageRequiredToClaim == won && !present.IsClaimed) : null;

    public void MarkSeen(VazarudaTrainingRewardData present) => StoredSettings.SetInt(SeenKey, present.ItemData.StageRequiredToClaim);

    public IEnumerable<VazarudaTrainingRewardData> RewardsAvailable => Data.RewardData.Where(static present => present.IsPlayerCanClaimReward(CurrentMap));

    /// <summary>Takes presents, and shows what was in them.</summary>
    public static async Task Take(IEnumerable<VazarudaTrainingRewardData> presents)
    {
        var given = new List<WSRewardData>();
        foreach (var present in presents.ToList()) given.AddRange(await present.Take());
        if (given.Count == 0) return;
        MessageBroker.Default.Publish(new MsgDataChange());
        PopupManager.Instance.CreateSplitPopupMultiRewardAsync(RewardReveal.Together(given)).Forget();
    }

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = NewbieTrainingFeatureAnalyticName;
        return Data.FeatureAnalytic ??= new();
    }

    void IFeatureAnalyticStorage.Keep() => Save();

    protected override void ResetToDefaultValue() => _data = Begin(GameInformation.instance.FlightSchool);

    protected override void OnLoadDataJson(string json) => _data = JsonFieldOnlyMapper.ToObject<NewbieTrainingData>(json);

    static NewbieTrainingData Begin(NewbieTrainingConfig config) => new()
    {
        VersionID = config.VersionID, RewardData = config.RewardData.ConvertAll(static present => new VazarudaTrainingRewardData { ItemData = present }),
    };
}
