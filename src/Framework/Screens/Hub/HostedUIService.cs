namespace Halvane.Framework;

/// <summary>Puts the first view of a module into the hub of its campaign; the others come up as usual. The module doesn't notice.</summary>
sealed class HostedUIService(IUIService outer, RectTransform host) : IUIService
{
    bool isMainShown;

    public ModuleView? MainView { get; private set; }

    public Action? MainViewShown;

    public async Task<TView?> ShowAsync<TView>(AssetRef template, UILayer layer, CancellationToken cancellation = default) where TView : Component
    {
        if (isMainShown || outer is not IUIViewHost inside || host.SceneObject.IsDestroyed) return await outer.ShowAsync<TView>(template, layer, cancellation);
        isMainShown = true;
        var view = await inside.ShowInAsync<TView>(template, host, cancellation);
        MainView = view as ModuleView;
        MainViewShown?.Invoke();
        return view;
    }

    public void Hide(Component view)
    {
        if (view == MainView) MainView = null;
        outer.Hide(view);
    }

    public void ShowMessage(string? text) => outer.ShowMessage(text);
}
