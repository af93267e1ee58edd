using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tools;

sealed class LeagueTables : ITables
{
    /// <summary>A week begins with 1000. Who is the first on each of its days becomes a legend.</summary>
    static readonly int[] MinTrophies = [0, 1000, 1040, 1080, 1130, 1180, 1230, 1280, 1330, 1380, 1430, 1480, 1530, 1580, 1610, 1640, 1680];

    /// <summary>What the places of a day bring in the lowest league, each up to its last one.</summary>
    static readonly (int Last, int Gold, int Diamonds, int Trophies)[] Places =
        [(1, 800, 5, 100), (2, 700, 4, 85), (3, 600, 3, 70), (5, 500, 0, 55), (10, 400, 0, 40), (15, 300, 0, 25), (25, 200, 0, 0)];

    static IEnumerable<StackableItemData> PrizeOf((int Last, int Gold, int Diamonds, int Trophies) place, int step)
    {
        yield return new(gold, place.Gold * (10 + step) / 10);
        if (place.Diamonds > 0) yield return new(diamond, place.Diamonds + step / 3);
        if (place.Trophies > 0) yield return new(trophy, place.Trophies);
    }

    /// <summary>What reaches a league, from 0 on: each asks for as many times more than the one before.</summary>
    int ScoreOf(int league)
    {
        var (second, last) = (Balance.SecondLeague * flown.Values.First(), Balance.LastLeague * flown.Values.Last());
        return league == 0 ? 0 : Runs.Rounded(second * Math.Pow(last / second, (league - 1.0) / ((int)LeagueV2.Divine - 1)));
    }

    readonly SortedDictionary<int, int> flown = Tables.Read<FlownScores>(Runs.Measured).runs["league"];

    public IEnumerable<Table> Make()
    {
        yield return new("league-energy", new LeagueEnergyCost
        {
            defaultConfig = [new("Breeze", 0, 2), new("Gale I", ScoreOf((int)LeagueV2.Paladin_I), 3), new("Jet Stream", ScoreOf((int)LeagueV2.Legends), 4)],
        });
        yield return new("leagues", new LeagueInfo
        {
            seasonV2PrizeInfos = new()
            {
                prizes = [.. Enum.GetValues<LeagueV2>().Where(league => league >= 0).Order().Select(league => new SeasonV2PrizeItem
                {
                    id = league,
                    minScore = ScoreOf((int)league),
                    nameTerm = $"League/{league}/Name",
                    iconPath = $"ui/leagues/{league}",
                    rewards = [new(gold, 1000 * ((int)league + 1)), new(diamond, 20 + 15 * (int)league), new(RandomSoultone, 5 + 3 * (int)league)],
                })],
            },
            seasonPrizeInfo = new()
            {
                prizes = [.. Enumerable.Range(0, MinTrophies.Length).Select(static step => new LeagueSeasonPrizeItem
                {
                    id = (League)step,
                    minTrophy = MinTrophies[step],
                    nameTerm = $"Trophies/{(League)step}",
                    iconPath = $"ui/trophies/{$"{(League)step}".Split('_')[0]}",
                    rewards = [new(gold, 500 + 300 * step), .. step > 0 ? [new WSRewardData(diamond, 3 * step)] : Array.Empty<WSRewardData>()],
                })],
            },
            dailyPrizeInfo = new()
            {
                leagues = [.. Enumerable.Range(0, MinTrophies.Length).Select(static step => new LeagueDailyInfo
                {
                    currentLeague = (League)step,
                    prizes = [.. Places.Select(place => new LeagueDailyPrizeitem { rank = place.Last, rewards = [.. PrizeOf(place, step)] })],
                })],
            },
        });
    }
}
