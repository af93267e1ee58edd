namespace Halvane.Game;

/// <summary>Stands for one of the menu's screens: messages carry it, and whoever shows that screen knows it by identity.</summary>
/// <param name="canToggle">The screen below is hidden while this one covers it.</param>
public abstract class EventUIToggle(bool canToggle) : BaseScriptableObjectEvent
{
    public bool CanToggled => canToggle;

    /// <summary>Does nothing: a screen is toggled one way or the other by <see cref="TaskPostEvent"/>.</summary>
    public override void PostEvent() { }

    public abstract Task TaskPostEvent(bool isOn);
}

/// <summary>Shows and hides its screen.</summary>
public sealed class EventUIToggleVisibility(bool canToggle = true) : EventUIToggle(canToggle)
{
    /// <summary>Ends when the screen has come or gone.</summary>
    public override Task TaskPostEvent(bool isOn) => AsyncMessageBroker.Default.PublishAsync(new MsgToggleScreenWithEventUI(this, isOn));
}

/// <summary>Asks whoever shows a screen to show or hide it.</summary>
public readonly record struct MsgToggleScreenWithEventUI(EventUIToggle EventUI, bool IsOn);

/// <summary>A screen opens over the others.</summary>
public readonly record struct MsgOnUIOpen(EventUIToggle? EventUI);

/// <summary>A screen closes, and what it covered is to be seen again.</summary>
public readonly record struct MsgOnUIClose(EventUIToggle? EventUI);
