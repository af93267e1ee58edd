using Halvane.Framework;

namespace Halvane.Game;

// One league ends and the next begins.
public sealed partial class LeaderboardDataV2
{
    /// <summary>Goes along with the league that the server has now.</summary>
    public void Follow(WSLeagueLeaderboardV2Response answer)
    {
        var now = DateTimeHelper.Instance.GetTimeNow();
        var isOwn = currentLeagueId == defaultLeagueId;
        // An end further off than a week was reckoned by a clock that ran ahead.
        var isOver = isOwn ? leagueEndDate < now || leagueEndDate > now.AddDays(7) : currentLeagueId != answer.leagueId;
        // Nobody can tell yet whether the device's own league has ended, so it goes on.
        if (isOwn && isOver && !TrustedTime.Current.MaySettle) return;
        if (isOver) BeginLeague();
        (currentLeagueId, hasNewVersion) = (answer.leagueId, answer.hasNewVersion);
        if (answer.isLoadedFromCache) return;
        (leagueEndDate, endTimeFromServer) = (now.AddSeconds(answer.timeLeft), answer.end);
        EventSystemServiceStatic.DispatchAll(GameConstant.OnChangeSeasonEndTime);
    }

    void BeginLeague()
    {
        var player = DataManager.Instance;
        // The trophy race begins anew as well, and has another name.
        DataManager.didLoadSeasonPrize = false;
        // One that nobody has looked at yet makes room for another, but not for a week without a battle.
        if (!hasReward || player.bestScoreInWeek2 > 0)
        {
            SendPrizes();
            (hasReward, scoreOfLastLeague) = (true, player.bestScoreInWeek2);
        }
        (isRankedUp, leaderboards, currentLeagueRank) = (false, [], LeagueV2.Noob);
        player.bestScoreInWeek2 = 0;
        // Its score has just counted.
        player.cachedBestTeam = null;
        leaderboardDic.Remove(AllPilots);
        GenerateNPC();
    }

    /// <summary>Whether a league that is over has brought prizes. They come as soon as the player looks at the next one, of which only the server can tell.</summary>
    public bool HasPrizesWaiting
    {
        get
        {
            var isOver = leagueEndDate != default && leagueEndDate < DateTimeHelper.Instance.GetTimeNow() && Internet.Current.IsReachable;
            return (hasReward || isOver) && GameInformation.instance.leagueInfo.seasonV2PrizeInfos.Reached(hasReward ? scoreOfLastLeague : DataManager.Instance.bestScoreInWeek2) is { rewards.Count: > 0 };
        }
    }

    /// <summary>Sends what the last league has brought by mail, if it waits for that, and gives its score.</summary>
    public int SendPrizes()
    {
        var (score, rewards) = (scoreOfLastLeague, hasReward ? GameInformation.instance.leagueInfo.seasonV2PrizeInfos.Reached(scoreOfLastLeague)?.Brings : null);
        (hasReward, scoreOfLastLeague) = (false, 0);
        Send(rewards ?? []);
        return score;
    }

    /// <summary>In one letter. Only pets, equipment and eggs, which need a place each, have letters of their own.</summary>
    static void Send(List<WSRewardData> rewards)
    {
        var (mails, title, together) = (DataManager.Instance.mailBoxData, MailTexts.Localized("Leaderboard/SeasonPrizes"), new List<WSRewardData>());
        foreach (var reward in rewards)
        {
            var (count, one) = reward switch
            {
                { type: WSRewardData.RewardType.pet } => (reward.petCount, new WSRewardData(reward).WithPetCount(1)),
                { type: WSRewardData.RewardType.equipment } => (reward.equipmentCount, new WSRewardData(reward).WithEquipmentCount(1)),
                { item: { myInfo.ItemType: ItemType.Egg } egg } => (egg.quantity, new WSRewardData(reward).WithItemQuantity(1)),
                _ => (0, new WSRewardData(reward)),
            };
            if (count == 0) together.Add(one);
            for (var i = 0; i < count; i++) mails.CreateAndAddNewMail(title, MailDetail.MailType.League, new WSRewardData(one));
        }
        if (together.Count > 0) mails.CreateAndAddNewMail(title, MailDetail.MailType.League, together);
    }
}

public sealed partial class SeasonV2PrizeInfos
{
    /// <summary>The highest league that a score reaches.</summary>
    public SeasonV2PrizeItem? Reached(int score) => prizes.FindLast(league => league.minScore <= score);

    /// <summary>The one above a league; null for the highest.</summary>
    public SeasonV2PrizeItem? After(SeasonV2PrizeItem? league) => league is null ? prizes.FirstOrDefault() : prizes.ElementAtOrDefault(prizes.IndexOf(league) + 1);
}
