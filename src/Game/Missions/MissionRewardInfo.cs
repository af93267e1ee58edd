namespace Halvane.Game;

/// <summary>What a mission or a talk brings: an item, and how many of it.</summary>
public sealed record MissionRewardInfo(ItemInfo.ItemID? rewardItem, int numberOfRewardItem)
{
    public WSRewardData? AsRewardData => rewardItem is { } item ? new(item, numberOfRewardItem) : null;

    /// <summary>The same as the player gets it by now.</summary>
    public MissionRewardInfo Grown => rewardItem is { } item ? this with { numberOfRewardItem = GoldWorth.Grown(item, numberOfRewardItem) } : this;
}
