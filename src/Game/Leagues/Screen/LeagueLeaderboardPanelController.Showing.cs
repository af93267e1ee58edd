namespace Halvane.Game;

// What there is to be seen, as the season stands.
public sealed partial class LeagueLeaderboardPanelController
{
    public static readonly Template Template = new("Popups/AllPilots", static () =>
        Popup(Texts.Get("Leaderboard/AllPilots"), Wide, Column(18,
            Text(Texts.Get("Leaderboard/AllPilotsText"), Styles.Note.Centred().Wrapped()),
            Row(20, Body("").As(out var season), Timer().As(out var timeLeft)).Packed(Side.Middle).Height(48),
            Row(16,
                new Picture { sprite = "ui/parts/inset" },
                Icon("icons/items/trophy", 84).As(out var badge),
                Column(0, Section("").As(out var league), Note("").As(out var trophies)).Wide(),
                Timer(Texts.Get("Leaderboard/PlacesCountIn") + " ").As(out var daily)).Padded(20, 10, 20, 14).As(out var today),
            Pane(ScrollRectDragToRefreshController.View(List().As(out var list)).Fill().As(out var pull),
                Text("", Styles.Body.Centred().Wrapped()).Fill(60).As(out var note)).Height(800),
            Row(20,
                Secondary(Texts.Get("Leaderboard/PlacePrizes")).Letters(32).Height(112).Wide().As(out var places),
                Secondary(Texts.Get("Leaderboard/TrophyPrizes")).Letters(32).Height(112).Wide().As(out var prizes)),
            Primary(Texts.Get("Leaderboard/Leaderboard_Start")).Letters(46).Height(132).As(out var play)))
        .As(out var popup)
        .With(new LeagueLeaderboardPanelController
        {
            popup = popup, txtSeasonName = season, timeLeft = timeLeft, today = today, iconLeague = badge, txtLeague = league, txtTrophy = trophies, timeLeftDaily = daily,
            list = list, dragToRefresh = pull, note = note, buttonDailyPrize = places, buttonSeasonInfo = prizes, buttonPlay = play,
        }));

    void Show(List<WSLeaderBoardItem> board)
    {
        note.text = "";
        dragToRefresh.SceneObject.Activate();
        list.Show(board.Count, new RowKind<LeaderboardRowV2Controller>(LeaderboardRowV2Controller.Height, LeaderboardRowV2Controller.View, (row, i) =>
        {
            row.onClick = static tapped => ViewPlayerInfoController.Open(tapped, showsLeague: true);
            row.SetData(board[i], isRankedUp: false);
            row.ShowRankChange();
        }));
        list.JumpTo(board.FindIndex(static row => row.isMe), seconds: 0);
        Count("Leaderboard/Leaderboard_TimeEnd", leaderboard!.timeLeft);
        if (leaderboard.isProcessingDailyPrize) timeLeftDaily.Ended!();
        else timeLeftDaily.Show(leaderboard.SecondsLeftOfDay);
        ShowTrophies();
    }

    void ShowTrophies()
    {
        txtSeasonName.text = Season.seasonName;
        var league = leaderboard is { timeLeft: > 0, hasNewVersion: false } ? Season.Reached(leaderboard.trophy) : null;
        today.SceneObject.SetActive(league is not null);
        foreach (var prizes in (Button[])[buttonDailyPrize, buttonSeasonInfo]) (prizes.interactable, prizes.why) = (league is not null, league is null ? note.text : null);
        if (league is not null) (iconLeague.sprite, txtLeague.text, txtTrophy.text) = (league.iconPath, league.myName, Writing.Amount(leaderboard!.trophy));
    }

    void ShowEndOfSeason(WSLeagueLeaderboardResponse answer)
    {
        Say(Texts.Get(answer.isProcessingSeasonPrize ? "Leaderboard/ProcessingPrize" : "Leaderboard/LeagueEnd"));
        if (!answer.isProcessingSeasonPrize && answer.nextSeasonTimeLeft > 0) Count("Leaderboard/NextSeasonIn", answer.nextSeasonTimeLeft);
    }

    void Count(string towards, int seconds)
    {
        timeLeft.before = Texts.Get(towards) + " ";
        timeLeft.SceneObject.Activate();
        timeLeft.Show(seconds);
    }

    void Say(string text)
    {
        note.text = text;
        dragToRefresh.SceneObject.Deactivate();
        timeLeft.SceneObject.Deactivate();
        ShowTrophies();
    }
}
