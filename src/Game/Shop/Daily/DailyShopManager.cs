namespace Halvane.Game;

/// <summary>Lays out the daily shop's goods, others each day, and sells them.</summary>
public sealed partial class DailyShopManager : MonoSingletonGlobalScoped<DailyShopManager>
{
    public const string RewardedAdRefreshDailyShopPlacement = "refresh_daily_shop";
    public const int MaxNumRefreshFree = 1;

    static DataManager Player => DataManager.Instance;

    public static DailyShopDataV3 Data => Player.shopData.dailyShopV3 ??= new();

    static DailyShopManagerConfig Config => GameInformation.instance.DailyShopConfig;

    public static int MaxNumRefreshByDiamond =>
        BackendServices.GetIntValueRemoteConfig(RemoteConfigKey.kLimitRefreshDailyShop) is >= 0 and var limit ? limit : Config.maxLimitRefreshByDiamond;

    public static int MaxNumRefreshByAds => Math.Max(0, BackendServices.GetIntValueRemoteConfig(RemoteConfigKey.kFreeDailyRefreshTurn));

    public static PriceInfo PriceRefreshByDiamond => Config.refreshByDiamondPriceInfo;

    public static int CountFreeGoods() => Enumerable.Range(0, Data.TotalSlots).Count(static slot => Data.GetShopItemDataAt(slot) is { IsGift: true });

    /// <summary>Whether something lies among today's goods, and isn't sold yet.</summary>
    public static bool Sells(ItemInfo.ItemID item) => Enumerable.Range(0, Data.TotalSlots).Any(slot => Data.GetShopItemDataAt(slot) is { IsSoldOut: false } offer && offer.Data.ItemID == item);

    static Random Stream => Player.randomProvider.GetOrCreateNewRandomObject(RandomProvider.DailyShop);

    /// <summary>Lays out goods for a player who has none. A new day brings them in a moment, until then an older save keeps its own.</summary>
    public void ValidateData()
    {
        if (!Data.HaveItems && !DateTimeHelper.Instance.IsLoggedInNewDaySanFranciscoTime)
        {
            ResetDailyShopOnNewCycle();
            if (Player.shopData.dailyShopV2 is { items: { Count: > 0 } older }) (Data.ItemSlots, Data.AreOlder) = ([.. older.Select(static offer => offer.ToSlot())], true);
        }
        Player.shopData.dailyShopV2 = null;
        if (Data.HaveItems) Config.GenerateErrorHandlingItemData(Data.ItemSlots, Stream);
    }

    public static void ResetDailyShopOnNewCycle()
    {
        // The goods first: if they can't be drawn, the day before goes on.
        LayOutNew();
        (Data.NumRefreshFree, Data.NumRefreshByAdsLeft, Data.NumRefreshByDiamondLeft) = (MaxNumRefreshFree, MaxNumRefreshByAds, MaxNumRefreshByDiamond);
        Data.CountUsedRefreshPerCycle = 1;
        Tell();
        MainMenuScreenController.instance?.CalculateBadgeForPanel(MainMenuScreenController.HomeNotificationBadgeType.Shop);
    }

    /// <summary>Other goods: for nothing, by a perk, for a video or for diamonds, whichever comes first.</summary>
    public static Deal OtherGoods() =>
        Data.NumRefreshFree > 0 ? Refresh(PriceInfo.Free, static () => Data.NumRefreshFree--)
        : Player.playerData.CanUseDailyRefreshPerk
            ? Refresh(new(PriceInfo.Currency.free, Player.playerData.freeDailyRefreshUseCount), static () => Player.playerData.UseFreeDailyRefresh(null), isUpdateAppearance: false)
        : Data.NumRefreshByAdsLeft > 0 ? Refresh(new(PriceInfo.Currency.ads, 0), static () =>
        {
            Data.NumRefreshByAdsLeft--;
        }, countsAsUsed: false) with { video = new(ForceShow: true, IsNewMonthlyCardActive: false, RewardedAdRefreshDailyShopPlacement) }
        : Refresh(new(PriceRefreshByDiamond), static () => Data.NumRefreshByDiamondLeft--) with { stands = static () => Data.NumRefreshByDiamondLeft > 0 };

    static Deal Refresh(PriceInfo price, Action note, bool isUpdateAppearance = true, bool countsAsUsed = true) => new(price)
    {
        source = "daily shop",
        done = () =>
        {
            note();
            if (countsAsUsed) Data.CountUsedRefreshPerCycle++;
            if (Data.AreOlder) LayOutNew();
            else Data.ItemSlots = Config.CurrentDailyShopConfig.UpdateNewSlotData(Data.ItemSlots, Stream, isUpdateAppearance);
            Tell();
        },
    };

    static void LayOutNew() => (Data.ItemSlots, Data.AreOlder) = (Config.CurrentDailyShopConfig.GenerateNewSlotData(Stream), false);

    static void Tell()
    {
        DataManager.ExecuteSave();
        MessageBroker.Default.Publish(new MsgRefreshShopTab(ShopPanelController.ShopTabId.Daily));
    }
}

/// <summary>A part of the shop has other goods, or sold some.</summary>
public readonly record struct MsgRefreshShopTab(ShopPanelController.ShopTabId ShopId);
