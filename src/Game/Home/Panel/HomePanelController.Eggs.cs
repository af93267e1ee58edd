namespace Halvane.Game;

// The nest: eggs from battles hatch, and are opened.
public sealed partial class HomePanelController
{
    const float BetweenTaps = 0.15f;

    UIPanelDroneBox? pnlDroneBox;
    EggDetailController? eggDetail;
    double _lastClickEgg;

    static EggStoreData Nest => Player.inventoryData.eggStoreData;

    public void ButtonDroneBoxOnClicked()
    {
        if (pnlDroneBox is { IsDestroyed: false, IsShowing: true }) return;
        Nest.ReCalculateHatchTime();
        pnlDroneBox = PopupManager.Instance.Open<UIPanelDroneBox>(UIPanelDroneBox.Template);
        pnlDroneBox.popup.Closed += btnNest.SceneObject.Need<ButtonDroneEggsController>().FlyHome;
        SetEggsData();
    }

    /// <summary>Shows the nest as it is now.</summary>
    public void SetEggsData()
    {
        if (!DataManager.IsInited || pnlDroneBox.OrNull() is not { } box) return;
        foreach (var (view, slot) in box.eggs.Zip(Nest.slots))
        {
            view.SetData(slot);
            (view.onFinishCountdown, view.onClick) = (_ => OnEggFinishCountdown(), OnEggClick);
        }
    }

    void OnEggFinishCountdown()
    {
        Nest.ReCalculateHatchTime();
        RefreshNest();
    }

    void RefreshNest()
    {
        SetEggsData();
        CalculateNotificationBadgeAsync();
        MainMenuScreenController.instance?.CalculateBadgeForPanel(MainMenuScreenController.HomeNotificationBadgeType.Home);
    }

    void OnEggClick(EggController view)
    {
        if (Time.Now - _lastClickEgg <= BetweenTaps || view.data is not { } slot) return;
        _lastClickEgg = Time.Now;
        if (slot.status == EggStatus.Empty) PopupManager.Instance.CreatePopupInfoAutoPosition(view.Rect, Texts.Get("UI/Egg Nest"), Texts.Get("UI/Egg Nest Description"));
        else if (slot.status == EggStatus.Hatched) OnEggOpenClick(slot);
        else
        {
            eggDetail = PopupManager.Instance.Open<EggDetailController>(EggDetailController.Template, detail => detail.Show(slot));
            (eggDetail.onClickHatch, eggDetail.onClickOpen, eggDetail.onClickOpenNow) = (OnEggHatchClick, OnEggOpenClick, slot => Open(slot, Nest.OpenNow(slot)));
            eggDetail.onEggRemoved = LeaveEgg;
            eggDetail.onClickInstantHatch = slot => Open(slot, Nest.OpenWithPerk(slot));
        }
    }

    void OnEggHatchClick(EggSlotData slot)
    {
        if (Nest.Hatch(slot)) LeaveEgg();
    }

    void OnEggOpenClick(EggSlotData slot) => Open(slot, Nest.Open(slot));

    void Open(EggSlotData slot, Deal deal)
    {
        if (PanelEggOpener.Current.IsShowing) return;
        var egg = PanelEggOpener.PictureOf(slot.egg);
        deal.Sell(received =>
        {
            LeaveEgg();
            RewardReveal.Open(egg, received);
        });
    }

    void LeaveEgg()
    {
        eggDetail.OrNull()?.Close();
        RefreshNest();
    }
}
