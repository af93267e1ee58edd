namespace Halvane.Game;

/// <summary>The daily shop of older saves. Its goods stay until there are others.</summary>
public sealed class DailyShopData
{
    public List<DailyShopItemData>? items;
}

/// <summary>An offer that may bring something else at another price each time.</summary>
public sealed class DailyShopItemData
{
    public List<WSRewardData>? listItems;
    public List<PriceInfo>? listPrices;

    /// <summary>How often it can still be bought, and how often it could at first.</summary>
    public int numberOfPacks, maxPacks;

    /// <summary>What is left of it. Once it is sold out, that is what came last.</summary>
    public DailyShopNewItemSlot ToSlot()
    {
        var last = Math.Max(0, maxPacks - 1);
        var next = Math.Clamp(maxPacks - numberOfPacks, 0, last);
        return new() { Items = [.. Enumerable.Range(next, last - next + 1).Select(Offer)] };
    }

    /// <summary>What cannot be kept, or has no price, is an offer that nobody knows.</summary>
    DailyShopNewItemData Offer(int turn) => new()
    {
        Data = At(listItems, turn) is { type: not (WSRewardData.RewardType.mount or WSRewardData.RewardType.battlePass) } goods ? goods.ToSerializedData() : DailyShopNewItemData.Unknown,
        Price = At(listPrices, turn) ?? new(PriceInfo.Currency.none, 0), CountAppearanceLeft = 1, CountBuyLeft = numberOfPacks > 0 ? 1 : 0,
    };

    /// <summary>The last comes again and again.</summary>
    static T? At<T>(List<T>? list, int turn) where T : class => list is { Count: > 0 } ? list[Math.Min(turn, list.Count - 1)] : null;
}

public sealed partial class ShopData
{
    /// <summary>Null once it was taken over.</summary>
    public DailyShopData? dailyShopV2;
}
