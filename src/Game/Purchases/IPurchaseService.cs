namespace Halvane.Game;

/// <summary>Sells for real money.</summary>
public interface IPurchaseService
{
    /// <summary>What a product gives that comes by mail.</summary>
    List<WSRewardData> GetListCompensatedRewards(string productId);

    Task TaskInitialize();

    /// <summary>Settles what was paid for while nobody was there to get it.</summary>
    Task TaskValidatePendingTransactions();

    /// <summary>Asks the store for a product. How it ends is heard by the request's own callback.</summary>
    Task TaskInitiatePurchase(PurchaseRequestData request);

    /// <summary>Gives what a product gives, without a payment.</summary>
    Task TaskCompensatePurchase(PurchaseRequestData request);

    bool IsProductAvailable(string productId);

    string GetProductDescription(string productId);

    /// <summary>As the player's country writes it.</summary>
    string GetProductLocalizedPrice(string productId);

    /// <summary>The ISO code.</summary>
    string GetProductCurrencyCode(string productId);

    decimal GetProductLocalizedPriceAsDecimal(string productId);

    /// <summary>What it would cost without a sale that leaves this part of the price.</summary>
    string GetProductLocalizedPriceBeforeDiscount(string productId, float saleOff);

    /// <summary>An offer is to be seen.</summary>
    void OnIapShow(PurchaseRequestData offer);

    /// <param name="duration">How long it was to be seen, in milliseconds.</param>
    void OnIapClose(PurchaseRequestData offer, long duration);
}
