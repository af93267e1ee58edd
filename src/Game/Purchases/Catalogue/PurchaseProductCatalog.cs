using System.Globalization;

namespace Halvane.Game;

/// <summary>All that the game sells for money, as the store is told of it when the game starts.</summary>
public sealed class PurchaseProductCatalog
{
    readonly Dictionary<string, ProductPackage> products = [];

    public PurchaseProductCatalog(IEnumerable<ProductPackage> fixedProducts)
    {
        var ships = GameInformation.instance.MountMasterConfig;
        var unlocks = ships.ListEnabledMountTypes.Select(type => ships.GetMountInfo(type)?.CurrentIAPUnlockData).OfType<MountIAPUnlockData>();
        // What is named twice keeps its first price.
        foreach (var product in fixedProducts
            .Concat(unlocks.Where(static ship => ship.HasValidIapProductId).Select(static ship => new ProductPackage(ship.ProductId, PriceOf(ship.DefaultProductPrice))))
            .Concat(LiveOpsIapProducts.All))
            products.TryAdd(product.Id, product);
    }

    public IReadOnlyCollection<ProductPackage> Products => products.Values;

    public ProductPackage? GetProductPackage(string productId) => products.GetValueOrDefault(productId);

    static string PriceOf(float price) => price.ToString("0.00", CultureInfo.InvariantCulture);
}
