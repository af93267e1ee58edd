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
        [.. slotConfig.Select(slot => new DailyShopNewItemSlot { Items = [.. slot.appearanceConfig.Select(kind => kind.GenerateItemData(stream))] })];

    /// <summary>Brings other goods to the places that there are. What the player's progress adds comes with the next day.</summary>
    /// <param name="isUpdateAppearance">Whether it counts toward the end of what stands there now.</param>
    public void UpdateNewSlotData(DailyShopNewItemSlot[] slots, Random stream, bool isUpdateAppearance)
    {
        foreach (var (config, slot) in slotConfig.Zip(slots)) config.UpdateAppearanceConfig(slot.Items, stream, isUpdateAppearance);
    }
}

/// <summary>A place of the daily shop: kinds of goods of which each comes when the one before has had its turns.</summary>
public sealed record DailyShopSlotNewConfig(List<DailyShopAppearanceNewConfig> appearanceConfig)
{
    public void UpdateAppearanceConfig(DailyShopNewItemData?[] items, Random stream, bool isUpdateAppearance)
    {
        for (var kind = 0; kind < Math.Min(items.Length, appearanceConfig.Count); kind++)
        {
            if (items[kind] is not { CountAppearanceLeft: > 0 and var left }) continue;
            // Only what stands there now is used up.
            if (isUpdateAppearance) left--;
            isUpdateAppearance = false;
            if (appearanceConfig[kind].GenerateItemData(stream) is not { } other) continue;
            other.CountAppearanceLeft = left;
            items[kind] = other;
        }
    }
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
