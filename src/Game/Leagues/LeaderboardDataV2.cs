using Halvane.Framework;

namespace Halvane.Game;

/// <summary>The player's league of this week, with its board.</summary>
public sealed partial class LeaderboardDataV2
{
    public const string defaultLeagueId = "league_id";

    /// <summary>Under this name the other boards have that of all pilots.</summary>
    public const string AllPilots = "all pilots";

    public List<WSLeaderBoardItem>? leaderboards = [];
    public string? currentLeagueId;
    public DateTime leagueEndDate;
    public LeagueV2 currentLeagueRank;

    /// <summary>Opponents that the device has made up, the strongest first.</summary>
    public List<WSLeaderBoardItem>? npcs = [];

    /// <summary>A league that has ended waits to be rewarded.</summary>
    public bool hasReward;

    public int scoreOfLastLeague;

    /// <summary>How days of the league have ended, and how many the player has missed, as long as he hasn't been told. The prizes are his already.</summary>
    public List<WSDailyMatchResult>? daysToTell = [];
    public int daysAwayToTell;

    /// <summary>When the season ends, as the server says it; without a server the seconds that were left at its start.</summary>
    public long endTimeFromServer;

    public bool hasNewVersion, isRankedUp;
    public Dictionary<string, List<WSLeaderBoardItem>>? _leaderboardDic;

    /// <summary>Other features' boards.</summary>
    public Dictionary<string, List<WSLeaderBoardItem>> leaderboardDic => _leaderboardDic ??= [];

    /// <summary>Better places on events' boards of which the player hasn't heard, by their events.</summary>
    [JsonMapperIgnore] public readonly Dictionary<string, WSRankChanged> NewPlaces = [];

    /// <summary>The player's own rows on all boards.</summary>
    public IEnumerable<WSLeaderBoardItem> OwnRows => leaderboardDic.Values.Append(leaderboards ?? []).SelectMany(static board => board).Where(static row => row.isMe);

    /// <summary>Begins a league that lasts until the week turns, unless the player is in one.</summary>
    public void InitValueOfflineIfNeeded()
    {
        if (!string.IsNullOrEmpty(currentLeagueId)) return;
        var clock = DateTimeHelper.Instance;
        currentLeagueId = defaultLeagueId;
        leagueEndDate = clock.FromSanFranciscoToServerTime(clock.NextResetWeekSanFranciscoTime);
        endTimeFromServer = (long)(leagueEndDate - clock.GetTimeNow()).TotalSeconds;
        EventSystemServiceStatic.DispatchAll(GameConstant.OnChangeSeasonEndTime);
        currentLeagueRank = LeagueV2.Noob;
        GenerateNPC();
    }
}
