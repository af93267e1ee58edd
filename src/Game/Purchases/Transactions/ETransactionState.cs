namespace Halvane.Game;

/// <summary>How far a purchase has come. Those from <see cref="PurchaseFailed"/> on are over.</summary>
public enum ETransactionState
{
    Default,
    PurchaseInitiated,

    /// <summary>The store has been asked.</summary>
    PurchaseRequested,

    /// <summary>The player has been away meanwhile.</summary>
    PurchaseProcessPending,

    /// <summary>The store has answered, be it yes or no.</summary>
    PurchaseProcessed,
    PurchaseFailed,

    /// <summary>The player has what he paid for.</summary>
    PurchaseSucceeded,
}
