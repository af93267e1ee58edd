namespace Halvane.Game;

/// <summary>Rewards from which chance takes some.</summary>
public sealed class SOGroupedRewardPool
{
    /// <summary>A pool is drawn first, and then a reward of it.</summary>
    public List<SORandomizedRewardPool> RewardPoolCollection { get; init; } = [];

    public WSRewardData PickReward() => Weightable.Randomize(RewardPoolCollection)!.PickReward();

    public List<WSRewardData> PickReward(int amountPickItem) => [.. Enumerable.Range(0, amountPickItem).Select(_ => PickReward())];
}

/// <summary>Rewards of one kind.</summary>
public sealed class SORandomizedRewardPool : Weightable
{
    public List<RewardDataWithRandomQuantity> RewardPool { get; init; } = [];

    public WSRewardData PickReward() => Randomize(RewardPool)!.Make();
}

/// <summary>A reward of which chance decides how many there are.</summary>
public sealed class RewardDataWithRandomQuantity : Weightable
{
    public ItemInfo.ItemID ItemId { get; init; } = ItemInfo.ItemID.none;

    public RandomValueInt Quantity { get; init; }

    public WSRewardData Make() => new(ItemId, Quantity.RandomIncludeMax);
}
