namespace Halvane.Game;

// What the player has bought for money, and what he is about to.
public sealed partial class PlayerData
{
    public bool IsContainsIAP(string productId) => listPurchasedIAP.Exists(bought => bought.iapId == productId);

    /// <summary>Whether the player has bought anything since a version of the program.</summary>
    public bool IsPurchaseFromVersionOnwards(string versionCode) =>
        int.TryParse(versionCode, out var since) && listPurchasedIAP.Exists(bought => int.TryParse(bought.version, out var version) && version >= since);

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

    /// <summary>Keeps how far a purchase has come. One that is over, and was left behind, makes room for the next of its product.</summary>
    public void TryAddOrUpdateTransaction(InAppPurchaseTransaction transaction)
    {
        var all = _pendingTransactions ??= [];
        if (all.Find(saved => saved.ProductId == transaction.ProductId) is { IsOpen: true } known) known.Follow(transaction);
        else
        {
            all.RemoveAll(saved => saved.ProductId == transaction.ProductId);
            all.Add(new(transaction));
        }
        DataManager.ExecuteSave();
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
