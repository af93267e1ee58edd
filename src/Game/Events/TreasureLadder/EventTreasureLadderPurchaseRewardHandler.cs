namespace Halvane.Game;

/// <summary>Steps of the ladders that are bought for money. The ladder comes down once they are given.</summary>
public sealed class EventTreasureLadderPurchaseRewardHandler : IPurchaseRewardHandler
{
    const string Term = "Ladder/Pack";

    public IEnumerable<ProductPackage> Products =>
    [
        new(IdOf(TreasureLadderSteps.DayPack), "1.99") { Term = Term },
        .. TreasureLadderSteps.NightPacks.Zip(["0.99", "1.99", "2.99", "4.99"], static (pack, price) => new ProductPackage(IdOf(pack), price) { Term = Term }),
    ];

    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction)
    {
        if (StepOf(transaction) is not { } step) return null;
        List<WSRewardSerializeData> rewards = [.. step.ExchangeItemsData.Items.Select(static item => item.Clone())];
        if (step.ExchangePrice.GetInAppPurchasePrice()!.GetVipPoint() is > 0 and var points) rewards.Add(WSRewardSerializeData.CreateItemReward(ItemInfo.ItemID.vipPoint, points));
        return rewards;
    }

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (!Products.Any(product => product.Id == transaction.ProductId)) return false;
        // One that is paid late must not skip the step that has followed it meanwhile.
        if (LowestStep(transaction) is not null) LadderOf(transaction)!.TakeStep();
        MetaEventHubStorage.ExecuteSave();
        return true;
    }

    static string IdOf(string pack) => $"{Constant.packageId}.{pack}";

    static MetaEventTreasureLadderData? LadderOf(InAppPurchaseTransaction transaction)
    {
        MetaEventTreasureLadderData? ladder = transaction.ProductId == IdOf(TreasureLadderSteps.DayPack) ? MetaEventTreasureLadderSeasonalData.Event.Current
            : TreasureLadderSteps.NightPacks.Any(pack => IdOf(pack) == transaction.ProductId) ? MetaEventTreasureLadderBlackFridayData.Event.Current : null;
        return ladder.IsNotNullAndRunning() ? ladder : null;
    }

    /// <summary>
    /// The step that is sold: the lowest, for who stands before the ladder; while that is away, nothing is to be paid. What was paid
    /// already, by somebody who has lost his save since, is known by its pack, whatever has become of the ladder.
    /// </summary>
    static ExchangeItemTreasureLadderData? StepOf(InAppPurchaseTransaction transaction) => transaction.IsOwed ? Known.FirstOrDefault(step => Sells(step, transaction)) : LowestStep(transaction);

    static IEnumerable<ExchangeItemTreasureLadderData> Known =>
    [
        .. MetaEventTreasureLadderSeasonalData.Event.Current?.AllRewards ?? [], .. MetaEventTreasureLadderBlackFridayData.Event.Current?.AllRewards ?? [],
        .. MetaEventTreasureLadderSeasonalData.Steps.All, .. MetaEventTreasureLadderBlackFridayData.Steps.All,
    ];

    /// <summary>The lowest step, if it sells this.</summary>
    static ExchangeItemTreasureLadderData? LowestStep(InAppPurchaseTransaction transaction) => LadderOf(transaction)?.GetNextRewards(1) is [var step] && Sells(step, transaction) ? step : null;

    static bool Sells(ExchangeItemTreasureLadderData step, InAppPurchaseTransaction transaction) => step.ExchangePrice.GetInAppPurchasePrice()?.GetIapPackageName() == transaction.ProductId;
}
