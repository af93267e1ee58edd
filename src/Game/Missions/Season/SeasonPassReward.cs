namespace Halvane.Game;

/// <summary>The rows of rewards of a season. All but the first are sold.</summary>
public enum SEASON_PASS_TYPE { FREE = 0, PREMIUM, SUPER_PREMIUM }

/// <summary>How a new season finds the rewards of a level.</summary>
public enum RewardGenerationMode
{
    RandomizedFromPool = 0,

    /// <summary>The same thing as another level, in its own number.</summary>
    CopyRewardTypeFromSlot,
    CopyWholeRewardFromSlot,

    /// <summary>A legendary egg or a legendary chest.</summary>
    SpecialRule1,
    RandomByMonth,

    /// <summary>One season after the other gives the next.</summary>
    Loop,
}

/// <summary>What a level of the season gives, one reward for each row.</summary>
public sealed class SeasonPassReward
{
    /// <summary>The level, from 1.</summary>
    public int Index;

    public RewardInfo freeReward = new(), premiumReward = new(), superPremiumReward = new();
    public RewardGenerationMode rewardGenerationMode;

    /// <summary>The level that it takes them from; 0 for none.</summary>
    public int indexToCopyRewardFrom;

    /// <summary>What a season may choose from. Only tables have these.</summary>
    public List<RewardInfo> poolFreeReward = [], poolPremiumReward = [], poolSuperPremiumReward = [];

    public bool isPin;

    public RewardInfo this[SEASON_PASS_TYPE row]
    {
        get => row switch { SEASON_PASS_TYPE.FREE => freeReward, SEASON_PASS_TYPE.PREMIUM => premiumReward, _ => superPremiumReward };
        set
        {
            if (row == SEASON_PASS_TYPE.FREE) freeReward = value;
            else if (row == SEASON_PASS_TYPE.PREMIUM) premiumReward = value;
            else superPremiumReward = value;
        }
    }

    public List<RewardInfo> PoolOf(SEASON_PASS_TYPE row) =>
        row switch { SEASON_PASS_TYPE.FREE => poolFreeReward, SEASON_PASS_TYPE.PREMIUM => poolPremiumReward, _ => poolSuperPremiumReward };
}

/// <summary>The table of all levels, and what the sold rows bring beside their rewards.</summary>
public sealed class SeasonPassRewardList
{
    public List<SeasonPassReward> rewards { get; init; } = [];

    public int vipPointSeasonPass { get; init; }

    public int vipPointSeasonPassSuper { get; init; }

    /// <summary>As a part of the price: 0.5 is half.</summary>
    public float saleOff { get; init; }

    /// <summary>What the store calls a row that is sold.</summary>
    public string ProductOf(SEASON_PASS_TYPE row) => row == SEASON_PASS_TYPE.PREMIUM ? Constant.kIAPSeasonPass : Constant.kIAPSeasonPassSuper;

    public int VipPointsOf(SEASON_PASS_TYPE row) => row == SEASON_PASS_TYPE.PREMIUM ? vipPointSeasonPass : vipPointSeasonPassSuper;

    /// <summary>After so many seasons the rewards begin anew; 0 for never.</summary>
    public int loopCount { get; init; }
}

public sealed partial class GameInformation
{
    public SeasonPassRewardList seasonPassRewardList => Table<SeasonPassRewardList>("season-pass");
}
