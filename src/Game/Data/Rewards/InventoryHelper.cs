using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Small questions and tallies about rewards. <see cref="Rewards"/> gives them.</summary>
public static class InventoryHelper
{
    /// <summary>Whether an item is opened the moment it is received.</summary>
    public static bool IsRandomReward(ItemInfo.ItemID item) =>
        item is petLegendaryEgg or equipmentLegendaryEgg or petEggFire or petEggWood or petEggWater or Durarura or Zedorur
            or commonAllIn1Chest or rareAllIn1Chest or legendaryAllIn1Chest;

    /// <summary>Adds up equal items where the last of them stands, and takes out those that are to be left out.</summary>
    public static List<WSRewardData> GroupAndFilterReward(List<WSRewardData> rewards, List<ItemInfo.ItemID>? leftOut = null)
    {
        // What is said beside an item, such as which costume it is, makes it another one.
        var kept = new Dictionary<(ItemInfo.ItemID, string?), StackableItemData>();
        for (var i = rewards.Count - 1; i >= 0; i--)
        {
            if (rewards[i] is not { type: WSRewardData.RewardType.item, item: { } item }) continue;
            if (leftOut?.Contains(item.infoId) != true)
            {
                if (kept.TryAdd((item.infoId, item.extent), item)) continue;
                kept[(item.infoId, item.extent)].quantity += item.quantity;
            }
            rewards.RemoveAt(i);
        }
        return rewards;
    }

    /// <summary>Lets missions know of supplies that the player has bought or received.</summary>
    public static void UpdateMissionValueWhenBuyGachaItems(ItemInfo.ItemID item, int quantity)
    {
        if (item is petEgg2 or equipmentEgg2 or shipShardChest1) MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.BuyInGachaShop, quantity));
    }
}
