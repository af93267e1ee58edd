namespace Halvane.Game;

/// <summary>Something that an event gives for one of several prices. It remembers what was paid, for some are paid step by step.</summary>
public abstract partial class ExchangeItemData
{
    public sealed class ListItemData
    {
        public List<WSRewardSerializeData> Items = [];
    }

    /// <param name="IsExchangeSuccess">It is paid.</param>
    /// <param name="IsSkipUpdatingStep">The store has given what it brings, and has done the rest too.</param>
    /// <param name="ListReward">What the player got here.</param>
    public readonly record struct ExchangeResponse(bool IsExchangeSuccess, bool IsSkipUpdatingStep, List<WSRewardData>? ListReward);

    /// <summary>What it brings.</summary>
    public ListItemData ExchangeItemsData = new();

    public PricingOptions ExchangePrice = new();
    public List<Progress>? ExchangeProgress;

    public List<WSRewardData> Brings => [.. ExchangeItemsData.Items.Select(static item => GoldWorth.Grown(item).ToWSRewardData()).OfType<WSRewardData>()];

    /// <summary>What is shown to those who pay with videos.</summary>
    public virtual RequestAdData Film => default;

    public Progress? ProgressOf(Price price) => ExchangeProgress?.Find(paid => paid.Unit == price.CurrencyUnit);

    /// <summary>Pays a step of the price, or all of it, and gives what it brings once it is paid.</summary>
    /// <param name="onBeforeClaimReward">Called just before that.</param>
    public virtual async Task<ExchangeResponse> Exchange(Price selectedPrice, Action? onBeforeClaimReward = null)
    {
        // Only videos are paid one by one. What was paid for once, on an earlier round, must be paid for again.
        var isPaid = selectedPrice.CurrencyUnit == ECurrencyUnit.Ads && ProgressOf(selectedPrice)?.Current >= selectedPrice.Quantity;
        if (!isPaid) UpdateExchangeProgress(selectedPrice, await ProcessExchange(selectedPrice), out isPaid);
        List<WSRewardData>? given = null;
        if (isPaid && !selectedPrice.IsSkipInternalRewardHandling())
        {
            onBeforeClaimReward?.Invoke();
            given = ClaimReward(Brings, selectedPrice);
            DataManager.ExecuteSave();
        }
        MetaEventHubStorage.ExecuteSave();
        return new(isPaid, selectedPrice.IsSkipInternalRewardHandling(), given);
    }

    /// <summary>Takes the payment.</summary>
    /// <returns>How much was paid; 0 if nothing was.</returns>
    protected abstract Task<int> ProcessExchange(Price price);

    protected abstract List<WSRewardData> ClaimReward(List<WSRewardData> listReward, Price price);

    /// <summary>Notes a payment.</summary>
    public virtual void UpdateExchangeProgress(Price price, int exchangedValue, out bool isMatchRequireValue)
    {
        if (ProgressOf(price) is not { } paid) (ExchangeProgress ??= []).Add(paid = new() { Unit = price.CurrencyUnit });
        paid.UpdateProgress(exchangedValue);
        isMatchRequireValue = price.CurrencyUnit switch
        {
            ECurrencyUnit.Ads => paid.Current >= price.Quantity,
            ECurrencyUnit.Free => true,
            // They are paid at once, whatever they are.
            _ => exchangedValue > 0,
        };
    }
}
