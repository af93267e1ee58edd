namespace Halvane.Tests;

/// <summary>The main menu of a player who has come some way, with nothing left to be explained to him.</summary>
public abstract class MenuScreens : PlayerScreens
{
    protected static MainMenuScreenController Menu => MainMenuScreenController.instance!;

    protected void Enter(int map, int level = 1)
    {
        DataManager.Instance.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
        // Whoever comes back to Flight School is shown his progress, and can't leave meanwhile.
        DataManager.Instance.storyModeData.currentMap = NewbieTrainingStorage.Instance.Data.LastSeenStage = map;
        DataManager.Instance.needShowEndlessModeTutorial = false;
        Purse.level = level;
        foreach (var feature in Enum.GetValues<NotificationFeatureUnlock.FeatureType>())
            if (map > 0 && feature != NotificationFeatureUnlock.FeatureType.NewbieTraining) StoredSettings.SetInt(NotificationFeatureUnlockChecker.KeyOf(feature), 1);
        Scenes.Current.Load("MainMenu");
        for (var frame = 0; frame < 300 && MainMenuScreenController.instance is not { canShowScene: true }; frame++) screens.Frame();
        screens.Run(1);
    }
}
