namespace Halvane.Game;

/// <summary>The rows of an event's board, with the player's in sight.</summary>
public sealed class EventLeaderboardTableController : ScreenPart
{
    public required ScrollView scrollRect;
    public required Stack rows;

    /// <summary>From the first place down.</summary>
    public List<WSLeaderBoardItem> leaderboard { get; private set; } = [];

    public static EventLeaderboardTableController View() =>
        Pane(Scroll(Column(15).As(out var rows)).Fill().As(out var scroll)).With(new EventLeaderboardTableController { scrollRect = scroll, rows = rows });

    public void Show(List<WSLeaderBoardItem> board)
    {
        leaderboard = board;
        foreach (var item in leaderboard)
        {
            var row = LeaderboardRowV2Controller.View();
            row.onClick = static tapped => ViewPlayerInfoController.Open(tapped, showsLeague: false);
            rows.Holds(row);
            row.SetData(item, isRankedUp: false);
            row.ShowRankChange();
        }
        After(0, ScrollToPlayerPosition);
    }

    void ScrollToPlayerPosition()
    {
        var place = leaderboard.FindIndex(static row => row.isMe);
        scrollRect.ScrollTo(place * (LeaderboardRowV2Controller.Height + 15) + LeaderboardRowV2Controller.Height / 2 - scrollRect.Rect.Size.Y / 2, 0);
    }
}
