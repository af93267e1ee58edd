namespace Halvane.Game;

/// <summary>Decides whether an advert between battles comes with a wheel.</summary>
public static class LuckyWheelAdHelper
{
    public static LuckyWheelAdRuleset Ruleset => AdRules.ForPlayer(GameInformation.instance.AdRules.LuckyWheel) ?? new();

    public static bool IsCannotShowLuckyWheelAd => !Ruleset.IsEnabled;

    public static bool IsEnoughPointToForceShow(int points) => points >= Ruleset.ThresholdPoint;

    public static bool RollForChance() => Ruleset.WeightAppear > World.Current.Random.Next(100);
}

public sealed record LuckyWheelAdRuleset : BaseAdRuleset
{
    /// <summary>With so many points the wheel comes for certain.</summary>
    public int ThresholdPoint { get; init; } = 4;

    /// <summary>What an advert without it gives.</summary>
    public int PointPerAd { get; init; } = 2;

    /// <summary>Its chance until then, in per cent.</summary>
    public int WeightAppear { get; init; } = 60;

    public bool IsResetAfterRewardVideoAd { get; init; } = true;
    public bool IsResetAfterLuckyWheelAd { get; init; } = true;
}
