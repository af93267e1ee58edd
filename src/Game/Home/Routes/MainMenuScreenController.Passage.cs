namespace Halvane.Game;

public partial class MainMenuScreenController
{
    /// <summary>From one place to another: the one that the player leaves is seen until the other stands there, and not home between them.</summary>
    sealed class Passage : IDisposable
    {
        /// <summary>Something on the way may want to be seen.</summary>
        const float MostSeconds = 1.5f;

        readonly MainMenuScreenController menu;
        readonly int tab;
        readonly double end = World.Current.Clock.RealNow + MostSeconds;
        LastLook? look;
        bool hasBegun, wasAtHome;

        /// <summary>Takes the last look at what is open now.</summary>
        public Passage(MainMenuScreenController menu)
        {
            (this.menu, tab) = (menu, menu.tabBarPanelController.currentTab);
            if (menu.IsHome || (look = LastLook.Take()) is null) return;
            Background.Start(async () =>
            {
                await Until(() => look is null || menu.IsDestroyed || World.Current.Clock.RealNow > end || hasBegun && IsThere());
                Dispose();
            });
        }

        /// <summary>All that was open has closed: what comes now is the new place.</summary>
        public void Begin() => hasBegun = true;

        public void Dispose()
        {
            look.OrNull()?.LetGo();
            look = null;
        }

        bool IsThere()
        {
            if (!menu.tabBarPanelController.IsInHomeTab) return wasAtHome || menu.tabBarPanelController.currentTab != tab;
            wasAtHome = true;
            return !menu.homePanel.content.IsActive || menu.WaysHere.Any() || Dialogue_Manager.IsShowing || QueueShowUI.IsAnythingOpen;
        }
    }
}
