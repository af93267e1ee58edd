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
        var kept = new Dictionary<(ItemInfo.ItemID, string), StackableItemData>();
        for (var i = rewards.Count - 1; i >= 0; i--)
        {
            if (rewards[i] is not { type: WSRewardData.RewardType.item, item: { } item }) continue;
            if (leftOut?.Contains(item.infoId) != true)
            {
                // Some say nothing beside it with an empty text.
                var kind = (item.infoId, item.extent ?? "");
                if (kept.TryAdd(kind, item)) continue;
                kept[kind].quantity += item.quantity;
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
