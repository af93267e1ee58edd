namespace Halvane.Game;

/// <summary>When an advert between battles comes with a wheel.</summary>
public sealed record LuckyWheelAdRuleset : BaseAdRuleset, IAdRuleset<LuckyWheelAdRuleset>
{
    public static LuckyWheelAdRuleset BaseRuleset { get; } =
        new() { PointSystem = new(ThresholdPoint: 4, PointPetAd: 2), WeightAppearance = 60, IsResetAfterRewardVideoAd = true, IsResetAfterLuckyWheelAd = true };

    public LuckyWheelAdPointSystem PointSystem { get; init; } = new();

    /// <summary>Its chance before it comes for certain, in per cent.</summary>
    public int WeightAppearance { get; init; }

    public bool IsResetAfterRewardVideoAd { get; init; }
    public bool IsResetAfterLuckyWheelAd { get; init; }

    public LuckyWheelAdRuleset Over(LuckyWheelAdRuleset local) => this;
}

/// <param name="ThresholdPoint">With so many points the wheel comes for certain.</param>
/// <param name="PointPetAd">What an advert without it gives.</param>
public sealed record LuckyWheelAdPointSystem(int ThresholdPoint = 0, int PointPetAd = 0);
