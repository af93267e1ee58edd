using static Halvane.Game.EAdStationItemType;

namespace Halvane.Game;

/// <summary>The Picture House, as the player has left it: what he has had there today, and what he can have again.</summary>
public sealed class AdStationData : IDaily, IFeatureAnalyticStorage
{
    public List<BaseAdStationItemData> _adStationItems = [];
    public FeatureAnalyticSerializableData? _featureAnalytic;

    static SOAdStationConfig Config => GameInformation.instance.AdStationConfig;

    /// <summary>Null for players without rules of their own: then the table holds.</summary>
    static AdStationRuleset? Ruleset => GameInformation.instance.AdRules.Stations.ForPlayer;

    static IReadOnlyList<AdStationItemConfig> Offers => Ruleset?.Items ?? Config.Items;

    public static bool IsUnlocked => Ruleset?.IsEnabled ?? DataManager.Instance.storyModeData.currentMap >= Config.ConfigUnlockStage;

    /// <summary>What the player can have now stands first, then what he waits for the shortest.</summary>
    public IReadOnlyList<BaseAdStationItemData> ListAdItemData =>
    [
        .. from offer in Offers
           let item = ItemOf(offer.Type)
           where item is { IsUnlocked: true }
           orderby item.IsReady descending, item.IsReady ? default : item.NextAvailableTime, item.ItemType
           select item,
    ];

    public static AdStationItemConfig ConfigOf(EAdStationItemType type)
    {
        var offer = Offers.FirstOrDefault(offer => offer.Type == type) ?? new(type);
        // Rules that don't say when it can be had again leave that as it is.
        return offer.RefreshType == EAdStationItemRefreshType.None && Config.Items.Find(item => item.Type == type) is { } usual
            ? offer with { RefreshType = usual.RefreshType } : offer;
    }

    /// <summary>Null for what the game doesn't know.</summary>
    public BaseAdStationItemData? ItemOf(EAdStationItemType type)
    {
        if (_adStationItems.Find(item => item.ItemType == type) is { } known) return known;
        if (AdStationItemBuilder.Create(type) is { } item) _adStationItems.Add(item);
        else return null;
        return item;
    }

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date)
    {
        foreach (var item in _adStationItems) item.ResetOnNewDay(date.IsNewDay, date.IsNewWeek);
    }

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = "ads_reward_station";
        return _featureAnalytic ??= new();
    }
}

static class AdStationItemBuilder
{
    public static BaseAdStationItemData? Create(EAdStationItemType type) => type switch
    {
        RewardVideoBox => new VideoBoxAdStationItemData(),
        FreeDailySpecialOffer => new SpecialOfferAdStationItemData(SpecialOfferPackCollection.SpecialOfferPackType.DailyOffer),
        FreeWeeklySpecialOffer => new SpecialOfferAdStationItemData(SpecialOfferPackCollection.SpecialOfferPackType.WeeklyOffer),
        RadevavoDupply => new GachaSupplyAdStationItemData(type, ItemInfo.ItemID.shipShardChest1),
        RarePetSupply => new GachaSupplyAdStationItemData(type, ItemInfo.ItemID.petEgg2),
        RareEquipmentSupply => new GachaSupplyAdStationItemData(type, ItemInfo.ItemID.equipmentEgg2),
        CommonPetSupply => new GachaSupplyAdStationItemData(type, ItemInfo.ItemID.petEgg1),
        CommonEquipmentSupply => new GachaSupplyAdStationItemData(type, ItemInfo.ItemID.equipmentEgg1),
        Mount04Shard => new MountShardAdStationItemData(IMountInfo.MountType.Pellit_04),
        _ => null,
    };
}
