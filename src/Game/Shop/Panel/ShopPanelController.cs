namespace Halvane.Game;

/// <summary>The shop's tab of the main menu: a long list of rows.</summary>
public sealed class ShopPanelController : PanelController
{
    public enum ShopTabId { None = -1, Daily, Gacha, Decoration, Diamond, Gold, ChapterPack }

    sealed class Target
    {
        public ShopTabId Tab = ShopTabId.None;
    }

    /// <summary>What the shop shows first when it next appears; with none it is the draws.</summary>
    public static ShopTabId TargetShopTab { get => World.Current.Lasting<Target>().Tab; set => World.Current.Lasting<Target>().Tab = value; }

    public void GoToTabGachaShipShard() => Unbuilt.Call("finds a row of the shop");

    public void GoToTabPetChest() => Unbuilt.Call("finds a row of the shop");

    public void GoToTabEquipmentChest() => Unbuilt.Call("finds a row of the shop");

    public void GoToTabFreeGacha() => Unbuilt.Call("finds a row of the shop");

    public void GoToTabLimitedTimeMountBanner() => Unbuilt.Call("finds a row of the shop");

    public void GoToTabPersonalizedMountBanner() => Unbuilt.Call("finds a row of the shop");
}
