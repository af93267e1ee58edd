namespace Halvane.Game;

/// <summary>Leads the player to the screen that a link names, once the main menu can show it.</summary>
public sealed class MenuScreenRedirectionDeepLinkReceiver : IDeepLinkReceiver
{
    readonly Component host;
    ScreenID? redirectedScreen;
    bool hasLoginBeenAskedFor;

    public MenuScreenRedirectionDeepLinkReceiver(Component host)
    {
        this.host = host;
        MessageBroker.Default.Subscribe<MsgRequestToShowLoginScreen>(host, _ => hasLoginBeenAskedFor = true);
    }

    public void Receive(string param, string value)
    {
        if (param == "redirect_screen") redirectedScreen = DeepLinkValue.Read<ScreenID>(value) ?? redirectedScreen;
    }

    public void Finish()
    {
        if (redirectedScreen is not { } screen) return;
        // The next link may lead nowhere.
        redirectedScreen = null;
        host.StartRoutine(() => Lead(screen));
    }

    async Routine Lead(ScreenID screen)
    {
        await Until(() => hasLoginBeenAskedFor);
        // The first lessons are not interrupted, neither here nor in the menu.
        if (Scenes.Current.Active == Constant.SCENENAME_GamePlay_Tutorial) return;
        if (Scenes.Current.Active == Constant.SCENENAME_Login) MessageBroker.Default.Publish(new MsgHandleTapToPlayAuto());
        // What can't be left now, such as a turning wheel, would lie over the new screen.
        await Until(static () => MainMenuScreenController.instance is { canShowScene: true } && !HeadUpNotification.BlockingAllClicked);
        if (StepByStepTutorialController.IsLeading) return;
        MainMenuScreenController.instance!.GoToScreen(screen);
    }
}
