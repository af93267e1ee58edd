namespace Halvane.Game;

/// <summary>Knows what the products of one kind give, and what else a purchase of them changes.</summary>
public interface IPurchaseRewardHandler
{
    /// <summary>What a product gives; null if it is none of these. Changes nothing.</summary>
    List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction);

    /// <summary>The product is paid: does all that is to be done beside giving its rewards. False if it is none of these.</summary>
    /// <exception cref="InAppPurchaseFailureException">It can't be given.</exception>
    bool VerifyBeforeClaim(InAppPurchaseTransaction transaction);

    /// <summary>The player has seen what he got.</summary>
    void OnRewarded() { }
}

/// <summary>One that gives the rewards itself, and shows them.</summary>
public interface IPurchaseRewardGranter : IPurchaseRewardHandler
{
    Task<bool> TaskGrantRewards(InAppPurchaseTransaction transaction, CancellationToken cancel);

    Task TaskPresentRewards(CancellationToken cancel);
}
