using Halvane.Game.Battle;
using static Halvane.Game.Battle.GameSetting.GamePlayMode;
using static Halvane.Game.UIUpgradeScreen;

namespace Halvane.Game;

// To the upgrade screen, and back to where the player came from.
public partial class HomePanelController
{
    const int FramesBeforeOpening = 6;

    /// <summary>Where the player goes on leaving the upgrade screen. Whoever leads there last decides.</summary>
    UpgradeScreenTrackBackData _cachedTrackDataBackFromUpgrade = new();

    public void OnButtonMountClicked() => TaskOpenUpgradeScreen(EUpgradeScreenTab.Vazaruda).Forget();

    public void OnButtonPetsClicked() => TaskOpenUpgradeScreen(EUpgradeScreenTab.Pet).Forget();

    public void HandleRequestHomePanelMountClicked(MsgRequestHomePanelMountClicked request) =>
        TaskOpenUpgradeScreen(EUpgradeScreenTab.Vazaruda, request.OnAfterEnterScreen, request.TrackBackData).Forget();

    public void HandleRequestHomePanelPetClicked(MsgRequestHomePanelPetClicked request) =>
        TaskOpenUpgradeScreen(EUpgradeScreenTab.Pet, request.OnAfterEnterScreen, request.TrackBackData).Forget();

    /// <summary>Ends when the player is there.</summary>
    public async Task TaskOpenUpgradeScreen(EUpgradeScreenTab tab, Action? onAfterEnterScreen = null, UpgradeScreenTrackBackData? trackBack = null)
    {
        using (new DisposableScreenOverlayCanvas())
        {
            DataManager.Instance.mainMenuDefaultScreen = MainMenuDefaultScene.UpgradeScreen;
            for (var frame = 0; frame < FramesBeforeOpening; frame++) await NextFrame;
            if (IsDestroyed) return;
            TellBars();
            _cachedTrackDataBackFromUpgrade = trackBack ?? new();
            var from = (trackBack as UpgradeScreenTrackBackDungeonData)?.DungeonMapType ?? DungeonMapType.None;
            await TaskShowUpgradeScreen(tab, from, onShown: onAfterEnterScreen, funcBackTask: () => TaskOnBackFromUpgradeScreen(_cachedTrackDataBackFromUpgrade));
        }
    }

    public async Task TaskOnBackFromUpgradeScreen(UpgradeScreenTrackBackData trackBack)
    {
        using (new DisposablePopupLoading())
        {
            if ((GameSetting.GamePlayMode)trackBack.FromPlayMode is Endless or StoryMode or GoldenTomb or ShipDungeon) await ReturnToBattles(trackBack);
            else ReturnHome();
        }
    }

    /// <summary>Opens the battle hub again, with the stage that the player was looking at.</summary>
    async Task ReturnToBattles(UpgradeScreenTrackBackData from)
    {
        TellBars();
        await TaskClickButtonStoryMode(isSkipShowEvent: true);
        MsgRequestShowMap? map = (GameSetting.GamePlayMode)from.FromPlayMode switch
        {
            StoryMode when from is { IsOpenMapDetail: true, IndexMapDetail: >= 0 } => new(from.IndexMapDetail, StoryMode, IsExtraMap: from.IsExtraMap),
            GoldenTomb when from.IsOpenMapDetail => new(from.IndexMapDetail, GoldenTomb),
            ShipDungeon => new(0, ShipDungeon, from is UpgradeScreenTrackBackDungeonData dungeon ? new(dungeon.DungeonMapType) : null),
            _ => null,
        };
        if (map is { } shown) await AsyncMessageBroker.Default.PublishAsync(shown);
    }

    void ReturnHome()
    {
        DataManager.Instance.mainMenuDefaultScreen = MainMenuDefaultScene.Home;
        InitTeamInfo();
        CalculateNotificationBadgeAsync();
        MainMenuScreenController.instance.OrNull()?.DidHidePopUp();
        QueueShowUI.CurrentScreen = MainMenuDefaultScene.Home;
        MessageBroker.Default.Publish(new MsgStartShowUI());
    }

    /// <summary>The player is elsewhere.</summary>
    static void TellBars() => MessageBroker.Default.Publish(new Event_UIOnClicked_WithButton.Msg_Event_UIOnClicked_WithButton(UIName.None));
}
