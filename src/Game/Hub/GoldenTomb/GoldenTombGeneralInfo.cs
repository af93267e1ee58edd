namespace Halvane.Game;

/// <summary>The rules of the Golden Tomb: its floors, how often a day they can be flown, and what a day's wins bring.</summary>
public sealed class GoldenTombGeneralInfo
{
    /// <summary>The story's map whose win opens it.</summary>
    public int unlockStage = 45;

    /// <summary>Wins that cost no diamonds, each day.</summary>
    public int TotalFreeAttempts;

    /// <summary>How many more can be bought.</summary>
    public int TotalPaidAttempts;

    public PriceInfo PricePaidAttempt = new();

    /// <summary>The gifts of the day, the first one first.</summary>
    public GoldenTombDailyRewardInfo[] DailyRewardInfo = [];

    public GoldenTombFloorInfo[] floors = [];

    public bool CanUnlock => GameInformation.HasWon(unlockStage);

    public string LockedToast => GameInformation.Get_FeatureLockedByStage_Toast(unlockStage);

    public int TotalDailyRewards => DailyRewardInfo.Length;

    public int TotalMaxFloors => floors.Length;

    public int TotalMapInfo => floors.Sum(static floor => floor.TotalMapInfo);

    public GoldenTombFloorInfo? GetFloorInfo(int floor) => floors.ElementAtOrDefault(floor);

    public int GetWinConditionForDailyReward(int index) => DailyRewardInfo.ElementAtOrDefault(index)?.WinRequirement ?? 0;
}

/// <summary>A gift of the day.</summary>
public sealed class GoldenTombDailyRewardInfo
{
    /// <summary>The wins that open it.</summary>
    public int WinRequirement;

    public SerializableRewardData[] Rewards = [];
}
