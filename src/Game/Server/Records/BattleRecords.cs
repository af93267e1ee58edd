namespace Halvane.Game;

// What the start of a battle answers.

public class WSStartGameResponse : WSBaseDataResponse
{
    public string gameId = "";
    public WSStaminaInfo? staminaInfo;
    public int gold;
}

public sealed class WSStartGameStoryModeResponse : WSStartGameResponse
{
    public List<WSLeaderBoardItem>? tempoFriendLeaderboard;
}

// What its end answers.

public sealed class WSPostScoreResponse : WSBaseDataResponse
{
    public int highScore;
    public ItemInfo.ItemID egg = ItemInfo.ItemID.none;
    public WSEndlessModeRewardData? rewardData;
}

/// <summary>How far the battle has filled the daily gift box, and what was in it.</summary>
public sealed class WSEndlessModeRewardData
{
    public int limitPoint, startPoint, endPoint;

    /// <summary>Whether another box can be opened today.</summary>
    public bool canGetMoreReward;

    /// <summary>Whether this battle counted for one.</summary>
    public bool canGetCurrentReward;

    /// <summary>Seconds until there are boxes again.</summary>
    public int rewardAvailableTimeLeft;

    public List<WSRewardData>? rewards;
}

public sealed class WSPostScoreStoryModeResponse : WSBaseDataResponse
{
    public List<WSRewardData>? rewards;
    public int highScore;

    /// <summary>What the store sells the borrowed ship as; empty when there is nothing to offer.</summary>
    public string promptIap = "";
}

public sealed class WSPostScoreShipDungeonV2Response : WSBaseDataResponse
{
    public List<WSRewardData>? rewards;
    public int highScore;
    public string promptIap = "";
    public MapStarData? stars;
}

public class WSPostScoreDungeonEventResponse : WSBaseDataResponse
{
    public int highScore;
}

public sealed class WSPostScoreGoldenTombResponse : WSPostScoreDungeonEventResponse
{
    public List<WSRewardData>? rewards;
}

/// <summary>So many times something happened in a battle, for achievements.</summary>
public sealed class WSAchievementStatistic
{
    public int type, quantity;
}

/// <summary>The same for missions.</summary>
public sealed class WSMissionStatistic
{
    public int type, quantity;
    public List<int>? typeMonsters;
}
