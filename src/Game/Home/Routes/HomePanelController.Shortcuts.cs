namespace Halvane.Game;

// The ways from the home screen to the others.
public partial class HomePanelController
{
    public void OnButtonMountClicked() => Unbuilt.Call("opens the upgrade screen");

    public void OnButtonPetsClicked() => Unbuilt.Call("opens the upgrade screen");

    public void HandleRequestHomePanelMountClicked(MsgRequestHomePanelMountClicked request) => Unbuilt.Call("opens the upgrade screen");

    public void HandleRequestHomePanelPetClicked(MsgRequestHomePanelPetClicked request) => Unbuilt.Call("opens the upgrade screen");

    public Task TaskOpenUpgradeScreen(UIUpgradeScreen.EUpgradeScreenTab tab, Action? onAfterEnterScreen = null, UpgradeScreenTrackBackData? trackBack = null) => Task.CompletedTask;

    public Task TaskOnBackFromUpgradeScreen(UpgradeScreenTrackBackData? trackBack) => Task.CompletedTask;

    public async Routine ShowPetList(bool waitUntilClosed) => OnButtonPetsClicked();

    public void OnButtonStoryModeClicked() => TaskClickButtonStoryMode().Forget();

    public Task TaskClickButtonStoryMode(bool isSkipShowEvent = false) => ShowBattle(isSkipShowEvent);

    public Task ShowBattle(bool isSkipShowEvent = false) => Task.CompletedTask;

    /// <summary>Makes room for a screen that covers all of the home screen.</summary>
    public void HideScreenElements() { }

    public void ShowScreenElement() { }

    public void OnButtonMailsClicked() { }

    public void OnButtonAchievementClicked() { }

    public void OnButtonSettingsClicked() { }

    public void OnButtonContactsClicked() { }

    public void OnButtonDailyLoginClicked() { }

    public void OnButtonVipInfoClickHandler() { }

    public void OnButtonLoginMainMenuClicked() { }

    public void OnButtonNewsClicked() { }

    public void ShowLimitOffer(string productId, Action? onHide) => onHide?.Invoke();

    public void ShowChapterPackPopup(Action? callback, bool isShowLastChapterPack = false) => callback?.Invoke();

    public void HandleMsgRequestHomePanelElementRect(MsgRequestHomePanelElementRectTransform request) { }
}
