using static Halvane.Game.MissionInfomation;

namespace Halvane.Game;

// What the player does with the wheel.
public sealed partial class LuckyWheelData
{
    public const string RewardedAdSpinPlacement = "lucky_wheel_spin";

    static DataManager Player => DataManager.Instance;

    /// <summary>For developers: where it stops, instead of by chance.</summary>
    internal static int? ForcedPlace { get => World.Current.Lasting<Trick>().Place; set => World.Current.Lasting<Trick>().Place = value; }

    sealed class Trick
    {
        public int? Place;
    }

    public static int VideosLeft => Math.Max(0, VideoAdData.MaxEarnLuckyWheelPerDay - Player.videoAdData.earnedLuckyWheelCount);

    /// <summary>When the next video is to be had: between two it takes a moment, and after the last there are others tomorrow.</summary>
    public static DateTime NextVideo => VideosLeft > 0 ? Player.videoAdData.nextEarnLuckyWheelTime : Clock.FromSanFranciscoToServerTime(Clock.NextResetDaySanFranciscoTime);

    public static bool IsVideoReady => VideosLeft > 0 && Now > NextVideo;

    /// <summary>Whether the day's own turn is left.</summary>
    public static bool IsFreeDaily => Player.FreeDailyData.IsFreeDaily(FreeDailyData.FreeDailyType.LuckyWheel);

    static DateTimeHelper Clock => DateTimeHelper.Instance;

    /// <summary>Those for nothing that it still makes: a new day doesn't fill it anew.</summary>
    public int FreeTurns => spinLeft > 0 ? numberOfFreeRoll : 0;

    /// <summary>Whether filling it anew is still to be had today.</summary>
    public bool CanRefresh => CanRefreshFree || countRefreshInDay < BackendServices.GetIntValueRemoteConfig(RemoteConfigKey.kLimitRefreshLuckywheel);

    /// <summary>Whether the next video must be seen: the day's turns without one are used up.</summary>
    bool IsVideoDue
    {
        get
        {
            var rules = GameInformation.instance;
            var free = (DataHelper.ShouldRemoveRewardVideoAd(Player) ? rules.freeAdsLuckyWheelPerDay : 0) + (DataHelper.HasMonthlyCard(Player) ? rules.MonthlyCardFreeAdsLuckyWheelPerDay : 0);
            return freeAdUsed >= free;
        }
    }

    /// <summary>A turn for diamonds. The first of a day cost nothing.</summary>
    public Deal Turn() => numberOfFreeRoll > 0 ? Turn(PriceInfo.Free, () => numberOfFreeRoll--) : Turn(PriceInfo.Diamonds(myInfo.spinCost), static () => { });

    /// <summary>The day's own turn, which takes none of the others.</summary>
    public Deal TurnOfDay() => Turn(PriceInfo.Free, static () => Player.FreeDailyData.Minus(FreeDailyData.FreeDailyType.LuckyWheel), turns: 0) with { stands = static () => IsFreeDaily };

    public Deal TurnForVideo()
    {
        var turn = Turn(new(PriceInfo.Currency.ads, 0), () =>
        {
            var videos = Player.videoAdData;
            (videos.earnedLuckyWheelCount, videos.nextEarnLuckyWheelTime) = (videos.earnedLuckyWheelCount + 1, Now.AddSeconds(VideoAdData.DelayEarnLuckyWheel));
            (numberOfAdsWatched, lastWatchAdsTime) = (numberOfAdsWatched + 1, Now);
            if (PriceLooks.IsWithoutVideos || DataHelper.HasMonthlyCard(Player)) freeAdUsed++;
        });
        return turn with { stands = () => turn.stands() && IsVideoReady, video = new(IsVideoDue, DataHelper.HasMonthlyCard(Player), RewardedAdSpinPlacement) };
    }

    /// <summary>Other prizes, and all turns again. In its time that is free.</summary>
    public Deal Refill()
    {
        var isFree = CanRefreshFree;
        return new(isFree ? PriceInfo.Free : PriceInfo.Diamonds(refreshPrice))
        {
            source = "the lucky wheel", screenLabel = "lucky_wheel_refresh",
            stands = () => CanRefresh,
            done = () =>
            {
                if (isFree) refreshTimeLeft = myInfo.refreshTimeLeft;
                countRefreshInDay = isFree ? 0 : countRefreshInDay + 1;
                Fill();
            },
        };
    }

    /// <summary>The prize is the player's at once; the wheel only tells which it is.</summary>
    Deal Turn(PriceInfo price, Action note, int turns = 1)
    {
        var place = 0;
        return new(price, () =>
        {
            place = ForcedPlace is { } forced && forced < rewards!.Count ? forced : Weightable.Pick([.. Enumerable.Range(0, rewards!.Count)], index => myInfo.listSlot[listSlotIndex![index]].weight);
            return [new(new StackableItemData(Prize(place).infoId, Prize(place).quantity))];
        })
        {
            source = "the lucky wheel", screenLabel = "lucky_wheel_spin",
            stands = () => spinLeft > 0,
            done = () =>
            {
                (currentSelectedPosition, spinLeft) = (place, spinLeft - turns);
                note();
                MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionValueType.RollLuckyWheel, 1));
                Player.achievementData.AddValueToAchievement(AchievementValueType.RollLuckyWheel, 1);
            },
        };
    }

    /// <summary>How likely each prize is in the next turn.</summary>
    public IEnumerable<GachaDropRateRowModel> GetDropRates()
    {
        var all = listSlotIndex!.Sum(static slot => myInfo.listSlot[slot].weight);
        return from place in listSlotIndex!.Select((slot, place) => (Reward: Prize(place), myInfo.listSlot[slot].weight))
               group place.weight by (place.Reward.infoId, place.Reward.quantity) into alike
               let look = RewardLook.Of(new StackableItemData(alike.Key.infoId, alike.Key.quantity))!
               select new GachaDropRateRowModel(look.ItemId, look.Image, $"{look.Name} ×{Writing.Amount(alike.Key.quantity)}", alike.Sum() / all);
    }

    void Fill()
    {
        (spinLeft, listSlotIndex) = (myInfo.maxSpin, myInfo.GetListSlotIndex());
        rewards = UtilitiesForWebserviceOffline.CreateRewardsWhenRefreshLuckyWheel(listSlotIndex);
    }
}
