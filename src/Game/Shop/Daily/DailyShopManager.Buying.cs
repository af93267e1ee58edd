using static Halvane.Game.MissionInfomation.MissionValueType;

namespace Halvane.Game;

public sealed partial class DailyShopManager
{
    public const string RewardedAdDailyShopPlacement = "shop_daily";

    /// <summary>One of today's offers, which can be bought until it is sold out.</summary>
    public static Deal DealFor(DailyShopNewItemData item, WSRewardData goods) => new(MetaEvent_05_Data.PriceOfGoods(item.Price), goods)
    {
        source = "daily shop",
        video = new(ForceShow: false, IsNewMonthlyCardActive: false, RewardedAdDailyShopPlacement),
        stands = () => !item.IsSoldOut,
        done = () =>
        {
            item.CountBuyLeft--;
            MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(BuyInDailyShop, 1));
            Tell();
        },
    };
}
