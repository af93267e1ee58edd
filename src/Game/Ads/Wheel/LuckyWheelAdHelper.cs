namespace Halvane.Game;

/// <summary>Decides whether an advert between battles comes with a wheel.</summary>
public static class LuckyWheelAdHelper
{
    public static LuckyWheelAdRuleset Ruleset => AdRules.ForPlayer(GameInformation.instance.AdRules.LuckyWheel) ?? new();

    public static bool IsCannotShowLuckyWheelAd => !Ruleset.IsEnabled;

    public static bool IsEnoughPointToForceShow(int points) => points >= Ruleset.ThresholdPoint;

    public static bool RollForChance() => Ruleset.WeightAppear >= World.Current.Random.Next(100);
}

/// <param name="ThresholdPoint">With so many points the wheel comes for certain;</param>
/// <param name="PointPerAd">each advert without it gives so many.</param>
/// <param name="WeightAppear">The chance of it until then, in per cent.</param>
public sealed record LuckyWheelAdRuleset(int ThresholdPoint = 4, int PointPerAd = 2, int WeightAppear = 60, bool IsResetAfterRewardVideoAd = true, bool IsResetAfterLuckyWheelAd = true) : BaseAdRuleset;
