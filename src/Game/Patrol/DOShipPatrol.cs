namespace Halvane.Game;

/// <summary>What ships on patrol bring, level by level.</summary>
public sealed class DOShipPatrol
{
    /// <summary>So long a player who has collected waits for the next time, unless an hour's gold is there earlier.</summary>
    public int WaitingToCollectTimeInSeconds { get; init; } = 3600;

    public List<DOShipPatrolLevel> ListLevel { get; init; } = [];

    /// <summary>The highest level for so many stars of ships, from 0 on.</summary>
    public int LevelOf(int stars) => Math.Max(0, ListLevel.FindLastIndex(level => level.numberOfStar <= stars));

    /// <summary>What a level brings. However few stars the ships have, a day of it is worth a flight.</summary>
    public DOShipPatrolLevel LevelAt(int index)
    {
        index = Math.Clamp(index, 0, ListLevel.Count - 1);
        var level = ListLevel[index];
        // Each level is worth having all the same.
        var least = GoldWorth.OfWinNow * (10 + index) / 240 / 5 * 5;
        return level.RewardOf(ItemInfo.ItemID.gold) is not { } gold || gold.speed >= least ? level : new()
        {
            numberOfStar = level.numberOfStar,
            rewardDatas = level.rewardDatas.ConvertAll(reward => reward != gold ? reward
                : new() { id = gold.id, speed = least, maxQuantity = (int)(gold.maxQuantity * least / gold.speed), unlockIndex = gold.unlockIndex }),
        };
    }
}

public sealed class DOShipPatrolLevel
{
    /// <summary>The stars that all ships together need for it.</summary>
    public int numberOfStar { get; init; }

    /// <summary>In the order in which they are shown.</summary>
    public List<DOShipPatrolRewardData> rewardDatas { get; init; } = [];

    public DOShipPatrolRewardData? RewardOf(ItemInfo.ItemID id) => rewardDatas.Find(reward => reward.id == id);
}

/// <summary>One thing that is gathered.</summary>
public sealed class DOShipPatrolRewardData
{
    public ItemInfo.ItemID id { get; init; }

    /// <summary>So many an hour.</summary>
    public float speed { get; init; }

    /// <summary>There is room for so many.</summary>
    public int maxQuantity { get; init; }

    /// <summary>The first level that brings it, from 0 on. Only the last level's rewards have it.</summary>
    public int unlockIndex { get; init; }
}

public sealed partial class GameInformation
{
    public DOShipPatrol ShipPatrolData => Table<DOShipPatrol>("patrol");
}
