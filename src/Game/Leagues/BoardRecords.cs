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
}

public sealed class WSLeagueLeaderboardV2Response : WSLeaderboardResponse
{
    public string? leagueId;
    public List<WSOfflineLeaderboardItemV2>? leaderboards, leaderboardOffline;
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
}

public sealed class WSOfflineLeaderboardItemV2
{
    public int score;
    public string? team;
}

public sealed class WSRankChanged
{
    public int rankMe;
    public WSLeaderBoardItem? me;
    public List<WSLeaderBoardItem>? fourBelow;
}
