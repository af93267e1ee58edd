namespace Halvane.Game;

/// <summary>
/// The purchases that are not over, one for each product. The player's save follows each of their changes, so that one that
/// was cut off goes on at the next start.
/// </summary>
public sealed class InAppPurchaseRuntimeData
{
    readonly List<InAppPurchaseTransaction> pending = [];
    string? current;

    static PlayerData Ledger => DataManager.Instance.playerData;

    /// <summary>The one that the player is waiting for.</summary>
    public InAppPurchaseTransaction? CurrentTransaction
    {
        get => TryGetPendingTransaction(current);
        set => current = value?.ProductId;
    }

    /// <summary>Takes up what the player's game has left open, in place of what somebody else's has.</summary>
    public void ValidatePendingTransactions()
    {
        foreach (var transaction in pending) transaction.Changed = null;
        pending.Clear();
        current = null;
        foreach (var saved in Ledger.GetNewListPendingTransactions())
            if (saved.IsOpen) TryAddPendingTransaction(saved);
            else Ledger.TryRemoveTransaction(saved);
    }

    /// <summary>Refuses a product of which a purchase is still open.</summary>
    public bool TryAddPendingTransaction(InAppPurchaseTransaction transaction)
    {
        if (TryGetPendingTransaction(transaction.ProductId) is { } known)
        {
            if (known.IsOpen) return false;
            RemovePendingTransaction(known);
        }
        pending.Add(transaction);
        Follow(transaction);
        transaction.Changed = Follow;
        return true;

        static void Follow(InAppPurchaseTransaction changed) => Ledger.TryAddOrUpdateTransaction(changed);
    }

    public void RemovePendingTransaction(InAppPurchaseTransaction transaction)
    {
        if (!pending.Remove(transaction)) return;
        // The same product may be paid for again, as subscriptions are, and then nobody stands at the till.
        if (current == transaction.ProductId) current = null;
        transaction.Changed = null;
        Ledger.TryRemoveTransaction(transaction);
    }

    /// <summary>Drops what the store was asked for and has no answer to. What is paid later all the same comes as news.</summary>
    public void GiveUpUnanswered()
    {
        foreach (var transaction in pending.FindAll(static one => one.State < ETransactionState.PurchaseProcessed))
            if (transaction != CurrentTransaction) RemovePendingTransaction(transaction);
    }

    public InAppPurchaseTransaction? TryGetPendingTransaction(string? productId) => pending.Find(one => one.ProductId == productId);

    /// <summary>Those that the store has answered, but nobody was there to hear it.</summary>
    public List<InAppPurchaseTransaction> TryFilterProcessedTransactions() => pending.FindAll(static one => one.State == ETransactionState.PurchaseProcessed);

    public List<InAppPurchaseTransaction> TryFilterExpiredTransactions(float seconds) => pending.FindAll(one => one.IsExpired(seconds));
}
