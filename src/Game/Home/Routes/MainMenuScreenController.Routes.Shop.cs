using static Halvane.Game.ShopPanelController;

namespace Halvane.Game;

// To the shop, and to single rows of it.
public partial class MainMenuScreenController
{
    /// <summary>So long the shop needs until it can be scrolled.</summary>
    const float ShopSettles = 0.15f;

    ShopPanelController? shopPanel => tabBarPanelController.tabItems[TabbarPanelController.SHOP_TAB_INDEX] as ShopPanelController;

    public async Routine GoToShop()
    {
        await PressBackKeyController.Instance.TaskNavigateToHomeScreen();
        await GoToShopIfNeeded();
    }

    /// <param name="forceOverwrite">Shows the day's goods, and not the ships' supply.</param>
    public async Routine GoToSoulstoneShop(bool forceOverwrite = false)
    {
        if (forceOverwrite) TargetShopTab = ShopTabId.Daily;
        await PressBackKeyController.Instance.TaskNavigateToHomeScreen();
        await GoToShopIfNeeded();
        if (forceOverwrite)
        {
            // Who was there already has not been led yet.
            if (TargetShopTab != ShopTabId.None) shopPanel.OrNull()?.GoToTab();
            return;
        }
        await NextFrame;
        shopPanel.OrNull()?.GoToTabGachaShipShard();
    }

    public Routine GoToSoulstoneShopFromEvolveScreen() => GoToSoulstoneShop(forceOverwrite: true);

    public async Routine GoToPetShop()
    {
        await GoToHomeIfNeeded();
        await GoToShopRow(static shop => shop.GoToTabPetChest());
    }

    public async Routine GoToEquipmentShop()
    {
        await GoToHomeIfNeeded();
        await GoToShopRow(static shop => shop.GoToTabEquipmentChest());
    }

    public async Routine GoToGachaShop()
    {
        await GoToHomeIfNeeded();
        await GoToDraws(static shop => shop.GoToTabGachaShipShard());
    }

    public Routine GoToFreeGachaShop() => GoToDraws(static shop => shop.GoToTabFreeGacha());

    public Routine GoToRateUpGachaShop() => GoToDraws(static shop => shop.GoToTabLimitedTimeMountBanner());

    public Routine GoToPersonalizedGachaShop() => GoToDraws(static shop => shop.GoToTabPersonalizedMountBanner());

    /// <summary>Where there is more gold, more diamonds or more wings.</summary>
    public async Routine GoToCashShop(CashShopManager.TabId tab = CashShopManager.TabId.Diamond)
    {
        // Who is there already only loses what lies over it.
        if (tabBarPanelController.IsInShopTab) await PressBackKeyController.Instance.TaskNavigateToHomeScreen();
        else await GoToHomeIfNeeded();
        await GoToShopRow(shop => shop.GoToTab(tab));
    }

    async Routine GoToDraws(Action<ShopPanelController> scroll)
    {
        TargetShopTab = ShopTabId.Gacha;
        await GoToShopRow(scroll);
    }

    async Routine GoToShopRow(Action<ShopPanelController> scroll)
    {
        await GoToShopIfNeeded();
        // Who was there already is led by what follows, and not by this at his next visit.
        TargetShopTab = ShopTabId.None;
        await Seconds(ShopSettles);
        if (shopPanel.OrNull() is { } shop) scroll(shop);
    }
}
