namespace Halvane.Game;

// A new day's missions.
public sealed partial class MissionData
{
    static readonly TimeSpan BackupCounts = TimeSpan.FromDays(1);

    /// <summary>
    /// Only by its own date: signing in twice on a day must neither take the player's progress nor pay twice.
    /// </summary>
    bool AreFromEarlierDay => !IsDailyMissionOn || DateTimeHelper.Instance.IsNewDaySanFranciscoTime(currentDailyMissionDate);

    /// <summary>Begins another day's missions if these are over. What a clock that is wrong has ended isn't over.</summary>
    public void ResetIfOver()
    {
        if (!AreFromEarlierDay) return;
        var now = DateTimeHelper.Instance.GetTimeNow();
        if (!DailyMissions.Exists(static mission => mission is { IsCompleted: true, isClaimedReward: false })) ResetDailyMission();
        else if (!TrustedTime.Current.MaySettle) return;
        // Only their date was wrong: a clock that ran ahead has noted it.
        else if (currentDailyMissionDate > now) currentDailyMissionDate = now;
        else ResetDailyMission();
    }

    public void ResetDailyMission(Action? onFinished = null)
    {
        Season.AddPoints(ApplicationManager.CollectPointsFromUnclaimedMissions(DailyMissions));
        var (rules, player) = (GameInformation.instance, DataManager.Instance);
        if (LoginTypes.Stored != LoginType.Guest) rules.ExcludeDailyMissionFromPool(MissionInfomation.MissionValueType.BindAccount);
        // Feeding and tinkering take somebody or something that is used up.
        if (player.petData.listPetDetail.Count < 2 || !player.petData.listPetDetail.Exists(static pet => pet is { isLocked: false, IsEquipped: false, IsAway: false }))
        {
            rules.ExcludeDailyMissionFromPool(MissionInfomation.MissionValueType.FeedPet);
            rules.ExcludeDailyMissionFromPool(MissionInfomation.MissionValueType.LevelUpPet);
        }
        if (player.inventoryData.totalEquipment < 2 || !player.inventoryData.equipments.Exists(piece => !piece.IsLocked && player.IsEquipmentUsedByMount(piece) is null))
            rules.ExcludeDailyMissionFromPool(MissionInfomation.MissionValueType.UpgradeEquipment);
        var now = DateTimeHelper.Instance.GetTimeNow();
        _dailyMissions = [.. rules.GenerateDailyMissionss().Select(info =>
        {
            var mission = new WSDailyMissionDetail(info.id);
            if (info.type == MissionInfomation.MissionValueType.BackupData && now - DataManager.Instance.lastSaveTime < BackupCounts) mission.currentValue = mission.GetRealTargetValue();
            return mission;
        })];
        currentDailyMissionDate = now;
        onFinished?.Invoke();
        // It may be too early for anybody to listen.
        AddValueToOrderedMission(MissionInfomation.MissionValueType.Login, 1);
        MessageBroker.Default.Publish(new MsgRefreshUISeasonPass());
    }

    /// <summary>The season pass shows itself for the first time.</summary>
    public void InitializeNewMissionsIfNeeded(Action? onDidInitialized = null, Action? onNotInitialized = null)
    {
        if (initializedNewMissions)
        {
            if (IsDailyMissionOn) onNotInitialized?.Invoke();
            return;
        }
        if (IsDailyMissionOn) onDidInitialized?.Invoke();
        else
        {
            Init();
            onNotInitialized?.Invoke();
        }
        initializedNewMissions = true;
    }
}
