using Halvane.Game.Battle;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>One stage of the Dungeon.</summary>
public sealed class DOShipDungeonV2StageDetail : MapDetail
{
    public int StaminaCost;

    /// <summary>Diamonds for its rewards without a fight.</summary>
    public int DiamondCostToSkip;

    /// <summary>The ship's level that it is made for.</summary>
    public int RecommendedShipLevel;

    /// <summary>What opens it.</summary>
    public List<MissionDungeonInfo> missionDungeon = [];

    /// <summary>Elements that hit harder there.</summary>
    public List<ShipDungeonV2Effect> AttackModifier = [];

    /// <summary>Seconds from one wave to the next.</summary>
    public float SpawnTime;

    public bool ArmoredMonster;
    public bool BoostElemental;
    public bool IncreaseResistanceCold;
    public bool IncreasePoisonResistance;

    /// <summary>Its challenges.</summary>
    public List<DungeonGameplayObjectiveConfig> ListObjectives = [];

    /// <summary>Which of them the running battle has met.</summary>
    [JsonIgnore]
    public List<bool> ListPassedChallenges =>
        [.. Enumerable.Range(0, 3).Select(i => GamePlayManager.Instance is { } battle && i < ListObjectives.Count && GameplayObjectiveUtilities.VerifyObjective(battle, ListObjectives[i]))];

    /// <summary>What maps also say of themselves.</summary>
    public MapInfo ToMap() => new()
    {
        staminaCost = StaminaCost, armoredMonster = ArmoredMonster, boostElemental = BoostElemental,
        increaseResistanceCold = IncreaseResistanceCold, increasePoisonResistance = IncreasePoisonResistance,
    };

    /// <summary>One is enough to win.</summary>
    [JsonIgnore]
    public bool HavePassedOneChallenge => ListPassedChallenges.Contains(true);

    /// <summary>The seconds that a battle lasts at most.</summary>
    [JsonIgnore]
    public float TimeLimit => ListObjectives.Max(static aim => aim.TimeLimit);

    [JsonIgnore]
    public int GetTotalReward => ListObjectives.Sum(static aim => aim.RewardQuantity);

    /// <summary>What the challenges up to one bring together.</summary>
    public int GetRewardQuantityForChallenge(int objective) =>
        objective < 0 || objective >= ListObjectives.Count ? 0 : ListObjectives.Take(objective + 1).Sum(one => one.RewardQuantity);
}

/// <summary>An element that does so many percent more damage.</summary>
public sealed class ShipDungeonV2Effect
{
    public float Percent;
    public ICharacterController.Element Element;
}
