using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tools;

sealed class LeagueTables : ITables
{
    public IEnumerable<Table> Make()
    {
        yield return new("leagues", new LeagueInfo
        {
            seasonV2PrizeInfos = new()
            {
                prizes = [.. Enum.GetValues<LeagueV2>().Where(league => league >= 0).Order().Select(league => new SeasonV2PrizeItem
                {
                    id = league,
                    minScore = Balance.LeagueScore((int)league),
                    nameTerm = $"League/{league}/Name",
                    iconPath = "ui/icons/league",
                    rewards = [new(gold, 1000 * ((int)league + 1)), new(diamond, 20 + 15 * (int)league), new(RandomSoultone, 5 + 3 * (int)league)],
                })],
            },
            dailyPrizeInfo = new()
            {
                leagues = [new()
                {
                    currentLeague = League.Trainers_I,
                    prizes = [.. Enumerable.Range(1, 10).Select(static rank => new LeagueDailyPrizeitem { rank = rank, rewards = [new(gold, 200 * (11 - rank)), .. rank <= 3 ? [new StackableItemData(diamond, 5 * (4 - rank))] : Array.Empty<StackableItemData>()] })],
                }],
            },
        });
    }
}
