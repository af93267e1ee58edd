namespace Halvane.Game;

/// <summary>Decides whether an advert between battles comes with a wheel.</summary>
public static class LuckyWheelAdHelper
{
    public static LuckyWheelAdRuleset Ruleset => GameInformation.instance.AdRules.LuckyWheel.ForPlayer ?? LuckyWheelAdRuleset.BaseRuleset;

    public static bool IsCannotShowLuckyWheelAd => !Ruleset.IsEnabled;

    public static bool IsEnoughPointToForceShow(int points) => points >= Ruleset.PointSystem.ThresholdPoint;

    public static bool RollForChance() => IsCertain || Ruleset.WeightAppearance >= World.Current.Random.Next(100);

    /// <summary>For developers: chance always decides for it.</summary>
    internal static bool IsCertain { get => World.Current.Lasting<Trick>().IsOn; set => World.Current.Lasting<Trick>().IsOn = value; }

    sealed class Trick
    {
        public bool IsOn;
    }
}
