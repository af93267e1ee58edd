using Halvane.Game.Battle;
using Element = Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>Keeps how far the player's ships have come in the Dungeon, and which stage is flown.</summary>
[UserStorage(2)]
public sealed class ShipDungeonV2Storage : BaseUserStorage, IFeatureAnalyticStorage
{
    public static ShipDungeonV2Storage Instance => StorageHelper.Instance.GetStorage<ShipDungeonV2Storage>()!;

    /// <summary>The ship whose dungeon is open, and its stages.</summary>
    public IMountInfo.MountType CurrentMountType;

    public List<DOShipDungeonV2StageDetail> CurrentListShipDungeonV2StageDetail = [];

    public ShipDungeonV2Data Data { get; private set; } = new();

    public override string FileName => "ShipDungeonV2Data";

    public override string FileName3 => "ShipDungeonV3Data";

    public override object? SerializedObject => isLoaded ? Data : null;

    bool isLoaded;

    public Element CurrentElement => GameInformation.instance.MountMasterConfig.GetMountInfo(CurrentMountType)?.element ?? Element.unknown;

    /// <summary>What the dungeons of the open one's element are called.</summary>
    public string ElementName => Texts.Get(CurrentElement switch
    {
        Element.fire => "ShipDungeonV2/DungeonOfFire",
        Element.water => "ShipDungeonV2/DungeonOfWater",
        Element.wood => "ShipDungeonV2/DungeonOfWood",
        _ => "ShipDungeonV2/Dungeon",
    });

    /// <summary>What players call the stage that is flown, or was flown last.</summary>
    public string StageName => $"{ElementName}-{Data.LastDungeonStageIndex + 1}";

    /// <summary>Opens the dungeon of a ship.</summary>
    public void Select(IMountInfo.MountType ship)
    {
        CurrentMountType = Data.CurrentSelectMount = ship;
        CurrentListShipDungeonV2StageDetail = DOShipDungeonV2Info.GetListShipDungeonV2StageDetailByElement(CurrentElement);
    }

    // Nobody can go there before it is open, and its stages take a moment to read.
    public override void ValidateData()
    {
        if (GameInformation.instance.HasUnlockedShipDungeon) Data.CheckForRefreshDungeonOnNewDay();
    }

    public override void ResetOnNewDay()
    {
        ValidateData();
        Save();
        MessageBroker.Default.Publish(new MsgPaymentRefreshDungeon());
    }

    /// <summary>The enemies that a stage brings today.</summary>
    public IEnumerable<IEnemyController.TypeEnemy> GetTodaysEnemies(int stage) =>
        GetTodaysMonsters(CurrentListShipDungeonV2StageDetail.ElementAtOrDefault(stage)?.listStagesInfo?.FirstOrDefault()?.listWaveTypeInfo ?? [], stage)
            .SelectMany(static type => type.listMonsterTypeInfo).Select(static monster => Enum.Parse<IEnemyController.TypeEnemy>(monster.monster));

    /// <summary>Of the monsters that the selected stage may bring, those that come today.</summary>
    public List<ListWaveTypeInfo> GetTodaysMonsters(List<ListWaveTypeInfo> all) => GetTodaysMonsters(all, Data.CurrentDungeonStageIndex);

    List<ListWaveTypeInfo> GetTodaysMonsters(List<ListWaveTypeInfo> all, int stage)
    {
        var drawn = Data.DungeonOf(CurrentMountType).StageAt(stage)._listMonsterTypeIndexGenerated;
        if (drawn.Count != all.Count) return all;
        return
        [
            .. all.Zip(drawn, static (type, today) => new ListWaveTypeInfo
            {
                myName = type.myName, numTypesCanBeCreated = type.numTypesCanBeCreated,
                listMonsterTypeInfo = [.. today.Where(index => index < type.listMonsterTypeInfo.Count).Select(index => type.listMonsterTypeInfo[index])],
            }),
        ];
    }

    /// <summary>Keeps the best stars of the selected stage, and opens the one after the highest. Whoever calls this saves.</summary>
    public void BookWin()
    {
        var (dungeon, stage) = (Data.DungeonOf(CurrentMountType), Data.CurrentDungeonStageIndex);
        var stars = CurrentListShipDungeonV2StageDetail.ElementAtOrDefault(stage)?.ListPassedChallenges.Count(static isPassed => isPassed) ?? 0;
        var record = dungeon.StageAt(stage);
        if (stars > record._star)
        {
            record._star = stars;
            AchievementHandler.Instance.ReportAchievementCollectStar();
            DataManager.Instance.achievementData.SetValueToAchievement(AchievementValueType.StarCollector, AchievementData.TotalStars);
        }
        if (stage >= dungeon._currentClearedStageIndex) Data.CurrentDungeonStageIndex = ++dungeon._currentClearedStageIndex;
    }

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = ShipDungeonV2Data.FeatureAnalyticName;
        return Data.FeatureAnalyticData;
    }

    void IFeatureAnalyticStorage.Keep() => Save();

    protected override void ResetToDefaultValue() => (Data, isLoaded) = (new(), true);

    protected override void OnLoadDataJson(string json) => (Data, isLoaded) = (JsonFieldOnlyMapper.ToObject<ShipDungeonV2Data>(json)!, true);
}
