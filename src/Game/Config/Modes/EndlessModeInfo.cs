namespace Halvane.Game;

/// <summary>What League battles bring, and how often a fallen ship may go on in one.</summary>
public sealed class EndlessModeInfo
{
    /// <summary>What a battle costs, in stamina.</summary>
    public int energyCost => GameInformation.instance.leagueEnergyCost.GetFuelCost(DataManager.Instance.bestScoreInWeek2);

    public int limitNumberOfVideoAdsRevive { get; init; } = 1;
    public int limitTimeUseDiamondRevive { get; init; } = 5;
    public int limitNumberOfFreeRevive { get; init; } = 1;

    /// <summary>How likely a monster is taken whose bombs a mission asks for, and the last stage, counted from 0, in which it may be so.</summary>
    public int monster21OverrideWeightForMission { get; init; } = 10;
    public int monster21OverrideStageIndexLimit { get; init; } = 2;

    /// <summary>The eggs that may drop.</summary>
    public List<EggDropInfo> eggDropInfos { get; init; } = [];

    public DailyBattleGiftBoxInfo dailyBattleGiftBoxInfo { get; init; } = new();
}

public sealed partial class GameInformation
{
    public EndlessModeInfo endlessModeInfo => Table<EndlessModeInfo>("league");
}
