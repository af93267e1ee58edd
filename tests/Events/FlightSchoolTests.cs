using Halvane.Engine.Input;

namespace Halvane.Tests;

/// <summary>The presents along the first stages.</summary>
public sealed class FlightSchoolTests : PlayerScreens
{
    static NewbieTrainingStorage School => NewbieTrainingStorage.Instance;

    static StoryModeData Story => DataManager.Instance.storyModeData;

    static NewbieTrainingRewardCellUI Present(int number)
    {
        var presents = new List<NewbieTrainingRewardCellUI>();
        World.Current.Find<NewbieTrainingPanelView>()!.SceneObject.GetAll(presents);
        return presents[number];
    }

    [Fact]
    public void A_present_is_there_once_its_stage_is_won_and_can_be_taken_once()
    {
        var first = School.Data.RewardData[0].ItemData.StageRequiredToClaim;
        Story.currentMap = first;
        Assert.Equal((false, false), (School.IsPlayerMeetStage(out _), School.IsAnyRewardAvailable));
        Story.currentMap = first + 1;
        Assert.Equal((true, true), (School.IsPlayerMeetStage(out _), School.IsAnyRewardAvailable));
        (Purse.gold, Purse.staminaInfo.stamina) = (0, 0);
        NewbieTrainingPanelView.Show();
        screens.Run(4);
        Tap(Present(0).things[0]);
        screens.Press(Key.Escape);
        screens.Run(1);
        Tap(Present(0).things[0]);
        Tap(Present(1).things[0]);
        // Its stage is marked, and no other.
        var way = new List<NewbieTrainingProgressPointUI>();
        World.Current.Find<NewbieTrainingPanelView>()!.SceneObject.GetAll(way);
        Assert.Equal([first], way.Where(static point => point._objIconActive.IsActive).Select(static point => point.stage));
        Assert.Equal((2000, 5, false), (Purse.gold, Purse.staminaInfo.stamina, School.IsAnyRewardAvailable));
        // It stays taken when the game begins again.
        School.LoadDataFromJson(JsonFieldOnlyMapper.ToJson(School.SerializedObject));
        Assert.Equal((true, false, first + 1), (School.Data.RewardData[0].IsClaimed, School.IsAnyRewardAvailable, School.Data.LastSeenStage));
    }

    [Fact]
    public async Task A_present_that_is_asked_for_too_early_stays_until_its_stage_is_won()
    {
        var present = School.Data.RewardData[0];
        Story.currentMap = present.ItemData.StageRequiredToClaim;
        Assert.Equal((0, false), ((await present.Take()).Count, present.IsClaimed));
        Story.currentMap++;
        Assert.Equal((true, true, 0), ((await present.Take()).Count > 0, present.IsClaimed, (await present.Take()).Count));
    }

    [Fact]
    public void Presents_that_wait_are_taken_with_one_tap()
    {
        Story.currentMap = School.Data.RewardData[2].ItemData.StageRequiredToClaim + 1;
        NewbieTrainingPanelView.Show();
        screens.Run(8);
        Tap(World.Current.Find<NewbieTrainingPanelView>()!.claimAll);
        Assert.Equal([true, true, true, false], School.Data.RewardData.Take(4).Select(static present => present.IsClaimed));
        Assert.NotNull(Open!.SceneObject.Get<PopupRewardsController>());
        screens.Press(Key.Escape);
        screens.Run(1);
        Assert.False(World.Current.Find<NewbieTrainingPanelView>()!.claimAll.IsActive);
    }

    [Fact]
    public void Each_present_is_announced_once_on_the_map()
    {
        var stage = School.Data.RewardData[1].ItemData.StageRequiredToClaim;
        Story.currentMap = stage + 1;
        var present = School.NewPresent;
        Assert.Same(School.Data.RewardData[1], present);
        School.MarkSeen(present!);
        Assert.Null(School.NewPresent);
    }

    [Fact]
    public void While_a_present_flies_to_the_school_the_way_to_the_next_stage_is_open()
    {
        Story.currentMap = School.Data.RewardData[1].ItemData.StageRequiredToClaim + 1;
        Story.lastCurrentStage = StoryModeData.GetStageIndexByMapIndex(Story.currentMap);
        EnterMenu();
        School.Open();
        MainMenuScreenController.instance!.GoToScreen(ScreenID.StoryMode);
        for (var tenth = 0; tenth < 200 && School.NewPresent is not null; tenth++) screens.Run(0.1f);
        Assert.Null(School.NewPresent);
        screens.Run(0.5f);
        Tap(World.Current.Find<UIStoryMode_Controller>()!.go);
        Assert.NotNull(Open?.SceneObject.Get<UIPanelGameplayModeMapDetails_NewUI>());
    }

    [Theory]
    [InlineData(12, 12, 17)]
    [InlineData(14, 13, 17)]
    [InlineData(15, 13, 17)]
    [InlineData(26, 26, 30)]
    [InlineData(29, 26, 30)]
    public void After_a_victory_the_way_shows_the_stage_and_the_next_present(int won, int from, int to) =>
        Assert.Equal((from, to), NewbieTrainingNoticeView.DetermineLayout([10, 15, 20, 25, 30], won));
}
