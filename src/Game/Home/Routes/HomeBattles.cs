using static Halvane.Game.Battle.GameSetting;

namespace Halvane.Game;

/// <summary>The battle hub over the home screen: made when it is first needed, and kept. It leads on when the player leaves it.</summary>
public sealed class HomeBattles : Component
{
    BattleController? _battleController;

    public BattleController Hub => _battleController.OrNull() ?? (_battleController = Make());

    public bool IsOpen => _battleController.OrNull() is { IsActive: true };

    HomePanelController Home => SceneObject.Need<HomePanelController>();

    /// <summary>Makes it ready, unseen, for whoever asks it for something before it opens.</summary>
    public void Prepare()
    {
        Hub.SceneObject.Deactivate();
        Hub.CreatePanelMapDetails();
        Hub.InitEventHandlers();
    }

    /// <param name="isSkipShowEvent">The world map opens without telling its news.</param>
    public Task Show(bool isSkipShowEvent)
    {
        DataManager.Instance.mainMenuDefaultScreen = MainMenuDefaultScene.Story;
        Listen(GamePlayMode.StoryMode);
        return Hub.TaskShow(isSkipShowEvent ? BattleController.StoryModeRequest.SkippedEventRequest : BattleController.StoryModeRequest.DefaultRequest);
    }

    /// <summary>Leads on when the hub closes: home, or to the ships and pets and then back to it.</summary>
    public void Listen(GamePlayMode mode)
    {
        var (home, hub) = (Home, Hub);
        // Whichever way the player leaves the hub, what it covered is there again.
        hub.onHidden = home.ShowScreenElement;
        hub.onBack = () =>
        {
            hub.onBack = null;
            if (mode == GamePlayMode.StoryMode) MainMenuScreenController.CheckResetDefaultScreen();
            else DataManager.Instance.mainMenuDefaultScreen = MainMenuDefaultScene.Home;
            QueueShowUI.CurrentScreen = MainMenuDefaultScene.Home;
            MainMenuScreenController.instance.OrNull()?.DidHidePopUp();
            MessageBroker.Default.Publish(new MsgStartShowUI());
        };
        hub.onUpgradeClicked = () => home.TaskOpenUpgradeScreen(UIUpgradeScreen.EUpgradeScreenTab.Vazaruda, trackBack: hub.LeftFrom).Forget();
        hub.onPlayGameWhenFullPet = () => home.MakeRoom(UIUpgradeScreen.EUpgradeScreenTab.Pet, hub.LeftFrom).Forget();
        hub.onPlayGameWhenFullEquipment = () => home.MakeRoom(UIUpgradeScreen.EUpgradeScreenTab.Equipment, hub.LeftFrom).Forget();
    }

    static BattleController Make()
    {
        var hub = BattleController.Template.Build();
        hub.Deactivate();
        var place = MainMenuScreenController.instance.OrNull()?.screens.SceneObject ?? Screens.Current.On(Layer.Screen);
        return place.Add(hub).Need<BattleController>();
    }
}
