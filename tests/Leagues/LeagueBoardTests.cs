using Halvane.Tests.Data;
using Newtonsoft.Json;

namespace Halvane.Tests;

/// <summary>How the league's board comes about, with a server and without.</summary>
public sealed class LeagueBoardTests : IDisposable
{
    readonly SmallGame game = new();
    readonly TestNetwork network = TestNetwork.Open();

    public void Dispose() => game.Dispose();

    static LeaderboardDataV2 League => SmallGame.Player.leaderboardDataV2;

    static string Id => SmallGame.Player.playerData.UserId;

    /// <param name="id">The league's; null when the server does not answer.</param>
    List<WSLeaderBoardItem> Load(string? id, params (string Player, int Score)[] rows)
    {
        network.Answer = request => request.Url.Contains("checkban") ? Ban(request.Url.Contains("cheat"))
            : id is null ? null : JsonConvert.SerializeObject(new
            {
                s = 200,
                data = new { leagueId = id, timeLeft = 1000, end = 5, leaderboards = rows.Select(row => new { score = row.Score, team = JsonConvert.SerializeObject(new { playerId = row.Player, name = row.Player }) }) },
            });
        var calls = 0;
        ApplicationManager.Instance.CheckAndLoadLeaderboard(_ => calls++);
        game.Host.RunUntil(() => calls > 0);
        Assert.Equal(Enumerable.Range(1, League.leaderboards!.Count), League.leaderboards.Select(static row => row.rank));
        return League.leaderboards;
    }

    static string Ban(bool isBanned) => JsonConvert.SerializeObject(new { s = 200, data = new { player = new { ban = isBanned } } });

    static (string, int)[] Rivals(int count, int from = 100) => [.. Enumerable.Range(0, count).Select(i => ($"r{i}", from + i * 10))];

    [Fact]
    public void Offline_the_player_starts_below_the_weakest_opponents()
    {
        network.IsReachable = false;
        var board = Load(null);
        Assert.Equal((17, Id), (board.Count, board[^1].playerId));
        Assert.Equal(League.npcs!.TakeLast(16), board.Take(16));
        Assert.Empty(network.Sent);

        SmallGame.Player.bestScoreInWeek2 = League.npcs![0].score + 1;
        Assert.Equal(Id, Load(null)[0].playerId);
    }

    [Fact]
    public void The_player_is_always_on_it_with_the_better_of_both_scores()
    {
        SmallGame.Player.bestScoreInWeek2 = 100;
        var board = Load("a", Rivals(30));
        Assert.Equal((17, Id), (board.Count, board[^1].playerId));
        Assert.Equal(Id, Load("a", [.. Rivals(30), (Id, 95)])[^1].playerId);
        Assert.Equal(1, Load("a", [.. Rivals(15), (Id, 999)]).Find(static row => row.isMe)!.rank);
        Assert.Equal(999, SmallGame.Player.bestScoreInWeek2);
    }

    [Theory]
    [InlineData(119, 15)]
    [InlineData(120, 15)]
    [InlineData(121, 14)]
    public void A_rival_is_passed_by_who_has_more_and_not_as_many_points(int score, int rank)
    {
        SmallGame.Player.bestScoreInWeek2 = score;
        Assert.Equal(rank, Load("a", Rivals(16)).Find(static row => row.isMe)!.rank);
    }

    [Fact]
    public void Players_of_the_last_board_fill_up_the_next_unless_they_are_banned()
    {
        SmallGame.Player.bestScoreInWeek2 = 50;
        Load("a", ("old", 60), ("cheat", 70));
        var board = Load("a", ("new", 65));
        Assert.Contains(board, static row => row.playerId == "old");
        Assert.DoesNotContain(board, static row => row.playerId == "cheat");
        Assert.Equal(board.Count, board.DistinctBy(static row => row.playerId).Count());
        // Who is on both boards is where the server has him now.
        Assert.Equal(90, Assert.Single(Load("a", ("old", 90)), static row => row.playerId == "old").score);
    }

    [Fact]
    public void A_new_league_begins_at_zero_and_leaves_the_last_score_to_be_rewarded()
    {
        Load("a", Rivals(3));
        SmallGame.Player.bestScoreInWeek2 = 7000;
        Load("a", Rivals(3));
        Assert.Equal((false, 7000), (League.hasReward, SmallGame.Player.bestScoreInWeek2));
        Load(null);
        Assert.Equal("a", League.currentLeagueId);
        Assert.DoesNotContain(Load("b", ("x", 5)), static row => row.playerId == "r1");
        Assert.Equal((true, 7000, 0), (League.hasReward, League.scoreOfLastLeague, SmallGame.Player.bestScoreInWeek2));
        // Nobody has looked at it yet, and another week has passed.
        Load("c", ("x", 5));
        Assert.Equal((true, 7000), (League.hasReward, League.scoreOfLastLeague));
        Assert.Empty(SmallGame.Player.mailBoxData.listMails!);
        // The next one does not cost him its prizes.
        SmallGame.Player.bestScoreInWeek2 = 20;
        Load("d", ("x", 5));
        Assert.Equal((true, 20), (League.hasReward, League.scoreOfLastLeague));
        Assert.NotEmpty(SmallGame.Player.mailBoxData.listMails!);
    }

    /// <param name="days">Until the server answers for the first time.</param>
    [Theory]
    [InlineData(0, true, "a", 7000, false)]
    [InlineData(0, false, "a", 7000, false)]
    [InlineData(8, true, "a", 0, true)]
    [InlineData(8, false, "league_id", 7000, false)]
    [InlineData(-9, true, "a", 0, true)] // The clock was ahead.
    public void A_week_without_a_server_ends_when_it_is_surely_over_and_else_goes_on_with_it(int days, bool isSure, string league, int score, bool hasReward)
    {
        Load(null);
        SmallGame.Player.bestScoreInWeek2 = 7000;
        var clock = game.Host.DeviceClock;
        clock.Turn(clock.GetUtcNow().AddDays(days));
        if (!isSure) TrustedTime.Current.Service = new SilentNetwork();
        Load("a", ("x", 5));
        Assert.Equal((league, score, hasReward), (League.currentLeagueId, SmallGame.Player.bestScoreInWeek2, League.hasReward));
    }

    [Fact]
    public void A_place_counts_all_who_are_better_also_those_whom_the_board_does_not_show()
    {
        network.Answer = request => JsonConvert.SerializeObject(new
        {
            s = 200,
            data = new { leagueId = "a", timeLeft = 1000, end = 5, leaderboards = Rivals(16).Reverse().Select(static (row, i) => new { score = row.Item2, rank = 9 + i, team = JsonConvert.SerializeObject(new { playerId = row.Item1, rank = 1 }) }) },
        });
        var isLoaded = false;
        ApplicationManager.Instance.CheckAndLoadLeaderboard(_ => isLoaded = true);
        game.Host.RunUntil(() => isLoaded);
        Assert.Equal(Enumerable.Range(9, 17), League.leaderboards!.Select(static row => row.rank));
        Assert.Equal(11, Halvane.Game.Battle.UtilitiesForGamePlayManager.GenerateRankChanged(League.leaderboards!, 235)!.rankMe);
    }

    [Fact]
    public void Who_asks_twice_is_called_once_with_the_last_board()
    {
        network.Answer = _ => null;
        var calls = new List<string>();
        ApplicationManager.Instance.CheckAndLoadLeaderboard(_ => calls.Add("first"));
        ApplicationManager.Instance.CheckAndLoadLeaderboard(_ => calls.Add("second"));
        game.Host.Run(60);
        Assert.Equal(["second"], calls);
        Assert.Equal(17, League.leaderboards!.Count);
    }
}
