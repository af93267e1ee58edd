using Newtonsoft.Json.Linq;

namespace Halvane.Game;

/// <summary>A live event that makes one thing better by so many percent.</summary>
public sealed class BonusEventData : IEventData
{
    /// <summary>More VIP points with every pack of diamonds.</summary>
    public static readonly MetaEvent<BonusEventData> VipPoints = new(Type.MetaEvent_00, "ValueMetaEvent00", static hub => ref hub._metaEvent00Data)
    {
        isGlobal = true, emblem = "star-extra", show = InShop(CashShopManager.TabId.Diamond),
        announced = static () => EventRuns.InWeeks("warm-welcome", new FireBase_Bonus_Value { percentVipPointBonus = 50 }, EventDays.Whole, (2, 2), (5, 2), (8, 2), (11, 2)),
    };

    /// <summary>Wings cost less.</summary>
    public static readonly MetaEvent<BonusEventData> Wings = new(Type.MetaEvent_03, "ValueMetaEvent03", static hub => ref hub._metaEvent03Data)
    {
        isGlobal = true, emblem = "wing", show = InShop(CashShopManager.TabId.Wing),
        announced = static () => EventRuns.InWeeks("fair-wind", new FireBase_Bonus_Value { percentDiamondDecrease = 20 }, EventDays.Whole, (1, 3), (5, 3), (8, 3), (12, 3)),
    };

    /// <summary>Pets learn more from others.</summary>
    public static readonly MetaEvent<BonusEventData> Meals = new(Type.MetaEvent_09, "ValueMetaEvent09", static hub => ref hub._metaEvent09Data)
    {
        isGlobal = true, emblem = "pet", show = On(ScreenID.PetList, "Home/Pets"),
        announced = static () => EventRuns.InWeeks("second-helping", new FireBase_Bonus_Value { percentEXPReceivedInLevelingIncrease = 50 }, EventDays.Whole, (3, 3), (7, 3), (10, 3), (13, 3)),
    };

    /// <summary>Opening an egg at once costs less.</summary>
    public static readonly MetaEvent<BonusEventData> Eggs = new(Type.MetaEvent_13, "ValueMetaEvent13", static hub => ref hub._metaEvent13Data)
    {
        isGlobal = true, emblem = "timer", show = On(ScreenID.EggHatch, "UI/Egg Nest"),
        announced = static () => EventRuns.InWeeks("warm-feet", new FireBase_Bonus_Value { percentDiscount = 30 }, EventDays.Whole, (3, 2), (6, 2), (9, 2), (12, 2)),
    };

    /// <summary>There is more gold in every pack.</summary>
    public static readonly MetaEvent<BonusEventData> GoldRain = new(Type.MetaEvent_19, RemoteConfigKey.kValueMetaEvent19BonusOnGoldPackage, static hub => ref hub._metaEvent19Data)
    {
        isGlobal = true, emblem = "gold", show = InShop(CashShopManager.TabId.Gold),
        announced = static () => EventRuns.InWeeks("gold-rain", new FireBase_Bonus_Value { percentGoldBonus = 50 }, EventDays.Whole, (1, 2), (4, 2), (7, 2), (10, 2), (13, 2)),
    };

    /// <summary>Partners stay longer in battles.</summary>
    public static readonly MetaEvent<BonusEventData> Partners = new(Type.EventInGame_02, "ValueEventInGame02", static hub => ref hub._eventInGame02Data)
    {
        isGlobal = true, emblem = "friends", show = InBattles,
        announced = static () => EventRuns.InWeeks("stay-a-while", new FireBase_Bonus_Value { percentTimePartnerActiveBonus = 50 }, EventDays.Whole, (2, 2), (4, 2), (6, 2), (8, 2), (10, 2), (12, 2)),
    };

    /// <summary>Pets learn more in battles.</summary>
    public static readonly MetaEvent<BonusEventData> Lessons = new(Type.EventInGame_03, "ValueEventInGame03", static hub => ref hub._eventInGame03Data)
    {
        isGlobal = true, emblem = "pet", show = InBattles,
        announced = static () => EventRuns.InWeeks("open-day", new FireBase_Bonus_Value { percentPetExpBonus = 50 }, EventDays.Whole, (1, 2), (3, 2), (5, 2), (7, 2), (9, 2), (11, 2), (13, 2)),
    };

    /// <summary>Bosses drop more coins.</summary>
    public static readonly MetaEvent<BonusEventData> Treasures = new(Type.EventInGame_06, "ValueEventInGame06", static hub => ref hub._eventInGame06Data)
    {
        isGlobal = true, emblem = "gold", show = InBattles,
        announced = static () => EventRuns.InWeeks("royal-pockets", new FireBase_Bonus_Value { percentNumGoldItemDropBonusFromBoss = 50 },
            EventDays.Whole, (1, 1), (3, 1), (5, 1), (7, 1), (9, 1), (11, 1), (13, 1)),
    };

    public float percent;

    /// <summary>What one of them brings now; 0 while it is not on.</summary>
    public static float Now(MetaEvent<BonusEventData> live) => DataManager.IsInited && live.Current is { IsEventRunning: true } bonus ? bonus.percent : 0;

    /// <summary>Tells of one that is felt in a part of the shop, and leads there.</summary>
    static LiveEvent<BonusEventData>.Shows InShop(CashShopManager.TabId tab) => (data, _, onClosed) =>
        EventDetailController.Show(data, onClosed, () => MainMenuScreenController.instance?.OpenCashShop(tab, isForcedRedirection: true));

    /// <summary>The same for another screen.</summary>
    static LiveEvent<BonusEventData>.Shows On(ScreenID screen, string name) => (data, _, onClosed) =>
        EventDetailController.Show(data, onClosed, () => MainMenuScreenController.instance?.GoToScreen(screen), Texts.Get(name));

    static void InBattles(BonusEventData data, bool isPrompted, Action onClosed) => EventDetailController.ShowOfBattles(data, onClosed);

    /// <summary>A price that is lower while one of them runs, up to the next whole one.</summary>
    public static int Lower(double price, MetaEvent<BonusEventData> live)
    {
        // What a third leaves behind the last digit must not cost a diamond more.
        const int Digits = 6;
        return (int)Math.Ceiling(Math.Round((100 - Math.Clamp((double)Now(live), 0, 100)) * price / 100, Digits));
    }

    /// <summary>An amount that is larger while one of them runs.</summary>
    public static int Raise(int amount, MetaEvent<BonusEventData> live) => (int)Math.Ceiling((100 + (double)Now(live)) * amount / 100);

    protected override object[] TextValues => [(1 + percent / 100).ToString("0.0", Texts.Numbers), percent];

    protected override void InitDataFromJsonString(string json) => percent = (float?)JObject.Parse(json)[myType switch
    {
        Type.MetaEvent_00 => nameof(FireBase_Bonus_Value.percentVipPointBonus),
        Type.MetaEvent_03 => nameof(FireBase_Bonus_Value.percentDiamondDecrease),
        Type.EventInGame_02 => nameof(FireBase_Bonus_Value.percentTimePartnerActiveBonus),
        Type.EventInGame_03 => nameof(FireBase_Bonus_Value.percentPetExpBonus),
        Type.MetaEvent_19 => nameof(FireBase_Bonus_Value.percentGoldBonus),
        Type.EventInGame_06 => nameof(FireBase_Bonus_Value.percentNumGoldItemDropBonusFromBoss),
        Type.MetaEvent_09 => nameof(FireBase_Bonus_Value.percentEXPReceivedInLevelingIncrease),
        _ => nameof(FireBase_Bonus_Value.percentDiscount),
    }] ?? 0;
}

public sealed partial class MetaEventHubData
{
    public BonusEventData? _metaEvent00Data, _metaEvent03Data, _metaEvent09Data, _metaEvent13Data, _metaEvent19Data, _eventInGame02Data, _eventInGame03Data, _eventInGame06Data;
}

/// <summary>How an event of this kind is announced: each has a word of its own.</summary>
public sealed class FireBase_Bonus_Value : FireBase_Event_Value
{
    public float percentVipPointBonus, percentDiamondDecrease, percentEXPReceivedInLevelingIncrease, percentDiscount, percentGoldBonus;
    public float percentTimePartnerActiveBonus, percentPetExpBonus, percentNumGoldItemDropBonusFromBoss;
}
