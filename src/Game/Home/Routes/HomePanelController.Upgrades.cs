using static Halvane.Game.UIUpgradeScreen;

namespace Halvane.Game;

// To the upgrade screen, and back.
public partial class HomePanelController
{
    public required HomeUpgrades upgrades;

    public void OnButtonMountClicked() => upgrades.GoToShips();

    public void OnButtonPetsClicked() => upgrades.GoToPets();

    public static void HandleRequestHomePanelMountClicked(MsgRequestHomePanelMountClicked request) => Lead(EUpgradeScreenTab.Vazaruda, request.OnAfterEnterScreen, request.TrackBackData);

    public static void HandleRequestHomePanelPetClicked(MsgRequestHomePanelPetClicked request) => Lead(EUpgradeScreenTab.Pet, request.OnAfterEnterScreen, request.TrackBackData);

    static void Lead(EUpgradeScreenTab tab, Action? then, UpgradeScreenTrackBackData? trackBack)
    {
        if (MainMenuScreenController.instance is { } menu) Background.Start(menu.GoToUpgrades(tab, then, trackBack));
    }

    public Task TaskOpenUpgradeScreen(EUpgradeScreenTab tab, Action? onAfterEnterScreen = null, UpgradeScreenTrackBackData? trackBack = null) => upgrades.Open(tab, onAfterEnterScreen, trackBack);

    public Task TaskOnBackFromUpgradeScreen(UpgradeScreenTrackBackData trackBack) => upgrades.GoBack(trackBack);
}
