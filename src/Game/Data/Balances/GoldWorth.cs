namespace Halvane.Game;

/// <summary>What gold is worth to a player: flights bring more of it from stage to stage, and presents keep up with them.</summary>
public static class GoldWorth
{
    /// <summary>Up to this stage presents are as they were made.</summary>
    const int FirstChapters = 15;

    /// <summary>What the win of a stage brings, counted from 1.</summary>
    public static int OfWin(int stage) => 500 + 50 * (stage - 1);

    /// <summary>The same at the stage that the player has reached.</summary>
    public static int OfWinNow => OfWin(Math.Clamp(DataManager.Instance.storyModeData.currentMap, 1, StoryModeData.LastMap + 1));

    /// <summary>How many times as much as the first stage the player's last one brings.</summary>
    public static float Growth => DataManager.Instance is null ? 1 : (float)OfWinNow / OfWin(1);

    /// <summary>As much gold as a present of the first chapters is worth by now.</summary>
    public static int Grown(int gold) => Math.Max(gold, (int)((long)gold * OfWinNow / OfWin(FirstChapters) / 10 * 10));

    public static int Grown(ItemInfo.ItemID item, int quantity) => item == ItemInfo.ItemID.gold ? Grown(quantity) : quantity;

    public static WSRewardData Grown(WSRewardData reward) => reward.item is { infoId: ItemInfo.ItemID.gold, quantity: var gold } ? new(ItemInfo.ItemID.gold, Grown(gold)) : reward;

    public static WSRewardSerializeData Grown(WSRewardSerializeData reward) =>
        reward is { Type: WSRewardSerializeData.ERewardTypeSimple.Item, ItemID: ItemInfo.ItemID.gold, Quantity: var gold } ? WSRewardSerializeData.CreateItemReward(ItemInfo.ItemID.gold, Grown(gold)) : reward;
}
