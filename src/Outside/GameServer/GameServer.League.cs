/*
 * Keeps the scores of the running week and makes the boards from them. TakeScore writes a player's
 * best into the book under ThisWeek, and his standing under Today, from which the daily prizes are
 * reckoned. Rows mixes the players' results with those of Rivals, best first, and Around cuts out
 * the part that Board shows.
 */
using Halvane.Game;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Halvane.Outside;

// The league: who has flown how far this week, and what the last ones have brought.
public sealed partial class GameServer
{
    const int LongestTeam = 20_000, BoardRows = 16;

    static readonly TimeSpan Week = TimeSpan.FromDays(7);

    /// <summary>Weeks turn on Mondays, when the game's days do.</summary>
    static readonly DateTime FirstWeek = new(2021, 3, 22, 9, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Counts from 0 at FirstWeek: 13 days later it is still 1, and with the 14th day 2 begins.
    /// Results are kept under this number.
    /// </summary>
    int ThisWeek => (int)Math.Floor((clock.UtcNow - FirstWeek) / Week);

    DateTime EndOfWeek => FirstWeek + Week * (ThisWeek + 1);

    /// <summary>With those who are about as good as the one who asks.</summary>
    object Board(Fields asked) => new
    {
        leagueId = $"week-{ThisWeek}",
        timeLeft = (int)(EndOfWeek - clock.UtcNow).TotalSeconds,
        end = new DateTimeOffset(EndOfWeek).ToUnixTimeSeconds(),
        leaderboards = Around(asked.Perhaps("score"), [.. Rows(asked.Language)]).Select(static row => new { score = row.Row.Score, team = row.Row.Team, rank = row.Rank }),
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

    /// <summary>
    /// The checksum is compared before the book is touched.
    /// </summary>
    object? TakeScore(Fields told)
    {
        var (device, score, socialId) = (told.Text("device"), told.Number("score"), told.Perhaps("socialId"));
        if (told.Text("checksum") != WebserviceHelper.ScoreChecksum(score, scoreKey)) throw new Refusal(NotUnderstood);
        // Without a score it tells whose the device's guest is.
        if (score < 0) book.Link(device, socialId);
        else
        {
            var player = book.FindOrAdd(device, socialId);
            // No result counts as -1, so that even a first score of 0 is entered. An equal score
            // changes nothing: the earlier team and time stay.
            if ((player.Results.GetValueOrDefault(ThisWeek)?.Score ?? -1) < score) player.Results[ThisWeek] = new ServerBook.Result(score, Team(told), clock.UtcNow).By(player);
            // The week's best so far, not this flight: after 900 on one day, 400 on the next still
            // notes 900. The entry itself also marks the day as flown for EndReward.
            player.Days[Today] = player.Results[ThisWeek].Score;
        }
        book.Save();
        return null;
    }

    static IEnumerable<(int Rank, ServerBook.Result Row)> Around(string score, ServerBook.Result[] rows)
    {
        // How many are better, which is the index in rows only because they come sorted.
        var place = int.TryParse(score, out var mine) ? rows.Count(row => row.Score > mine) : 0;
        // Ranks are given before the cut. Of 40 rows with 20 better ones it skips 12 and shows
        // ranks 13 to 28; with 38 better ones it stops at 24, to fill the board. The inner Max
        // keeps Clamp from throwing when there are fewer than 16.
        return rows.Index().Select(static row => (row.Index + 1, row.Item)).Skip(Math.Clamp(place - BoardRows / 2, 0, Math.Max(0, rows.Length - BoardRows))).Take(BoardRows);
    }

    IEnumerable<ServerBook.Result> Rows(string language)
    {
        var passed = 1 - (float)((EndOfWeek - clock.UtcNow) / Week);
        // OfType drops the nulls of those without a result this week.
        var players = book.Players.Select(player => player.Results.GetValueOrDefault(ThisWeek)).OfType<ServerBook.Result>();
        return players.Concat(Rivals.Of(ThisWeek, clock.UtcNow, passed, language)).OrderByDescending(row => row.Score);
    }

    /// <summary>
    /// Parsed only as a test, since Placed will parse it again; what is kept is the text as it
    /// came.
    /// </summary>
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
