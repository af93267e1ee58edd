using static Halvane.Game.EAdStationItemType;

namespace Halvane.Tests;

/// <summary>What there is for a film at the Picture House, and the scarf of the day.</summary>
public sealed class PictureHouseTests : PlayerScreens
{
    sealed class Reel : IAdNetwork
    {
        public Action<AdEnd>? End;

        public bool IsReady => true;

        public void Show(AdFormat format, string unit, string placement, Action<AdEnd> ended) => End = ended;
    }

    readonly Reel reel = new();

    public PictureHouseTests()
    {
        QMAdsHelper.Instance.Network = reel;
        Player.storyModeData.currentMap = 30;
        DateTimeHelper.Instance.SetupTimers();
    }

    static DataManager Player => DataManager.Instance;

    static DailyStreakData Streak => Player.DailyStreakData;

    static BaseAdStationItemData Item(EAdStationItemType type) => Player.AdStationData.ItemOf(type)!;

    void Sleep(double hours)
    {
        screens.DeviceClock.Sleep(TimeSpan.FromHours(hours));
        screens.Run(2);
    }

    [Fact]
    public void Something_can_be_had_some_times_a_day_with_a_pause_and_a_save_knows_how_often()
    {
        for (var turn = 1; turn <= 5; turn++)
        {
            Assert.NotNull(Item(Mount04Shard).Deal.Make());
            Assert.Null(Item(Mount04Shard).Deal.Make());
            Sleep(0.2);
        }
        var saved = DataManager.Load(DataManager.GenerateDataJsonString())!.AdStationData.ItemOf(Mount04Shard)!;
        Assert.Equal(("0 / 5", false), (saved.RemainedUsageAsString, saved.IsReady));

        Sleep(24);
        Assert.True(Item(Mount04Shard).IsReady);
    }

    /// <summary>Each shows how often a film brings it today, tomorrow and in a week, of three films each day, and what it says after the first day.</summary>
    [Theory]
    [InlineData("Daily", 1, "1 1 1", "0 / 1", true)]
    [InlineData("Weekly", 1, "1 0 1", "0 / 1", false)]
    [InlineData("Weekly", 0, "3 3 3", "", true)]
    public void Rules_say_how_often_something_can_be_had_and_when_again(string refresh, int limit, string taken, string left, bool isThereTomorrow)
    {
        BackendServices.FakeDefaultKey(RemoteConfigKey.kSegmentAdStationRulesets,
            $$"""
            [{ "Segment": 0, "Rulesets": [{ "EnableSetting": { "IsEnabled": true, "FromStage": 0, "ToStage": 99 },
              "Items": [{ "Type": "Mount04Shard", "RefreshType": "{{refresh}}", "LimitData": { "CustomLimit": {{limit}} } }] }] }]
            """);
        var days = new List<int>();
        foreach (var hours in (int[])[0, 24, 6 * 24])
        {
            Sleep(hours);
            days.Add(Enumerable.Range(0, 3).Count(static _ => Item(Mount04Shard).Deal.Make() is not null));
            if (hours == 0) Assert.Equal((left, isThereTomorrow), (Item(Mount04Shard).RemainedUsageAsString, Item(Mount04Shard).NextAvailableTime - DateTimeHelper.Instance.GetTimeNow() < TimeSpan.FromDays(1)));
        }
        Assert.Equal(taken, string.Join(' ', days));
    }

    [Fact]
    public void A_box_that_is_opened_here_is_one_of_those_that_battles_drop()
    {
        var (boxes, opened) = (Player.GamePlayAdditionalRewardData, 0);
        Player.storyModeData.currentMap = 3;
        Assert.Null(Item(RewardVideoBox).Deal.Make());
        Player.storyModeData.currentMap = 30;
        for (; boxes.IsVideoBoxAvailable && opened < 99; opened++)
        {
            Assert.NotNull(Item(RewardVideoBox).Deal.Make());
            Assert.Null(Item(RewardVideoBox).Deal.Make());
            screens.DeviceClock.Sleep(TimeSpan.FromMinutes(2));
        }
        Assert.Equal((GameInformation.instance.gamePlayAdditionalRewardInfo.GetMaxVideoBoxPerDay, true), (opened, Item(RewardVideoBox).Deal.Make() is null));
    }

    [Theory]
    [InlineData(FreeDailySpecialOffer, 24)]
    [InlineData(FreeWeeklySpecialOffer, 24 * 7)]
    public void A_free_pack_is_there_once_and_another_comes_while_the_game_runs(EAdStationItemType type, int hours)
    {
        var promised = Item(type).GetDisplayItems;
        Assert.Equal(promised.Select(static reward => reward.item!.infoId), Item(type).GetDisplayItems.Select(static reward => reward.item!.infoId));
        Assert.NotNull(Item(type).Deal.Make());
        Assert.False(Item(type).IsReady);
        var next = Item(type).NextAvailableTime;
        Sleep(hours);
        Assert.True(Item(type).IsReady);
        Assert.True(next <= DateTimeHelper.Instance.GetTimeNow());
    }

    [Fact]
    public void The_scarfs_presents_are_still_marked_after_a_restart()
    {
        var scarf = DataManager.Instance.DailyStreakData;
        Assert.True(scarf.AssignSelectedReward(scarf.ID, scarf.GetAvailableReward().ConvertAll(static row => row[0])));
        DataManager.Instance = DataManager.Load(DataManager.GenerateDataJsonString())!;
        Assert.True(PopupDailyStreakChoice.Show(static () => { }).First.isChosen);
    }

    [Theory]
    [InlineData(4, 1000)]
    [InlineData(5, 1480)]
    [InlineData(10, 1960)]
    [InlineData(45, 5320)]
    public void The_further_the_story_the_more_gold_is_in_the_scarf_and_nothing_else_changes(int map, int gold)
    {
        Player.storyModeData.currentMap = map;
        Assert.Equal([("gold", gold), ("stamina", 10), ("ConsumableShield", 2)], Streak.GetAvailableReward()[0].Select(static present => ($"{present.ItemID}", present.Quantity)));
    }

    [Fact]
    public void A_film_that_ends_on_the_next_day_brings_its_present_and_leaves_the_new_scarf_alone()
    {
        Purse.diamond = 0;
        Choose(2);
        Watch(AdEnd.Skipped);
        Assert.Equal(0, Streak.CurrentStep);
        Watch(AdEnd.Watched);
        Watch(AdEnd.Watched);
        Assert.Equal(2, Streak.CurrentStep);

        var yesterday = Streak.ID;
        Streak.ProcessClaimRewardThroughAds(static _ => { });
        Sleep(24);
        reel.End!(AdEnd.Watched);
        Assert.Equal((20, 0, null), (Purse.diamond, Streak.CurrentStep, Streak.SelectedRewards));
        Assert.False(Streak.AssignSelectedReward(yesterday, []));
    }

    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 0)]
    public void All_four_are_bought_for_the_day_on_which_they_were_chosen(bool isPaidNextDay, int step)
    {
        Choose(0);
        var (shop, bought) = (new DailyStreakPurchaseRewardHandler(), new InAppPurchaseTransaction(DailyStreakData.PackId) { ScreenLabel = "scarf" });
        Streak._cachedIdBeforePurchase = Streak.ID;
        Assert.Equal(4, shop.TryGenerateSerializedRewards(bought)!.Count);
        if (isPaidNextDay) Sleep(24);
        Assert.True(shop.VerifyBeforeClaim(bought));
        Assert.Equal(step, Streak.CurrentStep);
        Assert.Null(shop.TryGenerateSerializedRewards(bought));
    }

    /// <summary>The same place of each row.</summary>
    static void Choose(int third) => Assert.True(Streak.AssignSelectedReward(Streak.ID, Streak.GetAvailableReward().Select((row, place) => row[place == third ? 0 : 1]).ToList()));

    void Watch(AdEnd end)
    {
        Streak.ProcessClaimRewardThroughAds(static _ => { });
        reel.End!(end);
    }

    [Theory]
    [InlineData(false, "PictureHouse/Help")]
    [InlineData(true, "Scarf/Help")]
    public void Help_speaks_of_the_page_that_is_open(bool isScarf, string said)
    {
        Streak.HasShownPopupToday = true;
        Streak.AssignSelectedReward(Streak.ID, Streak.GetAvailableReward().ConvertAll(static row => row[0]));
        UIAdStationController.Show(isScarf: isScarf);
        screens.Run(0.6f);
        Tap(World.Current.Find<UIAdStationController>()!.info);
        Assert.Equal(Texts.Get(said), Open!.SceneObject.Need<PopupNewDialogController>()._textMessage.text);
    }
}
