using static Halvane.Game.HomePanelController;
using static Halvane.Game.UIUpgradeScreen;

namespace Halvane.Game;

// To the ships, their equipment and the pets.
public partial class MainMenuScreenController
{
    /// <summary>From wherever the player is, and back.</summary>
    /// <param name="then">Done once he is there.</param>
    /// <param name="trackBack">Where he comes from, if that isn't open.</param>
    public Routine GoToUpgrades(EUpgradeScreenTab tab, Action? then = null, UpgradeScreenTrackBackData? trackBack = null) => LeaveFor(() => OpenUpgrades(tab, then, trackBack));

    /// <summary>To where he can part with something, and back to what he wanted to fly.</summary>
    public void MakeRoom(EUpgradeScreenTab where)
    {
        IsFromBattleDetail = true;
        Background.Start(GoToUpgrades(where));
    }

    /// <param name="callbackParams">The mode that the player returns to, and the ship to show; either may be missing.</param>
    public async Routine GoToMountDetail(Action? callback = null, IReadOnlyList<object>? callbackParams = null)
    {
        var from = callbackParams is [Battle.GameSetting.GamePlayMode mode, ..] && Battle.Battles.Of(mode).Tab is not null ? new UpgradeScreenTrackBackData((int)mode) : null;
        var ship = callbackParams is [_, IMountInfo.MountType asked, ..] ? asked : IMountInfo.MountType.None;
        await OpenUpgrades(EUpgradeScreenTab.Vazaruda, trackBack: from);
        if (DataManager.Instance.mountData.GetMountDetail(ship) is { } shown) await ShowShipDetail(shown);
        if (IsUpgradeScreenEnable) callback?.Invoke();
    }

    public Routine GoToMountDetailSkill() => OpenUpgrades(EUpgradeScreenTab.Vazaruda, static () => UIUpgradeScreen.Instance?.MountDetail.ShowSkills());

    public Routine GoToMountDetailEquipment() => OpenUpgrades(EUpgradeScreenTab.Equipment);

    public Routine GoToPetList() => OpenUpgrades(EUpgradeScreenTab.Pet);

    /// <summary>To the collection of all pets.</summary>
    public Routine GoToMosslingDex() => OpenUpgrades(EUpgradeScreenTab.Pet, LibraryPetController.Open);

    /// <summary>To a pilot's looks; without one, to the ships.</summary>
    /// <param name="optionalParams">The ship, and the look of its pilot if that is asked for.</param>
    public async Routine GoToMountViewMode(IReadOnlyList<object>? optionalParams)
    {
        var type = optionalParams is [IMountInfo.MountType asked, ..] ? asked : IMountInfo.MountType.None;
        await GoToMountDetail(callbackParams: [Battle.GameSetting.GamePlayMode.None, type]);
        if (IsUpgradeScreenEnable && DataManager.Instance.mountData.GetMountDetail(type) is { myInfo.HaveAnySkins: true } ship)
            await ViewModeController.TaskShow(ship, optionalParams is [_, EMountRadevavoDkinId look, ..] ? look : null);
    }

    async Routine OpenUpgrades(EUpgradeScreenTab tab, Action? then = null, UpgradeScreenTrackBackData? trackBack = null)
    {
        await GoToHomeIfNeeded();
        if (homePanel.OrNull() is { } home) await home.TaskOpenUpgradeScreen(tab, then, trackBack);
    }
}
