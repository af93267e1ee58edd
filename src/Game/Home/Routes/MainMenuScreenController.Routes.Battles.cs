namespace Halvane.Game;

// To the modes of the battle hub.
public partial class MainMenuScreenController
{
    /// <summary>A mission leads to the league: its introduction is due, if nobody has seen it yet.</summary>
    public bool needShowEndlessModeTutorialThroughStarter;

    public Routine GoToLeaderboardLeague() => GoToLeaderboard(afterGameplay: false);

    /// <summary>Friends and league share a screen.</summary>
    public Routine GoToLeaderboardFriend() => GoToLeaderboard(afterGameplay: false);

    public Routine GoToLeaderboard(bool afterGameplay, Action? onDoneRequest = null) =>
        OpenHub(new BattleController.LeagueModeRequest { IsPrompted = afterGameplay }, onDoneRequest, IntroduceLeague);

    public Routine GoToGoldenTomb(bool afterGamePlay = false, Action? onDoneRequest = null) =>
        OpenHub(new BattleController.GoldenTombModeRequest(afterGamePlay), onDoneRequest);

    public Routine GoToShipDungeon(bool afterGameplay, Action? onDoneRequest = null) =>
        OpenHub(new BattleController.DungeonModeRequest(afterGameplay), onDoneRequest);

    /// <summary>To the next step, whatever was flown last.</summary>
    public Routine GoToStoryMode()
    {
        DataManager.Instance.storyModeData.RefreshSelectedMapToLatest();
        return ReturnToStoryMode(null);
    }

    /// <summary>To the stage that is chosen.</summary>
    public Routine ReturnToStoryMode(Action? onDoneRequest) => OpenHub(BattleController.StoryModeRequest.DefaultRequest, onDoneRequest);

    /// <summary>To the Picture House, which stands on the story map.</summary>
    public async Routine GoToAdStation(bool isScarf = false)
    {
        await GoToStoryMode();
        if (homePanel.OrNull() is { IsInBattles: true }) UIAdStationController.Show(isScarf: isScarf);
    }

    /// <summary>To the presents along the first stages.</summary>
    public async Routine GoToFlightSchool()
    {
        await GoToStoryMode();
        if (homePanel.OrNull() is { IsInBattles: true }) NewbieTrainingPanelView.Show();
    }

    public Routine GoToLuckyWheel() => GoFromHome(static home => home.OnButtonLuckyWheelClicked());

    /// <summary>Opens the wheel over the menu.</summary>
    public void ShowLuckyWheel(Action? onBack = null)
    {
        if (LuckyWheelController.Way.closed() is not { } why)
        {
            LuckyWheelController.Show(onBack);
            return;
        }
        SayLocked(why);
        onBack?.Invoke();
    }

    /// <summary>Ends when the hub stands there on that mode.</summary>
    async Routine OpenHub(BattleController.IBattleModeRequest request, Action? onDone, Func<Task>? before = null)
    {
        using (var cover = new DisposablePopupLoading())
        // A change of the scene stops the way here.
        using (Lifetime.Register(cover.Dispose)) await GoToHomeIfNeeded();
        if (homePanel.OrNull() is not { } home) return;
        if (before is not null) await before();
        WillShowPopUp();
        home.HideScreenElements();
        home.ListenToHub();
        await home.battleController.TaskShow(request);
        onDone?.Invoke();
    }

    /// <summary>Once, whichever way the player comes.</summary>
    async Task IntroduceLeague()
    {
        var player = DataManager.Instance;
        if (!player.needShowEndlessModeTutorial) return;
        player.needShowEndlessModeTutorial = false;
        if (needShowEndlessModeTutorialThroughStarter) player.didShowLeagueModeTutorialThroughStarter = true;
        await Dialogue_Manager.ShowDialogueLeague();
    }

    static void SayLocked(string why) => PopupManager.Instance.CreateToast(why, "lock");
}
