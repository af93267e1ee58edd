namespace Halvane.Game;

/// <summary>A step of the treasure ladder. The player takes the lowest one that is left, and the ladder comes down by a step.</summary>
public class ExchangeItemTreasureLadderData : ExchangeItemData
{
    public const string RewardedAdSeasonalPlacement = "treasure_ladder", RewardedAdBlackFridayPlacement = "treasure_ladder_black_friday";

    /// <summary>The ladder that it hangs on; null until somebody climbs that.</summary>
    [JsonMapperIgnore] MetaEventTreasureLadderData? _treasureLadderData;

    /// <summary>Who sells it, as the analytics know it.</summary>
    public virtual string IAP_EVENT_PURCHASE_UI => "event_treasure_ladder";

    public virtual string CurrentAdPlacement => RewardedAdSeasonalPlacement;

    /// <summary>Cards that spare others don't spare these.</summary>
    public override RequestAdData Film => new(ForceShow: true, IsNewMonthlyCardActive: false, CurrentAdPlacement);

    public void Init(MetaEventTreasureLadderData data) => _treasureLadderData = data;

    public override async Task<ExchangeResponse> Exchange(Price selectedPrice, Action? onBeforeClaimReward = null)
    {
        if (_treasureLadderData is not { } ladder)
        {
            Log.Error("Can't get DATA. Init me first");
            return default;
        }
        // A tap may still mean a step that has just been taken.
        if (ladder.GetNextRewards(1) is not [var lowest] || lowest != this) return default;
        var response = await base.Exchange(selectedPrice, onBeforeClaimReward);
        if (response is { IsExchangeSuccess: true, IsSkipUpdatingStep: false }) ladder.TakeStep();
        MetaEventHubStorage.ExecuteSave();
        return response;
    }

    protected override async Task<int> ProcessExchange(Price price)
    {
        switch (price.CurrencyUnit)
        {
            case ECurrencyUnit.Gold or ECurrencyUnit.Diamond: return new Deal(price.AsPriceInfo) { source = IAP_EVENT_PURCHASE_UI }.Make() is null ? 0 : 1;
            case ECurrencyUnit.Ads: return await TaskWatchAd() ? 1 : 0;
            case ECurrencyUnit.Free: return 1;
            case ECurrencyUnit.IAP:
                // The store gives what it was paid for, perhaps much later. Nobody waits for that here.
                await PurchaseManager.Instance.TaskInitiatePurchase(new(price.GetIapPackageName()) { ScreenLabel = IAP_EVENT_PURCHASE_UI });
                return 0;
            default: return 0;
        }
    }

    protected override List<WSRewardData> ClaimReward(List<WSRewardData> listReward, Price price) => Rewards.Give(listReward, IAP_EVENT_PURCHASE_UI);

    async Task<bool> TaskWatchAd()
    {
        var (isOver, isWatched) = (false, false);
        if (!await RewardAdHelper.TaskShowAds(Film, () => isOver = true, () => isWatched = true, () => isOver = true)) return false;
        await Until(() => isOver);
        return isWatched;
    }
}

/// <summary>The same on the ladder that comes down at night.</summary>
public sealed class ExchangeItemTreasureLadderBlackFridayData : ExchangeItemTreasureLadderData
{
    public override string IAP_EVENT_PURCHASE_UI => "event_black_friday";

    public override string CurrentAdPlacement => RewardedAdBlackFridayPlacement;
}
