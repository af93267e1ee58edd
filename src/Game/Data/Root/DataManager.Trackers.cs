namespace Halvane.Game;

// Small tallies that belong to no record.
public sealed partial class DataManager
{
    public static int CountLeagueGameStart { get => Instance._countLeagueGameStart; set => Instance._countLeagueGameStart = value; }

    public static int CountLeagueGameOver { get => Instance._countLeagueGameOver; set => Instance._countLeagueGameOver = value; }

    public static int CountLoginReward { get => Instance._countLoginReward; set => Instance._countLoginReward = value; }

    public static int CountGachaMount { get => Instance._countGachaMount; set => Instance._countGachaMount = value; }

    public static int CountGachaPet { get => Instance._countGachaPet; set => Instance._countGachaPet = value; }

    public static int CountGachaEquipment { get => Instance._countGachaEquipment; set => Instance._countGachaEquipment = value; }

    public static double RecordTotalRevenue { get => Instance._recordTotalRevenue; set => Instance._recordTotalRevenue = value; }

    public static double RecordLastRevenue { get => Instance._recordLastRevenue; set => Instance._recordLastRevenue = value; }

    public double TotalRewardedAdRevenueBeforeBBAdComplete3
    {
        get => _totalRewardedAdRevenueBeforeBBAdComplete3;
        set => _totalRewardedAdRevenueBeforeBBAdComplete3 = value;
    }

    /// <summary>Remembers the player's level, so that the main menu can celebrate what a battle has added to it.</summary>
    public void TrackLevelBeforeLeavingHome(bool firstTimeEnterHome = false)
    {
        if (levelBeforeLeavingHome < 1) levelBeforeLeavingHome = playerData.level - (tmpLevelUpRewards is null ? 0 : 1);
        else if (!firstTimeEnterHome) levelBeforeLeavingHome = playerData.level;
    }

    /// <summary>Adds to the rewards of new levels that are still to be shown.</summary>
    public void HandleMergeTempLevelUpRewards(List<StackableItemData> levelUpRewards)
    {
        if (tmpLevelUpRewards is not { } pending)
        {
            tmpLevelUpRewards = levelUpRewards;
            return;
        }
        foreach (var reward in levelUpRewards)
            if (pending.Find(one => one.infoId == reward.infoId) is { } same) same.quantity += reward.quantity;
            else pending.Add(reward);
    }

    /// <summary>The story has gone on from a map.</summary>
    public void OnIncreaseMap(int wonMap)
    {
        _treasureHuntV2Data?.AppendTreasureHuntSlotIfNeeded(wonMap);
        // What is done before the player first looks at the season pass counts too.
        if (missionData is { EnableSeasonPass: true, IsDailyMissionOn: false }) missionData.ResetDailyMission();
    }

    public void AddShopItemTracker(ShopItemTracker item)
    {
        ShopItemTrackers ??= [];
        var at = ShopItemTrackers.FindIndex(one => one.UID == item.UID);
        if (at < 0) ShopItemTrackers.Add(item);
        else ShopItemTrackers[at] = item;
    }

    public ShopItemTracker? GetShopItemTracker(string uid) => ShopItemTrackers?.Find(one => one.UID == uid);
}
