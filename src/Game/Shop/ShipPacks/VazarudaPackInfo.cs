using System.Globalization;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>A pack for one ship, written once for all of them.</summary>
public sealed record VazarudaPackInfo
{
    /// <summary>Where its texts are, as a <see cref="ProductPackage"/> has them.</summary>
    public string Term { get; init; } = "";

    public string PackageID { get; init; } = "";

    /// <summary>In dollars, as long as the store has not told its own.</summary>
    public float DefaultPrice { get; init; }

    /// <summary>What the price is of the old one, in per cent.</summary>
    public float DiscountPrice { get; init; }

    /// <summary>Soul stones and eggs stand for those of the ship, whichever they are.</summary>
    public List<WSItemNum> Rewards { get; init; } = [];

    [JsonIgnore] public string Title => Texts.Get($"{Term}_Name");

    [JsonIgnore] public ProductPackage Product => new(PackageID, DefaultPrice.ToString("0.00", CultureInfo.InvariantCulture)) { Term = Term };

    public bool CanBeHadIn(TimeSpan left) => new PriceInfo(PriceInfo.Currency.iap, 0, PackageID).CanBeSavedUpIn(left);

    public List<WSRewardData> RewardsFor(IMountInfo ship) => [.. Rewards.Select(reward => new WSRewardData(ItemFor(ship, reward.itemId), reward.quantity))];

    static ItemInfo.ItemID ItemFor(IMountInfo ship, ItemInfo.ItemID item) => item switch
    {
        _ when ItemInfo.IsItemASpecificSoulStone(item) => ItemInfo.ItemIdFromMountType(ship.mountType),
        ItemInfo.ItemID.Shard_Custom => DataHelper.ConvertToShardElementItem(ship.element),
        ItemInfo.ItemID.petEggFire or ItemInfo.ItemID.petEggWood or ItemInfo.ItemID.petEggWater => ship.element switch
        {
            Battle.ICharacterController.Element.fire => ItemInfo.ItemID.petEggFire,
            Battle.ICharacterController.Element.wood => ItemInfo.ItemID.petEggWood,
            Battle.ICharacterController.Element.water => ItemInfo.ItemID.petEggWater,
            _ => item,
        },
        _ => item,
    };
}
