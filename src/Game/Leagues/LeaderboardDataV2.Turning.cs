using Halvane.Framework;

namespace Halvane.Game;

// One league ends and the next begins.
public sealed partial class LeaderboardDataV2
{
    /// <summary>Goes along with the league that the server has now.</summary>
    public void Follow(WSLeagueLeaderboardV2Response answer)
    {
        var now = DateTimeHelper.Instance.GetTimeNow();
        if (currentLeagueId == defaultLeagueId ? leagueEndDate < now : currentLeagueId != answer.leagueId) BeginLeague();
        (currentLeagueId, hasNewVersion) = (answer.leagueId, answer.hasNewVersion);
        if (answer.isLoadedFromCache) return;
        (leagueEndDate, endTimeFromServer) = (now.AddSeconds(answer.timeLeft), answer.end);
        EventSystemServiceStatic.DispatchAll(GameConstant.OnChangeSeasonEndTime);
    }

    void BeginLeague()
    {
        var player = DataManager.Instance;
        // Prizes that nobody has seen yet are not lost to a week without a battle.
        scoreOfLastLeague = hasReward ? Math.Max(scoreOfLastLeague, player.bestScoreInWeek2) : player.bestScoreInWeek2;
        (hasReward, isRankedUp, leaderboards, currentLeagueRank) = (true, false, [], LeagueV2.Noob);
        player.bestScoreInWeek2 = 0;
        GenerateNPC();
    }
}

public sealed partial class SeasonV2PrizeInfos
{
    /// <summary>The highest league that a score reaches.</summary>
    public SeasonV2PrizeItem? Reached(int score) => prizes.FindLast(league => league.minScore <= score);

    /// <summary>The one above a league; null for the highest.</summary>
    public SeasonV2PrizeItem? After(SeasonV2PrizeItem? league) => league is null ? prizes.FirstOrDefault() : prizes.ElementAtOrDefault(prizes.IndexOf(league) + 1);
}
