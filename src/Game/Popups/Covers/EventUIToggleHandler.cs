namespace Halvane.Game;

/// <summary>Shows and hides parts of a screen when its event says so.</summary>
public sealed class EventUIToggleHandler : Component
{
    public required EventUIToggle definedEventUI;
    public required IReadOnlyList<CanvasGroup> compositeCanvasGroups;

    protected override void OnCreate() => AsyncMessageBroker.Default.Subscribe<MsgToggleScreenWithEventUI>(this, async message =>
    {
        if (message.EventUI != definedEventUI) return;
        foreach (var group in compositeCanvasGroups) (group.alpha, group.blocksTouches, group.interactable) = (message.IsOn ? 1 : 0, message.IsOn, message.IsOn);
        await NextFrame;
    });
}
