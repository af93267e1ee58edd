using static Halvane.Game.MissionInfomation.MissionValueType;

namespace Halvane.Game;

public sealed partial class DailyShopManager
{
    /// <summary>Sells an offer once the player has agreed. What can be several things is paid when he has chosen.</summary>
    public static void BuyDailyShopItem(DailyShopNewItemData item)
    {
        if (item.Data is { Type: WSRewardSerializeData.ERewardTypeSimple.Item, ItemID: var id, Quantity: var quantity } && ItemInfo.IsItemSelectable(id))
            PopupSelectItem.Show(new(id, quantity), chosen => Sell(item, new(chosen)));
        else if (item.Data.ToWSRewardData() is { } reward) Sell(item, reward);
    }

    static void Sell(DailyShopNewItemData item, WSRewardData reward)
    {
        if (item.IsSoldOut || !PromptForResourceFactory.CanPay(item.Price)) return;
        // Nobody pays for what he didn't get.
        if (ClaimItemOnBuy(reward) is not { Count: > 0 } received) return;
        item.CountBuyLeft--;
        Pay(item.Price);
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(BuyInDailyShop, 1));
        Tell();
        PopupManager.Instance.CreateSplitPopupMultiRewardAsync(received).Forget();
    }

    static List<WSRewardData>? ClaimItemOnBuy(WSRewardData reward) => InventoryHelper.ClaimRewards([reward], isNotifyShopAndMailBox: true);
}
