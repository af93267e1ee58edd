using Currency = Halvane.Game.PriceInfo.Currency;

namespace Halvane.Game;

/// <summary>Prices as buttons show them.</summary>
public static class PriceLooks
{
    extension(PriceInfo price)
    {
        /// <summary>Without a text as long as the store has not told its price.</summary>
        public Price Look => price.currency switch
        {
            Currency.none => new(null, ""),
            Currency.ads => new(VideoIcon, Texts.Get("UI/Free")),
            Currency.free => new(null, price.price > 0 ? $"{Texts.Get("UI/Free")} ×{price.price}" : Texts.Get("UI/Free")),
            Currency.iap => new(PurchaseManager.Purse is null ? null : PocketMoney.Coin, PocketMoney.WithoutCoin(PurchaseManager.Instance.GetProductLocalizedPrice(price.packId))),
            var currency => Price.Of(CurrencyBinder.IconOf(PriceInfo.CurrencyToItemId(currency)), price.price),
        };

        /// <summary>Whether the player has too little of what it is paid with.</summary>
        public bool IsOutOfReach => price.DaysToGo > 0 || DataManager.IsInited && PriceInfo.CurrencyToItemId(price.currency) != ItemInfo.ItemID.none
            && DataHelper.GetBalance(DataManager.Instance.playerData, price.currency) < price.price;

        /// <summary>On how many more days the player has to fly until his pocket money is enough.</summary>
        public int DaysToGo => price.currency == Currency.iap ? PurchaseManager.Purse?.DaysUntil(PurchaseManager.Instance.GetProductLocalizedPriceAsDecimal(price.packId)) ?? 0 : 0;

        /// <summary>Whether pocket money can be enough before an offer ends. What can't isn't offered.</summary>
        public bool CanBeSavedUpIn(TimeSpan left) => price.DaysToGo <= left.TotalDays;
    }

    public static string VideoIcon => SignOf(default);

    /// <summary>The picture of a film that is to be watched, or of one that the player is spared.</summary>
    public static string SignOf(RequestAdData film) => !DataManager.IsInited || RewardAdHelper.NeedsVideo(film) ? "video" : "video-free";

    /// <summary>Whether the player gets rewards without watching their videos.</summary>
    public static bool IsWithoutVideos => DataManager.IsInited && (DataHelper.IsActiveRemoveAdsPack(DataManager.Instance) || DataHelper.ShouldRemoveRewardVideoAd(DataManager.Instance));
}
