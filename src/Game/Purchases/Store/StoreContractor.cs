namespace Halvane.Game;

/// <summary>Speaks to the store for the purchase service. What a purchase gives is not its business.</summary>
public sealed class StoreContractor(IBillingStore store)
{
    Dictionary<string, StoreProduct>? products;

    /// <summary>Whether the store has opened.</summary>
    public bool IsInitialized => products is not null;

    /// <summary>The store has answered to a purchase, be it yes or no.</summary>
    public required Action<PurchaseProcessingData> PurchaseProcessed { private get; init; }

    public required Action<string> PurchaseDeferred { private get; init; }

    public required Action<SubscriptionStands> SubscriptionChanged { private get; init; }

    /// <exception cref="StoreProblem">The store sells nothing now.</exception>
    public async Task Initialize(PurchaseProductCatalog catalog)
    {
        // What was paid before is told at once, maybe before the products are known.
        var early = new List<StoreAnswer>();
        var sold = await store.Open(catalog.Products, answer =>
        {
            if (IsInitialized) Hear(answer);
            else early.Add(answer);
        });
        products = sold.ToDictionary(static product => product.Id);
        foreach (var answer in early) Hear(answer);
    }

    public void Serve(string account) => store.Serve(account);

    public StoreProduct? GetStoreProduct(string productId) => products?.GetValueOrDefault(productId);

    public void InitiateTransaction(InAppPurchaseTransaction transaction)
    {
        var id = transaction.ProductId;
        if (GetStoreProduct(id) is not null) store.Buy(id);
        else Hear(new NotPaid(id, PurchaseFailureReason.ProductUnavailable, $"Error: product {id} is not registered in the catalog"));
    }

    public void ManageSubscription(string productId)
    {
        if (GetStoreProduct(productId) is not null) store.ManageSubscription(productId);
    }

    public void Finish(PurchaseProcessingData purchase)
    {
        foreach (var receipt in purchase.Receipts) store.Finish(receipt.transactionID);
    }

    void Hear(StoreAnswer answer)
    {
        // Somebody else plays now. The store tells its buyer again when he is back.
        if (answer.Buyer != "" && answer.Buyer != DataManager.Instance.playerData.socialId) return;
        var id = answer.ProductId;
        var product = new SerializedProduct { DefinitionId = id, LocalizedPrice = GetStoreProduct(id)?.Price ?? 0, CurrencyCode = GetStoreProduct(id)?.Currency ?? "" };
        switch (answer)
        {
            case Paid paid:
                var order = StoreReceipt.ExtractOrderId(paid.Receipt);
                product = new() { DefinitionId = id, OrderId = order, Receipt = paid.Receipt, LocalizedPrice = product.LocalizedPrice, CurrencyCode = product.CurrencyCode };
                PurchaseProcessed(new(product, [new(paid.TransactionId, id, order, DateTimeHelper.Instance.GetTimeNow())]));
                break;
            case NotPaid refused:
                PurchaseProcessed(new(product, refused.Reason, refused.Message));
                break;
            case PaysLater:
                PurchaseDeferred(id);
                break;
            case SubscriptionStands stands:
                SubscriptionChanged(stands);
                break;
        }
    }
}
