using Newtonsoft.Json;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Market day: today's goods and supplies cost less.</summary>
public sealed class MetaEvent_05_Data : IEventData
{
    public static readonly MetaEvent<MetaEvent_05_Data> Event = new(Type.MetaEvent_05, RemoteConfigKey.kValueMetaEvent05GachaSale, static hub => ref hub._metaEvent05Data)
    {
        isGlobal = true, icon = "events/market/day",
        isOpen = static _ => NotificationFeatureUnlockChecker.IsShopUnlocked && LiveEvents.MayBother,
        show = static (market, _, onClosed) => EventDetailController.Show(market, onClosed, static () => MainMenuScreenController.instance?.GoToScreen(ScreenID.Shop)),
        announced = static () => EventRuns.EachMoon("market-day", new FireBase_MetaEvent_05_Value
        {
            percentDecreaseDailyShop = 20, percentDecreaseMount = 10, percentDecreasePetEgg = 15, percentDecreaseEquipmentEgg = 15,
        }, EventDays.Market, week: 1),
    };

    public float percentDecreaseMount, percentDecreaseDailyShop, percentDecreaseEquipmentEgg, percentDecreasePetEgg;

    protected override object[] TextValues => [percentDecreaseDailyShop, percentDecreaseMount, percentDecreasePetEgg, percentDecreaseEquipmentEgg];

    static MetaEvent_05_Data? Today => Event.Current is { IsEventRunning: true } market ? market : null;

    /// <summary>What one of today's goods costs now.</summary>
    public static PriceInfo PriceOfGoods(PriceInfo usual) => Reduced(usual, Today?.percentDecreaseDailyShop);

    /// <summary>What a supply of the shop costs now.</summary>
    public static PriceInfo PriceOfSupply(ItemInfo.ItemID supply, PriceInfo usual) => Reduced(usual, supply switch
    {
        petEgg1 or petEgg2 => Today?.percentDecreasePetEgg,
        equipmentEgg1 or equipmentEgg2 => Today?.percentDecreaseEquipmentEgg,
        shipShardChest1 => Today?.percentDecreaseMount,
        _ => null,
    });

    public static int ApplyDiscountForPrice(int price, float discount) => (int)MathF.Round((1 + discount * -0.01f) * price);

    protected override void InitDataFromJsonString(string json)
    {
        if (json == "" || JsonConvert.DeserializeObject<FireBase_MetaEvent_05_Value>(json) is not { } told) return;
        (percentDecreaseMount, percentDecreaseDailyShop) = (told.percentDecreaseMount, told.percentDecreaseDailyShop);
        (percentDecreaseEquipmentEgg, percentDecreasePetEgg) = (told.percentDecreaseEquipmentEgg, told.percentDecreasePetEgg);
    }

    static PriceInfo Reduced(PriceInfo usual, float? percent) =>
        percent is { } less && usual.currency is PriceInfo.Currency.gold or PriceInfo.Currency.diamond ? new(usual) { price = ApplyDiscountForPrice(usual.price, less) } : usual;
}

public sealed partial class MetaEventHubData
{
    public MetaEvent_05_Data? _metaEvent05Data;
}

public sealed class FireBase_MetaEvent_05_Value : FireBase_Event_Value
{
    public float percentDecreaseMount, percentDecreaseDailyShop, percentDecreaseEquipmentEgg, percentDecreasePetEgg;
}
