namespace Halvane.Game;

/// <summary>A pack of the event's shop, for money or for videos.</summary>
/// <param name="namePack">Its name's text.</param>
/// <param name="priceInfo">For videos the price is how many.</param>
/// <param name="enableLimitPack">It can be had <paramref name="limitPack"/> times in a season.</param>
/// <param name="enableDailyLimitPack">The same in a day.</param>
/// <param name="valueSale">How many more tokens a dollar buys than usually, in percent.</param>
public sealed record ShopTicketItemInfo(
    string namePack, string picture, PriceInfo priceInfo, WSRewardSerializeData[] listItems, bool enableLimitPack, bool enableDailyLimitPack, int limitPack, int valueSale, int valueVipPoint)
{
    public bool IsForVideos => priceInfo.currency == PriceInfo.Currency.ads;

    public bool IsLimited => enableLimitPack || enableDailyLimitPack;

    public int Tokens => listItems.Sum(static item => item.ItemID == ItemInfo.ItemID.ThreadOfFate_Token ? item.Quantity : 0);
}
