namespace Halvane.Game;

// Marks on the tabs.
public sealed partial class MainMenuScreenController
{
    public enum HomeNotificationBadgeType { Shop, Home, BattlePass, TreasureHunt, VipLevel }

    /// <summary>At the corner of a tab's picture. The fewer tabs there are, the wider is each.</summary>
    Vector2 AtIcon => new(73 - Engine.Screens.Canvas.Width / 2 / Math.Max(1, tabBarPanelController.tabButtons.Count(static tab => tab.SceneObject.IsSwitchedOn)), -9);

    SeasonPassPanel? SeasonPanel => tabBarPanelController.tabItems[TabbarPanelController.SEASONPASS_TAB_INDEX].OrNull() as SeasonPassPanel;

    TreasureHuntV2PanelController? PatrolPanel => tabBarPanelController.PatrolPanel.OrNull() as TreasureHuntV2PanelController;

    /// <summary>Looks anew at all that may wait. Outside the menu it does nothing.</summary>
    public static void CalculateNotificationBadge()
    {
        if (instance is not { } menu) return;
        foreach (var type in Enum.GetValues<HomeNotificationBadgeType>()) menu.CalculateBadgeForPanel(type);
    }

    public void CalculateBadgeForPanel(HomeNotificationBadgeType badgeType)
    {
        if (!DataManager.CanHandleData || homePanel.OrNull() is null) return;
        // A new rank brings its presents by mail, where they are counted.
        if (badgeType == HomeNotificationBadgeType.VipLevel) return;
        var (tab, waiting) = badgeType switch
        {
            HomeNotificationBadgeType.Home => (TabbarPanelController.HOME_TAB_INDEX, Marks.Home),
            HomeNotificationBadgeType.Shop => (TabbarPanelController.SHOP_TAB_INDEX, Marks.Shop),
            HomeNotificationBadgeType.BattlePass => (TabbarPanelController.SEASONPASS_TAB_INDEX, Marks.Season),
            HomeNotificationBadgeType.TreasureHunt => (TabbarPanelController.PATROL_TAB_INDEX, Marks.Patrol),
            _ => throw new ArgumentOutOfRangeException(nameof(badgeType)),
        };
        // Who is there sees for himself.
        Marks.Show(tabBarPanelController.tabButtons[tab], tab == tabBarPanelController.currentTab ? 0 : waiting, offset: AtIcon);
    }

    /// <summary>A mail has just come in.</summary>
    public void FakeNewMailIndicator() => homePanel.OrNull()?.CalculateNotificationBadgeAsync();
}
