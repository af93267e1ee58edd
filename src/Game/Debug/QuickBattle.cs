using Halvane.Game.Battle;

namespace Halvane.Game.Debug;

/// <summary>Flies out without the menus that usually lead to a battle.</summary>
public static class QuickBattle
{
    /// <param name="map">Counted from 1 through the whole story.</param>
    public static void Story(int map)
    {
        var player = DataManager.Instance;
        var story = player.storyModeData;
        // Somebody who comes this way does not want to be led by the hand.
        player.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
        Dialogue_Manager.TaskRestore(int.MaxValue);
        (story.currentMapSelected, story.lastMapSelected, story.currentSelectedMapIsExtra) = (map - 1, map - 1, false);
        (story.currentStageSelected, story.subCurrentMapSelected) = StoryModeData.GetStageAndSubMapIndexFromMapIndex(map - 1);
        story.mapInfoSelected = GameInformation.instance.mapStoryModeInfo.GetMapInfoData(story.currentStageSelected, story.subCurrentMapSelected)
            ?? throw new ArgumentException($"The story has no map {map}.");
        GameSetting.gamePlayMode = GameSetting.GamePlayMode.StoryMode;
        (player.startGameTime, player.startGameDateTime) = ((float)World.Current.Clock.RealNow, DeviceClock.UtcNow.UtcDateTime);
        WebserviceHelper.Instance.StartGameStoryMode(story.currentMapSelected, needGetFriendList: false, (isDone, _, answer) =>
        {
            if (!isDone) return;
            player.gameId = answer!.gameId;
            SceneLoader.Instance.LoadLevel("GamePlay");
        });
    }

    /// <param name="floor">Counted from 1.</param>
    public static void Tomb(int floor)
    {
        DataManager.Instance.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
        StorageHelper.Instance.GetStorage<GoldenTombStorage>()!.Data.ValidateData(isForced: false);
        Battles.Begin(new GoldenTombBattle { Floor = floor - 1 });
    }

    /// <param name="stage">Counted from 1, of the current ship's dungeon.</param>
    public static void Dungeon(int stage)
    {
        DataManager.Instance.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
        var dungeon = ShipDungeonV2Storage.Instance;
        dungeon.ValidateData();
        dungeon.Select(DataManager.Instance.mountData.currentMountDetail.mountType);
        dungeon.Data.CurrentDungeonStageIndex = dungeon.Data.LastDungeonStageIndex = stage - 1;
        UIShipDungeonV2_Controller.Play();
    }

    /// <summary>A run in the league, from where eggs come.</summary>
    public static void League()
    {
        var player = DataManager.Instance;
        player.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
        GameSetting.gamePlayMode = GameSetting.GamePlayMode.Endless;
        (player.startGameTime, player.startGameDateTime) = ((float)World.Current.Clock.RealNow, DeviceClock.UtcNow.UtcDateTime);
        WebserviceHelper.Instance.StartGame("", (isDone, _, answer) =>
        {
            if (!isDone) return;
            player.gameId = answer!.gameId;
            SceneLoader.Instance.LoadLevel("GamePlay");
        });
    }
}
