namespace Halvane.Framework;

/// <summary>What a view lies on, from bottom to top.</summary>
public enum UILayer { Screen, Popup, Overlay, Toast }

/// <summary>Shows the views of modules.</summary>
public interface IUIService
{
    /// <summary>Gives the component that runs the new view, or nothing if the template can't be had or has no such component.</summary>
    Task<TView?> ShowAsync<TView>(AssetRef template, UILayer layer, CancellationToken cancellation = default) where TView : Component;

    void Hide(Component view);

    /// <summary>Says something in passing.</summary>
    void ShowMessage(string? text);
}

/// <summary>A UI service that can also put a view inside another one.</summary>
public interface IUIViewHost
{
    Task<TView?> ShowInAsync<TView>(AssetRef template, RectTransform parent, CancellationToken cancellation = default) where TView : Component;
}
