using static Halvane.Game.QueueShowUI;

namespace Halvane.Game;

// What happens each time that the player comes here.
public sealed partial class MainMenuScreenController
{
    /// <summary>Nothing that does not answer keeps the player waiting for longer, in seconds.</summary>
    const float Patience = 10;

    bool _isCheckingMainMenuStart, hasArrived;

    /// <summary>Whether the player is at home and free to do as he likes. By a push he comes here from a tab on which the menu would open again.</summary>
    public bool IsAtHomeScreenWithoutTutorial =>
        !_isCheckingMainMenuStart && DataManager.IsInited
        && DataManager.Instance.mainMenuDefaultScreen is MainMenuDefaultScene.None or MainMenuDefaultScene.Home or MainMenuDefaultScene.Shop or MainMenuDefaultScene.BattlePass or MainMenuDefaultScene.Treasure
        && tabBarPanelController.IsInHomeTab && EventUIToggleManager.Instance is { IsAtHomeEventUI: true };

    /// <summary>Ends when the menu has started, but never makes anybody wait for long. The loading screen that it may bring up stays.</summary>
    public async Task TaskWaitCheckingMainMenuStart()
    {
        if (!_isCheckingMainMenuStart) return;
        await SceneLoader.Instance.TaskShowLoading();
        await AtMost(Patience, () => !_isCheckingMainMenuStart);
    }

    async Routine StartUp()
    {
        _isCheckingMainMenuStart = true;
        BannerAdHelper.ClearLoopShowBanner();
        await DataManager.TaskInit();
        if (!DataManager.IsInited)
        {
            // Only the login can ask what is to become of a save that can't be read.
            ApplicationManager.Instance.BackToSceneLogin();
            return;
        }
        var (player, result) = (DataManager.Instance, CreateGameOverScreen());
        if (DataManager.NeedReInitEventData)
        {
            DataManager.NeedReInitEventData = false;
            await player.TaskInitEventData();
        }
        await OpenHome();
        await Rested;
        AskAgainAboutRestoring();
        ApplicationManager.Instance.KeepSafe().Forget();
        RequestWhatComesByItself();
        AudioManager.PlayMusic("tunes/menu");
        player.playerData.reCaculateStamina();
        levelBar.UpdateCashValue();
        StartCountDownEnergy();
        RefreshAvatar();
        await AtMost(Patience, () => homePanel is { IsInitialized: true, isFirstInit: false });
        homePanel.GetLeagueRewardData();
        canShowScene = true;
        QMAdsHelper.Instance.TaskActiveAds();
        BannerAdHelper.RequestLoopShowBanner();
        if (result is not null) Cover(result);
        await OpenOtherTabs();

        var hasTutorialPlayed = false;
        if (StepByStepTutorialController.IsTutorialOnGoing) await stepByStepTutorialController.TaskRunMainMenuTutorial(played => hasTutorialPlayed = played);
        if (!hasTutorialPlayed) player.CheckInitMenuDefaultScreen();
        if (!hasTutorialPlayed || StepByStepTutorialController.CanCheckShowPanels)
        {
            await ArriveHome();
            await DoActionGoToDefaultScene(() => StartRoutine(CheckPanel()));
        }
        hasArrived = true;
        TellWhoPlays(player.playerData);
        player.playerData.UpdatePlayingDaysAnalytic();
        player.didShowReviveVideoAd = false;
        player.mailBoxData.SortListMailbox();
        PopupManager.Instance.ShowPopupLoading(false);
        _isCheckingMainMenuStart = false;
    }

    async Routine OpenHome()
    {
        await Put(TabbarPanelController.HOME_TAB_INDEX, () => home.Build().Need<HomePanelController>());
        var player = DataManager.Instance.playerData;
        homePanel.SetLevel(player.level, player.exp, animated: false, isCheckLevelUp: false);
        homePanel.OnLevelUp = level => ShowLevelUp(level);
        await Rested;
        tabBarPanelController.Init();
    }

    /// <summary>They come while the loading screen goes.</summary>
    async Routine OpenOtherTabs()
    {
        await Put(TabbarPanelController.SHOP_TAB_INDEX, static () => ShopPanelController.Template.Build().Need<ShopPanelController>());
        await Put(TabbarPanelController.SEASONPASS_TAB_INDEX, SeasonPassPanel.Tab);
        await Put(TabbarPanelController.PATROL_TAB_INDEX, TreasureHuntV2PanelController.Tab);
    }

    /// <summary>In several frames: who plays sees the loading screen move meanwhile.</summary>
    async Routine Put(int tab, Func<PanelController> make)
    {
        await Rested;
        var panel = make();
        await Rested;
        if (panel is HomePanelController made) homePanel = made;
        tabBarPanelController.Put(tab, panel);
    }

    /// <summary>The results lie over everything, and the home screen spares itself the work meanwhile.</summary>
    void Cover(SceneObject result)
    {
        result.SetParent(canvasGameOverScreen.SceneObject, keepPlace: false);
        homePanel.HideScreenElements();
    }

    /// <summary>The game was closed while it asked whether an earlier account is to be brought back. Once a start is enough: there may be nobody to bring it.</summary>
    static void AskAgainAboutRestoring()
    {
        if (Past.HomeScreens > 0 || StoredSettings.GetInt(Constant.kIsRestore, 1) != 0) return;
        PopupManager.Instance.CreatePopupLogin(isPrompted: true);
        MessageBroker.Default.Publish(new MsgRestore());
    }

    /// <summary>Shows how the battle went, and what has happened meanwhile.</summary>
    async Routine ArriveHome()
    {
        stepByStepTutorialController.HideTutorial();
        // What stands there already may be about to close.
        await AtMost(1, static () => !QueueShowUI.IsAnythingOpen);
        await ShowGamePlayResult();
        await Rested;
        GetHomeScreenData();
        PopupManager.Instance.ShowPopupLoading(false);
        if (DataManager.Instance.mainMenuDefaultScreen is MainMenuDefaultScene.Home or MainMenuDefaultScene.None) ShowWhatComesByItself();
        else NeedCheckShowPanels = true;
    }

    static void TellWhoPlays(PlayerData player)
    {
        LoginManager.TellAccount();
        BackendServices.TellOfPlayer("DeviceId", Anonymous.Id(Device.Id));
        BackendServices.TellOfPlayer("Level", $"{player.level}");
        BackendServices.SetCrashReportCustomKey("Exp", $"{player.exp}");
        BackendServices.SetCrashReportCustomKey("Language", Texts.Language);
    }

    /// <summary>Waits for something, but only so many of the player's seconds.</summary>
    static async Task AtMost(float seconds, Func<bool> holds)
    {
        var end = World.Current.Clock.RealNow + seconds;
        await Until(() => holds() || World.Current.Clock.RealNow > end);
    }
}
