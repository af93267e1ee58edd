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
        if (LiveEvents.Find(screenId) is { IsOpen: false } over) homePanel.OrNull()?.Open(over);
        else if (WayTo(screenId, forceSetTab, callback, optionalParams) is { } way) await LeaveFor(screenId, way);
        // Some names stand for features that are gone.
        else if (screenId != ScreenID.NONE) Toasts.Say(Texts.Get("UI/ComingSoon"), "info");
    }

    Routine? WayTo(ScreenID screenId, bool forceSetTab, Action? callback, IReadOnlyList<object>? optionalParams) => screenId switch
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
        ScreenID.Settings => GoFromHome(static home => home.OnButtonSettingsClicked()),
        ScreenID.EggHatch => GoFromHome(static home => home.ButtonDroneBoxOnClicked()),
        ScreenID.DailyLoginReward => GoFromHome(static home => home.OnButtonDailyLoginClicked()),
        ScreenID.Achievement => GoFromHome(static home => home.OnButtonAchievementClicked()),
        ScreenID.MonthlyCard => GoFromHome(static home => home.OnButtonPremiumCardClicked()),
        ScreenID.StarterPack => GoFromHome(static home => home.ShowInstantStarterPackPopup()),
        // Whoever has an account finds it in the settings.
        ScreenID.AccountLogin => GoFromHome(static home => (ApplicationManager.IsSignedIn ? (Action)home.OnButtonSettingsClicked : home.OnButtonLoginMainMenuClicked)()),
        _ when LiveEvents.Find(screenId) is { } live => GoToLiveEvent(live, callback),
        _ => null,
    };

    /// <summary>Leads to another place. On a tab, the back key brings whoever was about to fly, or looked after his ships and pets, back to that.</summary>
    async Routine LeaveFor(ScreenID screen, Routine way)
    {
        // Nobody loses his place for a door that doesn't open.
        if (WhyClosed(screen) is { } why)
        {
            SayLocked(why);
            return;
        }
        // The menu opens there again after the next battle.
        if (SceneOf(screen) is { } scene) DataManager.Instance.mainMenuDefaultScreen = scene;
        var back = UIUpgradeScreen.Instance is { } upgrades ? upgrades.WayBackHere
            : homePanel.OrNull() is { IsInBattles: true } home && home.battleController.WayBack is { } battles ? () => home.TaskOnBackFromUpgradeScreen(battles)
            : null;
        UIUpgradeScreen.ClearTrackBack();
        await way;
        if (back is not null && !tabBarPanelController.IsInHomeTab) tabBarPanelController.wayBack = back;
    }

    static MainMenuDefaultScene? SceneOf(ScreenID screen) => screen switch
    {
        ScreenID.Home or ScreenID.Settings or ScreenID.EggHatch or ScreenID.DailyLoginReward or ScreenID.Achievement or ScreenID.MonthlyCard or ScreenID.StarterPack
            or ScreenID.AccountLogin => MainMenuDefaultScene.Home,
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

    /// <summary>What the player has to do before he may go there; null if he may.</summary>
    static string? WhyClosed(ScreenID screen)
    {
        var (rules, player) = (GameInformation.instance, DataManager.Instance);
        return screen switch
        {
            ScreenID.BattlePass or ScreenID.Mission => OfTab(UIName.BottomBarBattlePass),
            ScreenID.TreasureHunt when !NotificationFeatureUnlockChecker.IsTreasureHuntUnlocked => rules.NoticeLockedTreasureHunt,
            ScreenID.ShipPatrol when !NotificationFeatureUnlockChecker.IsPatrolUnlocked => rules.NoticeLockedShipPatrol,
            ScreenID.LeaderboardFriend or ScreenID.LeaderboardLeague when !player.HasUnlockedLeagueMode => GameInformation.Get_FeatureLockedByStage_Toast(player.EndlessUnlockStage - 1),
            ScreenID.GoldenTomb when !rules.HasUnlockedGoldenTomb => rules.NoticeLockedGoldenTomb,
            ScreenID.ShipDungeonV2 when !rules.HasUnlockedShipDungeon => rules.NoticeLockedShipDungeon,
            ScreenID.AdStation or ScreenID.AdDailyStreak when !AdStationData.IsUnlocked => GameInformation.Get_FeatureLockedByStage_Toast(rules.AdStationConfig.ConfigUnlockStage),
            ScreenID.AdDailyStreak when player.DailyStreakData is { IsUnlocked: false, Configuration.StageUnlock: var opensAt } =>
                player.storyModeData.currentMap < opensAt ? GameInformation.Get_FeatureLockedByStage_Toast(opensAt) : Texts.Get("Scarf/NotYet"),
            ScreenID.NewbieTraining when !NewbieTrainingStorage.Instance.IsPlayerMeetStage(out var opensAfter) => NewbieTrainingStorage.WhyClosed(opensAfter),
            ScreenID.MonthlyCard when !player.storyModeData.canShowMonthlyCard => GameInformation.Get_FeatureLockedByStage_Toast(rules.monthlyCardIconUnlockStage),
            ScreenID.StarterPack when !player.shopData.CurrentStarterPack.IsActive => Texts.Get("Events/Closed"),
            ScreenID.LuckyWheel when player.playerData.level < rules.luckyWheelUnlockLevel => Texts.Get("UI/RequireLevelLuckyWheelMission", rules.luckyWheelUnlockLevel),
            _ when SceneOf(screen) == MainMenuDefaultScene.Shop => OfTab(UIName.BottomBarShop),
            _ => null,
        };

        static string? OfTab(UIName tab) => UIMainMenuBottomBarController.IsOpen(tab) ? null : UIMainMenuBottomBarController.WhyClosed(tab);
    }
}
