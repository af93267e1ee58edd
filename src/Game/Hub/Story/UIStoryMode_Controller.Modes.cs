using static Halvane.Game.NotificationFeatureUnlock;
using static Halvane.Game.NotificationFeatureUnlockChecker;

namespace Halvane.Game;

// The ways to the other modes. Each is announced once when it has opened; until then it looks locked.
public sealed partial class UIStoryMode_Controller
{
    static readonly Vector2 BadgeOffset = new(-5, -8);

    public required BattleButtonController btnArcade, btnTrials, btnDungeon;

    NotificationFeatureUnlock Notice => field ??= SceneObject.Add(new NotificationFeatureUnlock());

    static GameInformation Rules => GameInformation.instance;

    static int GiftsOfTomb => StorageHelper.Instance.GetStorage<GoldenTombStorage>()?.Data.CountDailyRewardsToClaim ?? 0;

    void ListenToModeButtons()
    {
        btnArcade.MainButton.Tapped = OnClickButtonEndlessMode;
        btnTrials.MainButton.Tapped = OnClickButtonTowerMode;
        btnDungeon.MainButton.Tapped = OnClickButtonDungeonMode;
        btnArcade.MainButton.Refused = OnLockedArcadeClicked;
        btnTrials.MainButton.Refused = () => Enter(btnTrials, ScreenID.GoldenTomb, FeatureType.GoldenTomb, OnLockedGoldenTombClicked);
        btnDungeon.MainButton.Refused = () => Enter(btnDungeon, ScreenID.ShipDungeonV2, FeatureType.Dungeon, OnLockedDungeonClicked);
    }

    /// <summary>One that has opened may wait behind its padlock until others have told their news. Who taps it knows already.</summary>
    void Enter(BattleButtonController button, ScreenID mode, FeatureType feature, Action sayWhyNot)
    {
        if (IsNews(feature)) Notice.HandleUnlock(feature);
        if (!IsTold(feature))
        {
            sayWhyNot();
            return;
        }
        Set(button, mode, isOpen: true);
        button.MainButton.Tapped!();
    }

    /// <summary>Shows which other modes are open, and what can be taken there.</summary>
    public void UpdateStateGameplayModeButtons()
    {
        Set(btnArcade, ScreenID.LeaderboardLeague, DataManager.Instance.HasUnlockedLeagueMode, DataManager.Instance.leaderboardDataV2.HasPrizesWaiting ? 1 : 0);
        Set(btnDungeon, ScreenID.ShipDungeonV2, IsTold(FeatureType.Dungeon));
        Set(btnTrials, ScreenID.GoldenTomb, IsTold(FeatureType.GoldenTomb), GiftsOfTomb);
    }

    /// <summary>Whether the player is about to hear of one.</summary>
    static bool IsAnyToAnnounce => IsNews(FeatureType.Dungeon) || IsNews(FeatureType.GoldenTomb);

    /// <summary>Announces what has opened, one mode after the other.</summary>
    public async Task CheckAndShowGameplayMode()
    {
        await Announce(btnDungeon, ScreenID.ShipDungeonV2, FeatureType.Dungeon);
        await Announce(btnTrials, ScreenID.GoldenTomb, FeatureType.GoldenTomb);
    }

    async Task Announce(BattleButtonController button, ScreenID mode, FeatureType feature)
    {
        if (!IsNews(feature)) return;
        await Notice.TaskCheckAndShow(feature, button.SceneObject);
        await button.PlayUnlockAnimation();
        Set(button, mode, isOpen: true);
    }

    static void Set(BattleButtonController button, ScreenID mode, bool isOpen, int waiting = 0)
    {
        button.SetTabState(isOpen ? BattleButtonController.State.Highlighted : BattleButtonController.State.Normal);
        if (!isOpen) return;
        FeatureAnalyticManager.CheckLogFirstShow(mode);
        Marks.Show(button.MainButton, waiting, offset: BadgeOffset);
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
