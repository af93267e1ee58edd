using static Halvane.Game.HomePanelController;
using static Halvane.Game.UIUpgradeScreen;

namespace Halvane.Game;

// To the ships, their equipment and the pets.
public partial class MainMenuScreenController
{
    /// <param name="callbackParams">The mode that the player returns to, and the ship to show; either may be missing.</param>
    public async Routine GoToMountDetail(Action? callback = null, IReadOnlyList<object>? callbackParams = null)
    {
        var mode = callbackParams is [Battle.GameSetting.GamePlayMode from, ..] ? (int)from : -1;
        var ship = callbackParams is [_, IMountInfo.MountType asked, ..] ? asked : IMountInfo.MountType.None;
        await GoToHomeIfNeeded();
        if (homePanel.OrNull() is not { } home) return;
        await home.TaskOpenUpgradeScreen(EUpgradeScreenTab.Vazaruda, trackBack: new(mode));
        if (DataManager.Instance.mountData.GetMountDetail(ship) is { } shown) await ShowShipDetail(shown);
        if (IsUpgradeScreenEnable) callback?.Invoke();
    }

    public Routine GoToMountDetailSkill() => GoToUpgradeTab(EUpgradeScreenTab.Vazaruda, DidComeBack, static () => UIUpgradeScreen.Instance?.MountDetail.ShowSkills());

    public Routine GoToMountDetailEquipment() => GoToUpgradeTab(EUpgradeScreenTab.Equipment, static () =>
    {
        DidComeBack();
        QueueShowUI.CurrentScreen = MainMenuDefaultScene.Home;
        MessageBroker.Default.Publish(new MsgStartShowUI());
    });

    public Routine GoToPetList() => GoToUpgradeTab(EUpgradeScreenTab.Pet, DidComeBack);

    /// <summary>To the collection of all pets.</summary>
    public Routine GoToMosslingDex() => GoToUpgradeTab(EUpgradeScreenTab.Pet, DidComeBack, LibraryPetController.Open);

    /// <summary>To a pilot's looks; without one, to the ships.</summary>
    /// <param name="optionalParams">The ship, and the look of its pilot if that is asked for.</param>
    public async Routine GoToMountViewMode(IReadOnlyList<object>? optionalParams)
    {
        var type = optionalParams is [IMountInfo.MountType asked, ..] ? asked : IMountInfo.MountType.None;
        await GoToMountDetail(callbackParams: [Battle.GameSetting.GamePlayMode.None, type]);
        if (IsUpgradeScreenEnable && DataManager.Instance.mountData.GetMountDetail(type) is { myInfo.HaveAnySkins: true } ship)
            await ViewModeController.TaskShow(ship, optionalParams is [_, EMountRadevavoDkinId look, ..] ? look : null);
    }

    async Routine GoToUpgradeTab(EUpgradeScreenTab tab, Action onBack, Action? onShown = null)
    {
        await GoToHomeIfNeeded();
        TaskShowUpgradeScreen(tab, onBack: onBack, onShown: onShown).Forget();
        await NextFrame;
    }

    static void DidComeBack()
    {
        DataManager.Instance.mainMenuDefaultScreen = MainMenuDefaultScene.Home;
        instance.OrNull()?.DidHidePopUp();
    }
}
