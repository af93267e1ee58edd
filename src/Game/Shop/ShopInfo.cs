using static Halvane.Game.BackendServices;
using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Game.RemoteConfigKey;

namespace Halvane.Game;

/// <summary>What the shop's supplies cost, and which come for nothing now and then.</summary>
public sealed class ShopInfo
{
    /// <summary>The eggs and chests that may be the one that costs nothing.</summary>
    public List<ItemIdAndWeight> freeEggIdAndWeights { get; init; } = [];

    public List<EggInShopInfo> eggInfos { get; init; } = [];
    public ShopSuperBonusInfo superBonusInfo { get; init; } = new();
    public PriceInfo priceInfoCommonChestDrone { get; init; } = new();
    public PriceInfo priceInfoCommonChestEquipment { get; init; } = new();

    /// <summary>Whether a new player waits for rare ones first.</summary>
    public bool chestPremiumCountdownAtBeginning => GetBoolValueRemoteConfig(kShopChestPremiumCoutdownAtBegin);

    public bool chestCommonCountdownAtBeginning => GetBoolValueRemoteConfig(kShopChestCommonCoutdownAtBegin);

    /// <summary>In seconds.</summary>
    public int freeEggCountdownTime => Math.Max(0, GetIntValueRemoteConfig(kFreeEggCountdownTime));

    /// <summary>What one costs; null for what the shop doesn't sell.</summary>
    public PriceInfo? PriceOf(ItemInfo.ItemID chest) => chest switch
    {
        petEgg1 => priceInfoCommonChestDrone,
        equipmentEgg1 => priceInfoCommonChestEquipment,
        _ when eggInfos.Find(egg => egg.itemId == chest) is { } egg => new(egg.priceInfo.currency, chest switch
        {
            petEgg2 => Remote(kPricePremiumDrone),
            equipmentEgg2 => Remote(kPricePremiumEquipment),
            _ => null,
        } ?? egg.priceInfo.price),
        _ => null,
    };

    /// <summary>Ten cost less than ten times one.</summary>
    public PriceInfo PriceOf(ItemInfo.ItemID chest, int quantity)
    {
        var one = PriceOf(chest) ?? new();
        return quantity == 1 ? one : new(one) { price = one.price * (int)(eggInfos.Find(egg => egg.itemId == chest)?.x10MultiPrice ?? quantity) };
    }

    static int? Remote(string key) => GetIntValueRemoteConfig(key) is > 0 and var price ? price : null;
}

/// <param name="x10MultiPrice">Ten cost so many times as much as one.</param>
public sealed record EggInShopInfo(ItemInfo.ItemID itemId, PriceInfo priceInfo, float x10MultiPrice);

public sealed partial class GameInformation
{
    public ShopInfo shopInfo => Table<ShopInfo>("shop");
}
