namespace Halvane.Framework;

public enum StorePurchaseOutcome
{
    Succeeded, Cancelled, Failed, Unavailable,
    /// <summary>The same pack is being bought already.</summary>
    Busy,
}

/// <summary>Sells for money.</summary>
public interface IStoreService
{
    bool IsAvailable(string productId);

    /// <summary>The store's own text, in the player's currency.</summary>
    string LocalizedPrice(string productId);

    /// <summary>What it would cost without a discount of so many percent.</summary>
    string LocalizedPriceBefore(string productId, int discountPercent);

    /// <summary>Hears where a price is seen, and may show there what the player has to spend.</summary>
    void Beside(ScreenPart price) { }

    Task<StorePurchaseOutcome> PurchaseAsync(string productId, PackRef pack, CancellationToken cancellation = default);
}
