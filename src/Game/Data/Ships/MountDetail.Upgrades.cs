/*
 * Compares what the player has with the cost of the next level or star, or of several levels at
 * once; nothing is spent here.
 */
namespace Halvane.Game;

// Whether the player can pay for its next step.
public sealed partial class MountDetail
{
    public bool IsCanLevelUp => !IsMaxLevel && HasEnoughMaterialToUpgrade;

    public bool IsCanEvolve => !IsMaxLevelEvolution && HasEnoughMaterialToEvolve;

    public bool HasEnoughMaterialToUpgrade => Player.gold >= ExpLimit && HasShards(Costs.GetUpgradeShardCost(level + 1));

    public bool HasEnoughMaterialToEvolve =>
        Player.gold >= GoldNeedToEvolve && TotalEvolveMaterials >= NumSoulStoneNeedToEvolve && HasShards(Costs.GetEvolveeShardCost(LevelEvolution + 1));

    /// <summary>What all levels up to one cost together.</summary>
    public int GoldUntil(int goal) => Enumerable.Range(level, goal - level).Sum(MountData.GoldNeedToUpLevel);

    /// <summary>
    /// Shards are priced by the level reached, gold by the level left: from 3 to 6 this sums 4, 5
    /// and 6, GoldUntil 3, 4 and 5. A goal below the present level makes Range throw.
    /// </summary>
    public bool HasShardsUntil(int goal) => HasShards(Enumerable.Range(level + 1, goal - level).Sum(Costs.GetUpgradeShardCost));

    static PlayerData Player => DataManager.Instance.playerData;

    static EvolveUpgradeCostData Costs => GameInformation.instance.evolveUpgradeCostData;

    bool HasShards(int count) => DataHelper.IsEnoughBalance(Player, DataHelper.ConvertToShardElementItem(element), count);
}
