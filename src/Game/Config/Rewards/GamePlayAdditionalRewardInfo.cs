namespace Halvane.Game;

/// <summary>The reward boxes that a battle may drop, opened by watching a video: from which stage, how often, and what is inside.</summary>
public sealed class GamePlayAdditionalRewardInfo
{
    /// <summary>Seconds between two video boxes.</summary>
    public int delayBetweenEachReward { get; init; }

    /// <summary>After how many stages the gold grows by a step.</summary>
    public int stageRatio { get; init; } = 4;

    public int VideoBoxStageThreshold { get; init; } = 4;
    public int VideoBoxMaxPerDay { get; init; } = 10;
    public GachaponDropConfig DefaultGachaponDropConfig { get; init; } = new();

    /// <summary>Rewards in a box beside the gold.</summary>
    public int RewardAmount { get; init; } = 2;

    public sealed record GachaponDropConfig
    {
        public int VideoBoxConsecutiveLimit { get; init; } = 3;
        public int GachaponStageThreshold { get; init; } = 10;
        public int GachaponMaxPerDay { get; init; } = 10;
        public float GachaponDropRatio { get; init; } = 0.3f;
    }
}
