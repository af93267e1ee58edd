namespace Halvane.Game;

/// <summary>Stands in a tab that nobody has built yet.</summary>
public sealed class ThreadOfFateTabToCome(ThreadOfFateTabNavigationType tab) : IChildInTheadOfFateView
{
    public override ThreadOfFateTabNavigationType TabType => tab;

    public static ThreadOfFateTabToCome Make(ThreadOfFateTabNavigationType tab)
    {
        Unbuilt.Call($"shows the tab {tab} of the thread of fate");
        return Pane(Panel(20, Text(Texts.Get("UI/ComingSoon"), Styles.Body.Centred().Wrapped())).Across(100, 100).Middle()).With(new ThreadOfFateTabToCome(tab));
    }
}
