using Halvane.Engine.Input;
using Halvane.Engine.Screens;
using static Halvane.Engine.Screens.Ui;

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

    [Fact]
    public void A_list_is_fetched_anew_once_the_finger_lets_go_and_stays_down_until_that_has_come()
    {
        var fetched = 0;
        var pull = screens.Show(ScrollRectDragToRefreshController.View(Scroll(Pane().Height(300)))).Size(900, 1200).Centre().Middle();
        pull.onRefreshTriggered = () => fetched++;
        var middle = TestScreens.CentreOf(pull);
        screens.Drag(middle, new(0, -500), lifts: false);
        Assert.Equal(0, fetched);
        screens.Touch(TouchPhase.Ended, middle - new Vector2(0, 500));
        screens.Run(2);
        Assert.Equal((1, true), (fetched, pull.isRefreshing));
        Assert.InRange(pull.scrollRect.Offset, -151, -149);
        screens.Drag(middle, new(0, -500));
        Assert.Equal(1, fetched);
        pull.FinishRefresh();
        screens.Run(2);
        Assert.Equal(0, pull.scrollRect.Offset);
    }
}
