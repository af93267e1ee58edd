using Halvane.Game.Battle;
using static Halvane.Game.Battle.GameSetting;

namespace Halvane.Game;

// From a stage to its battle, to its rewards without one, or to the ships and pets and back.
public sealed partial class UIShipDungeonV2_Controller
{
    readonly Subject<Unit> _onPlayGameWhenFullPetSubject = new(), _onPlayGameWhenFullEquipmentSubject = new();

    /// <summary>The player has no room for more pets and wants to see to that.</summary>
    public Observable<Unit> OnPlayGameWhenFullPetAsObservable() => _onPlayGameWhenFullPetSubject;

    /// <summary>The same for equipment.</summary>
    public Observable<Unit> OnPlayGameWhenFullEquipmentAsObservable() => _onPlayGameWhenFullEquipmentSubject;

    GamePlayMode IStageScreen.PlayMode => GamePlayMode.ShipDungeon;

    void IStageScreen.Play() => OnClickButtonPlay();

    void IStageScreen.GoToShips(int stage, Action? then) => OnClickMountDungeonMapDetail(then);

    void IStageScreen.GoToPets(int stage, Action? then) => OnClickPetDungeonMapDetail(then);

    /// <summary>Flies out to the stage whose details are open.</summary>
    public void OnClickButtonPlay()
    {
        BackendServices.LogCrashReport();
        if (Player.mountData.GetMountDetail(Dungeon.CurrentMountType) is not { } ship || !MayFly(ship)) return;
        RoomForPrizes.Fly(static () => Battles.Begin(new DungeonBattle()),
            ("PopupDialog_PlayDungeonFullPets", () => _onPlayGameWhenFullPetSubject.OnNext(default)),
            ("PopupDialog_PlayDungeonFullEquipments", () => _onPlayGameWhenFullEquipmentSubject.OnNext(default)));
    }

    /// <summary>Whether a ship may fly another battle today, and so win something. If not, the player is offered more or told that there are none.</summary>
    public static bool MayFly(MountDetail ship)
    {
        var data = Dungeon.Data;
        var (left, bought, more) = data.TodayAttempt < 1
            ? (0, data.TodayDailyAttemptRefillCount, AttentionType.RefreshDailyAttempt)
            : (data.GetRemainingLimit(ship), data.DungeonOf(ship.mountType).todayDailyLimitRefillCount, AttentionType.RefreshDailyLimit);
        if (left > 0) return true;
        if (bought >= GameInformation.instance.LimitRefreshForDungeon) Toasts.Say(Texts.Get("ShipDungeonV2/PaidRefill"), "ticket");
        else PopupManager.Instance.CreatePopupAttention(more, ship, data.CurrentDungeonStageIndex);
        return false;
    }

    /// <summary>Takes what a stage brings that has all its stars, for diamonds.</summary>
    public void ClaimDungeonRewardByDiamond()
    {
        var (data, ship) = (Dungeon.Data, Dungeon.CurrentMountType);
        // What a battle would ask for, this does too.
        if (Player.mountData.GetMountDetail(ship) is not { } flown || !MayFly(flown)) return;
        data.SkipStage(flown).Sell(received =>
        {
            PopupManager.Instance.CreatePopupClaimAllRewards(received, isPlayRewardCellClaimSFX: true);
            MessageBroker.Default.Publish(new MsgRequestClosePanelMapDetails(GamePlayMode.ShipDungeon));
            if (data.TodayAttempt < 1) ShowDungeonItems();
            else Refresh();
        });
    }

    /// <summary>Leads to the dungeon's ship, and back to the same stage.</summary>
    public void OnClickMountDungeonMapDetail(Action? callbackOnEnterScreen) => MessageBroker.Default.Publish(new MsgRequestHomePanelMountClicked(callbackOnEnterScreen));

    /// <summary>Leads to the pets, and back to the same stage.</summary>
    public void OnClickPetDungeonMapDetail(Action? callbackOnEnterScreen) => MessageBroker.Default.Publish(new MsgRequestHomePanelPetClicked(callbackOnEnterScreen));
}
