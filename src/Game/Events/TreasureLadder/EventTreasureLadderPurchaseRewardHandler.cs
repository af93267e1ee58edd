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

    // While its ladder is away, or another step is the lowest, there is nothing to give, and so nothing is to be paid.
    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction)
    {
        if (Find(transaction) is not ({ } step, { } price)) return null;
        List<WSRewardSerializeData> rewards = [.. step.ExchangeItemsData.Items.Select(static item => item.Clone())];
        if (price.GetVipPoint() is > 0 and var points) rewards.Add(WSRewardSerializeData.CreateItemReward(ItemInfo.ItemID.vipPoint, points));
        return rewards;
    }

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (!Products.Any(product => product.Id == transaction.ProductId)) return false;
        // One that is paid late must not skip the step that has followed it meanwhile.
        if (Find(transaction) is (not null, not null)) LadderOf(transaction)!.CurrentStep++;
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

    /// <summary>The lowest step, if it sells this.</summary>
    static (ExchangeItemTreasureLadderData? Step, ExchangeItemData.Price? Price) Find(InAppPurchaseTransaction transaction) =>
        LadderOf(transaction)?.GetNextRewards(1) is [var step] && step.ExchangePrice.GetInAppPurchasePrice() is { } price && price.GetIapPackageName() == transaction.ProductId ? (step, price) : default;
}
