namespace Halvane.Game;

/// <summary>Why the store sold nothing.</summary>
public enum PurchaseFailureReason
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown,
}

/// <summary>What the store has answered to a purchase. It is saved with the purchase, as long as that is not over.</summary>
public sealed class PurchaseProcessingData
{
    SerializedProduct _purchaseProduct = new();
    List<CustomPurchaseReceipt>? _receipts;
    PurchaseFailureReason? _failureReason;
    string? _failureDescription;

    PurchaseProcessingData() { }

    public PurchaseProcessingData(SerializedProduct product, List<CustomPurchaseReceipt>? receipts) => (_purchaseProduct, _receipts) = (product, receipts);

    public PurchaseProcessingData(SerializedProduct product, PurchaseFailureReason reason, string? description) =>
        (_purchaseProduct, _failureReason, _failureDescription) = (product, reason, description);

    public SerializedProduct PurchaseProduct => _purchaseProduct;

    public IReadOnlyList<CustomPurchaseReceipt> Receipts => _receipts ?? [];

    public PurchaseFailureReason? FailureReason => _failureReason;

    public string? FailureDescription => _failureDescription;

    public bool IsFailure => _failureReason is not null || !string.IsNullOrEmpty(_failureDescription);

    /// <summary>That of the product itself; others may have come along with it.</summary>
    public CustomPurchaseReceipt? GetReceipt() => _receipts?.Find(receipt => receipt.productID == _purchaseProduct.DefinitionId);
}

/// <summary>A product as it was sold.</summary>
public sealed class SerializedProduct
{
    public string DefinitionId { get; init; } = "";

    public string OrderId { get; init; } = "";

    /// <summary>The store's own, unchanged.</summary>
    public string Receipt { get; init; } = "";

    public decimal LocalizedPrice { get; init; }

    public string CurrencyCode { get; init; } = "";
}

/// <summary>The proof that something was paid.</summary>
public sealed class CustomPurchaseReceipt
{
    string _transactionId = "", _productId = "", _orderId = "";

    CustomPurchaseReceipt() { }

    public CustomPurchaseReceipt(string transactionId, string productId, string orderId, DateTime purchaseDate) =>
        (_transactionId, _productId, _orderId, this.purchaseDate) = (transactionId, productId, orderId, purchaseDate);

    public string transactionID => _transactionId;

    public string productID => _productId;

    public string orderId => _orderId;

    public DateTime purchaseDate { get; init; }
}
