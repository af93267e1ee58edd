using static Halvane.Game.PurchaseFailureReason;

namespace Halvane.Game;

// From the player's tap to the store.
public sealed partial class InAppPurchaseService
{
    /// <summary>Frames for the cover to be seen before the store's own window comes.</summary>
    const int FramesBeforeStore = 6;

    int processing;

    /// <summary>Asks the store for a product. Ends as soon as that has been asked; how it ends is heard by the request's callback.</summary>
    public async Task TaskInitiatePurchase(PurchaseRequestData request)
    {
        // One at a time: the player stands at the till already.
        if (_runtimeDataHandler.CurrentTransaction is { State: < ETransactionState.PurchaseProcessed }) return;
        InAppPurchaseTransaction? begun = null;
        try
        {
            // Maybe it was closed only for a while.
            if (!IsInitialized) TaskInitialize().Forget();
            if (!IsInitialized) throw new InAppPurchaseUninitializedException();
            FollowPlayer();
            var transaction = InAppPurchaseTransaction.Create(request);
            // What can't be given must not be paid.
            if (_rewardResolver.GenerateSerializedRewards(transaction) is not { } rewards) throw new InAppPurchaseFailureException(transaction, "Nobody knows what it gives");
            transaction.UpdateCallback(request.Callback);
            transaction.UpdateState(ETransactionState.PurchaseInitiated);
            transaction.UpdateRewards(rewards);
            if (!_runtimeDataHandler.TryAddPendingTransaction(transaction)) throw new InAppPurchaseDuplicatedProductException(request.ProductId);
            _runtimeDataHandler.CurrentTransaction = begun = transaction;
            transaction.UpdateState(ETransactionState.PurchaseRequested);
            _analyticLogger.LogEventPurchaseBegin(transaction);
            popups.PromptLoading(true);
            for (var frame = 0; frame < FramesBeforeStore; frame++) await NextFrame;
            // What can't be kept must not be paid either.
            if (!DataManager.IsTesting && !DataManager.Saver.SaveAtOnce()) throw new InAppPurchaseUnsavedException();
            ScheduleTimeoutProcess().Forget();
            _storeContractor.InitiateTransaction(transaction);
        }
        catch (Exception fault)
        {
            // The store was never asked, so nothing may stand in the way of the next try.
            if (begun is not null)
            {
                StopProcessTimeoutScheduler();
                _runtimeDataHandler.RemovePendingTransaction(begun);
            }
            popups.PromptLoading(false);
            await TaskHandlePurchaseException(fault, request);
        }
    }

    /// <summary>The player was away: he may have paid meanwhile.</summary>
    public void OnPurchasingPause(bool isPaused)
    {
        if (!isPaused && _runtimeDataHandler.CurrentTransaction is { State: ETransactionState.PurchaseRequested } current) current.UpdateState(ETransactionState.PurchaseProcessPending);
    }

    /// <summary>Tells why the store was not even asked.</summary>
    async Task TaskHandlePurchaseException(Exception fault, PurchaseRequestData request)
    {
        var (id, name) = (request.ProductId, GetProductName(request.ProductId));
        var (reason, prompt) = fault switch
        {
            InAppPurchaseDuplicatedProductException => (ExistingPurchasePending, () => popups.TaskPromptDuplicatedProduct(name)),
            InAppPurchaseUninitializedException => (PurchasingUnavailable, popups.TaskPromptUninitializedService),
            // Whoever could not save has said why.
            InAppPurchaseUnsavedException => (PurchasingUnavailable, static () => Task.CompletedTask),
            _ => (Unknown, (Func<Task>)(() => TaskPromptPopupPurchaseFailure(InAppPurchaseTransaction.Create(request)))),
        };
        if (reason == Unknown) ExceptionLogger.LogException(fault);
        MessageBroker.Default.Publish(new MsgPurchaseFailed(id, reason));
        await prompt();
    }

    /// <summary>A store that does not answer must not hold the player. What it says later is settled at home.</summary>
    async Task ScheduleTimeoutProcess()
    {
        var turn = ++processing;
        await RealSeconds(DefaultProcessingTimeoutInSeconds);
        if (turn != processing || _cancellationToken.IsCancellationRequested) return;
        _runtimeDataHandler.CurrentTransaction = null;
        popups.PromptLoading(false);
        await popups.TaskPromptTimeout(DefaultTransactionExpiredDurationInSeconds);
    }

    void StopProcessTimeoutScheduler() => processing++;

    /// <summary>Names the product, and lets the player write to the support about it.</summary>
    Task TaskPromptPopupPurchaseFailure(InAppPurchaseTransaction transaction) =>
        popups.TaskPromptPurchaseFailure(GetProductName(transaction.ProductId), () =>
            new RequestSupportData(GetProductName(transaction.ProductId), transaction.OrderId, transaction.State, transaction.ListRewardData).TaskSendSupportTicket().Forget());
}
