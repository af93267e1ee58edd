using Halvane.Engine.Screens;
using Halvane.Framework;

namespace Halvane.Game.Debug.Sandbox;

/// <summary>Shows pages over the panel that opened them, and under the popups that they open themselves.</summary>
sealed class SandboxScreens(IAssetService assets, ILogService log) : IUIService, IUIViewHost
{
    readonly SimpleUIService views = new(assets, log);

    public Task<TView?> ShowAsync<TView>(AssetRef template, UILayer layer, CancellationToken cancellation = default) where TView : Component =>
        ShowInAsync<TView>(template, (RectTransform)Screens.Current.On(Layer.Popup).Transform, cancellation);

    public Task<TView?> ShowInAsync<TView>(AssetRef template, RectTransform parent, CancellationToken cancellation = default) where TView : Component =>
        views.ShowInAsync<TView>(template, parent, cancellation);

    public void Hide(Component view) => views.Hide(view);

    public void ShowMessage(string? text)
    {
        if (!string.IsNullOrEmpty(text)) Toasts.Say(text);
    }
}
