using static Halvane.Game.Battle.ICharacterController;

namespace Halvane.Game;

/// <summary>How hard a hunt is. Players see as many stars, from one on.</summary>
public enum TreasureHuntV2Difficulty { Level_1, Level_2, Level_3, Level_4, Level_5, Level_6, Level_7 }

/// <summary>Where pets may go on a treasure hunt, and what they bring from there.</summary>
public sealed class TreasureHuntV2LocationData
{
    public int ID { get; init; }

    public TreasureHuntV2Difficulty Difficulty { get; init; }

    /// <summary>The text that names it.</summary>
    public string Name { get; init; } = "";

    public int NumberOfDrones { get; init; }

    /// <summary>One of them is asked of the pets.</summary>
    public List<Element> PoolLandElements { get; init; } = [];

    /// <summary>The soul stones belong to a ship of one of them.</summary>
    public List<Element> PoolShipParts { get; init; } = [];

    public TreasureHuntV2LocationRewardData Rewards { get; init; } = new();
}

public sealed class TreasureHuntV2LocationRewardData
{
    public int Diamonds { get; init; }

    public int Gold { get; init; }

    public int ShipParts { get; init; }
}

/// <summary>One of the maps that lie open at the same time.</summary>
public sealed class TreasureHuntV2SlotRuleData
{
    /// <summary>From 1 on.</summary>
    public int Slot { get; init; }

    public List<TreasureHuntV2Difficulty> ListPossibleDifficulities { get; init; } = [];

    /// <summary>The story's map whose win opens it.</summary>
    public int StageUnlockRequired { get; init; }

    public bool IsOpen => GameInformation.HasWon(StageUnlockRequired);
}

public sealed class TreasureHuntV2DifficultyRuleData
{
    public TreasureHuntV2Difficulty Difficulty { get; init; }

    /// <summary>In seconds.</summary>
    public long Duration { get; init; }
}

public sealed partial class GameInformation
{
    public List<TreasureHuntV2LocationData> treasureHuntV2LocationsData => Table<List<TreasureHuntV2LocationData>>("hunts/locations");

    public List<TreasureHuntV2SlotRuleData> treasureHuntV2SlotRulesData => Table<List<TreasureHuntV2SlotRuleData>>("hunts/slots");

    public List<TreasureHuntV2DifficultyRuleData> treasureHuntV2DifficultyRulesData => Table<List<TreasureHuntV2DifficultyRuleData>>("hunts/durations");
}
