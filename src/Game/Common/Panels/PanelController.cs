namespace Halvane.Game;

/// <summary>
/// A full-screen part of the menus. It hears when it is about to appear and when it has, when it is about to go and when it
/// has, and passes that on to the panels in it. Those who override one of these call the base first.
/// </summary>
public partial class PanelController : ScreenPart
{
    sealed class Front
    {
        public PanelController? Panel;
    }

    /// <summary>Heard after the panel and all in it.</summary>
    public Action? onPanelWillAppear, onPanelDidAppear, onPanelWillDissappear, onPanelDidDissappear;

    /// <summary>The stack that holds it, if one does.</summary>
    public PanelNavigationController? panelNavigationController;

    /// <summary>They hear all that this one hears.</summary>
    public List<PanelController> childPanelControllers = [];

    /// <summary>From the moment that it stands there until it begins to go.</summary>
    public bool isVisible { get; private set; }

    public float fadeTime = 0.5f;

    /// <summary>Panels stand there all the time, so they say when they are looked at.</summary>
    public FeatureVisit? visit;

    /// <summary>The panel that last said that the player is on it.</summary>
    public static PanelController? CurrentPanel
    {
        get => World.Current.Only<Front>().Panel.OrNull();
        set => World.Current.Only<Front>().Panel = value;
    }

    public CanvasGroup canvasGroup => field ??= Get<CanvasGroup>() ?? SceneObject.Add(new CanvasGroup());

    public virtual void PanelWillAppear()
    {
        if (visit is not null) visit.Enabled = true;
        Tell(static panel => panel.PanelWillAppear(), onPanelWillAppear);
    }

    public virtual void PanelDidAppear()
    {
        isVisible = true;
        Tell(static panel => panel.PanelDidAppear(), onPanelDidAppear);
    }

    public virtual void PanelWillDisappear()
    {
        isVisible = false;
        if (visit is not null) visit.Enabled = false;
        Tell(static panel => panel.PanelWillDisappear(), onPanelWillDissappear);
    }

    public virtual void PanelDidDisappear() => Tell(static panel => panel.PanelDidDisappear(), onPanelDidDissappear);

    void Tell(Action<PanelController> what, Action? heard)
    {
        if (presentedPanel.OrNull() is { } presented) what(presented);
        foreach (var child in childPanelControllers.ToArray())
            if (child != null) what(child);
        heard?.Invoke();
    }
}
