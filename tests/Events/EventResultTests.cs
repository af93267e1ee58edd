using Halvane.Engine.Input;

namespace Halvane.Tests;

public sealed class EventResultTests : PlayerScreens
{
    [Fact]
    public void Who_has_flown_is_told_once_how_the_event_has_ended()
    {
        var results = MetaEventRuntimeManager.EventHubStorage.Data.EventResults;
        results.Add(new() { name = "Firefly Night", top3 = [new() { rank = 1, score = 900 }], me = new() { rank = 4, score = 20 }, rewards = [new(ItemInfo.ItemID.diamond, 25)] });
        EnterMenu(4);
        var result = Open!.SceneObject.Need<EventResultController>();
        Assert.Equal(("Firefly Night", "20", 1), (result.popup.title!.text, result.myRow.txtPoint.text, result.top3Rows.Count(static row => row.IsActive)));
        Assert.Equal((Texts.Get("Leaderboard/PrizesByMail"), true), (result.rewardTip.text, result.prizeRow.IsActive));
        Assert.Empty(MetaEventRuntimeManager.EventHubStorage.Data.EventResults);
        screens.Press(Key.Escape);
        screens.Run(1);
        Assert.Null(Open);
    }

    [Fact]
    public void Who_has_won_nothing_is_sent_to_no_mail()
    {
        MetaEventRuntimeManager.EventHubStorage.Data.EventResults.Add(new() { name = "Firefly Night", me = new() { rank = 4, score = 0 }, rewards = [] });
        EnterMenu(4);
        var result = Open!.SceneObject.Need<EventResultController>();
        Assert.Equal((Texts.Get("EventBoard/NoPrize"), false), (result.rewardTip.text, result.prizeRow.IsActive));
    }

    [Fact]
    public void Who_is_led_home_is_told_there_whom_he_has_passed()
    {
        EventBoard.Announce("relay", new() { rankMe = 2, me = new() { score = 20 } });
        EnterMenu(4);
        Assert.Equal("2", Open!.SceneObject.Need<EndlessModeRankUpController>().myRow.txtRank.text);
    }

    [Theory]
    [InlineData(1, 0, "EventBoard/FirstPlace")]
    [InlineData(3, 0, "EventBoard/TopPlaces", 3)]
    [InlineData(0, 10, "EventBoard/TopPercent", 10)]
    [InlineData(0, 0, "EventBoard/WhoHasFlown")]
    public void A_prize_says_whom_it_is_for(int rank, int percent, string words, params object[] numbers) =>
        Assert.Equal(Texts.Get(words, numbers), new DungeonEventPrize { absoluteRank = rank, percentageRank = percent }.Condition);

    [Fact]
    public void Nobody_is_told_whom_another_player_has_passed()
    {
        EventBoard.Announce("relay", new() { rankMe = 2, me = new() { score = 20 } });
        DataManager.ResetToDefault();
        Assert.True(EventBoard.TellNews().IsCompletedSuccessfully);
    }

    [Theory]
    [InlineData(1, 5, 150)]
    [InlineData(3, 5, 120)]
    [InlineData(4, 5, 100)]
    [InlineData(11, 5, 40)]
    [InlineData(20, 5, 25)]
    [InlineData(25, 1, 10)]
    [InlineData(25, 0, 0)]
    public void Each_gets_the_best_prize_that_his_place_is_good_for(int rank, int score, int diamonds)
    {
        List<WSLeaderBoardItem> board = [.. Enumerable.Range(1, 25).Select(place => new WSLeaderBoardItem { rank = place, playerId = place == rank ? Purse.UserId : $"{place}", score = score })];
        Assert.Equal(diamonds, DungeonEventPrize.Of(board)?.rewards.Single(static reward => reward.ItemId == ItemInfo.ItemID.diamond).ItemQuantity ?? 0);
    }

    [Fact]
    public void Opponents_are_others_each_time_and_fly_better_until_the_event_ends()
    {
        var end = DateTimeHelper.Instance.GetTimeNow().AddDays(4);
        List<string> Names(string id) => [.. EventBoard.Of(id, 10_000, mine: 0, end).Where(static row => !row.isMe).Select(static row => row.ShownName)];
        long Sum() => EventBoard.Of("woods", 10_000, mine: 0, end).Sum(static row => (long)row.score);
        Assert.NotEqual(Names("woods").Order(), Names("woods"));
        Assert.NotEqual(Names("woods"), Names("isles"));
        var first = Sum();
        screens.DeviceClock.Sleep(TimeSpan.FromDays(4.1));
        var last = Sum();
        Assert.InRange(last, first * 1.05, first * 1.4);
        screens.DeviceClock.Sleep(TimeSpan.FromDays(9));
        Assert.Equal(last, Sum());
    }
}
