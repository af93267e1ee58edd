namespace Halvane.Game;

/// <summary>What the daily shop offers the player until the day turns, and how often he may still ask for other goods.</summary>
public sealed class DailyShopDataV3
{
    public DailyShopNewItemSlot[] ItemSlots = [];
    public int NumRefreshByDiamondLeft, NumRefreshByAdsLeft, NumRefreshFree;

    /// <summary>The goods came with an older save: they follow one another when they are bought, not when others are asked for.</summary>
    public bool AreOlder;

    /// <summary>How often there were new goods today, the morning's included.</summary>
    public int CountUsedRefreshPerCycle;

    public bool HaveItems => ItemSlots is { Length: > 0 };

    public int TotalSlots => HaveItems ? ItemSlots.Length : 0;

    /// <summary>What a place offers now, sold or not; null for a place that there is not.</summary>
    public DailyShopNewItemData? GetShopItemDataAt(int slot) => ItemSlots?.ElementAtOrDefault(slot)?.ValidItemData;

    /// <summary>What a place offers, if it is still to be had.</summary>
    public DailyShopNewItemData? GetFirstValidItemAt(int slot) =>
        ItemSlots?.ElementAtOrDefault(slot)?.Items.FirstOrDefault(static item => item is { CountAppearanceLeft: > 0, CountBuyLeft: > 0 });
}

/// <summary>A place of the daily shop, with the goods that follow one another there.</summary>
public sealed class DailyShopNewItemSlot
{
    public DailyShopNewItemData?[] Items = [];

    /// <summary>What stands there now. Once all have had their turns, the last stays.</summary>
    public DailyShopNewItemData? ValidItemData => Items.FirstOrDefault(static item => item is { CountAppearanceLeft: > 0 }) ?? Items.LastOrDefault(static item => item is not null);
}

public sealed class DailyShopNewItemData
{
    public static WSRewardSerializeData Unknown => WSRewardSerializeData.CreateItemReward(ItemInfo.ItemID.none, 0);

    public WSRewardSerializeData Data = new();
    public PriceInfo Price = new();

    /// <summary>What its configuration says beyond the rest.</summary>
    public string ExtentData = "";

    /// <summary>How often new goods may still come before the next kind takes its place.</summary>
    public int CountAppearanceLeft;
    public int CountBuyLeft;

    /// <summary>Of the videos that it costs.</summary>
    public int NumAdsWatched;

    /// <summary>What it brings now; null for what the game has not. While it rains gold, a bargain stays one beside the packs.</summary>
    public WSRewardData? Goods => Data.ToWSRewardData() is var goods && !Price.IsFree && goods?.item is { infoId: ItemInfo.ItemID.gold, quantity: var gold }
        ? new(ItemInfo.ItemID.gold, WSGoldPack.Rained(gold)) : goods;

    /// <summary>How many are still to be watched; 0 for what costs something else.</summary>
    public int VideosLeft => Price.currency == PriceInfo.Currency.ads ? Price.price - NumAdsWatched : 0;

    public bool IsSoldOut => CountBuyLeft < 1;

    /// <summary>To be had for nothing.</summary>
    public bool IsGift => !IsSoldOut && Price.IsFree;

    /// <summary>Whether the game still has what a save says, and a price for it.</summary>
    public bool IsKnown => Price is { currency: not PriceInfo.Currency.none } && Data switch
    {
        null => false,
        { PetData: { } pet } => GameInformation.instance.PetMasterConfig.GetPetInfo(pet.PetType) is not null,
        { EquipmentItemData: { } thing } => GameInformation.instance.GetEquipmentInfo(thing.EquipmentID) is not null,
        _ => DOListItem.Instance.GetItemInfo(Data.ItemID) is not null,
    };
}

public sealed partial class ShopData
{
    public DailyShopDataV3? dailyShopV3;
}
