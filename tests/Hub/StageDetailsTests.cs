using Halvane.Engine.Input;
using Halvane.Engine.Screens;
using static Halvane.Game.Battle.GameSetting.GamePlayMode;

namespace Halvane.Tests;

public sealed class StageDetailsTests : PlayerScreens
{
    readonly BattleController hub;
    readonly UIPanelGameplayModeMapDetails_NewUI details;

    public StageDetailsTests()
    {
        hub = screens.Show(BattleController.Template.Build().Need<BattleController>());
        hub.CreatePanelMapDetails();
        hub.InitEventHandlers();
        Finish(hub.TaskShow(BattleController.StoryModeRequest.SkippedEventRequest));
        details = hub.SceneObject.GetBelow<UIPanelGameplayModeMapDetails_NewUI>(inactiveToo: true)!;
        Story.currentMap = 7;
        Dialogue_Manager.TaskRestore(reached: 100);
        Purse.staminaInfo.stamina = 20;
        Ship.level = 20;
    }

    static StoryModeData Story => DataManager.Instance.storyModeData;

    static MountDetail Ship => DataManager.Instance.mountData.currentMountDetail;

    static string? Dialog => World.Current.Find<PopupNewDialogController>()?.Shown?.Title;

    void Finish(Task task)
    {
        for (var frames = 0; !task.IsCompleted && frames < 300; frames++) screens.Frame();
        Assert.True(task.IsCompletedSuccessfully);
    }

    void Visit(int map, bool isExtraMap = false)
    {
        screens.Run(0.6f);
        Finish(hub.StoryModeController!.TaskRequestShowMapDetails(map, isExtraMap));
        screens.Run(0.5f);
        Assert.True(details.IsActive);
    }

    void FlyOut() => screens.Tap(details._panelMapButtons._btnStart);

    [Theory]
    [InlineData(7, false, true, true)]
    [InlineData(3, false, false, true)]
    [InlineData(16, true, false, true)]
    public void A_stage_shows_what_its_stars_ask_for_and_until_it_is_won_what_that_brings(int map, bool isExtraMap, bool hasRewards, bool hasStars)
    {
        Visit(map, isExtraMap);
        Assert.Equal((hasRewards, hasStars), (details._panelRewardDetails.IsActive, details._panelChallengeDetails.IsActive));
    }

    [Fact]
    public void A_star_that_asks_for_an_element_counts_the_ship_and_the_pets_of_the_team()
    {
        const int wantsTwoOfWood = 14;
        Story.currentMap = wantsTwoOfWood;
        var team = details._panelChallengeDetails._challengeRow[2].Amount;
        Visit(wantsTwoOfWood);
        Assert.Equal("1/2", team.text);
        DataManager.Instance.petData.currentPetOnLeftDetail = new(IPetInfo.PetType.Pet_00, "one", levelEvolution: 1, isNew: false);
        Visit(wantsTwoOfWood);
        Assert.Equal("2/2", team.text);
    }

    [Fact]
    public void The_start_takes_the_wings_once_and_leads_to_the_stage_that_was_open()
    {
        Visit(3);
        Visit(5);
        FlyOut();
        FlyOut();
        screens.Frame(3);
        Assert.True(SceneLoader.Instance.IsLoading);
        Assert.Equal((StoryMode, 5, 1, 0, 5), (GameSetting.gamePlayMode, Story.currentMapSelected, Story.currentStageSelected, Story.subCurrentMapSelected, Story.lastMapSelected));
        Assert.Same(GameInformation.instance.mapStoryModeInfo.GetMapInfoData(1, 0), Story.mapInfoSelected);
        Assert.Equal(19, Purse.staminaInfo.stamina);
    }

    [Fact]
    public void Without_wings_nobody_flies()
    {
        Purse.staminaInfo.stamina = 0;
        Visit(3);
        FlyOut();
        screens.Run(0.3f);
        Assert.Equal(("Wings", false), (Open?.title?.text, SceneLoader.Instance.IsLoading));
    }

    /// <summary>One waits in the mail.</summary>
    static void LeaveRoomForPets(int places)
    {
        var (pets, mails) = (DataManager.Instance.petData, DataManager.Instance.mailBoxData);
        while (pets.totalPetSlotsEmpty > places) pets.listPetDetail.Add(new());
        mails.CreateAndAddNewMail("", MailDetail.MailType.Event, new WSRewardData(new WSPetDetail { petType = IPetInfo.PetType.Pet_14 }));
    }

    [Fact]
    public void Full_pens_are_no_news_while_no_pet_waits()
    {
        LeaveRoomForPets(0);
        DataManager.Instance.mailBoxData.listMails!.Clear();
        Visit(3);
        FlyOut();
        screens.Run(0.5f);
        Assert.True(SceneLoader.Instance.IsLoading);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void One_free_place_is_room_enough_to_fly(int places, bool flies)
    {
        LeaveRoomForPets(places);
        Visit(3);
        FlyOut();
        screens.Run(0.5f);
        Assert.Equal(flies, SceneLoader.Instance.IsLoading);
    }

    [Fact]
    public void Full_bags_lead_to_where_they_are_emptied()
    {
        var isLed = false;
        hub.onPlayGameWhenFullPet = () => isLed = true;
        LeaveRoomForPets(0);
        Visit(3);
        FlyOut();
        screens.Run(0.5f);
        Assert.Equal(("Notice", 20), (Dialog, Purse.staminaInfo.stamina));
        var ways = new List<TextButton>();
        World.Current.Find<PopupNewDialogController>()!._rectPanelNavigators.SceneObject.GetAll(ways);
        screens.Tap(ways[0]);
        screens.Run(1);
        Assert.True(isLed);
    }

    [Fact]
    public void Full_bags_keep_nobody_on_the_ground()
    {
        LeaveRoomForPets(0);
        Visit(3);
        FlyOut();
        screens.Run(0.5f);
        screens.Tap(World.Current.Find<PopupNewDialogController>()!._buttonRight);
        screens.Run(0.5f);
        Assert.True(SceneLoader.Instance.IsLoading);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(null)]
    public void The_task_that_the_player_has_come_for_is_lit(int? task)
    {
        screens.Run(0.6f);
        Finish(hub.StoryModeController!.TaskRequestShowMapDetails(3, isExtraMap: false, task));
        Assert.Equal([false, task == 1, false], details._panelChallengeDetails._challengeRow.Select(static row => row.Light.IsActive));
    }

    [Fact]
    public void Who_buys_the_room_that_was_missing_flies_on_at_once()
    {
        LeaveRoomForPets(0);
        Purse.diamond = 1000;
        Visit(3);
        FlyOut();
        screens.Run(0.5f);
        screens.Tap(World.Current.Find<PopupNewDialogController>()!._buttonLeft);
        screens.Run(1);
        screens.Tap(World.Current.Find<PromptForBuySlotInventory>()!._extendSlotBoxSmall._buyButton.Button);
        screens.Run(0.2f);
        Assert.Equal((5, true), (DataManager.Instance.petData.totalPetSlotsEmpty, SceneLoader.Instance.IsLoading));
    }

    [Theory]
    [InlineData(null, true)]
    [InlineData("yesterday, I think", true)]
    [InlineData("-24:01", true)]
    [InlineData("-23:59", false)]
    public void A_stage_that_is_too_hard_is_warned_of_unless_the_player_said_no_less_than_a_day_ago(string? silenced, bool isWarned)
    {
        if (silenced is ['-', .. var ago])
        {
            var parts = ago.Split(':');
            silenced = (DateTimeHelper.Instance.GetTimeNow() - new TimeSpan(int.Parse(parts[0]), int.Parse(parts[1]), 0)).ToString();
        }
        if (silenced is not null) StoredSettings.SetString("kDoNotShowAgainDate", silenced);
        Ship.level = 1;
        Visit(7);
        FlyOut();
        screens.Run(0.5f);
        Assert.Equal((isWarned, !isWarned), (details._panelWarning.IsActive, SceneLoader.Instance.IsLoading));
        if (!isWarned) return;
        screens.Tap(details._panelWarning._toggleDoNotShow);
        screens.Tap(details._panelWarning.popup.close!);
        screens.Run(0.5f);
        Assert.True(UIPanelMapWarningRecommend.IsNotShowAgainToday());
    }

    [Fact]
    public void Whose_ship_can_grow_no_more_is_offered_a_better_one_in_its_place()
    {
        var ships = DataManager.Instance.mountData;
        var better = ships.listMountDetail.Find(ship => ship != Ship)!;
        (Ship.levelEvolution, Ship.level, Purse.gold) = (1, 1, 0);
        Ship.level = Ship.LevelMax;
        (better.hasSummoned, better.levelEvolution, better.level, Story.currentMap) = (true, 5, 60, 40);
        Visit(40);
        FlyOut();
        screens.Run(0.5f);
        Assert.Equal((true, better.myInfo.MountName), (details._panelWarning.IsActive, details._panelWarning.upgrade.note.text));
        screens.Tap(details._panelWarning.upgrade);
        screens.Run(0.5f);
        Assert.Equal((better.mountType, true, false), (ships.currentMountDetail.mountType, details.IsActive, details._panelWarning.IsActive));
    }

    [Fact]
    public void Details_that_were_closed_before_they_came_stay_away_and_others_dont_close_them()
    {
        MessageBroker.Default.Publish(new MsgRequestOpenPanelMapDetails(StoryMode, 0, 2));
        details.OnCloseClick();
        screens.Run(1);
        Assert.False(details.IsActive);
        Visit(3);
        MessageBroker.Default.Publish(new MsgRequestClosePanelMapDetails(GoldenTomb));
        screens.Run(0.5f);
        Assert.True(details.IsActive);
        screens.Press(Key.Escape);
        // Another stage is asked for while the first one is still leaving.
        screens.Frame(5);
        MessageBroker.Default.Publish(new MsgRequestOpenPanelMapDetails(StoryMode, 0, 2));
        screens.Run(1);
        Assert.Equal((true, "STAGE 1-3"), (details.IsActive, details.popup.title!.text));
    }

    [Fact]
    public void A_stage_that_is_tapped_on_the_way_out_stays_closed()
    {
        Assert.True(hub.IsStoryModeVisible);
        screens.Run(0.6f);
        screens.Press(Key.Escape);
        screens.Frame(2);
        hub.StoryModeController!.OnClickButtonShowMap(3, isExtraMap: false);
        screens.Run(1);
        Assert.Equal((false, false), (details.IsActive, hub.IsStoryModeVisible));
    }

    [Theory]
    [InlineData(1, null)]
    [InlineData(2, "Win stage 2-5 first.")]
    public void A_gate_says_which_stage_to_win_first(int chapter, string? said)
    {
        Story.lastCurrentStage = 1;
        hub.StoryModeController!.OnClickButtonUnlockStage(chapter);
        Assert.Equal((said, 1), (Toasts.Said, Story.lastCurrentStage));
    }

    [Theory]
    [InlineData(13)]
    [InlineData(6)]
    public void What_is_special_about_a_stage_is_explained_until_it_was_read(int map)
    {
        Story.currentMap = map;
        Visit(map);
        Popup Explanation() => map == 13 ? details._popupRescueDetails.popup : details._popupTrialDetails.popup;
        Assert.True(Explanation().IsActive);
        screens.Press(Key.Escape);
        screens.Run(0.5f);
        Assert.True(details.IsActive);
        screens.Press(Key.Escape);
        Visit(map);
        Assert.Equal((false, map == 13), (Explanation().IsActive, details._panelTeamInfoDetails._avatarMount.rules.IsActive));
    }

    [Fact]
    public void A_crowd_of_enemies_fits_too()
    {
        var map = new MapInfo { listEnemyInfo = [.. Enumerable.Repeat(new MapInfo.EnemyInfo { monsterType = IEnemyController.TypeEnemy.Monster_01 }, 9)] };
        MessageBroker.Default.Publish(new MsgRequestOpenPanelMapDetails(GoldenTomb, 4, InputMapInfo: map));
        screens.Run(0.5f);
        var avatars = new List<UIMonsterAvatarController>();
        details.SceneObject.GetAll(avatars);
        Assert.Equal((9, "FLOOR 5"), (avatars.Count(avatar => avatar.IsActive), details.popup.title!.text));
        Assert.True(avatars.Where(avatar => avatar.IsActive).Sum(avatar => avatar.Rect.Size.X) < 900);
    }
}
