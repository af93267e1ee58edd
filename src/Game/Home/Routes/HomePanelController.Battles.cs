using static Halvane.Game.Battle.GameSetting;

namespace Halvane.Game;

// To the battles, and the room that they take.
public partial class HomePanelController
{
    BattleController? _battleController;

    /// <summary>The battle hub; made when it is first needed, and kept.</summary>
    public BattleController battleController => _battleController.OrNull() ?? (_battleController = MakeBattleController());

    public bool IsInBattles => _battleController.OrNull() is { IsActive: true };

    /// <summary>Makes it ready, unseen, for whoever asks it for something before it opens.</summary>
    public void InitBattleController()
    {
        battleController.SceneObject.Deactivate();
        battleController.CreatePanelMapDetails();
        battleController.InitEventHandlers();
    }

    public void OnButtonStoryModeClicked() => TaskClickButtonStoryMode().Forget();

    /// <param name="isSkipShowEvent">The world map opens without telling its news.</param>
    public Task TaskClickButtonStoryMode(bool isSkipShowEvent = false)
    {
        MainMenuScreenController.instance.OrNull()?.WillShowPopUp();
        HideScreenElements();
        return ShowBattle(isSkipShowEvent);
    }

    public Task ShowBattle(bool isSkipShowEvent = false)
    {
        DataManager.Instance.mainMenuDefaultScreen = MainMenuDefaultScene.Story;
        ListenToHub(GamePlayMode.StoryMode);
        return battleController.TaskShow(isSkipShowEvent ? BattleController.StoryModeRequest.SkippedEventRequest : BattleController.StoryModeRequest.DefaultRequest);
    }

    /// <summary>Leads on when the hub closes: home, or to the ships and pets and then back to it.</summary>
    public void ListenToHub(GamePlayMode mode)
    {
        var hub = battleController;
        // Whichever way the player leaves the hub, what it covered is there again.
        hub.onHidden = ShowScreenElement;
        hub.onBack = () =>
        {
            hub.onBack = null;
            if (mode == GamePlayMode.StoryMode) MainMenuScreenController.CheckResetDefaultScreen();
            else DataManager.Instance.mainMenuDefaultScreen = MainMenuDefaultScene.Home;
            QueueShowUI.CurrentScreen = MainMenuDefaultScene.Home;
            MainMenuScreenController.instance.OrNull()?.DidHidePopUp();
        };
        hub.onUpgradeClicked = () => TaskOpenUpgradeScreen(UIUpgradeScreen.EUpgradeScreenTab.Vazaruda, trackBack: new((int)mode)).Forget();
        hub.onPlayGameWhenFullPet = () => MakeRoom(UIUpgradeScreen.EUpgradeScreenTab.Pet, hub.LeftFrom).Forget();
        hub.onPlayGameWhenFullEquipment = () => MakeRoom(UIUpgradeScreen.EUpgradeScreenTab.Equipment, hub.LeftFrom).Forget();
    }

    /// <summary>Makes room for a screen that covers all of the home screen.</summary>
    public void HideScreenElements()
    {
        content.Deactivate();
        MainMenuScreenController.instance.OrNull()?.HideBottomBar();
    }

    public void ShowScreenElement()
    {
        content.Activate();
        MainMenuScreenController.instance.OrNull()?.ShowBottomBar();
        SetEggsData();
    }

    /// <summary>Leads to where the player can part with something, and back to what he wanted to fly.</summary>
    public Task MakeRoom(UIUpgradeScreen.EUpgradeScreenTab where, UpgradeScreenTrackBackData? back)
    {
        UIUpgradeScreen.IsFromBattleDetail = true;
        return TaskOpenUpgradeScreen(where, trackBack: back);
    }

    static BattleController MakeBattleController()
    {
        var hub = BattleController.Template.Build();
        hub.Deactivate();
        var place = MainMenuScreenController.instance.OrNull()?.screens.SceneObject ?? Screens.Current.On(Layer.Screen);
        return place.Add(hub).Need<BattleController>();
    }
}
