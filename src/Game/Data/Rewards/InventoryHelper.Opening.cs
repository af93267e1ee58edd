using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Game.MissionInfomation.MissionValueType;

namespace Halvane.Game;

// Rewards that are opened at once, and what missions hear of rewards.
public static partial class InventoryHelper
{
    public static List<WSRewardData> OpenRewards(ItemInfo.ItemID item, int quantity)
    {
        var opened = new List<WSRewardData>();
        for (var i = 0; i < quantity; i++) if (OpenGachaRewardSingle(item) is { } reward) opened.Add(reward);
        return opened;
    }

    /// <summary>Draws what is in one and gives it to the player; null where nothing was.</summary>
    public static WSRewardData? OpenGachaRewardSingle(ItemInfo.ItemID item)
    {
        if (UtilitiesForWebserviceOffline.Open(item) is not { } reward) return null;
        ApplicationManager.ReceiveReward(reward, updateCashValue: true);
        DataManager.ExecuteSaveInBackground();
        return reward;
    }

    public static void RewardLogAndMission(WSRewardData reward)
    {
        if (reward.item is not { } item) return;
        if (ItemInfo.ItemTypeForId(item.infoId) == ItemType.MountSoulStone) MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(BuySoulstone, 1));
        UpdateMissionValueWhenBuyGachaItems(item.infoId, item.quantity);
    }

    public static void UpdateMissionValueWhenBuyGachaItems(ItemInfo.ItemID item, int quantity)
    {
        if (item is petEgg2 or equipmentEgg2 or shipShardChest1) MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(BuyInGachaShop, quantity));
    }
}
