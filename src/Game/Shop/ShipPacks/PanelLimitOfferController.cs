namespace Halvane.Game;

/// <summary>Sells the ship that a battle has lent to the player.</summary>
public sealed class PanelLimitOfferController : VazarudaPackPanelBase
{
    /// <summary>What the price is of the old one, in per cent.</summary>
    const float Discount = 20;

    MountDetail? _shipDetail;

    public static readonly Template Template = new("Popups/LimitOffer", static () =>
        Layout(out var popup, out var view).With(new PanelLimitOfferController { popup = popup, view = view }));

    protected override string ScreenLabel => "buy_new_ship_offer";

    /// <summary>Shows nothing when the player can't have the ship.</summary>
    public static void Show(string productId, Action? onBack)
    {
        var ship = DataManager.Instance.mountData.listMountDetail.Find(ship => ship.myInfo.CurrentIAPUnlockData.ProductId == productId);
        if (ship is null or { hasSummoned: true } or { IsHiddenByApeparSegments: true } || ship.myInfo.MustUnlockByAds) onBack?.Invoke();
        else PopupManager.Instance.Open<PanelLimitOfferController>(Template, panel =>
        {
            (panel._shipDetail, panel.isPrompted, panel.onClose) = (ship, true, onBack);
            var points = GameInformation.instance.GetShipVipPoint(ship.mountType);
            panel.Offer(Texts.Get("Packs/LentShip"), ship.myInfo, [new() { rewardMount = ship.mountType }, new(ItemInfo.ItemID.vipPoint, points)], productId, Discount, seconds: null);
            panel.Opened();
        });
    }

    protected override void OnBought()
    {
        Close();
        // It leads to the ship once the player has seen what else he got.
        if (MainMenuScreenController.instance is not { } menu || _shipDetail is not { } ship) return;
        IDisposable? hearing = null;
        hearing = MessageBroker.Default.Subscribe<MsgPurchaseRewarded>(menu, bought =>
        {
            if (bought.ProductId != _packID) return;
            hearing!.Dispose();
            menu.StartRoutine(ShowShip(ship));
        });
    }

    static async Routine ShowShip(MountDetail ship)
    {
        await NextFrame;
        await Until(static () => !QueueShowUI.IsAnythingOpen);
        await UIUpgradeScreen.WelcomeShip(ship);
    }
}
