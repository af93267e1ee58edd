using System.Globalization;

namespace Halvane.Game;

/// <summary>All that the game sells for money, as the store is told of it when the game starts.</summary>
public sealed class PurchaseProductCatalog
{
    readonly Dictionary<string, ProductPackage> products = [];

    public PurchaseProductCatalog(IEnumerable<ProductPackage> fixedProducts)
    {
        var ships = GameInformation.instance.MountMasterConfig;
        var whole = from type in ships.ListEnabledMountTypes
                    let ship = ships.GetMountInfo(type)
                    where ship is { CurrentIAPUnlockData.HasValidIapProductId: true }
                    select new ProductPackage(ship.CurrentIAPUnlockData.ProductId, PriceOf(ship.CurrentIAPUnlockData.DefaultProductPrice)) { Name = ship.MountName };
        // What is named twice keeps its first price.
        foreach (var product in fixedProducts.Concat(whole).Concat(LiveOpsIapProducts.All))
            products.TryAdd(product.Id, product);
    }

    public IReadOnlyCollection<ProductPackage> Products => products.Values;

    public ProductPackage? GetProductPackage(string productId) => products.GetValueOrDefault(productId);

    static string PriceOf(float price) => price.ToString("0.00", CultureInfo.InvariantCulture);
}
