namespace Halvane.Game;

/// <summary>The player's league of this week, with its board.</summary>
public sealed partial class LeaderboardDataV2
{
    public const string defaultLeagueId = "league_id";

    public List<WSLeaderBoardItem>? leaderboards = [];
    public string? currentLeagueId;
    public DateTime leagueEndDate;
    public LeagueV2 currentLeagueRank;

    /// <summary>Opponents that the device has made up.</summary>
    public List<WSLeaderBoardItem>? npcs = [];

    /// <summary>A league that has ended waits to be rewarded.</summary>
    public bool hasReward;

    public int scoreOfLastLeague;
    public long endTimeFromServer;
    public bool hasNewVersion, isRankedUp;
    public Dictionary<string, List<WSLeaderBoardItem>>? _leaderboardDic;

    /// <summary>Other features' boards.</summary>
    public Dictionary<string, List<WSLeaderBoardItem>> leaderboardDic => _leaderboardDic ??= [];
}
