namespace Halvane.Game;

/// <summary>What the player may choose among for a scarf, from some map of the story on.</summary>
public sealed class SODailyStreakPool
{
    public int RequiredMapIndex { get; init; }

    /// <summary>For each stripe.</summary>
    public List<List<RewardProvider>> StreakTiers { get; init; } = [];
}

public sealed class RewardProvider
{
    /// <summary>Every so many maps there is more gold.</summary>
    const int MapsAStep = 5, GoldAStep = 480;

    public WSRewardSerializeData FixedReward { get; init; } = new();

    /// <summary>Something of this instead, another thing each day.</summary>
    public SORandomizedRewardPool? RandomRewardPool { get; init; }

    public WSRewardSerializeData GetReward(int map)
    {
        if (RandomRewardPool is not null) return RandomRewardPool.PickReward().ToSerializedData();
        var reward = FixedReward.Clone();
        if (reward is { Type: WSRewardSerializeData.ERewardTypeSimple.Item, ItemID: ItemInfo.ItemID.gold }) reward.Quantity += map / MapsAStep * GoldAStep;
        return reward;
    }
}

public sealed partial class GameInformation
{
    /// <summary>The further along the story the later it stands.</summary>
    public List<SODailyStreakPool> DailyStreakConfiguration => Table<List<SODailyStreakPool>>("daily-streak");
}
