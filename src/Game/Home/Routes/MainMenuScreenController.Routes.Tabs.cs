namespace Halvane.Game;

// To the four tabs of the bottom bar, and what hangs off them.
public partial class MainMenuScreenController
{
    const float TabSeconds = 0.5f;

    /// <summary>Closes all that stands over the home screen.</summary>
    public async Routine GoToHomeIfNeeded()
    {
        await PressBackKeyController.Instance.TaskNavigateToHomeScreen();
        await Select(UIName.BottomBarHome);
        // Whoever only passes on his way elsewhere has gone before anything comes up.
        MessageBroker.Default.Publish(new MsgStartShowUI());
    }

    public Routine GoToShopIfNeeded() => Select(UIName.BottomBarShop);

    public async Routine GoToMissionIfNeeded()
    {
        if (tabBarPanelController.IsInSeasonPassTab) return;
        MessageBroker.Default.Publish(new MsgRefreshFocusSeasonPassTab(FocusReward: false, FocusMission: true));
        await Select(UIName.BottomBarBattlePass);
    }

    public async Routine GoToTreasureHuntIfNeeded()
    {
        await PressBackKeyController.Instance.TaskNavigateToHomeScreen();
        PatrolPanel?.Expect(TreasureHuntV2PanelController.TreasureHuntV2Tab.TreasureHunt);
        await Select(UIName.BottomBarTreasure);
        PatrolPanel?.OnTreasureHuntPanelToggled();
    }

    public async Routine GoToShipPatrolIfNeeded()
    {
        await GoToHomeIfNeeded();
        PatrolPanel?.Expect(TreasureHuntV2PanelController.TreasureHuntV2Tab.ShipPatrol);
        await Select(UIName.BottomBarTreasure);
        PatrolPanel?.OnShipPatrolPanelToggled();
    }

    /// <param name="forceOpenTabReward">Shows the rewards, not the missions.</param>
    public async Routine GoToBattlePass(bool forceOpenTabReward)
    {
        await GoToHomeIfNeeded();
        MessageBroker.Default.Publish(new MsgRefreshFocusSeasonPassTab(forceOpenTabReward, !forceOpenTabReward));
        await Select(UIName.BottomBarBattlePass);
    }

    public async Routine GoToMission()
    {
        await GoToHomeIfNeeded();
        await GoToMissionIfNeeded();
    }

    /// <summary>To the letters, from wherever the player is, and back.</summary>
    public void GoToMails() => Background.Start(LeaveFor(() => GoFromHome(static home => home.OnButtonMailsClicked())));

    /// <summary>To what opens over the home screen.</summary>
    public async Routine GoFromHome(Action<HomePanelController> open)
    {
        await GoToHomeIfNeeded();
        if (homePanel.OrNull() is { } home) open(home);
    }

    public async Routine GoToLiveEvent(LiveEvent live, Action? onShown)
    {
        await GoToHomeIfNeeded();
        if (homePanel.OrNull()?.Open(live, onClosed: static () =>
        {
            // Only now he is at home, where what his flight has brought may come up.
            DataManager.Instance.mainMenuDefaultScreen = MainMenuDefaultScene.Home;
            MessageBroker.Default.Publish(new MsgStartShowUI());
        }) == true) onShown?.Invoke();
    }

    /// <summary>Taps a tab, as long as the player isn't on it. One that is still closed says why.</summary>
    async Routine Select(UIName tab)
    {
        // A battle may have begun on the way here.
        if (IsDestroyed) return;
        if (!UIMainMenuBottomBarController.IsOpen(tab))
        {
            SayLocked(UIMainMenuBottomBarController.WhyClosed(tab));
            return;
        }
        var (tabs, before) = (tabBarPanelController, tabBarPanelController.currentTab);
        tabs.OnTabButtonClicked(tab == UIName.BottomBarHome ? tabs.tabButtons[TabbarPanelController.HOME_TAB_INDEX] : tabs.ButtonOf(tab).Need<Button>());
        if (tabs.currentTab != before) await Seconds(TabSeconds);
    }
}
