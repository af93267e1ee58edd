/*
 * Holds a copy of a purchase, from which InAppPurchaseTransaction.Deserialize rebuilds it. The
 * constructor takes everything once; later calls of Follow renew only the state and the store's
 * answer.
 */
namespace Halvane.Game;

/// <summary>A purchase that is not over, as the main save keeps it.</summary>
public sealed class SerializedPurchaseTransaction
{
    string _productId = "", _screenLabel = "";
    bool _prompted;
    /// <summary>
    /// Follow leaves this as the constructor set it, and a purchase read back takes it for both
    /// LastUpdate and Begun.
    /// </summary>
    long _lastUpdateUnixTime;
    ETransactionState _currentState;
    PurchaseProcessingData? _processingData;
    WSRewardSerializeData[]? _rewards;

    SerializedPurchaseTransaction() { }

    public SerializedPurchaseTransaction(InAppPurchaseTransaction transaction)
    {
        (_productId, _screenLabel, _prompted, _lastUpdateUnixTime) = (transaction.ProductId, transaction.ScreenLabel, transaction.IsPrompted, transaction.LastUpdate);
        // Cloned, so that the record has reward objects of its own; null stays null.
        _rewards = transaction.Rewards?.Select(static reward => reward.Clone()).ToArray();
        Follow(transaction);
    }

    public string ProductId => _productId;

    public string ScreenLabel => _screenLabel;

    public bool Prompted => _prompted;

    public long LastUpdateUnixTime => _lastUpdateUnixTime;

    public ETransactionState CurrentState => _currentState;

    public PurchaseProcessingData? ProcessingData => _processingData;

    public WSRewardSerializeData[]? SerializeRewardData => _rewards;

    /// <summary>
    /// Rests on the order of the enum: PurchaseProcessed is still open, PurchaseFailed and
    /// PurchaseSucceeded are not.
    /// </summary>
    public bool IsOpen => _currentState < ETransactionState.PurchaseFailed;

    /// <summary>Takes over how far it has come. What it gives was promised when it began.</summary>
    public void Follow(InAppPurchaseTransaction transaction) => (_currentState, _processingData) = (transaction.State, transaction.ProcessingData);
}
