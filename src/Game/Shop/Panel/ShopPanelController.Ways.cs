namespace Halvane.Game;

// By these names others ask for the shop and its rows.
public sealed partial class ShopPanelController
{
    public static readonly MenuWay
        Way = WayTo(ScreenID.Shop, static (menu, _) => menu.GoToShop()),
        ToCash = WayTo(ScreenID.CashShop, static (menu, wish) => wish.Params is [CashShopManager.TabId tab] ? menu.GoToCashShop(tab) : menu.GoToCashShop()),
        ToSoulStones = WayTo(ScreenID.ShopSoulstone, static (menu, wish) => menu.GoToSoulstoneShop(wish.ForceSetTab)),
        ToSoulStonesForStar = WayTo(ScreenID.ShopSoulStoneEvolveScreen, static (menu, _) => menu.GoToSoulstoneShopFromEvolveScreen()),
        ToPets = WayTo(ScreenID.ShopPet, static (menu, _) => menu.GoToPetShop()),
        ToEquipment = WayTo(ScreenID.ShopEquipment, static (menu, _) => menu.GoToEquipmentShop()),
        ToDraws = WayTo(ScreenID.ShopGacha, static (menu, _) => menu.GoToGachaShop()),
        ToFreeDraws = WayTo(ScreenID.ShopFreeGacha, static (menu, _) => menu.GoToFreeGachaShop()),
        ToRateUpBanner = WayTo(ScreenID.ShopRateUpMountBanner, static (menu, _) => menu.GoToRateUpGachaShop()),
        ToOwnBanner = WayTo(ScreenID.ShopPersonalizedMountBanner, static (menu, _) => menu.GoToPersonalizedGachaShop());

    static MenuWay WayTo(ScreenID screen, Func<MainMenuScreenController, MenuWay.Wish, Routine> go) =>
        new(screen, MainMenuDefaultScene.Shop) { closed = MenuWay.ClosedWith(UIName.BottomBarShop), go = go };
}
