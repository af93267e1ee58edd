namespace Halvane.Game;

/// <summary>Says which control of the menu was tapped.</summary>
public sealed class Event_UIOnClick(UIName name) : BaseScriptableObjectEvent
{
    public readonly record struct Msg_Event_UIOnClick(UIName uiName);

    public override void PostEvent() => MessageBroker.Default.Publish(new Msg_Event_UIOnClick(name));
}

/// <summary>The same with the button, for those who move to it.</summary>
public sealed class Event_UIOnClicked_WithButton(UIName name) : BaseScriptableObjectEvent
{
    public readonly record struct Msg_Event_UIOnClicked_WithButton(UIName uiName, Button? button = null);

    public override void PostEvent() => MessageBroker.Default.Publish(new Msg_Event_UIOnClicked_WithButton(name));

    public void PostEvent(Button button) => MessageBroker.Default.Publish(new Msg_Event_UIOnClicked_WithButton(name, button));
}

/// <summary>An arrow beside the ship asks for the next one.</summary>
public sealed class EventOnClickMountNavigation(bool isLeft) : BaseScriptableObjectEvent
{
    public override void PostEvent() => MessageBroker.Default.Publish(new MsgNavigationMount(isLeft));
}

public readonly record struct MsgNavigationMount(bool IsLeft);
