namespace Halvane.Game;

/// <summary>
/// A board of the league in the making: the server's rows first, then players of the last board and made-up opponents,
/// some above the player and the others below.
/// </summary>
public sealed class LeagueBoard
{
    const int Size = 16, RowsAbove = 3;

    readonly List<WSLeaderBoardItem> rows;

    /// <summary>How many are better than all whom the server has sent.</summary>
    readonly int ahead;

    LeagueBoard(List<WSLeaderBoardItem> rows) => (this.rows, ahead) = (rows, rows.Count == 0 ? 0 : Math.Max(0, rows.Min(static row => row.rank) - 1));

    static DataManager Player => DataManager.Instance;

    public static LeagueBoard Of(WSLeagueLeaderboardV2Response? answer)
    {
        var board = new LeagueBoard([.. from sent in answer?.leaderboards ?? [] where sent.Row is not null select sent.Row]);
        // The better of what the server and the device know counts.
        foreach (var mine in board.rows.Where(static row => row.isMe)) Player.bestScoreInWeek2 = mine.score = Math.Max(Player.bestScoreInWeek2, mine.score);
        return board;
    }

    /// <summary>Fills it up, unless the server has sent enough.</summary>
    public async Task Fill(List<WSLeaderBoardItem> last, List<WSLeaderBoardItem> opponents)
    {
        var known = rows.Select(static row => row.playerId).ToHashSet();
        WSLeaderBoardItem[] others = [.. opponents.Concat(last).Where(row => !row.isMe && !known.Contains(row.playerId))
            .DistinctBy(static row => row.playerId).OrderByDescending(static row => row.score)];
        if (others is []) return;
        var best = Player.bestScoreInWeek2;
        var place = Array.FindIndex(others, row => row.score <= best);
        if (place < 0) place = others.Length - 1;
        var (above, up) = (rows.Count(row => row.score > best), place - 1);
        // Somebody to catch up with is always wanted.
        for (var isFirst = true; up >= 0 && rows.Count < Size && (isFirst || above < RowsAbove); up--, isFirst = false)
            if (await TakeUnlessBanned(others[up], opponents)) above++;
        for (var down = place; down < others.Length && rows.Count < Size; down++) rows.Add(others[down]);
        for (; up >= 0 && rows.Count < Size; up--) await TakeUnlessBanned(others[up], opponents);
    }

    /// <summary>Sorts and numbers it. The player is on it in any case.</summary>
    public List<WSLeaderBoardItem> Finish()
    {
        var best = Player.bestScoreInWeek2;
        var me = rows.Find(static row => row.isMe) ?? GenerateLeaderboardItemOfCurrentUser();
        me.score = best;
        IEnumerable<WSLeaderBoardItem> others = rows.Where(static row => !row.isMe).OrderByDescending(static row => row.score);
        if (rows.Count > Size && GameInformation.instance.leagueInfo.seasonV2PrizeInfos is var leagues && leagues.Reached(best) is { } mine && leagues.After(mine) is not null)
            others = others.Where(row => row.score > mine.minScore);
        List<WSLeaderBoardItem> board = [.. others.Take(rows.Contains(me) ? Size - 1 : Size)];
        var place = board.FindIndex(row => row.score < best);
        board.Insert(place < 0 ? board.Count : place, me);
        foreach (var (i, row) in board.Index()) row.rank = ahead + i + 1;
        return board;
    }

    /// <summary>The player's row, with what flies now.</summary>
    public static WSLeaderBoardItem GenerateLeaderboardItemOfCurrentUser() => WSLeaderBoardItem.OfPlayer(Player.bestScoreInWeek2);

    /// <summary>Nobody has to ask about opponents that the device has made up.</summary>
    async Task<bool> TakeUnlessBanned(WSLeaderBoardItem row, List<WSLeaderBoardItem> opponents)
    {
        if (!opponents.Contains(row) && !ApplicationManager.IsInternetOff)
        {
            var isBanned = new TaskCompletionSource<bool>();
            ApplicationManager.CheckIfPlayerIsBan("n/a", row.playerId ?? "", (ok, player) => isBanned.TrySetResult(ok && player is { ban: true }));
            if (await isBanned.Task) return false;
        }
        rows.Add(row);
        return true;
    }
}
