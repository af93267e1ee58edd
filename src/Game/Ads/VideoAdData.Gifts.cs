using static Halvane.Game.FreeDailyData;
using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Game.MissionInfomation;
using static Halvane.Game.RemoteConfigKey;

namespace Halvane.Game;

// The shop's small gifts of gold, diamonds and wings: now and then for nothing, else for a video.
public sealed partial class VideoAdData
{
    public const string RewardedAdGoldShopPlacement = "shop_gold", RewardedAdDiamondShopPlacement = "shop_diamond", RewardedAdBuyStaminaPlacement = "buy_stamina";

    static DateTimeHelper Clock => DateTimeHelper.Instance;

    static VideoAdInfo Info => GameInformation.instance.videoAdInfo;

    public static int SizeOfGift(ItemInfo.ItemID item) => item switch
    {
        gold => WSGoldPack.Rained(Info.goldEarnedPerVideoFinal),
        diamond => Info.diamondEarnedPerVideo,
        _ => Info.wingEarnedPerVideo,
    };

    /// <summary>Whether today's gift is still to be had without a video.</summary>
    public static bool IsGiftFree(ItemInfo.ItemID item) => DataManager.Instance.FreeDailyData.IsFreeDaily(FreeOf(item));

    /// <summary>When the next one is to be had for a video.</summary>
    public DateTime NextGift(ItemInfo.ItemID item) => item switch
    {
        gold => nextEarnGoldTime,
        diamond => nextEarnDiamondTime,
        _ => earnedWingCount < Info.MaxEarnWingPerDay ? nextEarnWingTime : Clock.FromSanFranciscoToServerTime(Clock.NextResetDaySanFranciscoTime),
    };

    public bool HasGift(ItemInfo.ItemID item) => IsGiftFree(item) || NextGift(item) <= Clock.GetTimeNow();

    public Deal Gift(ItemInfo.ItemID item)
    {
        var isFree = IsGiftFree(item);
        return new(new(isFree ? PriceInfo.Currency.free : PriceInfo.Currency.ads, 0), () => [new(item, SizeOfGift(item))])
        {
            source = "the shop's gifts",
            video = new(ForceShow: false, IsNewMonthlyCardActive: false, item switch
            {
                gold => RewardedAdGoldShopPlacement,
                diamond => RewardedAdDiamondShopPlacement,
                _ => RewardedAdBuyStaminaPlacement,
            }),
            stands = () => isFree ? IsGiftFree(item) : NextGift(item) <= Clock.GetTimeNow(),
            done = () =>
            {
                if (!isFree)
                {
                    CountGift(item);
                    return;
                }
                DataManager.Instance.FreeDailyData.Minus(FreeOf(item));
                MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionValueType.DailyFreeShop, 1));
            },
        };
    }

    void CountGift(ItemInfo.ItemID item)
    {
        var now = Clock.GetTimeNow();
        if (item == gold)
        {
            earnedGoldCount++;
            nextEarnGoldTime = now.AddSeconds((goldTimeSetData ??= new()).OnEarn(kGoldTimeSetConfig, VideoAdInfo.DelayEarnGold));
        }
        else if (item == diamond)
        {
            earnedDiamondCount++;
            nextEarnDiamondTime = now.AddSeconds((gemTimeSetData ??= new()).OnEarn(kGemTimeSetConfig, VideoAdInfo.DelayEarnDiamond));
        }
        else
        {
            earnedWingCount++;
            nextEarnWingTime = now.AddSeconds(VideoAdInfo.DelayEarnWing);
        }
    }

    static FreeDailyType FreeOf(ItemInfo.ItemID item) => item switch { gold => FreeDailyType.GoldShop, diamond => FreeDailyType.DiamondShop, _ => FreeDailyType.None };
}
