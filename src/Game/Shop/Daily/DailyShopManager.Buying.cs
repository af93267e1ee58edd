using static Halvane.Game.MissionInfomation.MissionValueType;

namespace Halvane.Game;

public sealed partial class DailyShopManager
{
    public const string RewardedAdDailyShopPlacement = "shop_daily";

    /// <summary>One of today's offers, which can be bought until it is sold out.</summary>
    public static Deal DealFor(DailyShopNewItemData item, WSRewardData goods) => item.VideosLeft > 1 ? VideoFor(item) : new(MetaEvent_05_Data.PriceOfGoods(item.Price), goods)
    {
        source = "daily shop", usual = item.Price,
        video = Video,
        stands = () => IsOnOffer(item),
        done = () =>
        {
            (item.CountBuyLeft, item.NumAdsWatched) = (item.CountBuyLeft - 1, 0);
            if (Data.AreOlder && Data.ItemSlots.Any(slot => slot.Items.SkipLast(1).Contains(item))) item.CountAppearanceLeft = 0;
            MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(BuyInDailyShop, 1));
            Tell();
        },
    };

    /// <summary>The day may have turned while the player was asked.</summary>
    static bool IsOnOffer(DailyShopNewItemData item) => !item.IsSoldOut && Data.ItemSlots.Any(slot => slot.ValidItemData == item);

    static RequestAdData Video => new(ForceShow: false, IsNewMonthlyCardActive: false, RewardedAdDailyShopPlacement);

    /// <summary>One of several videos that an offer costs. Only the last brings it.</summary>
    static Deal VideoFor(DailyShopNewItemData item) => new(new(PriceInfo.Currency.ads, 0))
    {
        source = "daily shop",
        video = Video,
        stands = () => IsOnOffer(item),
        done = () =>
        {
            item.NumAdsWatched++;
            Tell();
        },
    };
}
