namespace Halvane.Game;

/// <summary>
/// The platform's store, which takes the money. It answers on the main thread, maybe much later, maybe only at another start of
/// the game.
/// </summary>
public interface IBillingStore
{
    /// <summary>Opens for these products and says what it knows of them. From then on it answers.</summary>
    /// <exception cref="StoreProblem">It sells nothing now.</exception>
    Task<IReadOnlyList<StoreProduct>> Open(IReadOnlyCollection<ProductPackage> products, Action<StoreAnswer> answered);

    /// <summary>
    /// Says who buys from now on. He hears of all that he has paid for and that the game has not finished, and how his
    /// subscriptions stand; what others have paid for waits for them.
    /// </summary>
    /// <param name="account">Empty for a guest. What he has paid for goes with him into his account.</param>
    void Serve(string account);

    void Buy(string productId);

    /// <summary>The player has what he paid for: the store need not tell of it again.</summary>
    void Finish(string transactionId);

    /// <summary>Lets the player end a subscription. What he has paid for stays with him until its time is over.</summary>
    void ManageSubscription(string productId);

    /// <summary>What whoever buys has to spend; null where he pays with real money.</summary>
    PocketMoney? Purse { get => null; set { } }

    /// <summary>Hears that the player has come back from a battle.</summary>
    void NoteFlight() { }

    /// <summary>Whether he may choose how his payment ends, to see what the game makes of that.</summary>
    bool IsTried { set { } }
}

/// <summary>A product as the store sells it in the player's country.</summary>
/// <param name="PriceText">As it is written there.</param>
/// <param name="Currency">Its ISO code.</param>
public record StoreProduct(string Id, string Title, string Description, string PriceText, decimal Price, string Currency, bool IsAvailable = true)
{
    public virtual string Title { get; init; } = Title;

    public virtual string Description { get; init; } = Description;
}

/// <summary>What has become of a purchase.</summary>
public abstract record StoreAnswer(string ProductId)
{
    /// <summary>The account that has asked for it; empty for a guest, or where the store doesn't know.</summary>
    public string Buyer { get; init; } = "";
}

/// <param name="Receipt">JSON: the store's name, its transaction, and what it has signed.</param>
public sealed record Paid(string ProductId, string TransactionId, string Receipt) : StoreAnswer(ProductId);

public sealed record NotPaid(string ProductId, PurchaseFailureReason Reason, string? Message = null) : StoreAnswer(ProductId);

/// <summary>Somebody else has to agree first, or to pay. The answer comes when that is done.</summary>
public sealed record PaysLater(string ProductId) : StoreAnswer(ProductId);

/// <summary>
/// Whether a subscription goes on. The store tells it of each when somebody begins to buy, and when it changes; every renewal is
/// a payment of its own.
/// </summary>
/// <param name="PaidUntil">Then it is to be paid again, or ends. Null for one that was never paid.</param>
public sealed record SubscriptionStands(string ProductId, bool IsRenewed, DateTimeOffset? PaidUntil = null) : StoreAnswer(ProductId);

public sealed class StoreProblem(StoreProblem.Kind reason, string message) : Exception(message)
{
    public enum Kind { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }

    public Kind Reason => reason;
}
