namespace Halvane.Game;

/// <summary>The store has not opened.</summary>
public sealed class InAppPurchaseUninitializedException(string message = "In-app purchase service had NOT been initialized") : Exception(message);

/// <summary>What is bought could not be saved.</summary>
public sealed class InAppPurchaseUnsavedException() : Exception("Nothing can be saved");

/// <summary>An earlier purchase of the product is not over.</summary>
public sealed class InAppPurchaseDuplicatedProductException(string productId) : Exception($"Product {productId} is currently in purchasing process");

/// <summary>The player gets nothing for this purchase.</summary>
public sealed class InAppPurchaseFailureException(InAppPurchaseTransaction transaction, string? description = null)
    : Exception($"Purchase failed with description: {description ?? transaction.ProcessingData?.FailureDescription}")
{
    public InAppPurchaseTransaction FailedTransaction => transaction;
}
