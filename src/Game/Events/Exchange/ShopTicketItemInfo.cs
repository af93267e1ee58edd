namespace Halvane.Game;

/// <summary>A pack of an event's shop: for money, for videos or for nothing.</summary>
/// <param name="namePack">Its name's text.</param>
/// <param name="priceInfo">For videos the price is how many.</param>
/// <param name="enableLimitPack">It can be had <paramref name="limitPack"/> times in the event.</param>
/// <param name="enableDailyLimitPack">The same in a day.</param>
/// <param name="valueSale">How many more tokens a dollar buys than usually, in percent.</param>
public sealed record ShopTicketItemInfo(
    string namePack, string picture, PriceInfo priceInfo, WSRewardSerializeData[] listItems, bool enableLimitPack, bool enableDailyLimitPack, int limitPack, int valueSale, int valueVipPoint)
{
    public bool IsForVideos => priceInfo.currency == PriceInfo.Currency.ads;

    public bool IsForMoney => priceInfo.currency == PriceInfo.Currency.iap;

    /// <summary>Nobody is shown what his pocket money can't pay any more before the event ends.</summary>
    public bool CanBeHadIn(TimeSpan left) => !IsForMoney || priceInfo.CanBeSavedUpIn(left);

    public bool IsLimited => enableLimitPack || enableDailyLimitPack;

    public int Tokens => listItems.Sum(static item => item.ItemID == ItemInfo.ItemID.ThreadOfFate_Token ? item.Quantity : 0);

    /// <summary>What is in it. Money buys what the store says, whoever pays.</summary>
    public IEnumerable<WSRewardData> Brings => listItems.Select(item => (IsForMoney ? item : GoldWorth.Grown(item)).ToWSRewardData()).OfType<WSRewardData>();

    /// <summary>What a purchase brings, with its VIP points.</summary>
    public List<WSRewardSerializeData> Bought()
    {
        List<WSRewardSerializeData> rewards = [.. listItems.Select(static item => item.Clone())];
        if (valueVipPoint > 0) rewards.Add(WSRewardSerializeData.CreateItemReward(ItemInfo.ItemID.vipPoint, valueVipPoint));
        return rewards;
    }
}

/// <summary>What an event's shop knows of its packs.</summary>
public interface ITicketShop
{
    /// <summary>What purchases and videos call it.</summary>
    string PurchaseScreenLabel { get; }

    string AdPlacement { get; }

    /// <summary>Videos that were watched for a pack which takes several.</summary>
    int WatchedAdsCount { get; }

    /// <summary>How long the event still lasts, and its shop with it.</summary>
    TimeSpan ClosesIn { get; }

    /// <summary>How often a pack can still be had; null for as often as the player likes.</summary>
    int? LeftOf(ShopTicketItemInfo pack);

    /// <summary>How long a pack that was had just now can't be had again.</summary>
    TimeSpan RestOf(ShopTicketItemInfo pack) => default;

    /// <summary>Somebody wants to buy it.</summary>
    void OnPurchaseStart(ShopTicketItemInfo pack) { }

    /// <summary>A video was watched for a pack, or it costs nothing.</summary>
    /// <returns>What it brought, once it is paid.</returns>
    List<WSRewardData> Collect(ShopTicketItemInfo pack);
}
