using Halvane.Game;
using Newtonsoft.Json.Linq;

namespace Halvane.Outside;

// The days of the league: at the end of each, the places on the board of all pilots bring prizes and trophies.
public sealed partial class GameServer
{
    const int DaysOfWeek = 7, MostInactiveDays = 28;

    /// <summary>With so many each season begins.</summary>
    const int FirstTrophies = 1000;

    static readonly TimeSpan Day = TimeSpan.FromDays(1);

    static LeagueInfo Leagues => field ??= Tables.Read<LeagueInfo>("leagues");

    int Today => (int)Math.Floor((clock.UtcNow - FirstWeek) / Day);

    object OldBoard(Fields asked)
    {
        var player = book.Find(asked.Text("device"), asked.Perhaps("socialId"));
        var (mine, trophy) = (player?.Results.GetValueOrDefault(ThisWeek), player is null ? FirstTrophies : Trophies(player, ThisWeek, Today));
        return new
        {
            timeLeft = (int)(EndOfWeek - clock.UtcNow).TotalSeconds,
            serverTime = clock.UtcNow,
            // By its own clock the day ends at midnight.
            timezoneOffset = -FirstWeek.Hour,
            trophy,
            leaderboardOffline =
                from row in Rows(asked.Language)
                let trophies = row == mine ? trophy : FirstTrophies
                select new { score = row.Score, team = row.Team, updatedAt = row.At, trophies, currentSeasonLeague = LeagueOf(trophies).id },
        };
    }

    /// <summary>
    /// The first day since the last reward that brings something: one on which the player has flown, or the last of a week with
    /// such a day, when the season ends. With it come the days without a flight up to the next such day, which the next question goes on from.
    /// </summary>
    object EndReward(Fields asked)
    {
        var version = asked.Number("version");
        var player = book.Find(asked.Text("device"), asked.Perhaps("socialId"));
        int[] days = [.. (player?.Days.Keys ?? Enumerable.Empty<int>()).SelectMany(static day => new[] { day, LastOfWeek(day) }).Where(day => day >= version && day < Today).Distinct().Order()];
        if (player is null || days is not [var due, ..]) return new { version, serverTime = clock.UtcNow };

        var (next, hasFlown) = (days.Length > 1 ? days[1] : Today, player.Days.ContainsKey(due));
        var toldBefore = Math.Max(version, player.Days.Keys.Min());
        var (mine, rank, board) = Match(player, due, asked.Language);
        var prizes = due == LastOfWeek(due) ? LeagueOf(Trophies(player, due / DaysOfWeek, due + 1)).rewards : null;
        return new
        {
            version = next,
            serverTime = clock.UtcNow,
            numberOfInactiveDay = Math.Min(next - toldBefore - (hasFlown ? 1 : 0), MostInactiveDays),
            dailyMatchResult = hasFlown ? new
            {
                rankMe = rank,
                me = Placed(mine, rank, LeagueOf(Trophies(player, due / DaysOfWeek, due)).id),
                top3 = board.Take(3).Select(static (row, i) => Placed(row, i + 1, League.Trainers_I)),
            } : null,
            seasonResult = prizes is null ? null : new { rankMe = rank, rewards = prizes.Select(Plain) },
            mails = prizes?.Select((prize, i) => new { id = $"trophies-{due}-{i}", name = Constant.ProductName, kind = (int)MailDetail.MailType.League, reward = Plain(prize), timeLeft = MailDetail.DefaultTimeLeft }),
        };
    }

    static int LastOfWeek(int day) => day / DaysOfWeek * DaysOfWeek + DaysOfWeek - 1;

    object SeasonPrizes() => new
    {
        names = new[] { new { hl = "en-US", content = $"Week {ThisWeek + 1}" }, new { hl = "de", content = $"Woche {ThisWeek + 1}" }, new { hl = "ja", content = $"第{ThisWeek + 1}週" } },
        prizeBoard = Leagues.seasonPrizeInfo.prizes.Select(static league => new { id = (int)league.id, rewards = league.rewards.Select(Plain), league.minTrophy }),
    };

    /// <summary>The board as it was at the end of a day, and where the player stood.</summary>
    static (ServerBook.Result Mine, int Rank, ServerBook.Result[] Board) Match(ServerBook.Player player, int day, string language = "")
    {
        var week = day / DaysOfWeek;
        var mine = player.Results[week] with { Score = player.Days.Where(flown => flown.Key / DaysOfWeek == week && flown.Key <= day).Max(static flown => flown.Value) };
        var board = Rivals.Of(week, FirstWeek + Day * (day + 1), (day % DaysOfWeek + 1f) / DaysOfWeek, language).Append(mine).OrderByDescending(static row => row.Score).ToArray();
        return (mine, Array.IndexOf(board, mine) + 1, board);
    }

    /// <summary>What the player has won in a week before a day, each day in the league that he was in.</summary>
    static int Trophies(ServerBook.Player player, int week, int before) =>
        player.Days.Keys.Where(day => day / DaysOfWeek == week && day < before).Order().Aggregate(FirstTrophies, (trophies, day) =>
            trophies + (Leagues.dailyPrizeInfo.PrizeOf(LeagueOf(trophies).id, Match(player, day).Rank)?.rewards.Find(static reward => reward.infoId == ItemInfo.ItemID.trophy)?.quantity ?? 0));

    static LeagueSeasonPrizeItem LeagueOf(int trophies) => Leagues.seasonPrizeInfo.Reached(trophies)!;

    static JObject Placed(ServerBook.Result row, int rank, League league)
    {
        var team = JObject.Parse(row.Team);
        (team["score"], team["rank"], team["currentSeasonLeague"]) = (row.Score, rank, (int)league);
        return team;
    }

    static object Plain(WSRewardData reward) => new { item = new { infoId = (int)reward.item!.infoId, reward.item.quantity } };
}
