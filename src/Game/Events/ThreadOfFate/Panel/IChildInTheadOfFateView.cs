namespace Halvane.Game;

/// <summary>What a tab of the thread of fate shows. It is made when the player first looks at it, and stays as long as the event's screen.</summary>
public abstract class IChildInTheadOfFateView : ScreenPart
{
    /// <summary>The room that the event's title leaves above, and the tabs below.</summary>
    public const float Top = 354, Bottom = 182;

    /// <summary>What it stands in, and what leads to the other tabs.</summary>
    protected PanelThreadOfFadeView Panel { get; private set; } = null!;

    public abstract ThreadOfFateTabNavigationType TabType { get; }

    public void Bind(PanelThreadOfFadeView panel) => Panel = panel;

    /// <summary>The player looks at it, with whatever has changed since he did last.</summary>
    public virtual void Show() => SceneObject.Activate();

    public virtual void Hide() => SceneObject.Deactivate();

    /// <summary>It may have other news now.</summary>
    protected void SendRefreshNoticeRequest() => Panel.RefreshNotificationBadge(TabType);
}
