namespace Halvane.Game;

/// <summary>Something that an event gives for one of several prices.</summary>
public abstract partial class ExchangeItemData
{
    public enum ECurrencyUnit { Gold, Diamond, Ads, IAP, Free }

    /// <summary>One way to pay.</summary>
    public sealed class Price
    {
        public ECurrencyUnit CurrencyUnit;

        /// <summary>How much gold or diamonds it is, or how many videos.</summary>
        public int Quantity;

        /// <summary>The store's pack, for real money.</summary>
        public string ExtentData = "";

        /// <summary>How often a day it can be paid; below 1 there is no limit.</summary>
        public int LimitProgressPerDay = -1;

        public PriceInfo AsPriceInfo => CurrencyUnit switch
        {
            ECurrencyUnit.Gold => new(PriceInfo.Currency.gold, Quantity),
            ECurrencyUnit.Diamond => new(PriceInfo.Currency.diamond, Quantity),
            ECurrencyUnit.Ads => new(PriceInfo.Currency.ads, Quantity),
            ECurrencyUnit.IAP => new(PriceInfo.Currency.iap, 0, ExtentData),
            _ => new(PriceInfo.Currency.free, 0),
        };
    }

    /// <summary>How much of a price has been paid.</summary>
    public sealed class Progress
    {
        public int Current;
        public ECurrencyUnit Unit;

        /// <summary>Of that, today.</summary>
        public int DailyCount;

        public DateTime LastUpdate;
    }
}
