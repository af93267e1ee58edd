namespace Halvane.Game;

/// <summary>What the live-ops modules may sell. They say themselves what is in it.</summary>
public static class LiveOpsIapProducts
{
    const string Offer = $"{Constant.packageId}.event_offer.", Pass = $"{Constant.packageId}.event_pass_";

    public static readonly IReadOnlyList<ProductPackage> All =
    [
        new(Offer + "1u", "0.99"), new(Offer + "2u", "1.99"), new(Offer + "3u", "2.99"), new(Offer + "5u", "4.99"),
        new(Offer + "10u", "9.99"), new(Offer + "20u", "19.99"), new(Offer + "50u", "49.99"), new(Offer + "100u", "99.99"),
        new(Pass + "01", "4.99"), new(Pass + "02", "14.99"),
    ];

    /// <summary>Also what the game's own campaigns sell: that stands with the store's other products, under the campaigns' texts.</summary>
    public static bool IsLiveOpsProduct(string productId) =>
        All.Concat(GameInformation.instance.storeProducts.Where(static product => product.Term.StartsWith("EventModule/", StringComparison.Ordinal))).Any(product => product.Id == productId);
}
