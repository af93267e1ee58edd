namespace Halvane.Game;

// The board: its rows come, go and change places while the player looks on.
public sealed partial class LeagueLeaderboardV2Controller
{
    const float Gap = 15, Step = LeaderboardRowV2Controller.Height + Gap, MoveSeconds = 0.5f, SeasonTurnSeconds = 2, NewsPatience = 3;

    public required Picture imgNextLeague;
    public required Label txtNextLeague, txtNextLeagueScore, panelUpdateApp, panelLeagueEnd;
    public required Countdown timeLeft;
    public required ScrollView scrollRect;
    public required ScrollRectDragToRefreshController dragToRefresh;
    public required Pane rowContainer;
    public required Stack myLoadingView;

    readonly List<LeaderboardRowV2Controller> rows = [];
    bool isLoadingLeaderboard, needScrollToPlayer;

    public bool IsLoading => isLoadingLeaderboard;

    /// <summary>From the first place down.</summary>
    public IReadOnlyList<LeaderboardRowV2Controller> Rows => rows;

    LeaderboardRowV2Controller? Mine => rows.Find(static row => row.data.isMe);

    /// <summary>Fetches the board anew and shows it.</summary>
    public void RefreshLeaderboard()
    {
        LoadLeaderboard();
        WaitForLeaderboardAndRefreshUI().Forget();
    }

    void LoadLeaderboard()
    {
        isLoadingLeaderboard = true;
        ApplicationManager.Instance.CheckAndLoadLeaderboard(_ =>
        {
            isLoadingLeaderboard = false;
            if (IsDestroyed) return;
            myLoadingView.SceneObject.Deactivate();
            dragToRefresh.FinishRefresh();
        });
    }

    async Task WaitForLeaderboardAndRefreshUI()
    {
        await Until(() => IsDestroyed || !isLoadingLeaderboard);
        if (IsActive) RefreshUi(isAnimated: false);
    }

    /// <summary>Fetches the board. Until it is there one sees that of before, if there was any, with the score that the last battle has brought.</summary>
    void OpenBoard()
    {
        if (League.leaderboards is not { Count: > 0 })
        {
            AwaitBoard();
            return;
        }
        LoadLeaderboard();
        RefreshUi(isAnimated: false);
        if (Mine is not { } mine) return;
        mine.data.score = Player.bestScoreInWeek2;
        mine.SetData(mine.data, League.isRankedUp);
    }

    /// <summary>Nothing is known of the league now but the player's own place in it.</summary>
    void AwaitBoard()
    {
        ShowNextLeague();
        FillRows([], isAnimated: false);
        foreach (var part in (ScreenPart[])[timeLeft, panelLeagueEnd, panelUpdateApp]) part.SceneObject.Deactivate();
        myLoadingView.SceneObject.Activate();
        needScrollToPlayer = true;
        RefreshLeaderboard();
    }

    void RefreshUi(bool isAnimated)
    {
        panelUpdateApp.SceneObject.SetActive(League.hasNewVersion);
        scrollRect.SceneObject.SetActive(!League.hasNewVersion);
        if (League.hasNewVersion) return;
        ShowNextLeague();
        FillRows(League.leaderboards ?? [], isAnimated);
        if (needScrollToPlayer && rows.Count > 0) ScrollToPlayerPosition(0);
        needScrollToPlayer &= rows.Count == 0;
        var left = League.leagueEndDate - DateTimeHelper.Instance.GetTimeNow();
        var isOn = left > TimeSpan.Zero;
        timeLeft.SceneObject.SetActive(isOn);
        // The next one has not begun as long as no server says so.
        panelLeagueEnd.SceneObject.SetActive(!isOn);
        if (isOn) timeLeft.Show(left.TotalSeconds);
        if (League.hasReward) ShowSeasonResult();
    }

    void ShowNextLeague()
    {
        // A run costs more with a better score in the week.
        buttonPlay.Takes(GameInformation.instance.endlessModeInfo.energyCost);
        var mine = Leagues.Reached(Player.bestScoreInWeek2);
        if (mine is not null) League.currentLeagueRank = mine.id;
        var next = Leagues.After(mine);
        if ((next ?? mine) is not { } shown) return;
        imgNextLeague.sprite = (mine ?? shown).iconPath;
        txtNextLeague.text = (mine ?? shown).myName;
        txtNextLeagueScore.text = next is null ? Writing.Amount(Player.bestScoreInWeek2) : Texts.Get("Leaderboard/WayToLeague", Writing.Whole(next.minScore - Player.bestScoreInWeek2), next.myName);
    }

    void FillRows(List<WSLeaderBoardItem> board, bool isAnimated)
    {
        foreach (var gone in rows.Where(row => !board.Exists(item => item.playerId == row.data.playerId)).ToArray())
        {
            rows.Remove(gone);
            if (isAnimated) SlideOut(gone);
            else gone.SceneObject.Destroy();
        }
        var added = new HashSet<LeaderboardRowV2Controller>();
        foreach (var item in board)
        {
            var row = rows.Find(row => row.data.playerId == item.playerId);
            if (row is null)
            {
                rowContainer.Holds(row = LeaderboardRowV2Controller.View());
                row.onClick = static tapped => ViewPlayerInfoController.Open(tapped, showsLeague: true);
                added.Add(row);
                rows.Add(row);
            }
            row.SetData(item, League.isRankedUp && item.isMe);
        }
        // Equal scores stay in the board's order.
        rows.Sort(static (one, other) => one.data.rank.CompareTo(other.data.rank));
        PutRows(isAnimated ? MoveSeconds : 0, added);
    }

    /// <param name="added">Those that were not there before; they come in from the left once the others have moved.</param>
    void PutRows(float seconds, HashSet<LeaderboardRowV2Controller>? added = null)
    {
        foreach (var (place, row) in rows.Index())
        {
            var way = (place - row.index) * Step;
            row.index = place;
            row.Top(place * Step);
            if (seconds == 0) continue;
            if (added?.Contains(row) != true)
            {
                if (way != 0) row.Rect.ComeFrom(new(0, way), seconds);
                continue;
            }
            row.canvasGroup.alpha = 0;
            row.canvasGroup.FadeTo(1, seconds).Delay(MoveSeconds).InRealTime();
            row.Rect.ComeFrom(new(-Canvas.Width, 0), seconds, MoveSeconds);
        }
        rowContainer.Height(Math.Max(0, rows.Count * Step - Gap));
    }

    static void SlideOut(LeaderboardRowV2Controller row)
    {
        row.canvasGroup.interactable = false;
        row.canvasGroup.FadeTo(0, MoveSeconds).InRealTime();
        row.Rect.ShiftTo(new(Canvas.Width, 0), MoveSeconds).Ease(Ease.OutCubic).Then(() => row.SceneObject.Destroy());
    }

    void ScrollToPlayerPosition(float seconds, Ease ease = Ease.OutCubic)
    {
        scrollRect.Rect.Rebuild();
        if (Mine is { } mine) scrollRect.ScrollTo(mine.index * Step + LeaderboardRowV2Controller.Height / 2 - scrollRect.Rect.Size.Y / 2, seconds, ease);
    }

    /// <summary>After a battle the player's row climbs past those it has beaten; then the fresh board brings new opponents.</summary>
    async Task ShowRankUpThenNewOpponent()
    {
        if (LeagueNews.Current.Place is { } place) await LookUp(place);
        if (!IsActive) return;
        await LeagueNews.Current.Tell();
        if (!IsActive) return;
        if (Mine is { } mine && rows.FindIndex(row => row.data.score < mine.data.score) is >= 0 and var to && to < mine.index)
        {
            var seconds = Math.Min(2, (mine.index - to) * Step / 800);
            mine.SceneObject.Index = int.MaxValue;
            await mine.Transform.ScaleTo(1.05f, 0.3f).InRealTime().Done;
            if (!IsActive || mine.IsDestroyed) return;
            var first = rows[0].data.rank;
            rows.Remove(mine);
            rows.Insert(to, mine);
            foreach (var (i, row) in rows.Index()) row.CountToRank(first + i, seconds);
            PutRows(seconds);
            ScrollToPlayerPosition(seconds);
            Sounds.Play("menu/claim");
            await RealSeconds(seconds);
            if (!mine.IsDestroyed) await mine.Transform.ScaleTo(1, 0.3f).InRealTime().Done;
        }
        await Until(() => IsDestroyed || !isLoadingLeaderboard);
        if (!IsActive) return;
        RefreshUi(isAnimated: true);
        ScrollToPlayerPosition(MoveSeconds);
    }

    /// <summary>Who was better than all on the last board has passed others, too: only the new one knows how many.</summary>
    async Task LookUp(WSRankChanged place)
    {
        var asked = World.Current.Clock.RealNow;
        await Until(() => IsDestroyed || !isLoadingLeaderboard || World.Current.Clock.RealNow > asked + NewsPatience);
        if (IsDestroyed || isLoadingLeaderboard || League.leaderboards?.SkipWhile(static row => !row.isMe).Select(static row => row.Clone()).ToList() is not [var me, .. var below] || me.rank >= place.rankMe) return;
        (place.rankMe, place.me, place.fourBelow) = (me.rank, me, below);
    }

    /// <summary>The server needs a moment to begin the next season.</summary>
    async Task OnSeasonEnded()
    {
        if (!IsActive) return;
        DataManager.didLoadSeasonPrize = false;
        myLoadingView.SceneObject.Activate();
        await RealSeconds(SeasonTurnSeconds);
        if (!IsActive) return;
        if (!isLoadingLeaderboard) LoadLeaderboard();
        await WaitForLeaderboardAndRefreshUI();
    }

    /// <summary>Once for each season: the result, and the prizes by mail. Then come those who are about as good as the player is in the new one.</summary>
    void ShowSeasonResult()
    {
        SeasonResultV2Controller.Open(League.SendPrizes());
        League.leaderboards = [];
        DataManager.ExecuteSave();
        AwaitBoard();
    }
}
