using Halvane.Game.Battle;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>One stage of the Dungeon.</summary>
public sealed class DOShipDungeonV2StageDetail : MapDetail
{
    public int StaminaCost;

    /// <summary>Diamonds for its rewards without a fight.</summary>
    public int DiamondCostToSkip;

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

    /// <summary>What the challenges up to one bring together.</summary>
    public int GetRewardQuantityForChallenge(int objective) =>
        objective < 0 || objective >= ListObjectives.Count ? 0 : ListObjectives.Take(objective + 1).Sum(one => one.RewardQuantity);
}
