namespace Halvane.Game;

/// <summary>What the daily shop may offer, and what other goods cost.</summary>
public sealed class DailyShopManagerConfig
{
    /// <summary>Where the remote configuration sets no limit.</summary>
    public int maxLimitRefreshByDiamond { get; init; }
    public PriceInfo refreshByDiamondPriceInfo { get; init; } = new();

    /// <summary>The first that the player has come far enough for is his.</summary>
    public List<SODailyShopStoryConfig> dailyShopConfigs { get; init; } = [];

    /// <summary>What takes the place of an offer that nobody knows any more.</summary>
    public List<DailyShopItemNewConfig> listErrorDailyItemInfo { get; init; } = [];

    public SODailyShopStoryConfig CurrentDailyShopConfig => dailyShopConfigs.Find(static layout => layout.IsValid) ?? dailyShopConfigs[0];

    /// <summary>Puts something else wherever a save offers what the game has not. It can be bought as often.</summary>
    public void GenerateErrorHandlingItemData(DailyShopNewItemSlot[] slots, Random stream)
    {
        foreach (var item in slots.SelectMany(static slot => slot.Items))
            if (item is { IsKnown: false } && Weightable.Randomize(listErrorDailyItemInfo, stream) is { } other)
                (item.Data, item.Price, item.ExtentData, item.NumAdsWatched) = (other.GenerateItemReward(stream), new(other.currency, other.price), other.ExtentData, 0);
    }
}

/// <summary>The places of the daily shop for players who have come to a stage of the story.</summary>
public sealed record SODailyShopStoryConfig(int IndexStageUnlock, List<DailyShopSlotNewConfig> slotConfig)
{
    public bool IsValid => DataManager.IsInited && DataManager.Instance.storyModeData.currentMap >= IndexStageUnlock;

    public DailyShopNewItemSlot[] GenerateNewSlotData(Random stream) =>
        UpdateNewSlotData([], stream, isUpdateAppearance: false);

    /// <summary>Brings other goods to all places, also to those that the player's progress has added since the morning. A gift waits until it is taken.</summary>
    /// <param name="isUpdateAppearance">Whether it counts toward the end of what stands there now.</param>
    public DailyShopNewItemSlot[] UpdateNewSlotData(DailyShopNewItemSlot[] slots, Random stream, bool isUpdateAppearance) =>
        [.. slotConfig.Select((config, place) => slots.ElementAtOrDefault(place) is { ValidItemData.IsGift: true } untaken ? untaken
            : new DailyShopNewItemSlot { Items = config.UpdateAppearanceConfig(slots.ElementAtOrDefault(place)?.Items ?? [], stream, isUpdateAppearance) })];
}

/// <summary>A place of the daily shop: kinds of goods of which each comes when the one before has had its turns.</summary>
public sealed record DailyShopSlotNewConfig(List<DailyShopAppearanceNewConfig> appearanceConfig)
{
    public DailyShopNewItemData?[] UpdateAppearanceConfig(DailyShopNewItemData?[] items, Random stream, bool isUpdateAppearance) =>
        [.. appearanceConfig.Select((kind, place) =>
        {
            if (place >= items.Length) return kind.GenerateItemData(stream);
            if (items[place] is not { CountAppearanceLeft: > 0 and var left } before) return items[place];
            // Only what stands there now is used up.
            if (isUpdateAppearance) left--;
            isUpdateAppearance = false;
            if (kind.GenerateItemData(stream) is not { } other) return before;
            other.CountAppearanceLeft = left;
            return other;
        })];
}

/// <param name="countAppearancePerDay">How often such goods come in a day.</param>
/// <param name="countBuy">How often each can be bought.</param>
public sealed record DailyShopAppearanceNewConfig(int countAppearancePerDay, int countBuy, List<DailyShopItemNewConfig> itemPool)
{
    /// <summary>Draws one; null where there is none.</summary>
    public DailyShopNewItemData? GenerateItemData(Random stream) => Weightable.Randomize(itemPool.FindAll(IsForPlayer), stream) is not { } drawn ? null : new()
    {
        Data = drawn.GenerateItemReward(stream), Price = new(drawn.currency, drawn.price), ExtentData = drawn.ExtentData,
        CountAppearanceLeft = countAppearancePerDay, CountBuyLeft = countBuy,
    };

    static bool IsForPlayer(DailyShopItemNewConfig item) => item.currency != PriceInfo.Currency.ads || !RewardAdHelper.IsRewardVideoAdDisabled;
}

public sealed partial class GameInformation
{
    public DailyShopManagerConfig DailyShopConfig => Table<DailyShopManagerConfig>("daily-shop");
}
