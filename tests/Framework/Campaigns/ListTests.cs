using Halvane.Framework;

namespace Halvane.Tests.Framework;

/// <summary>The list of events: what stands in it, where, and with how many things to take.</summary>
public sealed class ListTests
{
    static readonly DateTime Now = new(2027, 1, 2, 0, 0, 0, DateTimeKind.Utc);

    static GameEventState Event(string id, int ends, CampaignListKind kind = CampaignListKind.Live, int badge = 0) => new(id, kind, Now.AddDays(ends - 3), Now.AddDays(ends), badge);

    static CampaignResult Result(string id, int shownFor, params ItemAmount[] delivered) =>
        new(id, null, null, null, Now.AddDays(-1), Now.AddDays(shownFor), delivered, [], null, new Dictionary<string, long>());

    [Theory]
    [InlineData("", "past:1 quiet:0 thread:3 kites:2 fair:1 relay:1 closed:0 soon:0")]
    [InlineData("fair", "past:1 quiet:0 thread:3 fair:1 kites:2 relay:1 closed:0 soon:0")]
    public void Each_stands_in_it_once_in_the_order_in_which_they_end(string order, string expected)
    {
        using var fair = new PlayedCampaigns().Start();
        GameEventState?[] events =
        [
            Event("relay", ends: 9, badge: 1), Event("soon", ends: 8, CampaignListKind.Scheduled, badge: 9), Event("kites", ends: 3, badge: 2), null, Event("over", ends: 0, badge: 9),
            Event("closed", ends: 2, CampaignListKind.Locked, badge: 9), Event("thread", ends: 20, badge: 3) with { IsPinned = true },
        ];
        CampaignResult?[] results = [Result("forgotten", shownFor: 0, new ItemAmount("gold", 1)), Result("quiet", shownFor: 1), Result("past", shownFor: 1, new ItemAmount("gold", 1)), null];
        Assert.Equal(expected, string.Join(' ', CampaignQueries.List([fair.Campaign()!], Now, events, [order], results).Select(static row => $"{row.Id}:{row.Badge}")));
        // The one button for all of them counts the same.
        Assert.Equal(8, CampaignQueries.Summary([fair.Campaign()!], events, Now, results).Badge);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(5, false)]
    [InlineData(5, true)]
    public void Chance_lets_every_boss_come_before_any_comes_again(int bosses, bool isOneGone)
    {
        var pool = Enumerable.Range(1001, bosses).ToList();
        BossThreat threat = new(new() { BossPool = new() { BossIds = pool } }, save: null, isOneGone ? static id => id != 1003 : null);
        threat.SetSeed(7);
        int[] seen = [.. Enumerable.Range(0, 40).Select(day => threat.ApplyDay(day) ? threat.BossId : 0)];
        var there = isOneGone ? bosses - 1 : bosses;
        Assert.All(seen.Chunk(there).Where(round => round.Length == there), round => Assert.Equal(there, round.Distinct().Count()));
        Assert.DoesNotContain(seen.Zip(seen.Skip(1)), pair => bosses > 1 && pair.First == pair.Second);
    }
}
