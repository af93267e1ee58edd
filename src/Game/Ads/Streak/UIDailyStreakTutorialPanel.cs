namespace Halvane.Game;

/// <summary>Shows a player who meets the scarf for the first time how its presents are chosen.</summary>
public static class UIDailyStreakTutorialPanel
{
    /// <summary>Darkens all but a control until it is tapped.</summary>
    /// <param name="owner">The lesson ends with it, as when the back key closes it.</param>
    /// <returns>Whether the player has tapped.</returns>
    public static async Task<bool> Show(Component owner, RectTransform target, string instruction)
    {
        var mask = ForcedTutorialController.Mask(out var lesson);
        Screens.Current.On(Layer.Popup).Add(mask.SceneObject);
        var isTapped = false;
        using (owner.Lifetime.Register(() => mask.OrNull()?.SceneObject.Destroy()))
        {
            (lesson.hint, lesson.onFocusOnRectClicked) = (instruction, () => isTapped = true);
            await lesson.ShowFocusOnRectTransform(target);
        }
        mask.OrNull()?.SceneObject.Destroy();
        return isTapped;
    }
}
