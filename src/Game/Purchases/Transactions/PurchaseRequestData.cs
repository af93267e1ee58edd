namespace Halvane.Game;

/// <summary>What a screen asks for when the player wants to buy something, or tells when it shows it.</summary>
/// <param name="ProductId">The store's name for it; of several that are shown together, all with commas between.</param>
public sealed record PurchaseRequestData(string ProductId)
{
    /// <summary>Whether the offer came up by itself.</summary>
    public bool Prompted { get; init; }

    /// <summary>Hears, once, whether it was bought.</summary>
    public Action<bool, string>? Callback { get; init; }

    /// <summary>The screen that sells it, as the analytics know it.</summary>
    public string ScreenLabel { get; init; } = "";

    /// <summary>For the analytics.</summary>
    public string ExtraInfo { get; init; } = "";

    public decimal PriceAsDecimal { get; init; }

    public string CurrencyCode { get; init; } = "";
}
