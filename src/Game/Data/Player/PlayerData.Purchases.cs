namespace Halvane.Game;

// What the player has bought for money, and what he is about to.
public sealed partial class PlayerData
{
    public bool IsContainsIAP(string productId) => listPurchasedIAP.Exists(bought => bought.iapId == productId);

    /// <summary>Whether the player has bought anything since a version of the program.</summary>
    public bool IsPurchaseFromVersionOnwards(string versionCode) =>
        listPurchasedIAP.Exists(bought => bought.version != "" && string.CompareOrdinal(bought.version, versionCode) >= 0);

    /// <summary>Whether a payment has brought already what it paid for.</summary>
    public bool HasReceipt(string transactionId) => listPurchaseReceipt?.Exists(receipt => receipt.transactionID == transactionId) ?? false;

    /// <summary>Writes a payment down, each only once. Whoever calls this saves.</summary>
    public void TryAddPurchaseProduct(string productId, string transactionId, string orderId, DateTime purchaseDate)
    {
        if (productId == "" || transactionId == "") throw new ArgumentException($"Invalid productId:{productId} and/or transactionId:{transactionId}");
        if (HasReceipt(transactionId)) throw new InvalidOperationException($"Duplicate transaction {transactionId} for product {productId}");
        listPurchasedIAP.Add(new() { iapId = productId, purchasedDate = purchaseDate, version = VersionInfoData.fullVersionCode, orderId = orderId });
        (listPurchaseReceipt ??= []).Add(new() { transactionID = transactionId, productID = productId, purchaseDate = purchaseDate });
    }

    public List<InAppPurchaseTransaction> GetNewListPendingTransactions() => [.. (_pendingTransactions ?? []).Select(InAppPurchaseTransaction.Deserialize)];

    /// <summary>Keeps how far a purchase has come. One that is over stays as it was.</summary>
    public bool TryAddOrUpdateTransaction(InAppPurchaseTransaction transaction)
    {
        var all = _pendingTransactions ??= [];
        if (all.Find(saved => saved.ProductId == transaction.ProductId) is not { } known) all.Add(new(transaction));
        else if (known.IsOpen) known.Follow(transaction);
        else
        {
            ExceptionLogger.LogException(new InvalidOperationException($"Transaction for product {transaction.ProductId} had already been completed, with current state being {known.CurrentState}"));
            return false;
        }
        DataManager.ExecuteSave();
        return true;
    }

    public void TryRemoveTransaction(InAppPurchaseTransaction transaction)
    {
        if (_pendingTransactions?.Find(saved => saved.ProductId == transaction.ProductId) is { } known) _pendingTransactions.Remove(known);
        DataManager.ExecuteSave();
    }
}

/// <summary>A product that the player has bought.</summary>
public sealed class IAPTracker
{
    public string iapId = "";
    public DateTime purchasedDate;

    /// <summary>That of the program.</summary>
    public string version = "";

    public string orderId = "";
}

/// <summary>A payment that was settled.</summary>
public sealed class IAPReceipt
{
    public string transactionID = "", productID = "";
    public DateTime purchaseDate;
}
