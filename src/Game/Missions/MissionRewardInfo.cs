namespace Halvane.Game;

/// <summary>What a mission or a talk brings: an item, and how many of it.</summary>
public sealed record MissionRewardInfo(ItemInfo.ItemID? rewardItem, int numberOfRewardItem)
{
    public WSRewardData? AsRewardData => rewardItem is { } item ? new(item, numberOfRewardItem) : null;
}
