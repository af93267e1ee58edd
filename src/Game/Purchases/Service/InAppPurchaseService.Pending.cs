namespace Halvane.Game;

// What is settled beside the road of a purchase: what was paid while the player was away, and what a mail brings.
public sealed partial class InAppPurchaseService
{
    bool isValidating, hasBought;

    /// <summary>Settles what was paid for while nobody was there to get it, and gives up what nobody has answered.</summary>
    public async Task TaskValidatePendingTransactions()
    {
        FollowPlayer();
        // Two at once would give the same things.
        if (isValidating) return;
        isValidating = true;
        var hasPaid = false;
        try
        {
            // Others may come in while the player looks at the first.
            while (_runtimeDataHandler.TryFilterProcessedTransactions().Find(one => one != _runtimeDataHandler.CurrentTransaction) is { } processed)
            {
                _cancellationToken.ThrowIfCancellationRequested();
                hasPaid |= await Settle(processed);
            }
            foreach (var expired in _runtimeDataHandler.TryFilterExpiredTransactions(DefaultTransactionExpiredDurationInSeconds))
            {
                _cancellationToken.ThrowIfCancellationRequested();
                _runtimeDataHandler.RemovePendingTransaction(expired);
                await TaskPromptPopupPurchaseFailure(expired);
            }
            // One thing at a time: whoever has just got something is asked when he next comes home.
            if (hasPaid || !DataManager.Instance.isPayingUser) return;
            var hasBoughtAgain = hasBought;
            hasBought = false;
            await SocialLinkingService.TaskPromptSocialLinking(hasBoughtAgain);
        }
        finally
        {
            isValidating = false;
        }
    }

    /// <summary>What a product gives that comes by mail.</summary>
    public List<WSRewardData> GetListCompensatedRewards(string productId) =>
        [.. (_rewardResolver.GenerateSerializedRewards(new(productId)) ?? []).Select(static reward => reward.ToWSRewardData()).OfType<WSRewardData>()];

    /// <summary>Gives what a product gives, without a payment, and says whether it did.</summary>
    public async Task<bool> TaskCompensatePurchase(PurchaseRequestData request)
    {
        var isGiven = false;
        try
        {
            var transaction = InAppPurchaseTransaction.Create(request);
            transaction.UpdateRewards(_rewardResolver.GenerateSerializedRewards(transaction));
            if (await _rewardResolver.TaskClaimRewards(transaction) is not { } rewards) throw new InAppPurchaseFailureException(transaction, "Empty rewards on compensating purchase");
            isGiven = true;
            DataManager.ExecuteSave();
            MessageBroker.Default.Publish(new MsgRequestUpdateUI());
            MessageBroker.Default.Publish(new MsgPurchaseSuccess(request.ProductId, IsCompensated: true));
            await Present(rewards);
        }
        catch (Exception fault)
        {
            BackendServices.LogCrashReport($"Cannot compensate for product {request.ProductId}");
            ExceptionLogger.LogExceptionIgnoreCancelledOperation(fault);
        }
        return isGiven;
    }
}
