namespace Halvane.Game;

public sealed partial class MainMenuScreenController
{
    /// <summary>Built once the player's data are there.</summary>
    readonly Template home = HomePanelController.Template;

    /// <summary>Stands for what full-screen views cover.</summary>
    static readonly EventUIToggleVisibility Home = new();

    public static readonly Template Scene = new("Scenes/MainMenu", () =>
        Pane(
            TabbarPanelController.Tabs().As(out var tabs),
            TopBarController.Bar().Enters(0, 160).As(out var top),
            Back().Top(150).Hidden().As(out var back),
            Pane().Fill().As(out var screens),
            Pane().Fill().As(out var results))
        .Fill().Holds(StepByStepTutorialController.Template.Build().Need<StepByStepTutorialController>().As(out var tutorial),
            new QueueShowUI(), new EventUIToggleManager { _homeEvent = Home }, new EventUIToggleHandler { definedEventUI = Home, compositeCanvasGroups = [tabs.canvasGroup] })
        .With(new MainMenuScreenController
        {
            levelBar = top, tabBarPanelController = tabs, back = back, screens = screens.Rect, canvasGameOverScreen = results.Rect,
            stepByStepTutorialController = tutorial,
        }));
}
