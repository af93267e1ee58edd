namespace Halvane.Game;

// The nest: eggs from battles hatch, and are opened.
public sealed partial class HomePanelController
{
    const float BetweenTaps = 0.15f, CrackSeconds = 0.5f;

    UIPanelDroneBox? pnlDroneBox;
    EggDetailController? eggDetail;
    double _lastClickEgg;
    bool isOpeningEgg;

    static EggStoreData Nest => Player.inventoryData.eggStoreData;

    public void ButtonDroneBoxOnClicked()
    {
        if (pnlDroneBox is { IsDestroyed: false, IsShowing: true }) return;
        Nest.ReCalculateHatchTime();
        pnlDroneBox = PopupManager.Instance.Open<UIPanelDroneBox>(UIPanelDroneBox.Template);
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
            (eggDetail.onClickHatch, eggDetail.onClickOpen, eggDetail.onClickOpenNow) = (OnEggHatchClick, OnEggOpenClick, slot => Open(Nest.OpenNow(slot)));
            eggDetail.onClickInstantHatch = slot => Open(Nest.OpenWithPerk(slot));
        }
    }

    void OnEggHatchClick(EggSlotData slot)
    {
        if (Nest.Hatch(slot)) LeaveEgg();
    }

    void OnEggOpenClick(EggSlotData slot) => Open(Nest.Open(slot));

    void Open(Deal deal)
    {
        if (isOpeningEgg || !deal.CanSell()) return;
        isOpeningEgg = true;
        Background.Start(async () =>
        {
            Sounds.Play("rewards/egg-crack");
            using (Loading.Show()) await RealSeconds(CrackSeconds);
            isOpeningEgg = false;
            if (!IsDestroyed) deal.Sell(received =>
            {
                LeaveEgg();
                PopupManager.Instance.CreateSplitPopupMultiRewardAsync(received).Forget();
            });
        });
    }

    void LeaveEgg()
    {
        eggDetail.OrNull()?.Close();
        RefreshNest();
    }
}
