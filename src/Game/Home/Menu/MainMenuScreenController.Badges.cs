namespace Halvane.Game;

// News on the tabs.
public sealed partial class MainMenuScreenController
{
    public enum HomeNotificationBadgeType { Shop, Home, BattlePass, TreasureHunt, VipLevel }

    /// <summary>A tab is wider than its picture.</summary>
    static readonly Vector2 AtIcon = new(-62, -9);

    SeasonPassPanel? SeasonPanel => tabBarPanelController.tabItems[TabbarPanelController.SEASONPASS_TAB_INDEX].OrNull() as SeasonPassPanel;

    TreasureHuntV2PanelController? PatrolPanel => tabBarPanelController.PatrolPanel.OrNull() as TreasureHuntV2PanelController;

    /// <summary>The player's rank has brought something.</summary>
    public bool fakeVipRedIndicator;

    /// <summary>Looks anew at all that may have news. Outside the menu it does nothing.</summary>
    public static void CalculateNotificationBadge()
    {
        if (instance is not { } menu) return;
        foreach (var type in Enum.GetValues<HomeNotificationBadgeType>()) menu.CalculateBadgeForPanel(type);
    }

    public void CalculateBadgeForPanel(HomeNotificationBadgeType badgeType)
    {
        if (!DataManager.CanHandleData || homePanel.OrNull() is not { } home) return;
        switch (badgeType)
        {
            case HomeNotificationBadgeType.Home:
                Show(tabBarPanelController.badgeContainers[TabbarPanelController.HOME_TAB_INDEX], home.NumberOfRedNotice(), home.NumberOfGreenNotice(), AtIcon);
                break;
            case HomeNotificationBadgeType.VipLevel:
                Show(home.VipFrame, fakeVipRedIndicator ? 1 : 0, 0);
                break;
            case HomeNotificationBadgeType.Shop:
                Show(tabBarPanelController.badgeContainers[TabbarPanelController.SHOP_TAB_INDEX], 0, ShopPanelController.NumberOfGreenNotice(), AtIcon);
                tabBarPanelController.RefreshFreeChestOpenNotification();
                break;
            case HomeNotificationBadgeType.BattlePass:
                tabBarPanelController.CheckToShowBattleGlow();
                Show(tabBarPanelController.badgeContainers[TabbarPanelController.SEASONPASS_TAB_INDEX], 0, UIMainMenuBottomBarController.IsOpen(UIName.BottomBarBattlePass) ? SeasonPassPanel.NumberOfNotices() : 0, AtIcon);
                break;
            case HomeNotificationBadgeType.TreasureHunt:
                Show(tabBarPanelController.badgeContainers[TabbarPanelController.PATROL_TAB_INDEX], 0, UIMainMenuBottomBarController.IsOpen(UIName.BottomBarTreasure) && PatrolPanel is { HasNews: true } ? 1 : 0, AtIcon);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(badgeType));
        }
    }

    /// <summary>Whether anything in the menu waits for the player.</summary>
    public bool HasAtLeastOneNotificationBadge() => homePanel.OrNull() is { } home && (home.NumberOfRedNotice() + home.NumberOfGreenNotice() + ShopPanelController.NumberOfGreenNotice() + SeasonPassPanel.NumberOfNotices() > 0);

    /// <summary>A mail has just come in.</summary>
    public void FakeNewMailIndicator()
    {
        if (homePanel.OrNull() is not { } home) return;
        home.homeScreenResponse.newMailCount = 1;
        home.CalculateNotificationBadgeAsync();
    }

    public void HandleMsgUpdateVipData(MsgUpdateVipData message)
    {
        if (!message.HaveRewards) return;
        FakeNewMailIndicator();
        fakeVipRedIndicator = true;
        CalculateBadgeForPanel(HomeNotificationBadgeType.VipLevel);
    }

    static void Show(RectTransform where, int red, int green, Vector2 offset = default) => MessageBroker.Default.Publish(
        new MsgRequestShowNoticeBadge(where, red > 0 ? NoticeBadgeType.Red : NoticeBadgeType.Green) { IsHidePrevious = true, CanShow = red + green > 0, Offset = offset });
}
