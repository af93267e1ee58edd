namespace Halvane.Game;

/// <summary>Sells gold, diamonds and wings.</summary>
public sealed class CashShopManager
{
    public enum TabId { Gold, Diamond, Wing }
}
