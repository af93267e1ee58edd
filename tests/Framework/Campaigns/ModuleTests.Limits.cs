using Halvane.Framework;

namespace Halvane.Tests.Framework;

// How often something can be had, and that it is paid once.
public sealed partial class ModuleTests
{
    /// <summary>From a Tuesday at the end of September on.</summary>
    [Theory]
    [InlineData(BlockReason.None, "2026-09-29")]
    [InlineData(BlockReason.DailyLimit, "2026-09-30")]
    [InlineData(BlockReason.MonthlyLimit, "2026-10-01")]
    [InlineData(BlockReason.WeeklyLimit, "2026-10-05")]
    public void A_wheel_turns_up_to_its_limit_and_again_from_the_day_that_ends_it(BlockReason limit, string open)
    {
        DrawOption one = new() { Id = "x1", Cost = [new("ticket", 1)] }, three = new() { Id = "x3", Count = 3, Cost = [new("ticket", 3)] };
        var wheel = new GachaDrawer(new()
        {
            Options = [one, three], Entries = [new() { Id = "gold", Weight = 1, Rewards = [new("gold", 1)] }],
            DailyLimit = limit == BlockReason.DailyLimit ? 4 : 0, WeeklyLimit = limit == BlockReason.WeeklyLimit ? 4 : 0, MonthlyLimit = limit == BlockReason.MonthlyLimit ? 4 : 0,
        }, new() { Seed = 1 });
        var (today, next) = (DayOf("2026-09-29"), DayOf(open));
        wheel.ApplyDay(today);
        Assert.Equal((BlockReason.None, BlockReason.None), Blocks());
        wheel.Draw(three, isFree: false);
        Assert.Equal((BlockReason.None, limit), Blocks());
        wheel.Draw(one, isFree: false);
        for (; today < next; wheel.ApplyDay(++today)) Assert.Equal((limit, limit, 0), (Blocks().One, Blocks().Three, wheel.DrawsLeftIn(limit)));
        Assert.Equal((BlockReason.None, BlockReason.None), Blocks());

        (BlockReason One, BlockReason Three) Blocks() => (wheel.CheckDraw("x1", out _), wheel.CheckDraw("x3", out _));

        static long DayOf(string date) => DateOnly.Parse(date).DayNumber - DateOnly.FromDateTime(DateTime.UnixEpoch).DayNumber;
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(3, 2)]
    public void Each_chest_is_opened_once_and_counted(int chests, int opened)
    {
        var campaign = Campaign(Node("one", "chest", """{ "chestItemId": "ticket", "rolls": 2, "loot": [{ "reward": [{ "itemId": "gold", "amount": 5 }] }] }"""));
        using var fair = new PlayedCampaigns(null, campaign).Start();
        fair.Inventory.Grant([new("fair:ticket", chests)], "test");
        Assert.Equal([chests > 0, chests > 1], new[] { 0, 1 }.Select(_ => fair.At<ChestModule>("one").Open().IsSuccess));
        using var later = new PlayedCampaigns(fair.File, campaign).Start().Wait(TimeSpan.FromMinutes(2));
        Assert.Equal((opened, 10L * opened, chests - opened), (later.At<ChestModule>("one").Opener.Save.Opened, later.Inventory.GetAmount("gold"), later.At<ChestModule>("one").Chests));
    }

    [Fact]
    public void Who_is_still_there_at_the_end_sees_what_has_been_paid_as_fetched_and_cannot_fetch_it_again()
    {
        using var fair = Play(
            Node("one", "quest", """{ "quests": [{ "id": "win", "filter": { "signal": "stage_win" }, "rewards": [{ "itemId": "gem", "amount": 1 }] }, { "id": "lose", "filter": { "signal": "stage_lose" }, "rewards": [{ "itemId": "gem", "amount": 100 }] }] }"""),
            Node("pass", "event_pass", """
                { "pointItemId": "cheer", "premium": { "iap": { "productId": "pass" } },
                  "levels": [{ "points": 10, "free": [{ "itemId": "gem", "amount": 10 }], "premium": [{ "itemId": "gem", "amount": 100 }] }, { "points": 1, "free": [{ "itemId": "gem", "amount": 100 }] }] }
                """, EventPassDefinition.ConfigSchemaVersion),
            Node("wheel", "gacha", """
                { "dailyFree": 1, "options": [{ "id": "x1", "cost": [{ "itemId": "ticket", "amount": 2 }] }], "entries": [{ "id": "gold", "weight": 1, "rewards": [{ "itemId": "gold", "amount": 5 }] }],
                  "milestones": [{ "draws": 1, "rewards": [{ "itemId": "gem", "amount": 20 }] }, { "draws": 2, "rewards": [{ "itemId": "gem", "amount": 100 }] }] }
                """, GachaModule.SchemaVersion));
        var (quests, pass, wheel) = (fair.At<QuestModule>("one"), fair.At<EventPassModule>("pass"), fair.At<GachaModule>("wheel"));
        fair.Bus.Publish(new SignalEvent(SignalEvent.GameSource, "stage_win", 1));
        fair.Inventory.Grant([new("fair:cheer", 10)], "test");
        Assert.True(wheel.Draw("x1").IsSuccess);
        fair.Finish(fair.Runtime.OpenAsync("fair/one", "test"));
        fair.Wait(8 * Day);
        Assert.Equal(
            (QuestStatus.Claimed, EventPassRewardStatus.Claimed, EventPassRewardStatus.NotReached, true, false),
            (quests.State(sortByState: false).Rows[0].Status, pass.State.Tiers[0].Rewards[0].Status, pass.State.Tiers[1].Rewards[0].Status, wheel.State.Milestones[0].IsClaimed, wheel.State.Milestones[1].IsClaimed));
        Assert.Equal([false, false, false], new[] { quests.Claim("win"), pass.Claim(1, EventPassColumn.Free), wheel.ClaimMilestone(1) }.Select(static result => result.IsSuccess));
        fair.Runtime.Close("fair/one");
        fair.Wait(Moment);
        Assert.Equal((null, 31L), (fair.Campaign(), fair.Inventory.GetAmount("gem")));
    }
}
