namespace Halvane.Game;

/// <summary>
/// Something that a control announces without knowing who reacts. A template makes one and hands its
/// <see cref="PostEvent"/> to the control.
/// </summary>
public abstract class BaseScriptableObjectEvent
{
    public abstract void PostEvent();
}
