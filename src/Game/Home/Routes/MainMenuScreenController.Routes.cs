namespace Halvane.Game;

// Brings any screen of the game to the front.
public partial class MainMenuScreenController
{
    /// <summary>Leads there, whatever becomes of the caller.</summary>
    /// <param name="callback">Called when a ship's screen or the event of the threads is reached.</param>
    /// <param name="_params">For ships: where the player comes from, and the ship; see <see cref="GoToMountDetail"/>.</param>
    public void GoToScreen(ScreenID screenId, bool forceSetTab = false, Action? callback = null, IReadOnlyList<object>? _params = null) =>
        Background.Start(RoutineGoToScreen(screenId, forceSetTab, callback, _params));

    /// <summary>The same for those who wait until the player is there.</summary>
    public async Routine RoutineGoToScreen(ScreenID screenId, bool forceSetTab = false, Action? callback = null, IReadOnlyList<object>? optionalParams = null)
    {
        // Nobody loses his place for a door that doesn't open.
        if (SceneOf(screenId) == MainMenuDefaultScene.Shop && !UIMainMenuBottomBarController.IsOpen(UIName.BottomBarShop))
        {
            SayLocked(UIMainMenuBottomBarController.WhyClosed(UIName.BottomBarShop));
            return;
        }
        // The menu opens there again after the next battle.
        if (SceneOf(screenId) is { } scene) DataManager.Instance.mainMenuDefaultScreen = scene;
        await LeaveFor(() => screenId switch
        {
            ScreenID.Home => GoToHomeIfNeeded(),
            ScreenID.PellitDetail => GoToMountDetail(callback, optionalParams),
            ScreenID.PellitDetailSkill => GoToMountDetailSkill(),
            ScreenID.PellitDetailEquipment => GoToMountDetailEquipment(),
            ScreenID.PetList => GoToPetList(),
            ScreenID.Mosslingdex => GoToMosslingDex(),
            ScreenID.MountViewMode => GoToMountViewMode(optionalParams),

            ScreenID.Shop => GoToShop(),
            ScreenID.ShopSoulstone => GoToSoulstoneShop(forceSetTab),
            ScreenID.ShopSoulStoneEvolveScreen => GoToSoulstoneShopFromEvolveScreen(),
            ScreenID.ShopPet => GoToPetShop(),
            ScreenID.ShopEquipment => GoToEquipmentShop(),
            ScreenID.ShopGacha => GoToGachaShop(),
            ScreenID.ShopFreeGacha => GoToFreeGachaShop(),
            ScreenID.ShopRateUpMountBanner => GoToRateUpGachaShop(),
            ScreenID.ShopPersonalizedMountBanner => GoToPersonalizedGachaShop(),
            ScreenID.CashShop => GoToCashShop(),

            ScreenID.LeaderboardFriend => GoToLeaderboardFriend(),
            ScreenID.LeaderboardLeague => GoToLeaderboardLeague(),
            ScreenID.GoldenTomb => GoToGoldenTomb(),
            ScreenID.ShipDungeonV2 => GoToShipDungeon(afterGameplay: false),
            ScreenID.StoryMode => GoToStoryMode(),
            ScreenID.LuckyWheel => GoToLuckyWheel(),
            ScreenID.AdStation => GoToAdStation(),
            ScreenID.AdDailyStreak => GoToAdStation(isScarf: true),
            ScreenID.NewbieTraining => GoToFlightSchool(),

            ScreenID.TreasureHunt => GoToTreasureHuntIfNeeded(),
            ScreenID.ShipPatrol => GoToShipPatrolIfNeeded(),
            ScreenID.BattlePass => GoToBattlePass(forceOpenTabReward: true),
            ScreenID.Mission => GoToMission(),
            ScreenID.Settings => GoToSettings(),
            ScreenID.EggHatch => GoToTimeBox(),
            _ when LiveEvents.Find(screenId) is { } live => GoToLiveEvent(live, callback),
            _ => SayWhyNot(screenId),
        });
    }

    /// <summary>Leads to another place. On a tab, the back key brings whoever was about to fly, or looked after his ships and pets, back to that.</summary>
    async Routine LeaveFor(Func<Routine> go)
    {
        var back = UIUpgradeScreen.Instance is { } upgrades ? upgrades.WayBackHere
            : homePanel.OrNull() is { IsInBattles: true } home && home.battleController.WayBack is { } battles ? () => home.TaskOnBackFromUpgradeScreen(battles)
            : null;
        UIUpgradeScreen.ClearTrackBack();
        await go();
        if (back is not null && !tabBarPanelController.IsInHomeTab) tabBarPanelController.wayBack = back;
    }

    static MainMenuDefaultScene? SceneOf(ScreenID screen) => screen switch
    {
        ScreenID.Home or ScreenID.Settings or ScreenID.EggHatch => MainMenuDefaultScene.Home,
        ScreenID.PellitDetail or ScreenID.PellitDetailSkill or ScreenID.PellitDetailEquipment or ScreenID.PetList or ScreenID.Mosslingdex
            or ScreenID.MountViewMode => MainMenuDefaultScene.UpgradeScreen,
        ScreenID.Shop or ScreenID.ShopSoulstone or ScreenID.ShopSoulStoneEvolveScreen or ScreenID.ShopPet or ScreenID.ShopEquipment or ScreenID.ShopGacha
            or ScreenID.ShopFreeGacha or ScreenID.ShopRateUpMountBanner or ScreenID.ShopPersonalizedMountBanner or ScreenID.CashShop => MainMenuDefaultScene.Shop,
        ScreenID.LeaderboardFriend or ScreenID.LeaderboardLeague => MainMenuDefaultScene.Endless,
        ScreenID.GoldenTomb => MainMenuDefaultScene.GoldenTomb,
        ScreenID.ShipDungeonV2 => MainMenuDefaultScene.ShipDungeon,
        ScreenID.StoryMode or ScreenID.LuckyWheel or ScreenID.AdStation or ScreenID.NewbieTraining => MainMenuDefaultScene.Story,
        ScreenID.TreasureHunt or ScreenID.ShipPatrol => MainMenuDefaultScene.Treasure,
        ScreenID.BattlePass or ScreenID.Mission => MainMenuDefaultScene.BattlePass,
        _ => null,
    };

    /// <summary>Screens that only their own features open.</summary>
    static async Routine SayWhyNot(ScreenID screen)
    {
        if (screen != ScreenID.NONE) Toasts.Say(Texts.Get("UI/ComingSoon"), "info");
    }
}
