namespace Halvane.Game;

/// <summary>How a day, a week or a season has ended for the player.</summary>
public class WSLastWeekResult
{
    public List<WSOfflineLeaderboardItem>? top3Offline;
    public WSOfflineLeaderboardItem? meOffline;
    public List<WSLeaderBoardItem>? top3;
    public int rankMe;
    public WSLeaderBoardItem? me;

    /// <summary>Some servers send players as their devices have written them.</summary>
    internal void Unpack()
    {
        foreach (var sent in top3Offline ?? []) sent.Unpack();
        meOffline?.Unpack();
        top3 ??= top3Offline?.Select(static sent => sent.Row).OfType<WSLeaderBoardItem>().ToList();
        me ??= meOffline?.Row;
    }
}

public sealed class WSDailyMatchResult : WSLastWeekResult;

public sealed class WSSeasonResult : WSLastWeekResult
{
    public List<WSRewardData>? rewards;
}

public sealed class WSEventResult : WSLastWeekResult
{
    public string? eventId;
    public IEventData.Type eventType;
    public string? name;

    /// <summary>When the event ends of which this was one day.</summary>
    public DateTime goesOnUntil;

    public List<StackableItemData>? rewards;
}

public sealed class WSLeagueRewardResponse : WSBaseDataResponse
{
    public float timezoneOffset;
    public string? serverTime;

    /// <summary>Which reward it is; the next request names it.</summary>
    public int version;

    public int numberOfInactiveDay;
    public WSDailyMatchResult? dailyMatchResult;
    public WSSeasonResult? seasonResult;
    public List<WSMail>? mails;

    internal override void Unpack()
    {
        dailyMatchResult?.Unpack();
        seasonResult?.Unpack();
    }
}

public sealed class WSLeagueSeasonPrizeResponse : WSBaseDataResponse
{
    public List<WSNameInfo>? names;
    public List<WSLeagueSeasonPrizeItem>? prizeBoard;
}

public sealed class WSLeagueSeasonPrizeItem
{
    public League id;
    public List<WSRewardData>? rewards;
    public int minTrophy;
}

/// <summary>A season's name in one language.</summary>
public sealed class WSNameInfo
{
    public string hl = "", content = "";
}

public sealed class WSCheckBanResponse : WSBaseDataResponse
{
    public PlayerInfo? player;
}

/// <summary>What the league's server knows of a player.</summary>
public sealed class PlayerInfo
{
    public string? _id, updatedAt, createdAt, device;
    public List<string>? competitor;
    public bool ban;
    public string? lastUpdateScore;
    public long block, score;
}
