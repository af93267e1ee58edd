using Halvane.Game.Battle;
using static Halvane.Game.ETransactionState;

namespace Halvane.Game;

// What the store has answered, and what the player gets then.
public sealed partial class InAppPurchaseService
{
    const float SecondsToNextSave = 5;

    /// <summary>Settles the purchase that the player waits for. Any other is kept until he is at home.</summary>
    async Task OnPurchasingProcessed(PurchaseProcessingData data)
    {
        var product = data.PurchaseProduct.DefinitionId;
        if (product == Constant.kIAPPreRegistrationReward) return;
        FollowPlayer();
        if (IsSettled(data))
        {
            // The store may forget it only once the player's files know of it.
            if (await DataManager.TaskSaveData() && IsSettled(data)) _storeContractor.Finish(data);
            return;
        }
        if (_runtimeDataHandler.CurrentTransaction is not { State: < PurchaseProcessed } current || current.ProductId != product)
        {
            Keep(data);
            return;
        }
        StopProcessTimeoutScheduler();
        current.UpdateProcessingData(data);
        await Settle(current);
    }

    /// <summary>Whether the player has got already what these receipts have paid for.</summary>
    static bool IsSettled(PurchaseProcessingData data) => data.Receipts.Any(static receipt => DataManager.Instance.playerData.HasReceipt(receipt.transactionID));

    void Keep(PurchaseProcessingData data)
    {
        var product = data.PurchaseProduct.DefinitionId;
        if (_runtimeDataHandler.TryGetPendingTransaction(product) is { IsOpen: true } known)
        {
            // A payment that still waits for its turn comes first; the store tells of this one again.
            if (known is { State: PurchaseProcessed, ProcessingData.IsFailure: false }) return;
            known.UpdateProcessingData(data);
            known.UpdateState(PurchaseProcessed);
            MessageBroker.Default.Publish(new MsgPurchaseWaits());
            return;
        }
        // A refusal of something that nobody waits for any more is no news.
        if (data.IsFailure) return;
        var transaction = new InAppPurchaseTransaction(product);
        transaction.UpdateRewards(_rewardResolver.GenerateSerializedRewards(transaction));
        transaction.UpdateProcessingData(data);
        transaction.UpdateState(PurchaseProcessed);
        _runtimeDataHandler.TryAddPendingTransaction(transaction);
        MessageBroker.Default.Publish(new MsgPurchaseWaits());
    }

    /// <summary>The store waits for somebody else's yes. The player need not: what comes of it waits for him at home.</summary>
    void OnPurchasingDeferred(string product)
    {
        if (_runtimeDataHandler.CurrentTransaction?.ProductId != product) return;
        StopProcessTimeoutScheduler();
        _runtimeDataHandler.CurrentTransaction = null;
        popups.PromptLoading(false);
        Toasts.Say(Texts.Get("UI/PurchaseWaits"), "timer");
    }

    /// <summary>Gives what was paid for, or tells why nothing is given. After that the purchase is over, whatever happens.</summary>
    async Task<bool> Settle(InAppPurchaseTransaction transaction)
    {
        try
        {
            return await TaskHandleResultOnProcessPurchase(transaction);
        }
        catch (Exception fault)
        {
            ExceptionLogger.LogExceptionIgnoreCancelledOperation(fault);
            popups.PromptLoading(false);
            // What was given stays given, also if a popup has failed.
            var isGiven = transaction.State == PurchaseSucceeded;
            ExceptionLogger.Guard(() => transaction.ExecuteCallback(isGiven));
            if (isGiven) return true;
            transaction.UpdateState(PurchaseFailed);
            _runtimeDataHandler.RemovePendingTransaction(transaction);
            await TaskPromptPopupPurchaseFailure(transaction);
            return false;
        }
    }

    async Task<bool> TaskHandleResultOnProcessPurchase(InAppPurchaseTransaction transaction)
    {
        var (data, product) = (transaction.ProcessingData!, transaction.ProductId);
        transaction.UpdateState(PurchaseProcessed);
        if (data.IsFailure)
        {
            var reason = data.FailureReason ?? PurchaseFailureReason.Unknown;
            transaction.UpdateState(PurchaseFailed);
            _runtimeDataHandler.RemovePendingTransaction(transaction);
            popups.PromptLoading(false);
            MessageBroker.Default.Publish(new MsgPurchaseFailed(product, reason));
            _analyticLogger.LogEventPurchaseFailed(transaction);
            ExceptionLogger.Guard(() => transaction.ExecuteCallback(false));
            if (reason == PurchaseFailureReason.UserCancelled) Toasts.Say(Texts.Get("UI/PurchaseCancelledWarning"), "info");
            else await TaskPromptPopupPurchaseFailure(transaction);
            return false;
        }

        if (data.Receipts.Count == 0) throw new InAppPurchaseFailureException(transaction, $"Receipts for product {product} is null when the check is required");
        if (await _rewardResolver.TaskClaimRewards(transaction) is not { } rewards) throw new InAppPurchaseFailureException(transaction, "Empty rewards on processed successfully");
        // The rewards, their receipts and the end of the purchase go into the same save.
        foreach (var receipt in data.Receipts)
            ExceptionLogger.Guard(() => DataManager.Instance.playerData.TryAddPurchaseProduct(receipt.productID, receipt.transactionID, receipt.orderId, receipt.purchaseDate));
        transaction.UpdateState(PurchaseSucceeded);
        _runtimeDataHandler.RemovePendingTransaction(transaction);
        FinishOnceSaved(data).Forget();
        ExceptionLogger.Guard(() => CountAsPaying(transaction));
        ServerValidator.Send(transaction, _analyticLogger.LogEventServerVerification);

        popups.PromptLoading(false);
        Sounds.Play("menu/purchase");
        // Whoever sees what he has got needs no other thanks.
        if (!await Present(rewards, WhyAgain(transaction))) await popups.TaskPromptPurchaseSuccess(GetProductName(product));
        _cancellationToken.ThrowIfCancellationRequested();
        ExceptionLogger.Guard(() => transaction.ExecuteCallback(true));
        return true;
    }

    /// <summary>Until the rewards are written the store keeps the sale, and tells of it again at the next start.</summary>
    async Task FinishOnceSaved(PurchaseProcessingData data)
    {
        // Once another account's data have taken the place of those that were never written, nobody has what was paid for.
        for (var owner = DataManager.Instance; owner == DataManager.Instance; await RealSeconds(SecondsToNextSave))
        {
            // What was saved meanwhile may be the other account's.
            if (!await DataManager.TaskSaveData() || !IsSettled(data)) continue;
            _storeContractor.Finish(data);
            await ApplicationManager.Instance.BackUpUnasked();
            return;
        }
    }

    void CountAsPaying(InAppPurchaseTransaction transaction)
    {
        var player = DataManager.Instance;
        player.isPayingUser = hasBought = true;
        _analyticLogger.LogEventPurchaseComplete(transaction);
        // The catalogue's prices are in dollars, whatever the player has paid with.
        if (_productCatalog.GetProductPackage(transaction.ProductId) is { } sold) ExceptionLogger.Guard(() => AnalyticEventManager.LogEventRevenue((double)sold.PriceAsDecimal));
        player.achievementData.AddValueToAchievement(AchievementValueType.IAP, 1);
        MessageBroker.Default.Publish(new MsgRequestUpdateUI());
        MessageBroker.Default.Publish(new MsgPurchaseSuccess(transaction.ProductId, IsCompensated: false));
    }

    /// <summary>Nobody has asked for what a subscription brings anew: he is told what it is, what it has cost him, and where it ends.</summary>
    string? WhyAgain(InAppPurchaseTransaction transaction) =>
        transaction.IsOwed && _productCatalog.GetProductPackage(transaction.ProductId) is { Type: ProductType.Subscription }
            ? Texts.Get("Packs/Again", GetProductName(transaction.ProductId), PurchaseManager.Instance.GetProductLocalizedPrice(transaction.ProductId)) : null;

    /// <summary>Shows what was given, if there is anything to be seen, and tells who sold it.</summary>
    async Task<bool> Present(List<WSRewardData> rewards, string? why = null)
    {
        var isSeen = await _rewardResolver.TaskPresentClaimedRewards() || rewards.Count > 0;
        if (rewards.Count > 0) await PopupManager.Instance.CreateSplitPopupMultiRewardAsync(rewards, why: why);
        GoodsFlight.Send(rewards).Forget();
        _rewardResolver.TriggerOnRewarded();
        return isSeen;
    }
}
