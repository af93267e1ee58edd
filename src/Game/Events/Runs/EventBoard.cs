namespace Halvane.Game;

/// <summary>The board of an event: the player among opponents who have flown it before. They stay the same as long as it is on.</summary>
public static class EventBoard
{
    const int Opponents = 24;

    static readonly RandomValue Luck = new(0.94f, 1);

    /// <summary>What each has of the best one's score.</summary>
    public static readonly IReadOnlyList<float> Shares = [.. Enumerable.Range(0, Opponents).Select(static place => MathF.Pow(1 - place / (float)Opponents, 1.6f))];

    static LeaderboardDataV2 Boards => DataManager.Instance.leaderboardDataV2;

    public static List<WSLeaderBoardItem> Of(DungeonEventData data) => Of(data.eventId, data.ScoreToBeat, data.bestScore);

    public static List<WSLeaderBoardItem> Of(string id, int scoreToBeat, int mine)
    {
        if (!Boards.leaderboardDic.TryGetValue(id, out var rows)) Boards.leaderboardDic.Add(id, rows = Invite(scoreToBeat));
        var board = new WSBaseLeaderboardResponse { leaderboard = [.. rows.Where(static row => !row.isMe).Select(static row => row.Clone()), WSLeaderBoardItem.OfPlayer(Math.Max(0, mine))] };
        board.PreprocessData();
        board.GenerateRankChanged(rows);
        // Next time it tells who has moved since now.
        Boards.leaderboardDic[id] = board.leaderboard;
        return board.leaderboard;
    }

    /// <summary>The player's score as a board has it.</summary>
    public static int ScoreOn(string id) => Boards.leaderboardDic.GetValueOrDefault(id)?.Find(static row => row.isMe)?.score ?? 0;

    /// <summary>The player is told whom he has passed when he next looks at the board, or at home if he is led there first.</summary>
    public static void Announce(string id, WSRankChanged place) => Boards.NewPlaces[id] = place;

    /// <param name="id">The event whose board it is; null for all.</param>
    public static async Task TellNews(string? id = null)
    {
        var places = Boards.NewPlaces;
        foreach (var told in places.Keys.Where(one => id is null || one == id).ToList())
            if (places.Remove(told, out var place)) await EndlessModeRankUpController.Open(place).TaskClosed();
    }

    /// <summary>Some of those that the league knows, each a little worse than the one before.</summary>
    static List<WSLeaderBoardItem> Invite(int best)
    {
        if (Boards.npcs is not { Count: > 0 }) Boards.GenerateNPC();
        var known = Boards.npcs!;
        return
        [
            .. from place in Enumerable.Range(0, Opponents)
               let opponent = known[place * known.Count / Opponents].Clone()
               select With(opponent, (int)(best * Shares[place] * Luck.Random)),
        ];

        static WSLeaderBoardItem With(WSLeaderBoardItem row, int score)
        {
            row.score = score;
            return row;
        }
    }
}
