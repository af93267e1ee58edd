namespace Halvane.Game;

/// <summary>Keeps the full-screen views that lie over one another, so that only the top one is drawn and touched.</summary>
public sealed class EventUIToggleManager : MonoSingletonSceneScoped<EventUIToggleManager>
{
    /// <summary>Stands for the home screen, which lies under all of them.</summary>
    public required EventUIToggle _homeEvent;

    public bool IsAtHomeEventUI => true;
}
