namespace Halvane.Game;

// The ways to the other modes. Each is announced once when it has opened; until then it looks locked.
public sealed partial class UIStoryMode_Controller
{
    const string DungeonKey = "IS_UNLOCK_DUNGEON", GoldenTombKey = "IS_UNLOCK_TOT";

    static readonly Vector2 BadgeOffset = new(-5, -8);

    public required BattleButtonController btnArcade, btnTrials, btnDungeon;

    NotificationFeatureUnlock Notice => field ??= SceneObject.Add(new NotificationFeatureUnlock());

    static GameInformation Rules => GameInformation.instance;

    static bool HasNewsOfLeague => DataManager.Instance.CanShowNoticeBadgeLeagueMode && DataManager.Instance.needShowEndlessModeTutorial;

    void ListenToModeButtons()
    {
        btnArcade.MainButton.Tapped = OnClickButtonEndlessMode;
        btnTrials.MainButton.Tapped = OnClickButtonTowerMode;
        btnDungeon.MainButton.Tapped = OnClickButtonDungeonMode;
        btnArcade.MainButton.Refused = OnLockedArcadeClicked;
        btnTrials.MainButton.Refused = OnLockedGoldenTombClicked;
        btnDungeon.MainButton.Refused = OnLockedDungeonClicked;
    }

    /// <summary>Shows which other modes are open, and what is new there.</summary>
    public void UpdateStateGameplayModeButtons()
    {
        Set(btnArcade, ScreenID.LeaderboardLeague, DataManager.Instance.HasUnlockedLeagueMode, HasNewsOfLeague);
        Set(btnDungeon, ScreenID.ShipDungeonV2, IsAnnounced(DungeonKey), StorageHelper.Instance.GetStorage<ShipDungeonV2Storage>() is { Data._hasOpened: false });
        Set(btnTrials, ScreenID.GoldenTomb, IsAnnounced(GoldenTombKey), StorageHelper.Instance.GetStorage<GoldenTombStorage>() is { Data.HaveDailyRewardsToClaim: true });
    }

    /// <summary>Whether a mode has opened, announced or not.</summary>
    public static bool IsAnyJustUnlockedGameplayMode() => Rules.HasUnlockedShipDungeon || Rules.HasUnlockedGoldenTomb;

    /// <summary>Announces what has opened, one mode after the other.</summary>
    public async Task CheckAndShowGameplayMode()
    {
        await Announce(btnDungeon, ScreenID.ShipDungeonV2, DungeonKey, Rules.HasUnlockedShipDungeon, NotificationFeatureUnlock.FeatureType.Dungeon, hasNewsThen: false);
        await Announce(btnTrials, ScreenID.GoldenTomb, GoldenTombKey, Rules.HasUnlockedGoldenTomb, NotificationFeatureUnlock.FeatureType.GoldenTomb, hasNewsThen: true);
    }

    async Task Announce(BattleButtonController button, ScreenID mode, string key, bool isOpen, NotificationFeatureUnlock.FeatureType feature, bool hasNewsThen)
    {
        if (IsAnnounced(key) || !isOpen) return;
        await Notice.TaskCheckAndShow(feature, button.SceneObject);
        await button.PlayUnlockAnimation();
        Set(button, mode, isOpen: true, hasNewsThen);
    }

    static bool IsAnnounced(string key) => StoredSettings.GetInt(key) == 1;

    static void Set(BattleButtonController button, ScreenID mode, bool isOpen, bool hasNews)
    {
        button.SetTabState(isOpen ? BattleButtonController.State.Highlighted : BattleButtonController.State.Normal);
        if (!isOpen) return;
        FeatureAnalyticManager.CheckLogFirstShow(mode);
        MessageBroker.Default.Publish(new MsgRequestShowNoticeBadge(button.MainButton.Rect, NoticeBadgeType.Red) { Offset = BadgeOffset, IsHidePrevious = true, CanShow = hasNews });
    }

    // The hub reads 1 as the league.
    void OnClickButtonEndlessMode() => Open(BattleController.Tab.Adventure);

    void OnClickButtonTowerMode() => Open(BattleController.Tab.Trial);

    void OnClickButtonDungeonMode() => Open(BattleController.Tab.Dungeon);

    static void Open(BattleController.Tab tab)
    {
        BackendServices.LogCrashReport();
        AsyncMessageBroker.Default.PublishAsync(new MsgRequestTogglePanelBattleMode(tab)).Forget();
    }

    public static void OnLockedArcadeClicked() => Toasts.Say(GameInformation.Get_FeatureLockedByStage_Toast(DataManager.Instance.EndlessUnlockStage - 1), "lock");

    public static void OnLockedGoldenTombClicked() => Toasts.Say(Rules.NoticeLockedGoldenTomb, "lock");

    public static void OnLockedDungeonClicked() => Toasts.Say(Rules.NoticeLockedShipDungeon, "lock");
}
