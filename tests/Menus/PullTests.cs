namespace Halvane.Tests;

public sealed class PullTests : PlayerScreens
{
    [Theory]
    [InlineData(-0.5f, 0, false)]
    [InlineData(0.4f, 0.4f, false)]
    [InlineData(1.5f, 1, true)]
    public void The_sign_grows_with_the_pull_and_turns_when_it_is_far_enough(float pull, float size, bool turns)
    {
        var sign = screens.Show(DragToRefreshIndicatorController.View());
        sign.SetIndicatorValue(pull);
        screens.Run(0.3f);
        Assert.Equal((size, turns), (sign.Transform.LocalScale.X, sign.indicator.Transform.Heading != 0));
        sign.SetIndicatorValue(0.2f);
        screens.Run(0.3f);
        Assert.Equal(0, sign.indicator.Transform.Heading);
    }
}
