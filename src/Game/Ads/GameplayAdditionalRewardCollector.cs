namespace Halvane.Game;

/// <summary>How often battles drop boxes that a video opens, for the players that this one belongs to.</summary>
public static class GameplayAdditionalRewardCollector
{
    sealed class Rules
    {
        public VideoAdBoxRuleset? VideoBox;
        public GachaponAdBoxRuleset? Gachapon;
    }

    static Rules Now => World.Current.Lasting<Rules>();

    /// <summary>Null until the player's group is known; then the tables' own numbers hold.</summary>
    public static VideoAdBoxRuleset? VideoBoxRuleset { get => Now.VideoBox; set => Now.VideoBox = value; }

    public static GachaponAdBoxRuleset? GachaponRuleset { get => Now.Gachapon; set => Now.Gachapon = value; }
}

/// <param name="DelayEachReward">Seconds between two boxes.</param>
public sealed record VideoAdBoxRuleset(int DelayEachReward = 120, int MaxPerDay = 10)
{
    public bool IsEnabled { get; init; }
}

public sealed record GachaponAdBoxRuleset(GamePlayAdditionalRewardInfo.GachaponDropConfig? DropConfig = null);
