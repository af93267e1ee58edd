using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Game.MissionInfomation.MissionValueType;

namespace Halvane.Game;

// What missions hear of supplies.
public static partial class InventoryHelper
{
    public static void UpdateMissionValueWhenBuyGachaItems(ItemInfo.ItemID item, int quantity)
    {
        if (item is petEgg2 or equipmentEgg2 or shipShardChest1) MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(BuyInGachaShop, quantity));
    }
}
