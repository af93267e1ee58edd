namespace Halvane.Game;

/// <summary>What things are worth in diamonds, where the game compares them: the table <c>worth</c>.</summary>
public static class Worth
{
    /// <summary>One of it; 0 for what has no price. Gold is worth less to whoever has come far, as presents have more of it for him.</summary>
    public static float Of(ItemInfo.ItemID item) =>
        GameInformation.instance.Worths.GetValueOrDefault(ItemInfo.IsItemASpecificSoulStone(item) ? ItemInfo.ItemID.RandomSoultone : item) * 1000 / GoldWorth.Grown(item, 1000);

    public static float Of(IEnumerable<WSRewardData> rewards) => rewards.Sum(static reward => reward.item is { } item ? item.quantity * Of(item.infoId) : 0);
}

public sealed partial class GameInformation
{
    public Dictionary<ItemInfo.ItemID, float> Worths => Table<Dictionary<ItemInfo.ItemID, float>>("worth");
}
