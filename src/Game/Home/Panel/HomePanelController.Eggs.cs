using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Game.MissionInfomation;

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
            (eggDetail.onClickHatch, eggDetail.onClickOpen, eggDetail.onClickOpenNow) = (OnEggHatchClick, OnEggOpenClick, OnEggOpenNowClick);
            eggDetail.onClickInstantHatch = OnEggInstantHatchClick;
        }
    }

    void OnEggHatchClick(EggSlotData slot) => WebserviceHelper.Instance.HatchEgg(Nest.slots.IndexOf(slot), (ok, error, _) =>
    {
        if (!ok)
        {
            Explain(error, "PopupDialog_ErrorHatchTimeBox");
            return;
        }
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionValueType.HatchEgg, 1));
        if (slot.egg == goldEgg) Count(AchievementValueType.Hatch8HoursEgg);
        else if (slot.egg == MagicalEgg) Count(AchievementValueType.Hatch12HoursEgg);
        else if (slot.egg == SuperMagicalEgg) Count(AchievementValueType.Hatch24HoursEgg);
        Count(AchievementValueType.HatchEgg);
        Nest.HatchEgg(Nest.slots.IndexOf(slot));
        DataManager.ExecuteSave();
        eggDetail.OrNull()?.Close();
        RefreshNest();

        static void Count(AchievementValueType type) => Player.achievementData.AddValueToAchievement(type, 1);
    });

    void OnEggInstantHatchClick(EggSlotData slot)
    {
        // A second tap must not cost another of the day's hatchings.
        if (!isOpeningEgg) Player.playerData.UseDailyEggHatch(() => OnEggOpenClick(slot));
    }

    void OnEggOpenClick(EggSlotData slot) => Open(slot, "PopupDialog_ErrorOpenTimeBox", 0, answer =>
        WebserviceHelper.Instance.OpenEgg(Nest.slots.IndexOf(slot), (ok, error, egg) => answer(ok, error, egg?.rewards)));

    void OnEggOpenNowClick(EggSlotData slot)
    {
        var price = EggDetailController.PriceOf(EggDetailController.SecondsLeft(slot));
        if (PromptForResourceFactory.CanPayDiamonds(price)) Open(slot, "PopupDialog_ErrorInstantOpenTimeBox", price, answer =>
            WebserviceHelper.Instance.OpenEggNow(Nest.slots.IndexOf(slot), (ok, error, egg) => answer(ok, error, egg?.rewards)));
    }

    void Open(EggSlotData slot, string trouble, int price, Action<Action<bool, WSError?, List<WSRewardData>?>> ask)
    {
        if (isOpeningEgg) return;
        isOpeningEgg = true;
        Background.Start(async () =>
        {
            Sounds.Play("rewards/egg-crack");
            using (Loading.Show()) await RealSeconds(CrackSeconds);
            isOpeningEgg = false;
            if (!IsDestroyed) ask(Receive);
        });

        void Receive(bool ok, WSError? error, List<WSRewardData>? rewards)
        {
            if (!ok)
            {
                Explain(error, trouble);
                return;
            }
            slot.ResetData();
            if (price > 0) DataHelper.UpdateBalance(Player.playerData, diamond, -price);
            // All at once, before the player has seen any of it: the egg is gone already.
            var received = InventoryHelper.ClaimRewards(rewards ?? []) ?? [];
            DataManager.ExecuteSave();
            MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionValueType.OpenEgg, 1));
            MissionHandler.SendMessage(new MissionTimeboxMessage(slot, 1));
            eggDetail.OrNull()?.Close();
            RefreshNest();
            MainMenuScreenController.instance?.UpdateCashValue();
            PopupManager.Instance.CreateSplitPopupMultiRewardAsync(received).Forget();
        }
    }

    static void Explain(WSError? error, string name)
    {
        if (error is not null) PopupManager.Instance.CreateNewPopupDialogAsync(new()
        {
            PressBackKey = name, Title = Constant.kWarning, TitlePanelType = ETitlePanelAssetType.Red, Message = error.message,
            LabelLeft = Constant.kOk, ButtonTypeLeft = EButtonAssetType.Blue,
        });
    }
}
