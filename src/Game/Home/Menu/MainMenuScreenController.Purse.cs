namespace Halvane.Game;

// What the player has, and the ways to more of it.
public sealed partial class MainMenuScreenController
{
    /// <summary>Something of the player's has changed: that may be news, and wings may grow again.</summary>
    void ShowChanges()
    {
        if (!DataManager.CanHandleData || homePanel.OrNull() is not { } home) return;
        StartCountDownEnergy();
        CalculateNotificationBadge();
        home.CalculateNotificationBadgeAsync();
    }

    public void OnButtonBuyGoldClicked() => OpenCashShop(CashShopManager.TabId.Gold, isForcedRedirection: false);

    public void OnButtonBuyDiamondClicked() => OpenCashShop(CashShopManager.TabId.Diamond, isForcedRedirection: false);

    public void OnButtonBuyWingClicked() => OpenCashShop(CashShopManager.TabId.Wing, isForcedRedirection: false);

    /// <param name="isForcedRedirection">Goes there at once; else a player who is in the middle of something is asked first.</param>
    public void OpenCashShop(CashShopManager.TabId tabId, bool isForcedRedirection)
    {
        BackendServices.LogCrashReport();
        CheckAndQuickBuyResources(tabId, isForcedRedirection);
    }

    public void CheckAndQuickBuyResources(CashShopManager.TabId tabId, bool isForcedRedirection)
    {
        if (isForcedRedirection || tabId == CashShopManager.TabId.Wing || PressBackKeyController.Instance.IsOnHomeScreen)
        {
            Background.Start(LeaveFor(ShopPanelController.ToCash, new(Params: [tabId])));
            return;
        }
        // Who only wants more lacks nothing.
        PromptForResourceFactory.CreatePromptForResource(tabId == CashShopManager.TabId.Gold ? ResourceType.Gold : ResourceType.Diamond, cost: 0, screenLabel: "buy_diamond_header_bar");
    }

    public void OnButtonVipClicked() => homePanel.Cover(VipPanelController.Show);

    /// <summary>Shows the player's picture.</summary>
    public void RefreshAvatar()
    {
        var player = DataManager.Instance.playerData;
        if (player.avatarUrl == "") return;
        WebserviceHelper.Instance.GetImage(player.avatarUrl, homePanel, picture =>
        {
            if (picture is not null && homePanel.OrNull() is { } home) home.UpdateAvatar(picture);
        });
    }

    public void HideBottomBar() => tabBarPanelController.ShowBar(false);

    public void ShowBottomBar() => tabBarPanelController.ShowBar(true);
}
