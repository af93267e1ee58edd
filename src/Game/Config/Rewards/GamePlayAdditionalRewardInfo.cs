using static Halvane.Game.GameplayAdditionalRewardCollector;

namespace Halvane.Game;

/// <summary>The boxes that a battle may drop, opened by watching a video: from which stage, how often, and what is inside.</summary>
public sealed class GamePlayAdditionalRewardInfo
{
    const int LeastGold = 200;

    /// <summary>More gold by stages: from, to, and what each step of stages adds.</summary>
    const string GamePlayAdditionalRewardInfoOffset = "0:4:0,5:999:400";

    /// <summary>Seconds between two video boxes.</summary>
    public int delayBetweenEachReward { get; init; }

    /// <summary>After how many stages the gold grows by a step.</summary>
    public int stageRatio { get; init; } = 4;

    public int VideoBoxStageThreshold { get; init; } = 4;
    public int VideoBoxMaxPerDay { get; init; } = 10;
    public GachaponDropConfig DefaultGachaponDropConfig { get; init; } = new();

    /// <summary>From where the rewards beside the gold come, and how many.</summary>
    public SOGroupedRewardPool groupedRewardPool { get; init; } = new();

    public int RewardAmount { get; init; } = 2;

    /// <summary>The share of the battle's gold that a box holds.</summary>
    public static RandomValue GoldRangeRemote => new(0.3f, 0.6f);

    public GachaponDropConfig GachaponDropConfiguration => GachaponRuleset?.DropConfig ?? DefaultGachaponDropConfig;

    public int GetDelayBetweenEachVideoBox => VideoBoxRuleset?.DelayEachVideoBox ?? delayBetweenEachReward;

    public int GetMaxVideoBoxPerDay => VideoBoxRuleset?.MaxVideoPerDay ?? VideoBoxMaxPerDay;

    public bool IsMeetRequirementToDropVideoBox(int currentStage) => currentStage >= VideoBoxStageThreshold;

    public bool IsMeetRequirementToDropGachapon(int currentStage) => currentStage >= GachaponDropConfiguration.GachaponStageThreshold;

    public WSRewardData GenerateGoldReward(int goldEarnedInBattle) =>
        new(ItemInfo.ItemID.gold, GoldFor(goldEarnedInBattle, GoldRangeRemote.Random));

    /// <summary>The least and the most gold that a box may hold, to show before it is opened.</summary>
    public Vector2Int GetGoldRewardRange(int goldEarnedInBattle) => new(LeastGold, GoldFor(goldEarnedInBattle, GoldRangeRemote.max));

    public List<WSRewardData> GenerateRewardsForVideoBox(int goldEarnedInBattle) =>
        [GenerateGoldReward(goldEarnedInBattle), .. groupedRewardPool.PickReward(RewardAmount)];

    public List<WSRewardData> GenerateRewardsForGachapon(int goldEarnedInBattle) => GenerateRewardsForVideoBox(goldEarnedInBattle);

    int GoldFor(int earned, float share)
    {
        var stage = DataManager.Instance.storyModeData.currentMap;
        var steps = (stage + 5) / stageRatio;
        return Math.Max(LeastGold, (int)(MathF.Round(share * earned) + DataHelper.OffsetAtStage(GamePlayAdditionalRewardInfoOffset, stage) * steps));
    }

    public sealed record GachaponDropConfig
    {
        public int VideoBoxConsecutiveLimit { get; init; } = 3;
        public int GachaponStageThreshold { get; init; } = 10;
        public int GachaponMaxPerDay { get; init; } = 10;
        public float GachaponDropRatio { get; init; } = 0.3f;
    }
}

public sealed partial class GameInformation
{
    public GamePlayAdditionalRewardInfo gamePlayAdditionalRewardInfo => Table<GamePlayAdditionalRewardInfo>("battle-boxes");
}
