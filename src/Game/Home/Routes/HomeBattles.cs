namespace Halvane.Game;

/// <summary>The battle hub over the home screen: made when it is first needed, and kept.</summary>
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
        Listen();
        return Hub.TaskShow(isSkipShowEvent ? BattleController.StoryModeRequest.SkippedEventRequest : BattleController.StoryModeRequest.DefaultRequest);
    }

    /// <summary>Brings home back when the hub closes, and leads from there to the ships and pets.</summary>
    public void Listen()
    {
        var (home, hub) = (Home, Hub);
        hub.onBack = () =>
        {
            hub.onBack = null;
            home.ShowScreenElement();
            MainMenuScreenController.CheckResetDefaultScreen();
            QueueShowUI.CurrentScreen = MainMenuDefaultScene.Home;
            MainMenuScreenController.instance.OrNull()?.DidHidePopUp();
            MessageBroker.Default.Publish(new MsgStartShowUI());
        };
        hub.onUpgradeClicked = static () => MainMenuScreenController.instance?.GoToScreen(ScreenID.PellitDetail);
        hub.onPlayGameWhenFullPet = static () => MainMenuScreenController.instance?.MakeRoom(UIUpgradeScreen.EUpgradeScreenTab.Pet);
        hub.onPlayGameWhenFullEquipment = static () => MainMenuScreenController.instance?.MakeRoom(UIUpgradeScreen.EUpgradeScreenTab.Equipment);
    }

    static BattleController Make()
    {
        var hub = BattleController.Template.Build();
        hub.Deactivate();
        var place = MainMenuScreenController.instance.OrNull()?.screens.SceneObject ?? Screens.Current.On(Layer.Screen);
        return place.Add(hub).Need<BattleController>();
    }
}
