namespace Halvane.Game;

/// <summary>The nest behind its button at home: eggs from battles hatch there, and are opened.</summary>
public sealed class HomeNest : ScreenPart
{
    public static readonly MenuWay Way = new(ScreenID.EggHatch, MainMenuDefaultScene.Home) { go = static (menu, _) => menu.GoFromHome(static home => home.ButtonDroneBoxOnClicked()) };

    const float BetweenTaps = 0.15f;

    UIPanelDroneBox? pnlDroneBox;
    EggDetailController? eggDetail;
    double _lastClickEgg;

    static EggStoreData Nest => DataManager.Instance.inventoryData.eggStoreData;

    // Behind the egg that a video has brought nearer, the nest knows it too.
    protected override void OnCreate() => MessageBroker.Default.Subscribe<MsgRefreshEggDetailController>(this, _ => Refresh());

    public void Open(Action onClosed)
    {
        Nest.ReCalculateHatchTime();
        pnlDroneBox = PopupManager.Instance.Open<UIPanelDroneBox>(UIPanelDroneBox.Template, box => box.onClose = onClosed);
        pnlDroneBox.popup.Closed += SceneObject.Need<ButtonDroneEggsController>().FlyHome;
        ShowEggs();
    }

    /// <summary>Shows the nest as it is now, if it is open.</summary>
    public void ShowEggs()
    {
        if (!DataManager.IsInited || pnlDroneBox.OrNull() is not { } box) return;
        foreach (var (view, slot) in box.eggs.Zip(Nest.slots))
        {
            view.SetData(slot);
            (view.onFinishCountdown, view.onClick) = (_ => OnEggFinishCountdown(), OnEggClick);
            Marks.Show(view.cell, 0, canGrow: slot.status == EggStatus.NewEgg && Nest.canHatchEgg);
        }
        box.hint.text = Texts.Get(Nest.canHatchEgg ? "Nest/TapEgg" : "Nest/WhereFrom");
    }

    void OnEggFinishCountdown()
    {
        Nest.ReCalculateHatchTime();
        Refresh();
    }

    void Refresh()
    {
        ShowEggs();
        LiveEvents.Tell();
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
        Refresh();
    }
}
