using Halvane.Game;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Outside;

// The league: who has flown how far this week, and what the last ones have brought.
public sealed partial class GameServer
{
    const int LongestTeam = 20_000, BoardRows = 16, DaysOfWeek = 7, MostInactiveDays = 28;

    static readonly TimeSpan Week = TimeSpan.FromDays(7);

    /// <summary>Weeks turn on Mondays, when the game's days do.</summary>
    static readonly DateTime FirstWeek = new(2021, 3, 22, 9, 0, 0, DateTimeKind.Utc);

    int ThisWeek => (int)Math.Floor((clock.UtcNow - FirstWeek) / Week);

    DateTime EndOfWeek => FirstWeek + Week * (ThisWeek + 1);

    /// <summary>With those who are about as good as the one who asks.</summary>
    object Board(Fields asked) => new
    {
        leagueId = $"week-{ThisWeek}",
        timeLeft = (int)(EndOfWeek - clock.UtcNow).TotalSeconds,
        end = new DateTimeOffset(EndOfWeek).ToUnixTimeSeconds(),
        leaderboards = Around(asked.Perhaps("score"), [.. Rows()]).Select(row => new { score = row.Score, team = row.Team }),
    };

    object OldBoard(Fields asked) => new
    {
        timeLeft = (int)(EndOfWeek - clock.UtcNow).TotalSeconds,
        serverTime = clock.UtcNow,
        timezoneOffset = 0,
        trophy = 1000,
        leaderboardOffline = Rows().Select(row => new { score = row.Score, team = row.Team, updatedAt = row.At, trophies = 1000, currentSeasonLeague = League.Trainers_I }),
    };

    object Ban(Fields asked)
    {
        var (device, socialId) = (asked.Text("device"), asked.Perhaps("socialId"));
        var player = book.Find(device, socialId);
        return new
        {
            player = new { _id = socialId != "" ? socialId : device, device, ban = player is { IsBanned: true }, score = player?.Results.GetValueOrDefault(ThisWeek)?.Score ?? 0 },
        };
    }

    object? TakeScore(Fields told)
    {
        var (device, score, socialId) = (told.Text("device"), told.Number("score"), told.Perhaps("socialId"));
        if (told.Text("checksum") != WebserviceHelper.ScoreChecksum(score, scoreKey)) throw new Refusal(NotUnderstood);
        var player = book.FindOrAdd(device, socialId);
        // The device belongs to a social account now.
        if (socialId != "") player.SocialId = socialId;
        if (score >= 0 && (player.Results.GetValueOrDefault(ThisWeek)?.Score ?? -1) < score)
            player.Results[ThisWeek] = new(score, Team(told), clock.UtcNow);
        book.Save();
        return null;
    }

    /// <summary>The first week since the last reward for which there is one. Each answer names the week that the next question goes on from.</summary>
    object EndReward(Fields asked)
    {
        var version = asked.Number("version");
        var results = book.Find(asked.Text("device"), asked.Perhaps("socialId"))?.Results ?? [];
        var due = results.Where(result => result.Key >= version && result.Key < ThisWeek).OrderBy(result => result.Key).FirstOrDefault();
        if (due.Value is not { } mine) return new { version, serverTime = clock.UtcNow };

        // The season's own prizes come from the game, which knows the score.
        var all = Rivals.Of(due.Key, FirstWeek + Week * (due.Key + 1), 1).Append(mine).OrderByDescending(static row => row.Score).ToArray();
        // The place that counts is the one that the player has seen.
        var rivals = Around($"{mine.Score}", all).ToList();
        var rank = rivals.IndexOf(mine) + 1;
        // Whole weeks after it in which nobody flew.
        var missed = results.Keys.Where(week => week > due.Key).DefaultIfEmpty(ThisWeek).Min() - due.Key - 1;
        return new
        {
            version = due.Key + 1,
            serverTime = clock.UtcNow,
            numberOfInactiveDay = Math.Min(missed * DaysOfWeek, MostInactiveDays),
            dailyMatchResult = new { rankMe = rank, me = Placed(mine, rank), top3 = rivals.Take(3).Select(static (row, i) => Placed(row, i + 1)) },
        };
    }

    static JObject Placed(ServerBook.Result row, int rank)
    {
        var team = JObject.Parse(row.Team);
        (team["score"], team["rank"], team["currentSeasonLeague"]) = (row.Score, rank, (int)League.Trainers_I);
        return team;
    }

    object SeasonPrizes() => new
    {
        names = new[] { new { hl = "en-US", content = $"Week {ThisWeek + 1}" }, new { hl = "de", content = $"Woche {ThisWeek + 1}" }, new { hl = "ja", content = $"第{ThisWeek + 1}週" } },
        prizeBoard = Prizes.Select(prize => new { id = (int)prize.id, rewards = prize.rewards.Select(Plain), minTrophy = 0 }),
    };

    static List<SeasonV2PrizeItem> Prizes => field ??= Tables.Read<LeagueInfo>("leagues").seasonV2PrizeInfos.prizes;

    static IEnumerable<ServerBook.Result> Around(string score, ServerBook.Result[] rows)
    {
        var place = int.TryParse(score, out var mine) ? rows.Count(row => row.Score > mine) : 0;
        return rows.Skip(Math.Clamp(place - BoardRows / 2, 0, Math.Max(0, rows.Length - BoardRows))).Take(BoardRows);
    }

    IEnumerable<ServerBook.Result> Rows()
    {
        var passed = 1 - (float)((EndOfWeek - clock.UtcNow) / Week);
        var players = book.Players.Select(player => player.Results.GetValueOrDefault(ThisWeek)).OfType<ServerBook.Result>();
        return players.Concat(Rivals.Of(ThisWeek, clock.UtcNow, passed)).OrderByDescending(row => row.Score);
    }

    static object Plain(WSRewardData reward) => new { item = new { infoId = (int)reward.item!.infoId, reward.item.quantity } };

    static string Team(Fields told)
    {
        var team = told.Text("team", LongestTeam);
        try
        {
            JObject.Parse(team);
            return team;
        }
        catch (JsonException)
        {
            throw new Refusal(NotUnderstood);
        }
    }
}
