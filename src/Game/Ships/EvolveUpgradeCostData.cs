namespace Halvane.Game;

/// <summary>The element shards that a ship's growth takes.</summary>
public sealed class EvolveUpgradeCostData
{
    /// <summary>By the level that is reached.</summary>
    public List<int> upgradeShardCost { get; init; } = [];

    /// <summary>By the star that is reached, from the first on.</summary>
    public List<int> evolveShardCost { get; init; } = [];

    public int GetUpgradeShardCost(int nextLevel) => At(upgradeShardCost, nextLevel);

    public int GetEvolveeShardCost(int nextStar) => At(evolveShardCost, nextStar - 1);

    static int At(List<int> costs, int index) => costs[Math.Clamp(index, 0, costs.Count - 1)];
}

public sealed partial class GameInformation
{
    public EvolveUpgradeCostData evolveUpgradeCostData => Table<EvolveUpgradeCostData>("ship-shards");
}
