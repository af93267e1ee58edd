using System.Globalization;
using Newtonsoft.Json;

namespace Halvane.Game;

public class WSLeaderboardResponse : WSBaseLeaderboardResponse
{
    /// <summary>Seconds until the season ends.</summary>
    public int timeLeft;

    public long end;
}

public sealed class WSLeagueLeaderboardResponse : WSLeaderboardResponse
{
    public float timezoneOffset;
    public string? serverTime;
    public int trophy = 1000;

    /// <summary>Seconds; -1 when it is not known.</summary>
    public int nextSeasonTimeLeft = -1;

    public bool isProcessingDailyPrize, isProcessingSeasonPrize;
    public List<WSOfflineLeaderboardItem>? leaderboardOffline;

    internal override void Unpack()
    {
        foreach (var sent in leaderboardOffline ?? []) sent.Unpack();
    }

    /// <summary>Until the server's day ends, when the places count.</summary>
    public double SecondsLeftOfDay =>
        DateTime.TryParse(serverTime, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var now)
            && now.AddHours(timezoneOffset) is var there
            ? (there.Date.AddDays(1) - there).TotalSeconds : 0;

    /// <summary>Puts all in their places, the player too, and marks who has moved since the player last looked.</summary>
    public List<WSLeaderBoardItem> Rank()
    {
        var (best, boards) = (DataManager.Instance.bestScoreInWeek2, DataManager.Instance.leaderboardDataV2.leaderboardDic);
        leaderboard = [.. from sent in leaderboardOffline ?? [] where sent.Row is not null select sent.Row];
        // The server may not have heard of the last run yet.
        if (leaderboard.Find(static row => row.isMe) is { } mine) mine.score = Math.Max(mine.score, best);
        else leaderboard.Add(WSLeaderBoardItem.OfPlayer(best));
        PreprocessData();
        GenerateRankChanged(boards.GetValueOrDefault(LeaderboardDataV2.AllPilots));
        return boards[LeaderboardDataV2.AllPilots] = leaderboard;
    }
}

public sealed class WSLeagueLeaderboardV2Response : WSLeaderboardResponse
{
    public string? leagueId;
    public List<WSOfflineLeaderboardItemV2>? leaderboards, leaderboardOffline;

    internal override void Unpack()
    {
        foreach (var sent in leaderboards ?? []) sent.Unpack();
    }
}

public sealed class WSEventLeaderboardResponse : WSBaseLeaderboardResponse;

public sealed class WSOfflineLeaderboardItem
{
    public int score;

    /// <summary>The row itself, as the player's device has written it.</summary>
    public string? team;

    public string? updatedAt;
    public int trophies;
    public League currentSeasonLeague;

    /// <summary>The row with what the server says of it; null if it can't be read.</summary>
    [JsonIgnore] public WSLeaderBoardItem? Row { get; private set; }

    internal void Unpack()
    {
        Row = WSLeaderBoardItem.Read(team, score);
        if (Row is not null) (Row.trophies, Row.currentSeasonLeague, Row.updatedAt) = (trophies, currentSeasonLeague, updatedAt);
    }
}

public sealed class WSOfflineLeaderboardItemV2
{
    public int score;

    /// <summary>The place among all, of whom the board shows only some; 0 where the server doesn't say.</summary>
    public int rank;

    public string? team;

    /// <summary>The row; null if it can't be read.</summary>
    [JsonIgnore] public WSLeaderBoardItem? Row { get; private set; }

    internal void Unpack()
    {
        // What another player's device has written into its row as the place is an old one.
        if ((Row = WSLeaderBoardItem.Read(team, score)) is { } row) row.rank = rank;
    }
}

public sealed class WSRankChanged
{
    public int rankMe;
    public WSLeaderBoardItem? me;
    public List<WSLeaderBoardItem>? fourBelow;

    /// <summary>How many places were won now. Whoever is below those was passed before.</summary>
    public int passed = int.MaxValue;
}
