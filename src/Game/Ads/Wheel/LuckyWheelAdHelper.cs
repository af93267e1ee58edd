namespace Halvane.Game;

/// <summary>Decides whether an advert between battles comes with a wheel.</summary>
public static class LuckyWheelAdHelper
{
    public static LuckyWheelAdRuleset Ruleset => GameInformation.instance.AdRules.LuckyWheel.ForPlayer ?? LuckyWheelAdRuleset.BaseRuleset;

    public static bool IsCannotShowLuckyWheelAd => !Ruleset.IsEnabled;

    public static bool IsEnoughPointToForceShow(int points) => points >= Ruleset.PointSystem.ThresholdPoint;

    public static bool RollForChance() => Ruleset.WeightAppearance >= World.Current.Random.Next(100);
}
