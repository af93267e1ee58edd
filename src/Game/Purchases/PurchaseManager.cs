namespace Halvane.Game;

/// <summary>The store that sells for real money.</summary>
public interface IPurchaseService
{
    /// <summary>As the player's country writes it.</summary>
    string GetProductLocalizedPrice(string productId);

    /// <summary>What it would cost without a sale that spares this part of the price.</summary>
    string GetProductLocalizedPriceBeforeDiscount(string productId, float saleOff);
}

/// <summary>Where the game asks the store. Until that has answered, nothing has a price.</summary>
public sealed class PurchaseManager : MonoSingletonGlobalScoped<PurchaseManager>
{
    public IPurchaseService? Service
    {
        get;
        set
        {
            field = value;
            MessageBroker.Default.Publish(new MsgStorePricesKnown());
        }
    }

    public string GetProductLocalizedPrice(string productId) => Service?.GetProductLocalizedPrice(productId) ?? "";

    public string GetProductLocalizedPriceBeforeDiscount(string productId, float saleOff) => Service?.GetProductLocalizedPriceBeforeDiscount(productId, saleOff) ?? "";

    protected override void Init()
    {
        base.Init();
        Unbuilt.Call("connects to the store");
    }
}

/// <summary>The store has told its prices.</summary>
public readonly record struct MsgStorePricesKnown;
