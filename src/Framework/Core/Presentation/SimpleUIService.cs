/*
 * Both public ways to show a view meet in one private method, which loads the template, finds the
 * parent, builds the view and attaches it. Each view shown is remembered with its asset reference
 * until Hide releases that asset and destroys the view. A layer's canvas is made when first
 * needed, and again if it has been destroyed.
 */
namespace Halvane.Framework;

/// <summary>Shows views on canvases of their own, which lie over the game's and stay from scene to scene.</summary>
/// <param name="setUpLayer">Fits each new canvas into the game.</param>
public sealed class SimpleUIService(IAssetService assets, ILogService? log = null, Action<UILayer, Canvas>? setUpLayer = null) : IUIService, IUIViewHost
{
    const int BaseSortingOrder = 500, OrdersPerLayer = 10;
    const string Tag = "UI";

    readonly Dictionary<UILayer, Canvas> layers = [];
    readonly Dictionary<SceneObject, AssetRef> shown = [];

    public Task<TView?> ShowAsync<TView>(AssetRef template, UILayer layer, CancellationToken cancellation = default) where TView : Component =>
        ShowAsync<TView>(template, () => GetLayer(layer), cancellation);

    public Task<TView?> ShowInAsync<TView>(AssetRef template, RectTransform parent, CancellationToken cancellation = default) where TView : Component =>
        ShowAsync<TView>(template, () => parent.SceneObject, cancellation);

    public void Hide(Component view)
    {
        if (view == null) return;
        // A view that has no entry here was not shown by this service or is hidden already, so no
        // asset is released for it.
        if (shown.Remove(view.SceneObject, out var template)) assets.Release(template);
        view.SceneObject.Destroy();
    }

    /// <summary>Only logs it: the framework has no toasts.</summary>
    public void ShowMessage(string? text)
    {
        if (!string.IsNullOrEmpty(text)) log?.Info(Tag, text);
    }

    /// <summary>
    /// The parent comes as a function so that it is looked up, and a layer made, only once the
    /// template has loaded.
    /// </summary>
    async Task<TView?> ShowAsync<TView>(AssetRef reference, Func<SceneObject> findParent, CancellationToken cancellation) where TView : Component
    {
        if (await assets.LoadAsync(reference, cancellation) is not { } template)
        {
            log?.Error(Tag, $"Cannot load {reference}");
            return null;
        }
        // Whoever asked for it may have closed the parent meanwhile.
        var parent = findParent();
        if (!parent.IsDestroyed)
        {
            var made = template.Build();
            if (made.Get<TView>() is { } view)
            {
                shown.Add(made, reference);
                parent.Add(made);
                return view;
            }
            log?.Error(Tag, $"{reference} has no {typeof(TView).Name}");
        }
        // Without a parent or the wanted component no view is recorded, so Hide could not release
        // this asset later.
        assets.Release(reference);
        return null;
    }

    SceneObject GetLayer(UILayer layer)
    {
        if (layers.GetValueOrDefault(layer) is { IsDestroyed: false } known) return known.SceneObject;
        var rect = new RectTransform { Pivot = default };
        rect.Pin(1, 0, 0);
        // Steps of ten keep the order of the enum: Screen gets 500, Popup 510, Toast 530.
        var canvas = layers[layer] = new(BaseSortingOrder + OrdersPerLayer * (int)layer);
        var ground = EngineHost.Get().Add(new SceneObject(rect, $"Layer {layer}") { canvas });
        // The canvas is stored and attached by now, so a failing callback is only logged and the
        // layer is used as it is.
        try
        {
            setUpLayer?.Invoke(layer, canvas);
        }
        catch (Exception failure)
        {
            log?.Exception(Tag, failure);
        }
        return ground;
    }
}
