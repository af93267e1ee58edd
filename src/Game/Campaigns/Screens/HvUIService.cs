using Halvane.Engine.Screens;
using Halvane.Framework;

namespace Halvane.Game;

/// <summary>
/// Shows the pages of campaigns where the menu shows all screens that cover it, and lets the menu rest meanwhile. What is said
/// during a battle, or before the menu is there, waits until the player has eyes for it.
/// </summary>
public sealed class HvUIService(IAssetService assets, ILogService? log = null) : IUIService, IUIViewHost
{
    const float HeldMessageDelay = 1;

    readonly SimpleUIService layers = new(assets, log);
    readonly HashSet<Component> shown = [];
    readonly List<string> heldMessages = [];

    public bool HasShownView => shown.Any(static view => view is { IsDestroyed: false, IsActive: true });

    static bool IsInMainMenu => MainMenuScreenController.instance is { canShowScene: true } && !SceneLoader.Instance.IsUnderWay;

    /// <summary>He looks at a campaign, or at a menu where nothing lies over it or is about to.</summary>
    bool HasEyes => IsInMainMenu && (HasShownView || HeadUpNotification.CanSpawnView && !QueueShowUI.IsUnderWay);

    public async Task<TView?> ShowAsync<TView>(AssetRef template, UILayer layer, CancellationToken cancellation = default) where TView : Component
    {
        var menu = MainMenuScreenController.instance.OrNull();
        var view = menu is null ? await layers.ShowAsync<TView>(template, layer, cancellation) : await layers.ShowInAsync<TView>(template, menu.screens, cancellation);
        if (view is null) return null;
        shown.Add(view);
        menu?.WillShowPopUp();
        return view;
    }

    public Task<TView?> ShowInAsync<TView>(AssetRef template, RectTransform parent, CancellationToken cancellation = default) where TView : Component =>
        layers.ShowInAsync<TView>(template, parent, cancellation);

    public void Hide(Component view)
    {
        var wasScreen = shown.Remove(view);
        layers.Hide(view);
        if (wasScreen) ExceptionLogger.Guard(static () => MainMenuScreenController.instance.OrNull()?.DidHidePopUp());
    }

    public void ShowMessage(string? text)
    {
        if (string.IsNullOrEmpty(text)) return;
        // News may come when the player has only just arrived, and the daily gift is about to cover them.
        if (IsInMainMenu && (HasShownView || QueueShowUI.IsAnythingOpen || !QueueShowUI.IsUnderWay))
        {
            Toasts.Say(text);
            return;
        }
        heldMessages.Add(text);
        if (heldMessages.Count == 1) ShowHeldMessages().Forget();
    }

    async Task ShowHeldMessages()
    {
        do
        {
            await Wait.Until(() => HasEyes);
            await Wait.RealSeconds(HeldMessageDelay);
        }
        while (!HasEyes);
        Toasts.Say(string.Join('\n', heldMessages));
        heldMessages.Clear();
    }
}
