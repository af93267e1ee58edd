namespace Halvane.Game;

/// <summary>How many videos of each kind the player has watched today, and when the next is to be had.</summary>
public sealed partial class VideoAdData : IDaily
{
    public bool isInitFirstTime;
    public int destroyedEggCount;
    public DateTime nextDestroyEggTime;
    public int earnedGoldCount;
    public DateTime nextEarnGoldTime;
    public int earnedDiamondCount;
    public DateTime nextEarnDiamondTime;
    public int earnedWingCount;
    public DateTime nextEarnWingTime;

    /// <summary>All there ever were.</summary>
    public int TimeWatchAds;

    public int earnedFreeChestCount, earnedLuckyWheelCount;
    public DateTime nextEarnLuckyWheelTime;
    public int revivedFromAds, coinDropRVCount, piggyRVCount, piggyStageRVCount;
    public DateTime NextTimeBoxSpeedUpAdsTime;
    public int TimeBoxSpeedUpAdsCount;
    public TimeSetData? goldTimeSetData, gemTimeSetData;

    /// <summary>Seconds between two videos for the wheel.</summary>
    public static int DelayEarnLuckyWheel => BackendServices.GetIntValueRemoteConfig(RemoteConfigKey.kRemainTimeRewardLuckyWheel);

    public static int MaxEarnLuckyWheelPerDay => GameInformation.instance.luckyWheelInfo.maxAdsPerDay + RewardAdHelper.GetAddLuckyWheelTurn
        + (DataHelper.HasMonthlyCard(DataManager.Instance) ? GameInformation.instance.MonthlyCardFreeAdsLuckyWheelPerDay : 0);

    public void ValidateData()
    {
        if (!isInitFirstTime)
        {
            // Who has just begun is to play first.
            nextEarnGoldTime = nextEarnDiamondTime = nextEarnWingTime = nextEarnLuckyWheelTime = Clock.GetTimeNow()
                .AddSeconds(BackendServices.GetIntValueRemoteConfig(RemoteConfigKey.kDelayFirstViewReward));
            isInitFirstTime = true;
            return;
        }
        // A clock that was ahead must not keep anybody waiting.
        Fix(ref nextEarnGoldTime, Math.Max(VideoAdInfo.DelayEarnGold, goldTimeSetData?.delaySet ?? 0));
        Fix(ref nextEarnDiamondTime, Math.Max(VideoAdInfo.DelayEarnDiamond, gemTimeSetData?.delaySet ?? 0));
        Fix(ref nextEarnWingTime, VideoAdInfo.DelayEarnWing);
        Fix(ref nextEarnLuckyWheelTime, DelayEarnLuckyWheel);
        Fix(ref nextDestroyEggTime, VideoAdInfo.DelayEggDestroy);

        static void Fix(ref DateTime time, int delay)
        {
            if (Clock.GetTimeNow().AddSeconds(delay) is var latest && time > latest) time = latest;
        }
    }

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date) => ResetOnNewDay();

    public void ResetOnNewDay()
    {
        destroyedEggCount = earnedGoldCount = earnedDiamondCount = earnedWingCount = piggyRVCount = 0;
        earnedFreeChestCount = earnedLuckyWheelCount = revivedFromAds = coinDropRVCount = TimeBoxSpeedUpAdsCount = 0;
    }
}
