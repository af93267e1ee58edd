namespace Halvane.Game;

public enum TowerMapState { Locked = 0, Available = 1, Won = 2 }

/// <summary>How far the player is with a map of a tower.</summary>
public sealed record TowerMapData(int mapIndex = 0, TowerMapState state = TowerMapState.Locked);

/// <summary>How far the player is with a floor of a tower.</summary>
public sealed record TowerOfTrialData(int floor = 0, TowerMapState state = TowerMapState.Locked);

/// <summary>What enemies drop on a map of a tower.</summary>
public sealed record TowerTrialsDropRate(int mapIndex, List<TowerTrialsDropRate.DropRateTowerTrial> dropRateTowerTrials)
{
    /// <summary>How often bosses, or all others, drop something, and how much.</summary>
    public readonly record struct DropRateTowerTrial(bool isBoss, int dropValueMin, int dropValueMax, int dropRateMin, int dropRateMax);
}

/// <summary>The views of the Dungeon.</summary>
public enum DungeonMapType { None = 0, Entrance = 1, PopupAttention = 2, MapDetail = 3 }

/// <summary>Which view of the Dungeon to open.</summary>
public sealed record ShowDungeonMapData(DungeonMapType DungeonMapType);
