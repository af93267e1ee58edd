using Newtonsoft.Json;

namespace Halvane.Game;

// What an offer costs, and what of that is paid.
public abstract partial class ExchangeItemData
{
    public enum ECurrencyUnit { Gold, Diamond, Ads, IAP, Free }

    /// <summary>The ways to pay for it; the player chooses one.</summary>
    [JsonConverter(typeof(PricingOptionsConverter))]
    public sealed class PricingOptions
    {
        public List<Price> ListPrice = [];

        public bool IsHaveFreePrice() => ListPrice.Exists(static price => price.CurrencyUnit == ECurrencyUnit.Free);

        public Price? GetInAppPurchasePrice() => ListPrice.Find(static price => price.CurrencyUnit == ECurrencyUnit.IAP);
    }

    /// <summary>One way to pay.</summary>
    public sealed class Price
    {
        const int VipPointsPerUnit = 40;

        public ECurrencyUnit CurrencyUnit;

        /// <summary>How much gold or diamonds it is, or how many videos.</summary>
        public int Quantity;

        /// <summary>For real money, the store's pack: its name without the game's, between angle brackets, with its worth before a u.</summary>
        public string ExtentData = "";

        /// <summary>How often a day it can be paid; below 1 there is no limit.</summary>
        public int LimitProgressPerDay = -1;

        public PriceInfo AsPriceInfo => CurrencyUnit switch
        {
            ECurrencyUnit.Gold => new(PriceInfo.Currency.gold, Quantity),
            ECurrencyUnit.Diamond => new(PriceInfo.Currency.diamond, Quantity),
            ECurrencyUnit.Ads => new(PriceInfo.Currency.ads, Quantity),
            ECurrencyUnit.IAP => new(PriceInfo.Currency.iap, 0, GetIapPackageName()),
            _ => new(PriceInfo.Currency.free, 0),
        };

        /// <summary>The store's name for the pack; empty where there is none.</summary>
        public string GetIapPackageName() => ExtentData.Split('<', '>') is [_, { Length: > 0 } name, _] ? $"{Constant.packageId}.{name}" : "";

        /// <summary>The points that come with a purchase.</summary>
        public int GetVipPoint() =>
            CurrencyUnit == ECurrencyUnit.IAP && ExtentData.Contains('<') && (ExtentData.Contains("u>") || ExtentData.Contains("u_"))
            && int.TryParse(string.Concat(ExtentData.SkipWhile(static letter => !char.IsAsciiDigit(letter)).TakeWhile(char.IsAsciiDigit)), out var units) ? units * VipPointsPerUnit : 0;

        /// <summary>The store gives what was bought by itself.</summary>
        public bool IsSkipInternalRewardHandling() => CurrencyUnit == ECurrencyUnit.IAP;
    }

    /// <summary>How much of a price has been paid.</summary>
    public sealed class Progress
    {
        public int Current;
        public ECurrencyUnit Unit;

        /// <summary>Of that, today.</summary>
        public int DailyCount;

        public DateTime LastUpdate;

        public void UpdateProgress(int value)
        {
            Current += value;
            DailyCount += value;
            LastUpdate = DateTimeHelper.Instance.GetTimeNow();
        }

        public Progress Clone() => new() { Current = Current, Unit = Unit, DailyCount = DailyCount };
    }
}
