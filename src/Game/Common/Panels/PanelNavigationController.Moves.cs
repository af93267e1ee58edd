namespace Halvane.Game;

// The ways from panel to panel.
public sealed partial class PanelNavigationController
{
    /// <summary>Lies over everything while panels move, and takes the touches.</summary>
    Pane? mask;

    Tween slide;

    /// <summary>Slides a panel in over the last one; one that was deeper in the stack comes to its top.</summary>
    public void pushPanelController(PanelController panel, bool animated, Action? callback = null)
    {
        slide.Complete();
        var before = topPanel;
        if (panel == before) return;
        if (panels.Contains(panel)) RemoveChildPanel(panel);
        AddChildPanel(panel);
        panel.canvasGroup.alpha = 1;
        willMoveToPanelController?.Invoke(this, panel);
        panel.PanelWillAppear();
        before?.PanelWillDisappear();
        if (animated)
        {
            before?.FadeOut(navigationTime);
            panel.Rect.Shift = new(Rect.Size.X, 0);
            Slide(panel, 0, Arrive);
        }
        else Arrive();

        void Arrive()
        {
            panel.PanelDidAppear();
            if (before is not null)
            {
                before.EndFade();
                before.PanelDidDisappear();
                before.SceneObject.Deactivate();
            }
            callback?.Invoke();
            didMoveToPanelController?.Invoke(this, panel);
        }
    }

    /// <summary>Slides the last panel out.</summary>
    public void PopPanelController(bool animated, Action? callback = null)
    {
        slide.Complete();
        if (panels is not [.., var next, var top])
        {
            Log.Warn(panels is [] ? "Can't PopPanelController, Top Panel is null" : "Can't PopPanelController, This is the roor Panel");
            return;
        }
        next.SceneObject.Activate();
        top.PanelWillDisappear();
        next.PanelWillAppear();
        willMoveToPanelController?.Invoke(this, next);
        if (animated)
        {
            next.FadeIn(navigationTime);
            Slide(top, 1.5f * Rect.Size.X, Arrive);
        }
        else
        {
            next.canvasGroup.alpha = 1;
            Arrive();
        }

        void Arrive()
        {
            next.EndFade();
            top.PanelDidDisappear();
            next.PanelDidAppear();
            Drop(top);
            callback?.Invoke();
            didMoveToPanelController?.Invoke(this, next);
        }
    }

    /// <summary>Goes back to a panel of the stack. Those between hear nothing: they were not seen.</summary>
    public void PopToPanelController(PanelController? panel, bool animated, Action? callback = null)
    {
        slide.Complete();
        if (panel is null || !panels.Contains(panel))
        {
            Log.Warn(panel is null ? "Can't PopToPanelController,  destinatioPanel is null" : "Can't PopToPanelController, I do not contain this panel");
            return;
        }
        if (panel == topPanel) return;
        while (nextToTopPanel != panel) Drop(nextToTopPanel!);
        PopPanelController(animated, callback);
    }

    void Drop(PanelController panel)
    {
        RemoveChildPanel(panel);
        panel.Rect.Shift = default;
        if (autoDestroyPopedPanel) panel.SceneObject.Destroy();
        else panel.SceneObject.Deactivate();
    }

    void Slide(PanelController panel, float to, Action then)
    {
        mask ??= Make();
        mask.SceneObject.Activate();
        mask.SceneObject.Index = int.MaxValue;
        slide = panel.Rect.ShiftTo(new(to, 0), navigationTime).Ease(Ease.OutQuint).Then(() =>
        {
            mask.SceneObject.Deactivate();
            then();
        });

        Pane Make()
        {
            var made = Pane(new TouchArea()).Fill();
            SceneObject.Add(made.SceneObject);
            return made;
        }
    }
}
