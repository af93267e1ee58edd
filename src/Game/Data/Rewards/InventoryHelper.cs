using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Gives rewards to the player: money, items, eggs, pets, equipment, ships, and by mail what has no room or must be chosen.</summary>
public static partial class InventoryHelper
{
    /// <summary>The same as <see cref="Rewards.Give(IEnumerable{WSRewardData?}, string, bool)"/>, which takes its place.</summary>
    public static List<WSRewardData>? ClaimRewards(IEnumerable<WSRewardData> rewards, bool isNotifyShopAndMailBox = false) =>
        DataManager.IsInited ? Rewards.Give(rewards, "a reward", quietly: !isNotifyShopAndMailBox) : null;

    /// <summary>Whether an item is opened the moment it is received.</summary>
    public static bool IsRandomReward(ItemInfo.ItemID item) =>
        item is petLegendaryEgg or equipmentLegendaryEgg or petEggFire or petEggWood or petEggWater or Durarura or Zedorur;

    /// <summary>Whether some of it waits in the mailbox or the shop.</summary>
    public static bool IsHaveRewardThatInMailBoxOrShop(IEnumerable<WSRewardData> rewards) =>
        rewards.Any(static reward => reward.type == WSRewardData.RewardType.item && IsWaiting(reward.item!.infoId));

    /// <summary>Adds up equal items where the last of them stands, and takes out those that are to be left out.</summary>
    public static List<WSRewardData> GroupAndFilterReward(List<WSRewardData> rewards, List<ItemInfo.ItemID>? leftOut = null)
    {
        var kept = new Dictionary<ItemInfo.ItemID, StackableItemData>();
        for (var i = rewards.Count - 1; i >= 0; i--)
        {
            if (rewards[i] is not { type: WSRewardData.RewardType.item, item: { } item }) continue;
            if (leftOut?.Contains(item.infoId) != true)
            {
                if (kept.TryAdd(item.infoId, item)) continue;
                kept[item.infoId].quantity += item.quantity;
            }
            rewards.RemoveAt(i);
        }
        return rewards;
    }

    static bool IsWaiting(ItemInfo.ItemID id) => ItemInfo.IsEggHatch(id) || IsChosenLater(id) || ItemInfo.IsSupplyBoxInShop(id);

    /// <summary>The mailbox lets the player choose which one it becomes.</summary>
    static bool IsChosenLater(ItemInfo.ItemID id) => ItemInfo.IsItemSelectable(id);
}
