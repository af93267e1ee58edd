using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Lets the player try a ship in one battle, as strong as it can ever be, and leads back to where that was offered.</summary>
public sealed class ShipDemoController : MonoSingletonGlobalScoped<ShipDemoController>
{
    /// <summary>The story's map that is flown where there is none for trials.</summary>
    public int DemoShipLevel = 19;

    public IMountInfo.MountType CurrentDemoShip { get; private set; }

    public DemoOriginScreen OriginScreen { get; private set; }

    public bool IsNavigateToMountDetail => OriginScreen == DemoOriginScreen.MountDetail;

    static DataManager Player => DataManager.Instance;

    public void PlayDemoLevel(IMountInfo.MountType mountType, DemoOriginScreen originScreen)
    {
        if (GameSetting.IsDemoShip || SceneLoader.Instance.IsUnderWay) return;
        (CurrentDemoShip, OriginScreen, GameSetting.IsDemoShip) = (mountType, originScreen, true);
        var map = ChooseMap();
        Background.Start(WebserviceHelper.Instance.DemoGameStoryMode(Player.storyModeData.currentMapSelected, mountType, (isDone, error, answer) =>
        {
            if (isDone) FlyOut(map, answer!);
            else TellWhyNot(error);
        }));
    }

    /// <summary>The battle is over: shows again what led to it.</summary>
    public async Task ShowOriginalDemoPanel()
    {
        var (ship, origin) = (Player.mountData.GetMountDetail(CurrentDemoShip), OriginScreen);
        (CurrentDemoShip, OriginScreen) = (IMountInfo.MountType.None, DemoOriginScreen.None);
        if (origin == DemoOriginScreen.MountDetail && ship is not null) await UIUpgradeScreen.ShowShipDetail(ship);
        else if (origin != DemoOriginScreen.None) await AsyncMessageBroker.Default.PublishAsync(new DemoReturnScreenMessage(origin));
    }

    MapInfo? ChooseMap()
    {
        var (story, maps) = (Player.storyModeData, GameInformation.instance.mapStoryModeInfo);
        var isTrial = story.currentSelectedMapIsExtra = maps.trialMapInfo is not null;
        var (stage, map) = isTrial ? maps.GetTrialMapStageAndSubIndex() : (StoryModeData.GetStageIndexByMapIndex(DemoShipLevel), StoryModeData.GetSubMapIndexByMapIndex(DemoShipLevel));
        (story.currentStageSelected, story.subCurrentMapSelected) = (stage, map);
        story.currentMapSelected = StoryModeData.GetMapIndexByStageIndexAndSubMapIndex(stage, map);
        return isTrial ? maps.trialMapInfo!.mapInfoData : maps.GetMapInfoData(stage, map);
    }

    static void FlyOut(MapInfo? map, WSStartGameStoryModeResponse answer)
    {
        (Player.startGameTime, Player.startGameDateTime, Player.gameId) = ((float)World.Current.Clock.RealNow, DeviceClock.UtcNow.UtcDateTime, answer.gameId);
        (Player.mainMenuDefaultScreen, Player.battleDefaultTab) = (MainMenuDefaultScene.Home, BattleDefaultTab.Story);
        GameSetting.gamePlayMode = GameSetting.GamePlayMode.StoryMode;
        Player.storyModeData.mapInfoSelected = map;
        SceneLoader.Instance.LoadLevel(Constant.SCENENAME_GamePlay);
        DataManager.ExecuteSave();
        StoredSettings.Save();
    }

    static void TellWhyNot(WSError? error)
    {
        GameSetting.IsDemoShip = false;
        if (error is not null) PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
            .Error("PopupDialog_ErrorPlayDemo", error.message)
            .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, null)
            .Build());
    }
}
