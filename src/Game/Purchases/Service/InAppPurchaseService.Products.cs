namespace Halvane.Game;

// What the store knows of its products, and what the game says as long as it does not.
public sealed partial class InAppPurchaseService
{
    public bool IsProductAvailable(string productId) => StoreProductOf(productId) is { IsAvailable: true };

    public string GetProductDescription(string productId) => StoreProductOf(productId)?.Description ?? "";

    public string GetProductLocalizedPrice(string productId) =>
        StoreProductOf(productId) is { Price: > 0 } sold ? sold.PriceText : _productCatalog.GetProductPackage(productId)?.PriceAsString ?? "";

    public string GetProductCurrencyCode(string productId) => StoreProductOf(productId)?.Currency ?? "";

    public decimal GetProductLocalizedPriceAsDecimal(string productId) =>
        StoreProductOf(productId) is { Price: > 0 } sold ? sold.Price : _productCatalog.GetProductPackage(productId)?.PriceAsDecimal ?? 0;

    /// <param name="saleOff">What the sale leaves of the old price: 0.5 for half of it.</param>
    public string GetProductLocalizedPriceBeforeDiscount(string productId, float saleOff) =>
        // A product that an open store does not have costs nothing, now or before.
        saleOff <= 0 || IsInitialized && StoreProductOf(productId) is null ? ""
            : PurchaseManager.Purse is not null ? PocketMoney.Write(PocketMoney.CoinsFor(GetProductLocalizedPriceAsDecimal(productId) / (decimal)saleOff))
            : GlobalFunc.ReplacePriceNew(GetProductLocalizedPrice(productId), GetProductLocalizedPriceAsDecimal(productId) / (decimal)saleOff, 2);

    public List<WSRewardData> GoodsOf(string productId) => _runtimeDataHandler.TryGetPendingTransaction(productId)?.ListRewardData ?? [];

    public GoodsToCome? GoodsToCome(string productId) => _rewardResolver.ToCome(productId);

    string GetProductName(string productId) => StoreProductOf(productId) is { Title: not "" and var title } ? title : Texts.Get("UI/PurchaseProductDefaultName");

    StoreProduct? StoreProductOf(string productId) => _storeContractor.GetStoreProduct(productId);
}
