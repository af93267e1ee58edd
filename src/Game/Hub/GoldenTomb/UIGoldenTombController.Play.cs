using Halvane.Game.Battle;
using static Halvane.Game.Battle.GameSetting;
using static Halvane.Game.GoldenTombData.EGoldenTombAttemptResult;

namespace Halvane.Game;

// From a floor to its battle, or to the ships and pets and back.
public sealed partial class UIGoldenTombController
{
    /// <summary>Shows what waits on a floor, if the player may fly today.</summary>
    /// <returns>Whether it does.</returns>
    public bool OpenMapDetailForFloor(int floorIndex)
    {
        if (GoldenTombStorage is not { } tomb || tomb.Data.GetMapInfoAtFloor(floorIndex) is not { } map || !CheckAttempts()) return false;
        (tomb.SelectedMapInfo, tomb.SelectedFloorIndex) = (map, floorIndex);
        MessageBroker.Default.Publish(new MsgRequestOpenPanelMapDetails(GamePlayMode.GoldenTomb, floorIndex, InputMapInfo: map));
        return true;
    }

    /// <summary>Whether there is a try left. Without one the player can buy another, or hears that there is none.</summary>
    public bool CheckAttempts()
    {
        switch (GoldenTombStorage?.Data.AttemptToPlay())
        {
            case CanPlay: return true;
            case CanBuy: OfferAttempt(); return false;
            default: PopupManager.Instance.CreateToast(Texts.Get("Dungeons/GoldenTomb_OutOfAttempts"), "ticket"); return false;
        }
    }

    GamePlayMode IStageScreen.PlayMode => GamePlayMode.GoldenTomb;

    void IStageScreen.Play() => OnPlay();

    void IStageScreen.GoToShips(int stage, Action? then) => OnMountClicked(stage, then);

    void IStageScreen.GoToPets(int stage, Action? then) => OnPetClicked(stage, then);

    /// <summary>Flies out to the floor whose details are open.</summary>
    public void OnPlay()
    {
        BackendServices.LogCrashReport();
        const string Id = "PopupDialog_FailToStartBattle";
        if (CheckAttempts() && GoldenTombStorage?.SelectedMapInfo is not null)
            RoomForPrizes.Fly(static () => Battles.Begin(new GoldenTombBattle()), (Id, static () => MakeRoom(isForPets: true)), (Id, static () => MakeRoom(isForPets: false)));
    }

    /// <summary>Leads to the ships, and back to the same floor.</summary>
    public void OnMountClicked(int indexMap, Action? callbackOnEnterScreen) => MessageBroker.Default.Publish(new MsgRequestHomePanelMountClicked(callbackOnEnterScreen));

    /// <summary>Leads to the pets, and back to the same floor.</summary>
    public void OnPetClicked(int indexMap, Action? callbackOnEnterScreen) => MessageBroker.Default.Publish(new MsgRequestHomePanelPetClicked(callbackOnEnterScreen));

    static void OfferAttempt() => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
        .WithPressBackKeyId("PopupDialog_BuyAttempt")
        .WithTitle(Constant.kAttention, ETitlePanelAssetType.Red)
        .WithMessage(Texts.Get("Dungeons/GoldenTomb_BuyAttempts", 1, GoldenTombStorage!.Data.CountRemainedAttemptBuy))
        .WithOutsideTouch(false)
        .WithButtonLeft(Texts.Get("Dungeons/GoldenTomb_BuyPrice", GoldenTombStorage.Data.PricePaidAttempt.price), EButtonAssetType.Green, BuyAttempt)
        .Build());

    static void BuyAttempt() => GoldenTombStorage?.Data.BuyAttempt().Sell(static _ => MessageBroker.Default.Publish(new MsgRequestGoldenTombRefresh()));

    static void MakeRoom(bool isForPets) => MessageBroker.Default.Publish(new MsgOnFailToStartBattle(GamePlayMode.GoldenTomb, IsFullPets: isForPets, IsFullEquipments: !isForPets));
}
