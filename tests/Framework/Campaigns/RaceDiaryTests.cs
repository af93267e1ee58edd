using System.Globalization;
using Halvane.Framework;

namespace Halvane.Tests.Framework;

/// <summary>A board hour by hour. Races that players are in go on tomorrow by the same rules: whoever changes one sees here what it does to them.</summary>
public sealed class RaceDiaryTests
{
    const long Start = 1_800_000_000_000, Hour = 60 * SimulatedLeaderboard.Minute;

    /// <summary>What the player does: at which hour, what he scores, and what else he is busy with.</summary>
    static readonly (double At, long Score, string Did)[] Day =
        [(1, 0, "event:visits"), (2.5, 900, "@stage_win"), (3, 900, ""), (9, 700, "event:visits"), (13, 1400, "@stage_win"), (13.1, 1450, "player:vip"), (22.97, 1500, "event:visits"), (23.99, 1501, "")];

    static LeaderboardPeriod Board(string rankBy) => new()
    {
        TabLabel = "Today", BoardTitle = "Best Fight", RankBy = rankBy, Source = new() { NodeId = "fight", Value = "damage" }, RankTiers = [new() { FromRank = 1, ToRank = 3, Rewards = [new("gem", 5)] }],
        Bots = new()
        {
            Activity =
            [
                new() { Event = ActivityLink.EventVisits, Weight = 2, FullAt = 3 }, new() { Signal = "stage_win", Weight = 1, Check = new() { Op = ActivityCheck.OpAtLeast, Value = 2 } },
                new() { Player = "vip", Weight = 1, Check = new() { Op = ActivityCheck.OpEqual, Value = 1 } },
            ],
            Freshness = new() { GraceMinutes = 120, DecayMinutes = 300, FloorPercent = 40 }, StrengthCurve = [new() { Activity = 0, Strength = 1.2 }, new() { Activity = 100, Strength = 0.8 }],
            Ratios = [new() { Rank = 1, Ratio = 1.4 }, new() { Rank = 5, Ratio = 0.6 }, new() { Rank = 7, Ratio = rankBy == LeaderboardPeriod.RankLowest ? 0.5 : 0 }], SpreadPercent = 10, SettleLockMinutes = 60,
            StartPercent = new(50, 70), IntervalMinutes = new(90, 240), FirstPlayMinutes = new(0, 400), Types = [new() { Name = "Steady", Weight = 2, Pace = 1 }, new() { Name = "Late", Weight = 1, Pace = 3, StartPercent = new(20, 30) }],
            FloorValue = rankBy == LeaderboardPeriod.RankLowest ? null : 1000, RunOn = new() { GraceMinutes = 60, PercentPerDay = rankBy == LeaderboardPeriod.RankTotal ? null : 30 },
            React = new() { Ranks = 3, ChancePercent = 80, DelaySeconds = new(60, 900), StepPercent = new(20, 90) },
        },
    };

    [Theory]
    [InlineData(LeaderboardPeriod.RankHighest)]
    [InlineData(LeaderboardPeriod.RankLowest)]
    [InlineData(LeaderboardPeriod.RankTotal)]
    public void The_others_play_on_as_they_did(string rankBy)
    {
        var board = Board(rankBy);
        Assert.Equal([], Errors(board));
        Approved.Same($"Race for the {rankBy}", Race(board));
    }

    static List<string> Errors(LeaderboardPeriod board)
    {
        List<string> errors = [];
        new LeaderboardConfig { LobbySize = 8, Daily = board, Season = new() { Enabled = false } }.Validate(errors);
        return errors;
    }

    static IEnumerable<string> Race(LeaderboardPeriod board)
    {
        var race = new SimulatedLeaderboard(board, lobbySize: 8, "ada", Start, Start + SimulatedLeaderboard.Day);
        var next = 0;
        for (var hour = 0; hour < 24; hour++)
        {
            for (; next < Day.Length && Day[next].At < hour + 1; next++)
            {
                var (at, score, did) = Day[next];
                race.Report(Start + (long)(at * Hour), score, did.StartsWith("player") || did == "" ? null : new Dictionary<string, long> { [did] = 1 }, did.StartsWith("player") ? new Dictionary<string, long> { [did] = 1 } : null);
                yield return $"{Time(at)} YOU {string.Join(", ", new[] { score > 0 ? $"score {score}" : "", did }.Where(static part => part != ""))}: {Standing(race, null)}";
            }
            var now = race.ActivityAt(Start + (hour + 1) * Hour);
            yield return string.Create(CultureInfo.InvariantCulture, $"{Time(hour + 1)} busy {now.Effective:0} of {now.Activity:0} %, others x{now.Strength:0.00}: {Standing(race, Start + (hour + 1) * Hour)}");
        }
        race.Settle();
        yield return $"settled: {Standing(race, null)}";
    }

    static string Time(double hour) => $"{(int)hour:00}:{(int)Math.Round(hour % 1 * 60):00}";

    static string Standing(SimulatedLeaderboard race, long? at) => string.Join(" · ", race.Standing(at).Rows.Select(row =>
        $"{(row.IsPlayer ? "YOU" : $"{race.Types[race.Bots[row.G].Type].Name} {row.G}")} {row.Score?.ToString(CultureInfo.InvariantCulture) ?? "–"}"));
}
