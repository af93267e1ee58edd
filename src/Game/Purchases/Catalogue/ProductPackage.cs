using System.Globalization;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>How often a player can buy a product.</summary>
public enum ProductType { Consumable, NonConsumable, Subscription }

/// <summary>Something that the game sells for money.</summary>
/// <param name="Id">The store's name for it.</param>
/// <param name="Price">In dollars.</param>
public sealed record ProductPackage(string Id, string Price, ProductType Type = ProductType.Consumable)
{
    /// <summary>Where its texts are: one ends in <c>_Name</c>, the other in <c>_Description</c>.</summary>
    public string Term { get; init; } = "";

    /// <summary>The text with its name, where that is another.</summary>
    [JsonIgnore] public string NameKey { get => field ?? (Term == "" ? "UI/PurchaseProductDefaultName" : $"{Term}_Name"); init; }

    [JsonIgnore] public string Name => Texts.Get(NameKey);

    [JsonIgnore] public string Description => Term == "" ? "" : Texts.Get($"{Term}_Description");

    /// <summary>How long a payment of a subscription lasts.</summary>
    [JsonIgnore] public int Days => GameInformation.instance.cashShopInfo.weeklyPacks.Find(pack => pack.packageId == Id)?.durationInDay ?? 0;

    /// <summary>As long as the store has not told its own price.</summary>
    [JsonIgnore] public string PriceAsString => PocketMoney.Write(PocketMoney.CoinsFor(PriceAsDecimal));

    [JsonIgnore] public decimal PriceAsDecimal => decimal.Parse(Price, CultureInfo.InvariantCulture);
}

public sealed partial class GameInformation
{
    /// <summary>The products that have no table of their own to tell their price.</summary>
    public List<ProductPackage> storeProducts => Table<List<ProductPackage>>("store-products");

    /// <summary>What a bought ship is worth to a loyal customer: ten points a dollar, as all that is sold.</summary>
    public int GetShipVipPoint(IMountInfo.MountType ship) => (int)MathF.Round(10 * (MountMasterConfig.GetMountInfo(ship)?.CurrentIAPUnlockData.DefaultProductPrice ?? 0));
}
