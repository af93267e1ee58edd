using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Lets the player try a ship in one battle, as strong as it can ever be, and leads back to where that was offered.</summary>
public sealed class ShipDemoController : MonoSingletonGlobalScoped<ShipDemoController>
{
    /// <summary>The story's map that is flown where there is none for trials.</summary>
    public int DemoShipLevel = 19;

    public IMountInfo.MountType CurrentDemoShip { get; private set; }

    public DemoOriginScreen OriginScreen { get; private set; }

    /// <summary>What the player left for the flight.</summary>
    WayBack[] waysBack = [];

    public bool IsNavigateToMountDetail => OriginScreen == DemoOriginScreen.MountDetail;

    static DataManager Player => DataManager.Instance;

    /// <summary>Offers a flight with the ship as it will be with all its stars.</summary>
    public void AskToPlay(IMountInfo.MountType mountType, DemoOriginScreen originScreen) => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
        .WithPressBackKeyId("PopupDialog_NoticeDemoMount")
        .WithTitle(Constant.kNotice, ETitlePanelAssetType.Blue)
        .WithMessage(Texts.Get("UI/DEMO_SHIP_MAXIMUM_RANK"))
        .WithButtonRight(Constant.kOk, EButtonAssetType.Yellow, () => PlayDemoLevel(mountType, originScreen))
        .Build());

    public void PlayDemoLevel(IMountInfo.MountType mountType, DemoOriginScreen originScreen)
    {
        if (GameSetting.IsDemoShip || SceneLoader.Instance.IsUnderWay) return;
        (CurrentDemoShip, OriginScreen, GameSetting.IsDemoShip, waysBack) = (mountType, originScreen, true, [.. MainMenuScreenController.instance?.WaysBack ?? []]);
        Player.mainMenuDefaultScreen = MainMenuDefaultScene.Home;
        var maps = GameInformation.instance.mapStoryModeInfo;
        var (isTrial, (stage, place)) = (maps.trialMapInfo is not null, maps.GetTrialMapStageAndSubIndex());
        Battles.Begin(new ShipDemoBattle(mountType)
        {
            Map = isTrial ? StoryModeData.GetMapIndexByStageIndexAndSubMapIndex(stage, place) : DemoShipLevel, IsExtra = isTrial,
        });
    }

    /// <summary>The battle is over: shows again what led to it.</summary>
    public async Task ShowOriginalDemoPanel()
    {
        var (ship, origin) = (Player.mountData.GetMountDetail(CurrentDemoShip), OriginScreen);
        (CurrentDemoShip, OriginScreen) = (IMountInfo.MountType.None, DemoOriginScreen.None);
        if (origin == DemoOriginScreen.None) return;
        if (MainMenuScreenController.instance is { } menu) await menu.ReturnTo(waysBack);
        if (origin == DemoOriginScreen.MountDetail && ship is not null) await UIUpgradeScreen.ShowShipDetail(ship);
        else await AsyncMessageBroker.Default.PublishAsync(new DemoReturnScreenMessage(origin));
    }
}
