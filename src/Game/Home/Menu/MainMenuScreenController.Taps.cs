using static Halvane.Game.Event_UIOnClick;
using static Halvane.Game.Event_UIOnClicked_WithButton;

namespace Halvane.Game;

// What taps on the two bars lead to.
public sealed partial class MainMenuScreenController
{
    void HearTaps()
    {
        MessageBroker.Default.Subscribe<Msg_Event_UIOnClick>(this, tap => OnTapped(tap.uiName));
        MessageBroker.Default.Subscribe<Msg_Event_UIOnClicked_WithButton>(this, tap =>
        {
            if (tap.button is { } button) OnTapped(tap.uiName, button);
        });
        AsyncMessageBroker.Default.Subscribe<MsgToggleScreenWithEventUI>(this, _ =>
        {
            if (IsAtHomeScreenWithoutTutorial) MessageBroker.Default.Publish(new MsgStartShowUI());
            return Task.CompletedTask;
        });
    }

    void OnTapped(UIName name)
    {
        if (name == UIName.BottomBarHome) MessageBroker.Default.Publish(new MsgStartShowUI());
        // The bottom bar tells why the shop is closed.
        if (!NotificationFeatureUnlockChecker.IsShopUnlocked) return;
        if (name == UIName.TopbarEnergy) OnButtonBuyWingClicked();
        else if (name == UIName.TopbarGold) OnButtonBuyGoldClicked();
        else if (name == UIName.TopbarDiamond) OnButtonBuyDiamondClicked();
    }

    void OnTapped(UIName name, Button button)
    {
        if (!UIMainMenuBottomBarController.IsOpen(name)) return;
        BackendServices.LogCrashReport(name.ToString());
        ForgetWays();
        tabBarPanelController.OnTabButtonClicked(button);
        if (name == UIName.BottomBarHome) MessageBroker.Default.Publish(new MsgStartShowUI());
    }
}
