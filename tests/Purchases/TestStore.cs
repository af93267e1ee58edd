namespace Halvane.Tests;

/// <summary>A store that answers when the test says so.</summary>
sealed class TestStore : IBillingStore
{
    public Action<StoreAnswer> Answer = static _ => { };
    public List<string> Asked = [], Finished = [];

    public IReadOnlyCollection<ProductPackage> Products = [];

    public Func<ProductPackage, StoreProduct> Sells = static product => new(product.Id, "Bucket", "", "4,99 €", 4.99m, "EUR");

    public bool IsOpen = true;

    /// <summary>Never says whether it opens.</summary>
    public bool IsSilent;

    /// <summary>Throws when somebody wants to buy.</summary>
    public bool IsBroken;

    public Task<IReadOnlyList<StoreProduct>> Open(IReadOnlyCollection<ProductPackage> products, Action<StoreAnswer> answered)
    {
        (Answer, Products) = (answered, products);
        if (IsSilent) return new TaskCompletionSource<IReadOnlyList<StoreProduct>>().Task;
        return IsOpen ? Task.FromResult<IReadOnlyList<StoreProduct>>([.. products.Select(Sells)]) : throw new StoreProblem(StoreProblem.Kind.PurchasingUnavailable, "closed");
    }

    public void Serve(string account) { }

    public void Buy(string productId)
    {
        if (IsBroken) throw new IOException("It is broken");
        Asked.Add(productId);
    }

    public void ManageSubscription(string productId) => Answer(new SubscriptionStands(productId, IsRenewed: false));

    public void Finish(string transactionId) => Finished.Add(transactionId);

    public void Pay(string productId, string transactionId, string buyer = "") => Answer(new Paid(productId, transactionId, $$$"""{"Store":"Test","Payload":"{\"json\":\"{\\\"orderId\\\":\\\"order-{{{transactionId}}}\\\"}\",\"signature\":\"s\"}"}""") { Buyer = buyer });
}
