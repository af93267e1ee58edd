namespace Halvane.Game;

/// <summary>How often battles drop boxes that a video opens, for the players that this one belongs to.</summary>
public static class GameplayAdditionalRewardCollector
{
    /// <summary>What a video opens, as the analytics know it.</summary>
    public const string RewardedAdRewardBoxPlacement = "open_reward_box", RewardedAdGachaponPlacement = "open_gachapon";

    /// <summary>Null for players without rules of their own: then the tables' own numbers hold.</summary>
    public static VideoAdBoxRuleset? VideoBoxRuleset => GameInformation.instance.AdRules.VideoBoxes.ForPlayer;

    /// <inheritdoc cref="VideoBoxRuleset"/>
    public static GachaponAdBoxRuleset? GachaponRuleset => GameInformation.instance.AdRules.Gachapons.ForPlayer;
}

public sealed record VideoAdBoxRuleset : BaseAdRuleset, IAdRuleset<VideoAdBoxRuleset>
{
    public static VideoAdBoxRuleset BaseRuleset { get; } = new() { DelayEachVideoBox = 120, MaxVideoPerDay = 10 };

    /// <summary>Seconds between two boxes.</summary>
    public int DelayEachVideoBox { get; init; }

    public int MaxVideoPerDay { get; init; }

    public VideoAdBoxRuleset Over(VideoAdBoxRuleset local) => this;
}

public sealed record GachaponAdBoxRuleset : BaseAdRuleset, IAdRuleset<GachaponAdBoxRuleset>
{
    public static GachaponAdBoxRuleset BaseRuleset { get; } = new() { DropConfig = new() };

    public GamePlayAdditionalRewardInfo.GachaponDropConfig? DropConfig { get; init; }

    public GachaponAdBoxRuleset Over(GachaponAdBoxRuleset local) => this;
}
