using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>It rains diamonds: there are more of them in every pack.</summary>
public sealed class MetaEvent_18_Data : IEventData
{
    public static readonly MetaEvent<MetaEvent_18_Data> Event = new(Type.MetaEvent_18, RemoteConfigKey.kValueMetaEvent18BonusOnDiamondPackage, static hub => ref hub._metaEvent18Data)
    {
        isGlobal = true, icon = "events/market/rain",
        isOpen = static _ => NotificationFeatureUnlockChecker.IsShopUnlocked && LiveEvents.MayBother,
        show = static (rain, _, onClosed) => EventDetailController.Show(rain, onClosed,
            static () => MainMenuScreenController.instance?.OpenCashShop(CashShopManager.TabId.Diamond, isForcedRedirection: true)),
        announced = static () => EventRuns.EachMoon("diamond-rain", new FireBase_MetaEvent_18_Value { percentDiamondBonus = 30 }, EventDays.Market, week: 4),
    };

    public float percentDiamondBonus;

    protected override object[] TextValues => [(1 + percentDiamondBonus / 100).ToString("0.0", Texts.Numbers)];

    protected override void InitDataFromJsonString(string json)
    {
        if (json != "") percentDiamondBonus = JsonConvert.DeserializeObject<FireBase_MetaEvent_18_Value>(json)?.percentDiamondBonus ?? 0;
    }
}

public sealed partial class MetaEventHubData
{
    public MetaEvent_18_Data? _metaEvent18Data;
}

public sealed class FireBase_MetaEvent_18_Value : FireBase_Event_Value
{
    public float percentDiamondBonus;
}
