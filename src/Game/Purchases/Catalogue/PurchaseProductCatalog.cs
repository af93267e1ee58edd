namespace Halvane.Game;

/// <summary>All that the game sells for money, as the store is told of it when the game starts.</summary>
public sealed class PurchaseProductCatalog
{
    readonly Dictionary<string, ProductPackage> products = [];

    public PurchaseProductCatalog(IEnumerable<ProductPackage> all)
    {
        // What is named twice keeps its first price; what has no name is not for sale.
        foreach (var product in all.Where(static product => product.Id != "")) products.TryAdd(product.Id, product);
    }

    public IReadOnlyCollection<ProductPackage> Products => products.Values;

    public ProductPackage? GetProductPackage(string productId) => products.GetValueOrDefault(productId);
}
