using Halvane.Game.Battle;
using static Halvane.Game.AchievementValueType;

namespace Halvane.Game;

/// <summary>How far the player has come with the achievements. What is done stays done.</summary>
public sealed class AchievementData : IDaily, IFeatureAnalyticStorage
{
    const int LevelOfEquipment = 12;

    public List<WSAchievementDetail>? achievements;

    /// <summary>Whether ships and equipment from before there were achievements have been counted.</summary>
    public bool IsResyncedAchivementData;

    /// <summary>Which of the tables' lists the player has; -1 before that is settled.</summary>
    public int AchievementVersion = -1;

    public FeatureAnalyticSerializableData? _featureAnalytic;

    public List<WSAchievementDetail> All
    {
        get
        {
            if (achievements is null) Init();
            return achievements!;
        }
    }

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = "achievement";
        return _featureAnalytic ??= new();
    }

    /// <summary>How many wait to be claimed.</summary>
    public int CountClaimable() => All.Count(static one => one.IsClaimable);

    /// <summary>Brings the player's list in line with the table: new achievements join, and others go.</summary>
    public void Init()
    {
        achievements ??= [];
        var all = GameInformation.instance.ListAchievementConfig.GetListAchievementData(achievements.Count);
        achievements.RemoveAll(static one => one.GetAchievementInfo() is null);
        foreach (var info in all)
            if (!achievements.Exists(one => one.achievementId == info.id))
                achievements.Add(new(info.id) { currentValue = info.type == LoginContinuous ? 1 : 0 });
    }

    public void ValidateData()
    {
        Init();
        if (!IsResyncedAchivementData) CountWhatThereIs();
        IsResyncedAchivementData = true;
    }

    public void SetValueToAchievement(AchievementValueType type, int value, bool isForced = false) =>
        Change(type, one => isForced ? value : Math.Max(one.currentValue, value));

    public void AddValueToAchievement(AchievementValueType type, int value) => Change(type, one => (long)one.currentValue + value);

    /// <summary>A stage was won, and with it all before it.</summary>
    public void SetValueToCompleteStageAchievement(int map) =>
        Change(CompleteStage, one => one.GetAchievementInfo()!.valueTarget <= map ? 1 : one.currentValue);

    public void SetValueToEliminateMonsterWithActiveSkill(int total) => SetValueToAchievement(EliminateMonsterWithSingleSkill, total);

    /// <summary>In the story and in the Dungeon.</summary>
    public static int TotalStars => DataManager.Instance.storyModeData.GetTotalStars() + (StorageHelper.Instance.GetStorage<ShipDungeonV2Storage>()?.Data.TotalStars ?? 0);

    /// <summary>The player has won another star.</summary>
    public void CountStars()
    {
        SetValueToAchievement(StarCollector, TotalStars);
        AchievementHandler.Instance.ReportAchievementCollectStar();
    }

    /// <summary>Whether one of a kind is still to be reached.</summary>
    public bool HasUnfinished(AchievementValueType type) => All.Exists(one => one.GetAchievementInfo()?.type == type && !one.IsCompleted);

    void Change(AchievementValueType type, Func<WSAchievementDetail, long> change)
    {
        if (GameSetting.IsDemoShip) return;
        foreach (var one in All)
            if (one.GetAchievementInfo() is { } info && info.type == type && !one.IsCompleted)
                one.currentValue = (int)Math.Min(change(one), info.ValueTarget);
    }

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date)
    {
        SetValueToAchievement(PlayLeagueIn1Day, 0, isForced: true);
        AddValueToAchievement(LoginContinuous, 1);
    }

    void CountWhatThereIs()
    {
        var (ships, player) = (DataManager.Instance.mountData.listMountDetail, DataManager.Instance);
        SetValueToAchievement(UpEquipmentTo12, player.inventoryData.equipments.Count(static one => one.level >= LevelOfEquipment));
        SetValueToAchievement(Pellit50Level, ships.Count(static ship => ship.level >= MountData.AchivementPellit50LevelCompareValue));
        SetValueToAchievement(Vazaruda100Level, ships.Count(static ship => ship.level >= MountData.AchivementPellit100LevelCompareValue));
        SetValueToAchievement(Pellit5Stars, ships.Count(static ship => ship.LevelEvolution >= MountData.AchivementPellit5StarsCompareValue));
        SetValueToAchievement(OwnRadevavod, ships.Count(static ship => ship.hasSummoned));
        SetValueToAchievement(EliminateMonster, player.totalMonsterKilled);
        CountStars();
        SetValueToCompleteStageAchievement(player.storyModeData.currentMap - 1);
    }
}
