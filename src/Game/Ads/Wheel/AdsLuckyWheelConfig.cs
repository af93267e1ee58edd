namespace Halvane.Game;

/// <summary>What the wheel after an advert pays.</summary>
/// <param name="rewards">Diamonds, place by place.</param>
/// <param name="multiFinalReward">The last turn of a round pays so many times as much.</param>
public sealed record AdsLuckyWheelConfig(List<AdsLuckyWheelEntry> rewards, int multiFinalReward);

public sealed class AdsLuckyWheelEntry : Weightable
{
    public int gemValue { get; init; }
}

public sealed partial class GameInformation
{
    public AdsLuckyWheelConfig AdsLuckyWheelConfig => Table<AdsLuckyWheelConfig>("adverts-wheel");
}
