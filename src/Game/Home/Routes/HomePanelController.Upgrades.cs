using static Halvane.Game.UIUpgradeScreen;

namespace Halvane.Game;

// To the upgrade screen, and back.
public partial class HomePanelController
{
    public required HomeUpgrades upgrades;

    public void OnButtonMountClicked() => upgrades.GoToShips();

    public void OnButtonPetsClicked() => upgrades.GoToPets();

    public void HandleRequestHomePanelMountClicked(MsgRequestHomePanelMountClicked request) =>
        TaskOpenUpgradeScreen(EUpgradeScreenTab.Vazaruda, request.OnAfterEnterScreen, request.TrackBackData).Forget();

    public void HandleRequestHomePanelPetClicked(MsgRequestHomePanelPetClicked request) =>
        TaskOpenUpgradeScreen(EUpgradeScreenTab.Pet, request.OnAfterEnterScreen, request.TrackBackData).Forget();

    public Task TaskOpenUpgradeScreen(EUpgradeScreenTab tab, Action? onAfterEnterScreen = null, UpgradeScreenTrackBackData? trackBack = null) => upgrades.Open(tab, onAfterEnterScreen, trackBack);

    public Task TaskOnBackFromUpgradeScreen(UpgradeScreenTrackBackData trackBack) => upgrades.GoBack(trackBack);
}
