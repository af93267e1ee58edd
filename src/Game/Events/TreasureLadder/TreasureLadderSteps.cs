using Price = Halvane.Game.ExchangeItemData.Price;
using Unit = Halvane.Game.ExchangeItemData.ECurrencyUnit;

namespace Halvane.Game;

/// <summary>The words in which the ladders' steps are written.</summary>
static class TreasureLadderSteps
{
    /// <summary>The store's packs: their names without the game's. The number before the u is what they are worth.</summary>
    public const string DayPack = "event_ladder_2u";

    public static readonly string[] NightPacks = ["event_night_ladder_1u", "event_night_ladder_2u", "event_night_ladder_3u", "event_night_ladder_5u"];

    public static Price Free => new() { CurrencyUnit = Unit.Free };

    public static Price Gold(int amount) => new() { CurrencyUnit = Unit.Gold, Quantity = amount };

    public static Price Diamonds(int amount) => new() { CurrencyUnit = Unit.Diamond, Quantity = amount };

    /// <param name="aDay">So many at most; below 1 as many as one likes.</param>
    public static Price Videos(int count, int aDay = -1) => new() { CurrencyUnit = Unit.Ads, Quantity = count, LimitProgressPerDay = aDay };

    public static Price Money(string pack) => new() { CurrencyUnit = Unit.IAP, ExtentData = $"<{pack}>" };

    public static ExchangeItemTreasureLadderData Step(Price[] prices, params (ItemInfo.ItemID Item, int Count)[] brings) => Fill(new ExchangeItemTreasureLadderData(), prices, brings);

    public static ExchangeItemTreasureLadderBlackFridayData NightStep(Price[] prices, params (ItemInfo.ItemID Item, int Count)[] brings) =>
        Fill(new ExchangeItemTreasureLadderBlackFridayData(), prices, brings);

    static T Fill<T>(T step, Price[] prices, (ItemInfo.ItemID Item, int Count)[] brings) where T : ExchangeItemData
    {
        step.ExchangePrice.ListPrice = [.. prices];
        step.ExchangeItemsData.Items = [.. brings.Select(static one => WSRewardSerializeData.CreateItemReward(one.Item, one.Count))];
        return step;
    }
}
