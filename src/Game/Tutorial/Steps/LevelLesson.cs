namespace Halvane.Game;

/// <summary>After the first fall the hand shows where the gold goes: from the map home, to the ship, and to its next level. Whoever taps elsewhere is free.</summary>
static class LevelLesson
{
    /// <param name="back">What leads home from the map.</param>
    public static async Task Show(RectTransform back)
    {
        if (Marks.GrowingShip is not { IsCanLevelUp: true } || StepByStepTutorialController.Instance.OrNull() is not { } guide || MainMenuScreenController.instance is not { } menu) return;
        guide.ShowTutorial();
        try
        {
            if (!await guide.TaskPointAt(back, "Tutorial/TapHome")) return;
            await menu.GoToHomeIfNeeded();
            // The way that he was shown first. The button beside the ship leads there, too.
            if (HomePanelController.Instance is not { } home || !await guide.TaskPointAt(home.island.ship.Rect, scale: TutorialDataByStep.ShipScale)) return;
            await home.TaskOpenUpgradeScreen(UIUpgradeScreen.EUpgradeScreenTab.Vazaruda);
            if (UIUpgradeScreen.Instance?.MountDetail.statsController.buttonFeed is { } feed && await guide.TaskPointAt(feed.Rect, "Tutorial/TapNextLevel")) feed.Tapped!();
        }
        finally
        {
            if (!guide.IsDestroyed) guide.HideTutorial();
        }
    }
}
