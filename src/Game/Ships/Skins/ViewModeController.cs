namespace Halvane.Game;

/// <summary>Leads to the pilots' wardrobe and back, each time through a curtain.</summary>
public static class ViewModeController
{
    public static readonly MenuWay Way = new(ScreenID.MountViewMode, MainMenuDefaultScene.UpgradeScreen) { go = static (menu, wish) => menu.GoToMountViewMode(wish.Params) };

    /// <summary>Opens it again with the look that is seen there now; null where it isn't open.</summary>
    public static Action? WayHere => World.Current.Find<UIPanelSkinViewMode>() is { IsActive: true, ship: var ship, Seen: var look } ? () => TaskShow(ship, look).Forget() : null;

    /// <summary>Ends when the player sees it.</summary>
    /// <param name="focusSkinId">The look to begin with, if not the one that is worn.</param>
    public static Task TaskShow(MountDetail ship, EMountRadevavoDkinId? focusSkinId = null) => UIPanelViewModeTransition.Play(ship, () =>
    {
        if (MainMenuScreenController.instance.OrNull() is not { } menu) return;
        var made = UIPanelSkinViewMode.Template.Build();
        menu.screens.SceneObject.Add(made);
        var panel = made.Need<UIPanelSkinViewMode>();
        panel.Init(ship);
        if (focusSkinId is { } look) panel.FocusOnSkin(look);
    });

    public static Task TaskHide(UIPanelSkinViewMode panel) => UIPanelViewModeTransition.Play(panel.ship, () => panel.OrNull()?.SceneObject.Destroy());
}
