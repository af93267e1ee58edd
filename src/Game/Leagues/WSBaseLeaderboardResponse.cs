namespace Halvane.Game;

/// <summary>A board as it was sent, in any order and perhaps without the player.</summary>
public class WSBaseLeaderboardResponse : WSBaseDataResponse
{
    public List<WSLeaderBoardItem>? leaderboard;

    /// <summary>Sorts and numbers the rows, and adds the player's own at the end if it is not there.</summary>
    public void PreprocessData()
    {
        if (leaderboard is not { Count: > 0 }) return;
        leaderboard = [.. leaderboard.OrderByDescending(row => row.score).ThenBy(row => row.updatedAtTime)];
        if (!leaderboard.Exists(row => row.isMe))
        {
            var player = DataManager.Instance.playerData;
            leaderboard.Add(new() { avatar = player.avatarUrl, name = player.name, playerId = player.UserId, level = 1 });
        }
        foreach (var (place, row) in leaderboard.Index()) row.rank = place + 1;
    }

    /// <summary>Marks who has moved since an earlier board.</summary>
    public void GenerateRankChanged(List<WSLeaderBoardItem>? previous)
    {
        if (leaderboard is null || previous is null) return;
        foreach (var row in leaderboard)
        {
            if (previous.Find(old => old.playerId == row.playerId) is not { } before || before.rank == row.rank) continue;
            // Who had no place before hasn't moved.
            if (before.rank is 0 or int.MaxValue || row.rank == int.MaxValue) continue;
            (row.isRankChanged, row.rankChangedValue) = (true, row.rank - before.rank);
        }
    }
}
