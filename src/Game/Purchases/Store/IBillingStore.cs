namespace Halvane.Game;

/// <summary>
/// The platform's store, which takes the money. It answers on the main thread, maybe much later, maybe only at another start of
/// the game.
/// </summary>
public interface IBillingStore
{
    /// <summary>
    /// Opens for these products and says what it knows of them. From then on it tells of purchases, first of all of those
    /// that were paid before and that the game has not finished.
    /// </summary>
    /// <exception cref="StoreProblem">It sells nothing now.</exception>
    Task<IReadOnlyList<StoreProduct>> Open(IReadOnlyCollection<ProductPackage> products, Action<StoreAnswer> answered);

    void Buy(string productId);

    /// <summary>The player has what he paid for: the store need not tell of it again.</summary>
    void Finish(string transactionId);

    /// <summary>Lets the player end a subscription. What he has paid for stays with him until its time is over.</summary>
    void ManageSubscription(string productId);
}

/// <summary>A product as the store sells it in the player's country.</summary>
/// <param name="PriceText">As it is written there.</param>
/// <param name="Currency">Its ISO code.</param>
public sealed record StoreProduct(string Id, string Title, string Description, string PriceText, decimal Price, string Currency, bool IsAvailable = true);

/// <summary>What has become of a purchase.</summary>
public abstract record StoreAnswer(string ProductId);

/// <param name="Receipt">JSON: the store's name, its transaction, and what it has signed.</param>
public sealed record Paid(string ProductId, string TransactionId, string Receipt) : StoreAnswer(ProductId);

public sealed record NotPaid(string ProductId, PurchaseFailureReason Reason, string? Message = null) : StoreAnswer(ProductId);

/// <summary>Somebody else has to agree first, or to pay. The answer comes when that is done.</summary>
public sealed record PaysLater(string ProductId) : StoreAnswer(ProductId);

/// <summary>
/// Whether a subscription goes on. The store tells it of each when it opens, and when it changes; every renewal is a payment of
/// its own.
/// </summary>
public sealed record SubscriptionStands(string ProductId, bool IsRenewed) : StoreAnswer(ProductId);

public sealed class StoreProblem(StoreProblem.Kind reason, string message) : Exception(message)
{
    public enum Kind { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }

    public Kind Reason => reason;
}
