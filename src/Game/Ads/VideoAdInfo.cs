using Newtonsoft.Json;
using static Halvane.Game.BackendServices;
using static Halvane.Game.RemoteConfigKey;

namespace Halvane.Game;

/// <summary>What videos bring, and how often.</summary>
public sealed class VideoAdInfo
{
    public int goldEarnedPerVideo { get; init; }

    /// <summary>Only every so many maps of the story add something.</summary>
    public int goldEarnPerVideoStageRatio { get; init; } = 1;

    public int diamondEarnedPerVideo { get; init; }
    public int wingEarnedPerVideo { get; init; }
    public int maxEarnWingPerDay { get; init; }

    /// <summary>Eggs a day that a video takes out of the nest.</summary>
    public int maxEggDestroyPerDay { get; init; }

    /// <summary>How often a day videos help eggs to hatch, and by how many hours each does.</summary>
    public int TimeBoxSpeedUpAdsQuantity { get; init; } = 5;

    /// <inheritdoc cref="TimeBoxSpeedUpAdsQuantity"/>
    public int TimeBoxSpeedUpAdsInHour { get; init; } = 1;

    /// <summary>The further the player is in the story, the more of it.</summary>
    public int goldEarnedPerVideoFinal
    {
        get
        {
            var map = DataManager.Instance.storyModeData.currentMap;
            var steps = goldEarnPerVideoStageRatio == 0 ? 0 : map / goldEarnPerVideoStageRatio;
            return (int)MathF.Floor(DataHelper.OffsetAtStage(GetValueRemoteConfig(kGoldEarnPerVideoOffset), map) * steps + goldEarnedPerVideo);
        }
    }

    public int MaxEarnWingPerDay => maxEarnWingPerDay + RewardAdHelper.GetAddEnergyTurn;

    /// <summary>Seconds between two videos.</summary>
    public static int DelayEarnGold => GetIntValueRemoteConfig(kRemainTimeRewardGold);

    /// <inheritdoc cref="DelayEarnGold"/>
    public static int DelayEarnDiamond => GetIntValueRemoteConfig(kRemainTimeRewardDiamond);

    /// <inheritdoc cref="DelayEarnGold"/>
    public static int DelayEarnWing => GetIntValueRemoteConfig(kRemainTimeRewardMana);

    /// <summary>Seconds from an egg that was given away to the next that goes for a video.</summary>
    public static int DelayEggDestroy => GetIntValueRemoteConfig(kRemainTimeRewardEggDestroy);

    /// <summary>Speed-ups of the patrol a day.</summary>
    public static int MaxTimeSpeedUpPatrol => GetIntValueRemoteConfig(kmaxTimeSpeedUpPatrol);

    /// <summary>What each is worth, in seconds.</summary>
    public static int MaxDurationSpeedUpPatrol => GetIntValueRemoteConfig(kmaxDurationSpeedUpPatrol);
}

/// <summary>Videos that come in sets, with a longer pause after each set.</summary>
public sealed class TimeSetData
{
    public int earnedCount, maxEarnInSet, delaySet;

    /// <summary>Counts a video and says how many seconds pass until the next.</summary>
    /// <param name="key">Where the remote configuration has the rule. One that cannot be read changes nothing.</param>
    /// <param name="usual">The pause within a set.</param>
    public int OnEarn(string key, int usual)
    {
        ExceptionLogger.Guard(() =>
        {
            if (JsonConvert.DeserializeObject<TimeSetInfo>(GetValueRemoteConfig(key)) is { } rule) (maxEarnInSet, delaySet) = (rule.maxEarnInSet, rule.resetTime);
        });
        if (++earnedCount < maxEarnInSet) return usual;
        earnedCount = 0;
        return Math.Max(usual, delaySet);
    }
}

/// <param name="maxEarnInSet">So many videos one after the other,</param>
/// <param name="resetTime">and then none for so many seconds.</param>
public sealed record TimeSetInfo(int maxEarnInSet, int resetTime);

public sealed partial class GameInformation
{
    public VideoAdInfo videoAdInfo => Table<VideoAdInfo>("videos");
}
