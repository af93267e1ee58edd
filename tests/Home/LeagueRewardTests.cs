using Halvane.Engine.Input;
using Halvane.Engine.Screens;

namespace Halvane.Tests;

/// <summary>What ended leagues bring comes in pages, each of which the server sends only once.</summary>
public sealed class LeagueRewardTests : PlayerScreens
{
    static string Page(int version, string mails) => $$$"""{"s":200,"data":{"version":{{{version}}},"mails":[{{{mails}}}]}}""";

    static string Mail(int kind, string item, int quantity) => $$$$"""{"id":"m{{{{quantity}}}}","kind":{{{{kind}}}},"reward":{"item":{"infoId":"{{{{item}}}}","quantity":{{{{quantity}}}}}}}""";

    /// <param name="answers">What the server sends, page by page; then it is silent.</param>
    string[] Enter(params string[] answers)
    {
        var network = TestNetwork.Open();
        var pages = new Queue<string>(answers);
        network.Answer = request => request.Url.Contains("/game/reward") ? pages.TryDequeue(out var page) ? page : null : """{"s":200}""";
        EnterMenu(1.5f);
        return [.. from request in network.Sent where request.Url.Contains("/game/reward") select request.Url.Split("version=")[1].Split('&')[0]];
    }

    [Fact]
    public void Each_page_is_asked_for_from_the_last_one_until_one_has_no_mails()
    {
        var asked = Enter(Page(4, Mail(8, "gold", 100)), Page(7, Mail(8, "diamond", 5)), Page(9, ""));
        var player = DataManager.Instance;
        Assert.Equal(["0", "4", "7"], asked);
        Assert.Equal((9, 2), (player.rewardVersion, player.mailBoxData.listMails!.Count(static mail => mail.id is "m100" or "m5")));
    }

    [Fact]
    public void What_came_before_the_connection_broke_is_kept()
    {
        Enter(Page(4, Mail(8, "gold", 100)));
        Assert.Equal(4, DataManager.Instance.rewardVersion);
        Assert.Contains(DataManager.Instance.mailBoxData.listMails!, static mail => mail.id == "m100");
        Assert.True(HomePanelController.Instance!.TaskCheckAndShowLeagueReward().IsCompleted);
    }

    [Fact]
    public void Some_rewards_never_see_the_mailbox()
    {
        Enter(Page(1, Mail(8, "RemoveAds", 1) + "," + Mail(8, "BestScoreInLeaderboard", 5500)));
        Assert.Equal((true, 5500), (DataManager.Instance.isPayingUser, DataManager.Instance.bestScoreInWeek2));
        Assert.DoesNotContain(DataManager.Instance.mailBoxData.listMails!, static mail => mail.id is "m1" or "m5500");
    }

    [Fact]
    public void For_each_day_away_the_league_has_kept_the_last_places_prize()
    {
        var gold = Purse.gold;
        Enter("""{"s":200,"data":{"version":3,"numberOfInactiveDay":3}}""");
        Assert.Equal(gold + 600, Purse.gold);
        HomePanelController.Instance!.TaskCheckAndShowLeagueReward().Forget();
        screens.Run(1);
        Assert.NotNull(Open!.SceneObject.Get<DailyInactiveInfoController>());
    }

    [Fact]
    public void Its_gold_is_worth_as_much_to_who_has_come_far()
    {
        (DataManager.Instance.storyModeData._currentMap, var gold) = (100, Purse.gold);
        Enter("""{"s":200,"data":{"version":3,"numberOfInactiveDay":3,"mails":[{"id":"m1","kind":8,"reward":{"item":{"infoId":"gold","quantity":1000}}}]}}""");
        Assert.Equal((gold + 3 * 900, 4540), (Purse.gold, DataManager.Instance.mailBoxData.listMails!.Find(static mail => mail.id == "m1")!.reward!.item!.quantity));
    }

    [Fact]
    public void The_league_tells_all_and_nothing_else_comes_up_at_that_visit()
    {
        DataManager.Instance.loginCount = 2;
        Enter("""{"s":200,"data":{"version":3,"numberOfInactiveDay":3}}""",
            """{"s":200,"data":{"version":4,"numberOfInactiveDay":1,"mails":[{"id":"m1","kind":8,"reward":{"item":{"infoId":"gold","quantity":1}}}]}}""",
            """{"s":200,"data":{"version":4}}""");
        screens.Run(2);
        Assert.Contains("4", Open!.SceneObject.Need<DailyInactiveInfoController>().txtInactiveDay.text);
        screens.Press(Key.Escape);
        screens.Run(3);
        Assert.Null(Open);
    }

    [Fact]
    public void Who_sets_out_at_once_is_told_of_his_place_when_he_next_stays()
    {
        Enter("""{"s":200,"data":{"version":3,"dailyMatchResult":{"rankMe":4,"me":{"score":70}}}}""");
        Assert.Null(Open);
        DataManager.SaveAtOnce();
        Enter();
        screens.Run(3);
        Assert.Equal("70", Open!.SceneObject.Need<EndlessModeWeeklyResultController>().myRow.txtPoint.text);
        Enter();
        screens.Run(3);
        Assert.Null(Open);
    }

    [Fact]
    public void Who_is_at_home_when_the_day_turns_hears_how_it_has_ended()
    {
        Enter(Page(1, ""), """{"s":200,"data":{"version":3,"dailyMatchResult":{"rankMe":4,"me":{"score":70}}}}""");
        screens.DeviceClock.Turn(screens.DeviceClock.GetUtcNow() + DateTimeHelper.Instance.RemainTimeNextDayInSanFranciscoTime - TimeSpan.FromSeconds(1));
        screens.Run(10);
        Assert.Equal("70", Open!.SceneObject.Need<EndlessModeWeeklyResultController>().myRow.txtPoint.text);
    }
}
