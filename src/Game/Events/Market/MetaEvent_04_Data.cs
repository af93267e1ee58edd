using Newtonsoft.Json;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

public enum MetaEvent04BonusType { Mount, NormalPet, RarePet, NormalEquipment, RareEquipment, RateUpMount, PersonalizedRateUpMount }

/// <summary>The market says thank you: what is bought there brings points, and so many of them bring presents.</summary>
public sealed class MetaEvent_04_Data : IEventData, IEventTrade
{
    public static readonly MetaEvent<MetaEvent_04_Data> Event = new(Type.MetaEvent_04, RemoteConfigKey.kValueMetaEvent04BuyEggExchangeReward, static hub => ref hub._metaEvent04Data)
    {
        isGlobal = true, icon = "events/market/points",
        isOpen = static _ => LiveEvents.MayBother,
        hasNews = static market => market.Trade.stands(),
        show = static (market, _, onClosed) => EventTradePanel.Show(EventTradePanel.ThankYouPoints, market, onClosed),
        announced = static () => EventRuns.EachMoon("thank-you-points", new FireBase_MetaEvent_04_Value
        {
            pointNeedToClaimReward = 20, maxExchangeReward = 10,
            pointBonusWhenBuyNormalPetEgg = 1, pointBonusWhenBuyNormalEquipmentEgg = 1, pointBonusWhenBuyRareEquipmentEgg = 4, pointBonusWhenBuyRarePetEgg = 5,
            pointBonusWhenBuyMount = 6, pointBonusWHenBuyRateUpMount = 5, pointBonusWHenBuyPersonalizedRateUpMount = 5,
            rewards = [new(GenericShipPart, 8), new(gold, 1500), new(petEgg1, 1)],
        }, EventDays.Market, week: 2),
    };

    /// <summary>How often the player has got the presents, and how often he can.</summary>
    public int exchangedRewardCount, maxExchangeReward;

    public int pointBonusWhenBuyNormalPetEgg, pointBonusWhenBuyRarePetEgg, pointBonusWhenBuyNormalEquipmentEgg, pointBonusWhenBuyRareEquipmentEgg;
    public int pointBonusWhenBuyMount, pointBonusWhenBuyRateUpMount, pointBonusWhenBuyPersonalizedRateUpMount;

    public int pointNeedToClaimReward, totalPoint;
    public List<WSRewardData> rewards = [];

    protected override object[] TextValues => [maxExchangeReward];

    public override IEnumerable<Leftover> Leftovers => [Leftover.Of(Texts.Get("Event/Points/One"), totalPoint, pointNeedToClaimReward, Worth.Of(Presents))];

    IEnumerable<(string Picture, string Letter, int Quantity)> IEventTrade.Held => [("events/market/point", "", totalPoint)];

    string IEventTrade.Ask => Texts.Get("Event/Points/For", pointNeedToClaimReward);

    /// <summary>As they are worth something to the player now.</summary>
    public IReadOnlyList<WSRewardData> Presents => [.. rewards.Select(GoldWorth.Grown)];

    (int Done, int Most) IEventTrade.Trades => (exchangedRewardCount, maxExchangeReward);

    (ScreenID Screen, string Label) IEventTrade.Source => (ScreenID.ShopPet, Texts.Get("UI/GoToShop"));

    /// <summary>Points for presents.</summary>
    public Deal Trade => new(PriceInfo.Free, () => Presents)
    {
        source = "thank-you points",
        stands = () => exchangedRewardCount < maxExchangeReward && totalPoint >= pointNeedToClaimReward,
        give = static presents => [.. presents.OfType<WSRewardData>().SelectMany(static present => IsSupply(present) ? Mail(present) : Rewards.Give([present], "thank-you points"))],
        done = () =>
        {
            exchangedRewardCount++;
            totalPoint -= pointNeedToClaimReward;
        },
    };

    static bool IsSupply(WSRewardData present) => present is { type: WSRewardData.RewardType.item, item.infoId: >= petEgg1 and < Shard_Mossling_00 };

    /// <summary>Supplies wait in the mailbox, so that the player opens them when he likes.</summary>
    static IEnumerable<WSRewardData> Mail(WSRewardData supply)
    {
        DataManager.Instance.mailBoxData.CreateAndAddNewMail(Event.Title, MailDetail.MailType.Event, supply);
        return [new(supply) { waits = Constant.kCheckMailBox }];
    }

    /// <summary>Gives the points for a purchase.</summary>
    public static void Thank(MetaEvent04BonusType kind, int quantity)
    {
        if (Event.Current is not { IsEventRunning: true } market) return;
        market.totalPoint += quantity * market.GetBonusRateForType(kind);
        MetaEventHubStorage.ExecuteSave();
    }

    /// <summary>The same for the shop's supplies.</summary>
    public static void Thank(ItemInfo.ItemID supply, int quantity) => Thank(supply switch
    {
        petEgg1 => MetaEvent04BonusType.NormalPet,
        petEgg2 or petEgg3 => MetaEvent04BonusType.RarePet,
        equipmentEgg1 => MetaEvent04BonusType.NormalEquipment,
        equipmentEgg2 or equipmentEgg3 => MetaEvent04BonusType.RareEquipment,
        _ => MetaEvent04BonusType.Mount,
    }, quantity);

    public int GetBonusRateForType(MetaEvent04BonusType kind) => kind switch
    {
        MetaEvent04BonusType.Mount => pointBonusWhenBuyMount,
        MetaEvent04BonusType.NormalPet => pointBonusWhenBuyNormalPetEgg,
        MetaEvent04BonusType.RarePet => pointBonusWhenBuyRarePetEgg,
        MetaEvent04BonusType.NormalEquipment => pointBonusWhenBuyNormalEquipmentEgg,
        MetaEvent04BonusType.RareEquipment => pointBonusWhenBuyRareEquipmentEgg,
        MetaEvent04BonusType.RateUpMount => pointBonusWhenBuyRateUpMount,
        MetaEvent04BonusType.PersonalizedRateUpMount => pointBonusWhenBuyPersonalizedRateUpMount,
        _ => 1,
    };

    protected override void InitDataFromJsonString(string json)
    {
        if (json == "" || JsonConvert.DeserializeObject<FireBase_MetaEvent_04_Value>(json) is not { } told) return;
        (maxExchangeReward, pointNeedToClaimReward) = (told.maxExchangeReward, told.pointNeedToClaimReward);
        (pointBonusWhenBuyNormalPetEgg, pointBonusWhenBuyRarePetEgg) = (told.pointBonusWhenBuyNormalPetEgg, told.pointBonusWhenBuyRarePetEgg);
        (pointBonusWhenBuyNormalEquipmentEgg, pointBonusWhenBuyRareEquipmentEgg) = (told.pointBonusWhenBuyNormalEquipmentEgg, told.pointBonusWhenBuyRareEquipmentEgg);
        (pointBonusWhenBuyMount, pointBonusWhenBuyRateUpMount) = (told.pointBonusWhenBuyMount, told.pointBonusWHenBuyRateUpMount);
        pointBonusWhenBuyPersonalizedRateUpMount = told.pointBonusWHenBuyPersonalizedRateUpMount;
        rewards = [.. told.rewards.Select(static reward => reward.AsReward)];
    }
}

public sealed partial class MetaEventHubData
{
    public MetaEvent_04_Data? _metaEvent04Data;
}

public sealed class FireBase_MetaEvent_04_Value : FireBase_Event_Value
{
    public int maxExchangeReward, pointNeedToClaimReward;
    public int pointBonusWhenBuyMount, pointBonusWhenBuyNormalPetEgg, pointBonusWhenBuyRarePetEgg, pointBonusWhenBuyNormalEquipmentEgg, pointBonusWhenBuyRareEquipmentEgg;

    // The announcements write them so.
    public int pointBonusWHenBuyRateUpMount, pointBonusWHenBuyPersonalizedRateUpMount;

    public List<EventRewardData> rewards = [];
}

/// <summary>An item that an event gives, as it is announced.</summary>
public readonly record struct EventRewardData(ItemInfo.ItemID rewardId, int quantity)
{
    [JsonIgnore] public WSRewardData AsReward => new(rewardId, quantity);
}
