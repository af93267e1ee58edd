namespace Halvane.Game;

/// <summary>Darkens the screen but for one control, points at that, and waits until it is tapped.</summary>
public sealed class ForcedTutorialController : Component
{
    /// <summary>Called after each tap on the control.</summary>
    public Action? onFocusOnRectClicked;

    /// <summary>
    /// Ends when the player has tapped the control. The tap doesn't reach the control itself: the caller does what it
    /// would have done.
    /// </summary>
    /// <param name="hideOnClick">If not, it stays until <see cref="Hide"/>.</param>
    /// <param name="scale">Of the marked area, beside the control's own size.</param>
    /// <param name="customHeight">How much higher than usual the hand points.</param>
    public Task ShowFocusOnRectTransform(RectTransform rect, bool hideOnClick = true, float scale = 1, float customHeight = 0) => Task.CompletedTask;

    public void Hide() { }
}
