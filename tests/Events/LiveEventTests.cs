using Halvane.Engine.Screens;

namespace Halvane.Tests;

/// <summary>What the menus do with any live event.</summary>
public sealed class LiveEventTests : PlayerScreens
{
    sealed class Fair
    {
        public bool HasNews = true;
        public int Visits;
    }

    static IEnumerable<Button> Buttons => HomePanelController.Instance!.liveEvents.SceneObject.Children.Where(static one => one.IsActive).Select(static one => one.Need<Button>());

    static Button? ButtonOf(string title) => Buttons.FirstOrDefault(one => one.SceneObject.GetBelow<Label>()!.text == title);

    [Fact]
    public void One_that_begins_in_play_has_its_button_until_it_ends()
    {
        Fair? fair = new();
        LiveEvent<Fair> live = new(() => fair)
        {
            icon = "event", title = static _ => "Kite Fair", hasNews = static fair => fair.HasNews,
            show = static (fair, _, onClosed) =>
            {
                (fair.Visits, fair.HasNews) = (fair.Visits + 1, false);
                onClosed();
            },
        };
        EnterMenu(wait: 3);
        using (LiveEvents.Add(new LiveEvent<Fair>(static () => throw new InvalidOperationException("It rains.")) { icon = "event" }))
        using (LiveEvents.Add(live))
        {
            screens.Run(0.2f);
            Tap(ButtonOf("Kite Fair")!);
            Assert.Equal(1, fair.Visits);
            Assert.True(HomePanelController.Instance!.Open(live));
        }
        screens.Run(0.2f);
        Assert.Null(ButtonOf("Kite Fair"));
        fair = null;
        Assert.False(HomePanelController.Instance.Open(live));
    }
}
