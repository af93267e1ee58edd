using Halvane.Tests.Data;
using static Halvane.Game.IMountInfo.MountType;

namespace Halvane.Tests;

public sealed class LeagueTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    static WSLeaderBoardItem Row(string id, int score, string updatedAt = "2024-03-01T10:00:00Z") => new() { playerId = id, score = score, updatedAt = updatedAt };

    static string Ranks(WSBaseLeaderboardResponse board) => string.Join(" ", board.leaderboard!.Select(row => $"{row.rank}{row.playerId}"));

    [Fact]
    public void A_board_has_its_order_and_always_the_player()
    {
        SmallGame.Player.playerData.socialId = "me";
        var board = new WSEventLeaderboardResponse { leaderboard = [Row("late", 50, "2024-03-01T12:00:00Z"), Row("low", 10), Row("early", 50), Row("odd", 50, "soon")] };
        board.PreprocessData();
        Assert.Equal("1odd 2early 3late 4low 5me", Ranks(board));

        var previous = board.leaderboard!;
        var next = new WSEventLeaderboardResponse { leaderboard = [Row("me", 60), Row("new", 55), Row("odd", 50), Row("low", 10)] };
        next.PreprocessData();
        next.GenerateRankChanged(previous);
        Assert.Equal("1me 2new 3odd 4low", Ranks(next));
        Assert.Equal([(true, -4), (false, 0), (true, 2), (false, 0)], next.leaderboard!.Select(row => (row.isRankChanged, row.rankChangedValue)));
    }

    [Fact]
    public void Without_a_server_a_league_begins_with_opponents_of_all_strengths_and_ends_with_the_week()
    {
        var league = SmallGame.Player.leaderboardDataV2;
        league.InitValueOfflineIfNeeded();
        // The week turns on Monday at 2:00 where days turn, which is 5:00 server time.
        Assert.Equal(new DateTime(2024, 3, 18, 5, 0, 0), league.leagueEndDate);
        Assert.Equal((long)(league.leagueEndDate - DateTimeHelper.Instance.GetTimeNow()).TotalSeconds, league.endTimeFromServer);

        var opponents = league.npcs!;
        Assert.Equal((50, "NPC1050", "NPC1001"), (opponents.Count, opponents[0].name, opponents[^1].playerId));
        Assert.Equal(opponents.OrderByDescending(row => row.score), opponents);
        Assert.InRange(opponents[^1].score, 50, 99);
        Assert.InRange(opponents[^2].score, 100, 199);
        Assert.InRange(opponents[0].score, 61600, 123199);
        Assert.All(opponents, row => Assert.True(row.pellitType is >= (int)Pellit_00 and <= (int)Pellit_02 && row.leftPetType > 0 && row.rightPetType > 0));

        league.currentLeagueRank = LeagueV2.Legends;
        league.InitValueOfflineIfNeeded();
        Assert.Equal(LeagueV2.Legends, league.currentLeagueRank);
    }

    [Theory]
    [InlineData("2024-08-12 03:59Z", -1)]
    [InlineData("2024-08-12 04:00Z", 0)]
    [InlineData("2024-08-19 03:59Z", 0)]
    [InlineData("2025-08-11 04:00Z", 52)]
    public void Seasons_are_counted_by_the_servers_clock(string now, int season)
    {
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse(now));
        Assert.Equal(season, new LeaderboardDataV2().GetSeasonPassedFromNewStart());
    }

    [Theory]
    [InlineData("3600", "01:00:00")]
    [InlineData("90061", "1d, 01:01:01")]
    public void A_seasons_length_is_written_in_days(string seconds, string expected) =>
        Assert.Equal(expected, LeaderboardDataV2.ConvertSecondsToDate(seconds));
}
