using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// Hands single rewards to the player.
public sealed partial class ApplicationManager
{
    /// <summary>Gives the player just what a reward says. Whoever calls this saves.</summary>
    /// <param name="updateCashValue">Lets the home screen show the new balances.</param>
    public static void ReceiveReward(WSRewardData reward, bool updateCashValue = false)
    {
        var player = DataManager.Instance;
        switch (reward.type)
        {
            case WSRewardData.RewardType.item:
                ReceiveItem(reward, reward.item!);
                break;
            case WSRewardData.RewardType.pet:
                for (var i = 0; i < Math.Max(1, reward.petCount); i++) player.petData.AddNewPet(new PetDetail(reward.pet!, isNewPet: true), needLogEvent: true);
                break;
            case WSRewardData.RewardType.mount:
                if (player.mountData.GetMountDetail(reward.rewardMount) is { hasSummoned: false } ship) ship.ForcedSummon(true);
                break;
            case WSRewardData.RewardType.equipment when reward.equipment is { } equipment:
                for (var i = 0; i < Math.Max(1, reward.equipmentCount); i++) player.inventoryData.AddEquipment(equipment.Clone());
                break;
        }
        if (updateCashValue) MainMenuScreenController.instance?.UpdateCashValue();
    }

    /// <summary>Calls the ship that an item stands for, if this player may know of it.</summary>
    public static void ForceSummonShip(ItemInfo.ItemID shipEnum)
    {
        var type = ItemInfo.MountTypeFromIAPItemId(shipEnum);
        if (type != IMountInfo.MountType.None && DataManager.Instance.mountData.GetMountDetail(type) is { IsHiddenByApeparSegments: false } ship) ship.ForcedSummon(true);
    }

    static void ReceiveItem(WSRewardData reward, StackableItemData item)
    {
        var player = DataManager.Instance;
        switch (item.infoId)
        {
            case battlePass: player.playerData.SeasonPass.paid = true; break;
            case > SHIP_MIN_VALUE and < SHIP_MAX_VALUE: ForceSummonShip(item.infoId); break;
            case ThreadOfFate_LegendPiece or ThreadOfFate_MythicPiece: InventoryHelper.ClaimRewards([reward], isNotifyShopAndMailBox: true); break;
            default: player.inventoryData.AddStackableItem(item.infoId, item.quantity); break;
        }
    }
}
