/*
 * Checks how daily and weekly missions are drawn, counted and renewed, and how the season around
 * them moves on. The constructor builds a small game with a fixed clock and its own mission lists.
 * Tests then publish messages through Did or MessageBroker, turn the clock, and read the results
 * from Missions and Season. Turning the clock runs nothing by itself: a new day or season shows
 * after the next Init, validation or message.
 */
using static Halvane.Game.MissionInfomation.MissionValueType;

namespace Halvane.Tests.Data;

/// <summary>Missions of the day and of the season's weeks.</summary>
public sealed class MissionTests : IDisposable
{
    readonly SmallGame game = new();

    /// <summary>
    /// The clock, the mission lists and the map come first, because the season check and Init draw
    /// the missions from them. Each daily pool holds a single mission, so the tests can rely on the
    /// ids and, for the first three, on their places in the list.
    /// </summary>
    public MissionTests()
    {
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse("2025-01-01 12:00Z"));
        Season.dateStart = default;
        GameInformation.instance.Put("missions", new DOListMission
        {
            dailyBattlePassMissionActivePool =
            [
                new([new() { id = 2000, type = KillXTypeOfMonster, valueTarget = 4 }]),
                new([new() { id = 2001, type = GetHighScore, valueTarget = 1000, countAsHighScore = true }]),
                new([new() { id = 2002, type = CollectGold, valueTarget = 50, countAsASingleValue = true }]),
                new([new() { id = 2003, type = BindAccount, valueTarget = 1 }]),
            ],
            listWeeklyBattlePassMission =
            [
                new(1, [new() { id = 3000, type = KillBoss, valueTarget = 5, scaledToPlayerLevel = true, scaledData = [new(7, 3.9f)] }], [], []),
                new(2, [], [], [new() { id = 3001, type = KillBoss, valueTarget = 5 }]),
            ],
        });
        SmallGame.Player.storyModeData.currentMap = GameInformation.instance.StageUnlockBattlePass;
        SmallGame.Player.ValidatePreSeasonPassData();
        Missions.Init();
    }

    public void Dispose() => game.Dispose();

    static MissionData Missions => SmallGame.Player.missionData;

    static SeasonPassData Season => SmallGame.Player.playerData.SeasonPass;

    /// <summary>
    /// Gives the counted value and the target, in that order. An id that was not drawn today ends
    /// in a NullReferenceException.
    /// </summary>
    static (int, int) StepsOf(int id) => Missions.DailyMissions.Find(mission => mission.missionId == id)!.GetRequirement();

    void Wait(double hours) => game.Host.DeviceClock.Turn(game.Host.DeviceClock.GetUtcNow().AddHours(hours));

    static void Did(MissionInfomation.MissionValueType what, int value, params List<int> monsters) =>
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(what, value, monsters));

    [Fact]
    public void They_begin_with_the_map_that_opens_the_pass()
    {
        // Init is not called again after the list is emptied. Passing the map that opens the pass
        // must bring the missions back in time for the 50 gold to count.
        Missions.currentDailyMissionDate = default;
        Missions.DailyMissions = [];
        SmallGame.Player.storyModeData.currentMap++;
        Did(CollectGold, 50);
        Assert.True(Missions.DailyMissions[2].IsCompleted);
    }

    [Fact]
    public void Each_kind_counts_in_its_own_way_up_to_its_target()
    {
        // Monster types count once each: 3, 5 and 7 make 3 of 4, though 5 was named twice. Scores
        // keep the best, so 600 and 400 stay 600, while gold adds up, and 30 + 900 stops at the
        // target of 50.
        Did(KillXTypeOfMonster, 0, 3, 5);
        Did(KillXTypeOfMonster, 0, 5, 7);
        Did(GetHighScore, 600);
        Did(GetHighScore, 400);
        Did(CollectGold, 30);
        Did(CollectGold, 900);
        Assert.Equal(((3, 4), (600, 1000), (50, 50)), (StepsOf(2000), StepsOf(2001), StepsOf(2002)));
        Assert.True(Missions.DailyMissions[2].IsCompleted);
    }

    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(600, false, 400, 600)]
    [InlineData(999, false, 999)]
    [InlineData(1000, true, 1000)]
    [InlineData(1000, true, 5000, 300)]
    public void The_best_flight_counts(int best, bool isDone, params int[] scores)
    {
        // A set message carries the whole value instead of an increase. A score of 5000 is cut to
        // the target of 1000, and the 300 after it takes nothing away.
        foreach (var score in scores) MessageBroker.Default.Publish(new MsgOrderedMissionSet(GetHighScore, score));
        Assert.Equal(((best, 1000), isDone), (StepsOf(2001), Missions.DailyMissions[1].IsCompleted));
    }

    [Theory]
    [InlineData(30, false, 30)]
    [InlineData(30, false, 30, 20)]
    [InlineData(20, true, 30, 20)]
    public void What_the_player_has_counts_and_less_only_where_it_must(int counted, bool isForced, params int[] values)
    {
        // After 30, a plain 20 is ignored; the same 20 with isForced set lowers the count.
        foreach (var value in values) MessageBroker.Default.Publish(new MsgOrderedMissionSet(CollectGold, value, isForced));
        Assert.Equal(counted, Missions.DailyMissions[2].currentValue);
    }

    [Fact]
    public void Signing_in_again_keeps_the_days_missions_and_the_next_day_brings_new_ones()
    {
        Did(CollectGold, 900);
        Missions.DailyMissions[2].isClaimedReward = true;
        Missions.Init();
        Missions.ValidateData();
        Assert.True(Missions.DailyMissions[2].isClaimedReward);

        // With a Google Play login stored, the BindAccount mission 2003 must be missing from the
        // next day's draw.
        LoginTypes.Stored = LoginType.GooglePlay;
        Wait(24);
        Missions.Init();
        Assert.Equal([(2000, false), (2001, false), (2002, false)], Missions.DailyMissions.Select(static mission => (mission.missionId, mission.IsCompleted)));
    }

    /// <summary>
    /// Replaces the mission lists with one daily mission of the given kind and draws again. The
    /// result is null when the game declines to ask for that kind. The replaced lists stay for the
    /// rest of the test.
    /// </summary>
    static WSDailyMissionDetail? Draw(MissionInfomation.MissionValueType only)
    {
        GameInformation.instance.Put("missions", new DOListMission { dailyBattlePassMissionActivePool = [new([new() { id = 2000, type = only, valueTarget = 1 }])], listWeeklyBattlePassMission = [] });
        Missions.ResetDailyMission();
        return Missions.DailyMissions.SingleOrDefault();
    }

    [Theory]
    [InlineData(23, true)]
    [InlineData(24, false)]
    public void Who_has_just_saved_his_game_elsewhere_need_not_do_it_again(double hours, bool isDone)
    {
        // A save 23 hours old completes the backup mission as it is drawn, one of 24 hours no
        // longer does. The gold mission shows that other kinds still start open.
        SmallGame.Player.lastSaveTime = DateTimeHelper.Instance.GetTimeNow().AddHours(-hours);
        Assert.Equal((isDone, false), (Draw(BackupData)!.IsCompleted, Draw(CollectGold)!.IsCompleted));
    }

    /// <summary>Whoever grows takes another one for it.</summary>
    [Theory]
    [InlineData(1, 0, false)]
    [InlineData(2, 2, false)]
    [InlineData(2, 1, true)]
    public void No_day_asks_for_somebody_or_something_that_the_player_cannot_spare(int has, int locked, bool isAsked)
    {
        // The first ones, as many as locked says, are locked. One pet alone has no other to give
        // up, and two locked ones can't be used; with two, one of them free, the missions are
        // asked.
        var (pets, things) = (SmallGame.Player.petData, SmallGame.Player.inventoryData.equipments);
        pets.listPetDetail.Clear();
        for (var i = 0; i < has; i++)
        {
            pets.AddNewPet(IPetInfo.PetType.Pet_00, 1, needLogEvent: false).isLocked = i < locked;
            things.Add(new() { infoId = ItemInfo.ItemID.Equipment_Weapon_00, IsLocked = i < locked });
        }
        Assert.Equal((isAsked, isAsked, isAsked), (Draw(FeedPet) is not null, Draw(LevelUpPet) is not null, Draw(UpgradeEquipment) is not null));
    }

    [Fact]
    public void Weeks_open_one_after_the_other_and_a_target_stays_as_it_was_first_seen()
    {
        SmallGame.Player.playerData.level = 7;
        // Adding four hours to the start date gives the season's first moment in UTC, so this is
        // one day into week one. At level 7 the target 3.9 is cut to 3, and nine kills fill it;
        // level 8 must not change it. Week two counts nothing until seven days later.
        game.Host.DeviceClock.Turn(new(Season.GetLatestStartDate_NewBattlePass().AddHours(4 + 24), default));
        Did(KillBoss, 9);
        SmallGame.Player.playerData.level = 8;
        var (first, second) = (Missions.CurrentWeeklyMissions[0][0], Missions.CurrentWeeklyMissions[1][0]);
        Assert.Equal(((3, 3), (0, 5)), (first.GetRequirement(), second.GetRequirement()));
        Assert.False(Missions.IsAllWeeklyMissionsCompleted);
        Wait(7 * 24);
        Did(KillBoss, 4);
        Assert.Equal((4, 5), second.GetRequirement());
    }

    [Theory]
    [InlineData(1, 3028), InlineData(12, 3028), InlineData(13, 3027)]
    public void Of_two_missions_each_player_has_the_one_that_fits_his_level(int level, int mission)
    {
        // Levels up to 12 get 3028, from 13 on 3027. Clearing dateStart makes the check below set
        // the season up anew, so that it reads this changed list.
        GameInformation.instance.ListMissionConfig.listWeeklyBattlePassMission[0] = new(1, [new() { id = 3027, type = KillBoss }, new() { id = 3028, type = KillBoss }], [], []);
        (SmallGame.Player.playerData.level, Season.dateStart) = (level, default);
        SmallGame.Player.ValidatePreSeasonPassData();
        Assert.Equal(mission, Assert.Single(Missions.CurrentWeeklyMissions[0]).missionId);
    }

    [Theory]
    [InlineData(1, 3027), InlineData(13, 3028)]
    public void Where_a_week_has_only_the_other_one_everybody_has_it(int level, int mission)
    {
        // Here the level would rule out the mission of the pair that is listed. With its partner
        // missing it must stay, beside the unrelated 3030.
        GameInformation.instance.ListMissionConfig.listWeeklyBattlePassMission[0] = new(1, [new() { id = mission, type = KillBoss }, new() { id = 3030, type = KillBoss }], [], []);
        (SmallGame.Player.playerData.level, Season.dateStart) = (level, default);
        SmallGame.Player.ValidatePreSeasonPassData();
        Assert.Equal(2, Missions.CurrentWeeklyMissions[0].Count);
    }

    /// <summary>
    /// Weeks turn on Fridays at 09:00 UTC, and the season's number rises with every second turn.
    /// </summary>
    [Theory]
    [InlineData("2024-12-27 08:59Z", 2, 9), InlineData("2024-12-27 09:00Z", 1, 10), InlineData("2025-01-03 08:59Z", 1, 10), InlineData("2025-01-03 09:00Z", 2, 10), InlineData("2025-01-10 09:00Z", 1, 11)]
    public void Seasons_of_two_weeks_follow_one_another(string now, int week, int number)
    {
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse(now));
        Assert.Equal((week, number), (Season.GetCurrentWeek(), Season.CompletedCycle_NewBattlePass));
    }

    [Fact]
    public void A_season_that_is_over_makes_room_for_the_next()
    {
        (Season.paid, SmallGame.Player.playerData.hasGoldSeasonPerk) = (true, true);
        var number = Season.ID;
        // From step 1 with no points, 250 points at 100 a step give two steps and leave 50.
        Season.AddPoints(250);
        Assert.Equal((3, 50), (Season.currentStep, Season.currentPoint));
        SmallGame.Player.ValidatePreSeasonPassData();
        Assert.True(Season.paid);

        Wait(14 * 24);
        SmallGame.Player.ValidatePreSeasonPassData();
        Assert.Equal((false, false, 1, 0, number + 1), (Season.paid, SmallGame.Player.playerData.hasGoldSeasonPerk, Season.currentStep, Season.currentPoint, Season.ID));
    }

    /// <summary>
    /// From step 5 with 80 points, 250 more make 330: three steps and 30 left. Step 30 is the last
    /// and shows 100 points, whatever was left over.
    /// </summary>
    [Theory]
    [InlineData(5, 80, 250, 8, 30), InlineData(29, 90, 30, 30, 100), InlineData(25, 0, 1000, 30, 100), InlineData(30, 100, 1, 30, 100)]
    public void Points_lead_up_to_the_last_level(int step, int point, int more, int stepAfter, int pointAfter)
    {
        (Season.currentStep, Season.currentPoint) = (step, point);
        Season.AddPoints(more);
        Assert.Equal((stepAfter, pointAfter), (Season.currentStep, Season.currentPoint));
    }

    [Theory]
    [InlineData(0, 7), InlineData(3, 4), InlineData(7, 7), InlineData(10, 4)]
    public void The_second_week_says_when_it_begins_and_then_when_the_season_ends(double passed, double left)
    {
        // Three days in, week two begins in 4 days; ten days in, the season ends in 4. Rounding
        // absorbs small differences in time.
        game.Host.DeviceClock.Turn(new(Season.GetLatestStartDate_NewBattlePass().AddDays(passed).AddHours(4), default));
        Assert.Equal((0, left), (Season.GetWeekRemainTime(1).TotalDays, Math.Round(Season.GetWeekRemainTime(2).TotalDays, 3)));
    }

    [Fact]
    public void Nobody_is_told_of_a_mission_s_reward_before_the_season_is_open_to_him()
    {
        Did(CollectGold, 50);
        Assert.Equal(1, Missions.CountClaimable());
        // The mission stays completed; stepping back below the unlocking map is enough to hide its
        // reward.
        SmallGame.Player.storyModeData.currentMap--;
        Assert.Equal(0, Missions.CountClaimable());
    }
}
