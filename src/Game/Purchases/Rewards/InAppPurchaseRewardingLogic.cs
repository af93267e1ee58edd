namespace Halvane.Game;

/// <summary>Turns what was paid for into rewards. The first handler that knows a product has it.</summary>
public sealed class InAppPurchaseRewardingLogic(CancellationToken cancel)
{
    readonly List<IPurchaseRewardHandler> handlers = [];
    IPurchaseRewardHandler? receiving;
    string claimed = "";

    public InAppPurchaseRewardingLogic RegisterHandler(IPurchaseRewardHandler handler)
    {
        handlers.Add(handler);
        return this;
    }

    /// <summary>What a purchase will give; null for a product that nobody knows.</summary>
    public List<WSRewardSerializeData>? GenerateSerializedRewards(InAppPurchaseTransaction transaction)
    {
        foreach (var handler in handlers)
        {
            try
            {
                if (handler.TryGenerateSerializedRewards(transaction) is { } rewards) return rewards;
            }
            catch (Exception fault)
            {
                ExceptionLogger.LogException(fault);
            }
        }
        return null;
    }

    public GoodsToCome? ToCome(string productId) => handlers.Select(handler => handler.ToCome(productId)).FirstOrDefault(static later => later is { Goods.Count: > 0 });

    /// <summary>Gives the rewards. None in the list means that the handler has done all there was to do; null, that nobody knows the product.</summary>
    public async Task<List<WSRewardData>?> TaskClaimRewards(InAppPurchaseTransaction transaction)
    {
        (claimed, receiving) = (transaction.ProductId, null);
        try
        {
            cancel.ThrowIfCancellationRequested();
            // What had no rewards named when it was paid has none to give; that is another matter than a card that only helps.
            receiving = handlers.Find(handler => (transaction.Rewards is not null || handler is IPurchaseRewardGranter) && Takes(handler, transaction));
            if (receiving is IPurchaseRewardGranter granter) return await granter.TaskGrantRewards(transaction, cancel) ? [] : null;
            return receiving is null ? null : Rewards.Give(transaction.ListRewardData, $"the store's {transaction.ProductId}");
        }
        catch (Exception fault)
        {
            ExceptionLogger.LogExceptionIgnoreCancelledOperation(fault);
            return null;
        }
    }

    /// <summary>Lets the handler show what it has given; false if nothing was to be seen yet.</summary>
    public async Task<bool> TaskPresentClaimedRewards()
    {
        if (receiving is not IPurchaseRewardGranter granter) return false;
        try
        {
            return await granter.TaskPresentRewards(cancel);
        }
        catch (Exception fault)
        {
            ExceptionLogger.LogExceptionIgnoreCancelledOperation(fault);
            return true;
        }
    }

    /// <summary>All was given and seen.</summary>
    public void TriggerOnRewarded()
    {
        var (handler, product) = (receiving, claimed);
        (receiving, claimed) = (null, "");
        if (handler is not null) ExceptionLogger.Guard(handler.OnRewarded);
        if (product != "") MessageBroker.Default.Publish(new MsgPurchaseRewarded(product));
    }

    static bool Takes(IPurchaseRewardHandler handler, InAppPurchaseTransaction transaction)
    {
        try
        {
            return handler.VerifyBeforeClaim(transaction);
        }
        catch (Exception fault) when (fault is not InAppPurchaseFailureException)
        {
            ExceptionLogger.LogException(fault);
            return false;
        }
    }
}
