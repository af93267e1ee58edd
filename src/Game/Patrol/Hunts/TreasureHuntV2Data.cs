namespace Halvane.Game;

/// <summary>The player's treasure hunts: the maps that lie open today, and the pets that are away.</summary>
[SavedAsText]
public sealed class TreasureHuntV2Data : IDaily, IFeatureAnalyticStorage
{
    const string FeatureAnalyticName = "treasure_hunt";

    public List<TreasureLandV2Data> TreasureLandDatas = [];

    /// <summary>How often there were new maps; 0 until the story has opened the first.</summary>
    public int NumberOfRefreshes;

    public FeatureAnalyticSerializableData? _featureAnalytic;

    static GameInformation Rules => GameInformation.instance;

    public static bool IsFeatureUnlocked => !Rules.isDisableTreasureHunt && Rules.HasUnlockedTreasureHunt;

    /// <summary>Who is on a hunt can't go on another. Those who are due are home, though nobody has looked yet.</summary>
    public IEnumerable<LightweightDroneInfo> ParticipatedDronesList => TreasureLandDatas.Where(static land => !land.IsDue).SelectMany(static land => land.Drones ?? []);

    public int CountFinished() => IsFeatureUnlocked ? TreasureLandDatas.Count(static land => land.State == TreasureLandV2State.Completed || land.IsDue) : 0;

    /// <summary>The story's map whose win opens another place; -1 when all are open.</summary>
    public static int CalculateNextStageUnlock => Rules.treasureHuntV2SlotRulesData.Find(static slot => !slot.IsOpen)?.StageUnlockRequired ?? -1;

    /// <summary>Lays out new maps. Where pets are away, or are back with their treasure, the old one stays until it is settled.</summary>
    public void RefreshNewTreasureLandsIfNeeded()
    {
        if (!IsFeatureUnlocked) return;
        TreasureLandDatas = [.. Rules.treasureHuntV2SlotRulesData.Where(static slot => slot.IsOpen).Select(Renew)];
        if (NumberOfRefreshes++ == 0) EventManager.OnTreasureHuntUnlocked();
        else EventManager.OnTreasureHuntRefreshed();
    }

    /// <summary>Lays out the first maps, where that has not happened yet, and brings home who is due.</summary>
    public void RefreshData()
    {
        if (NumberOfRefreshes == 0) RefreshNewTreasureLandsIfNeeded();
        foreach (var land in TreasureLandDatas) if (land.IsDue) land.FinishHunt();
    }

    /// <summary>The story has gone on from a map, whose win may open a place.</summary>
    public void AppendTreasureHuntSlotIfNeeded(int wonMap)
    {
        if (NumberOfRefreshes == 0 || Rules.treasureHuntV2SlotRulesData.Find(slot => slot.StageUnlockRequired == wonMap) is not { } slot || Find(slot.Slot - 1) is not null) return;
        TreasureLandDatas.Add(TreasureLandV2Data.Draw(slot));
        EventManager.OnTreasureHuntSlotUnlocked();
    }

    /// <summary>Gives the player what was found, once.</summary>
    public List<WSRewardData> Claim(TreasureLandV2Data land)
    {
        if (land.State != TreasureLandV2State.Completed || !TreasureLandDatas.Contains(land)) return [];
        Settle(land);
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.FinishTreasureHunt, 1));
        MissionHandler.SendMessage(new MissionTreasureHuntMessage(land.LocationData.Difficulty));
        return Rewards.Give(land.Rewards.Select(static found => new WSRewardData(found)), "a treasure hunt");
    }

    /// <summary>What was found there is the player's: the place has its next map, or waits for the next day.</summary>
    public void Settle(TreasureLandV2Data land)
    {
        var place = TreasureLandDatas.IndexOf(land);
        if (place < 0) return;
        if (land.AutoRefreshMarker && Rules.treasureHuntV2SlotRulesData.Find(slot => slot.Slot == land.LandID + 1) is { } slot)
            TreasureLandDatas[place] = TreasureLandV2Data.Draw(slot);
        else TreasureLandDatas.RemoveAt(place);
    }

    public void ValidateData() => TreasureLandDatas.ForEach(static land => land.CheckAndFixDateTimeBug());

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date)
    {
        if (NumberOfRefreshes > 0) RefreshNewTreasureLandsIfNeeded();
        MessageBroker.Default.Publish(new MsgRefreshTreasureHuntPanel());
    }

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = FeatureAnalyticName;
        return _featureAnalytic ??= new();
    }

    TreasureLandV2Data? Find(int landId) => TreasureLandDatas.Find(land => land.LandID == landId);

    TreasureLandV2Data Renew(TreasureHuntV2SlotRuleData slot)
    {
        if (Find(slot.Slot - 1) is not { State: TreasureLandV2State.Hunting or TreasureLandV2State.Completed } busy) return TreasureLandV2Data.Draw(slot);
        busy.AutoRefreshMarker = true;
        return busy;
    }
}

/// <summary>There are new maps.</summary>
public readonly record struct MsgRefreshTreasureHuntPanel;
