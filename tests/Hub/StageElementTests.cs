using static Halvane.Game.Battle.ICharacterController.Element;
using static Halvane.Game.StageElementInfo.ElementStatus;

namespace Halvane.Tests;

public sealed class StageElementTests
{
    [Theory]
    [InlineData(water, fire, Increase, water)]
    [InlineData(fire, wood, Increase, fire)]
    [InlineData(wood, water, Increase, wood)]
    [InlineData(wood, fire, Decrease, water)]
    [InlineData(water, wood, Decrease, fire)]
    [InlineData(fire, fire, Neutral, water)]
    [InlineData(fire, unknown, Neutral, unknown)]
    [InlineData(unknown, wood, Neutral, fire)]
    [InlineData(unknown, unknown, Neutral, unknown)]
    public void Each_element_beats_another_one(ICharacterController.Element ship, ICharacterController.Element boss, StageElementInfo.ElementStatus status, ICharacterController.Element better)
    {
        var match = new StageElementInfo(ship, boss, 30);
        Assert.Equal((status, better), (match.GetElementStatus(), match.GetRecommendElement()));
    }
}
