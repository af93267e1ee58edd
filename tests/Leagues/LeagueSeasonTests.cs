using Halvane.Tests.Data;
using static Halvane.Game.Battle.ICharacterController.Element;
using static Halvane.Game.IMountInfo.MountType;
using static Halvane.Game.IPetInfo.PetType;
using static Halvane.Game.RemoteConfigKey;

namespace Halvane.Tests;

/// <summary>What is special about a week of the league, and what it costs to fly in it.</summary>
public sealed class LeagueSeasonTests : IDisposable
{
    const string Plan = """
        [{"element":2,"pools":[{"boostShip":[{"shipId":"Pellit_01","boostDmg":0.1}]}]},
         {"element":3,"pools":[{"boostShip":[{"shipId":"Pellit_02","boostDmg":0.2}]}]}]
        """;

    readonly SmallGame game = new();

    public LeagueSeasonTests() => SmallGame.Rules.Put("league-seasons", new LeagueSeasonMetaData
    {
        dataConstant = new() { isUseSequencePool = true, randomPoolElementsOrder = [water, wood, fire], boostEnemyHpPercent = 0.5f, isMatchStageElementWithSeasonMeta = true },
        boostDataDefault = [new() { pools = [new() { boostShip = [new(Pellit_00, 0.3f)] }] }],
    });

    public void Dispose() => game.Dispose();

    static LeagueSeasonMetaData Season => SmallGame.Rules.leagueSeasonMetaData;

    [Theory]
    [InlineData("2024-08-12 09:00Z", wood, 0.1f)]
    // As long as the league's week lasts.
    [InlineData("2024-08-19 08:59Z", wood, 0.1f)]
    [InlineData("2024-08-19 09:00Z", water, 0.2f)]
    [InlineData("2024-08-26 09:00Z", wood, 0.1f)]
    public void Planned_seasons_follow_one_another_and_begin_again(string now, ICharacterController.Element element, float boost)
    {
        BackendServices.FakeDefaultKey(kLeagueSeasonMetaBoostSequence, Plan);
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse(now));
        Assert.Equal((element, boost), (Season.GetCurrentElementBoost(), Season.GetBoostData().boostShip[0].boostDmg));
    }

    [Theory]
    [InlineData(0, 1, 0, 3)]
    [InlineData(99, 3, 0, 3)]
    [InlineData(100, 4, 1, 10)]
    [InlineData(5000, 10, 1, 10)]
    [InlineData(5000, 11, 1, null)]
    public void A_league_is_reached_and_a_place_paid_with_the_very_number_that_it_takes(int trophies, int rank, int league, int? lastPaid)
    {
        LeagueSeasonPrizesInfo season = new() { prizes = [new() { id = (League)0 }, new() { id = (League)1, minTrophy = 100 }] };
        LeagueDailyPrizeInfos daily = new() { leagues = [new() { currentLeague = (League)7 }, new() { currentLeague = (League)1, prizes = [new() { rank = 3 }, new() { rank = 10 }] }] };
        SeasonV2PrizeInfos week = new() { prizes = [new(), new() { minScore = 100 }] };
        Assert.Equal(((League)league, week.prizes[league]), (season.Reached(trophies)!.id, week.Reached(trophies)));
        Assert.Equal(lastPaid, daily.PrizeOf((League)1, rank)?.rank);
    }

    [Fact]
    public void What_the_server_knows_of_a_season_goes_to_the_very_leagues_that_it_names()
    {
        LeagueSeasonPrizesInfo season = new() { prizes = [new() { id = (League)0 }, new() { id = (League)1, minTrophy = 100 }, new() { id = (League)2, minTrophy = 200 }] };
        season.Complete(new() { prizeBoard = [new() { id = (League)2, minTrophy = 250, rewards = [new(ItemInfo.ItemID.gold, 7)] }, new() { id = (League)1, minTrophy = 120 }] });
        Assert.Equal([(0, 0), (120, 0), (250, 1)], season.prizes.Select(static league => (league.minTrophy, league.rewards.Count)));
    }

    [Theory]
    [InlineData("de", "Woche 7")]
    [InlineData("ja", "Week 7")]
    public void A_week_has_its_name_in_the_players_language_or_else_in_English(string language, string name)
    {
        Texts.Speak(language);
        LeagueSeasonPrizesInfo season = new();
        season.Complete(new() { names = [new() { hl = "fr", content = "Semaine 7" }, new() { hl = "de", content = "Woche 7" }, new() { hl = "en-US", content = "Week 7" }] });
        Assert.Equal(name, season.seasonName);
    }

    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("""[{"element":1,"pools":[]}]""")]
    [InlineData("{ half of")]
    public void Without_a_plan_that_can_be_read_the_tables_boost_counts(string plan)
    {
        BackendServices.FakeDefaultKey(kLeagueSeasonMetaBoostSequence, plan);
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse("2024-09-01 04:00Z"));
        Assert.Equal((fire, 0.3f), (Season.GetCurrentElementBoost(), Season.GetBoostData().GetBoostDmgShip(Pellit_00)));
    }

    [Fact]
    public void Before_the_plan_begins_the_elements_take_turns()
    {
        var league = SmallGame.Player.leaderboardDataV2;
        BackendServices.FakeDefaultKey(kLeagueSeasonMetaBoost, Plan);
        (ICharacterController.Element, float)[] seen = [.. Enumerable.Range(0, 4).Select(week =>
        {
            league.endTimeFromServer = LeaderboardDataV2.startEndlessTimeStamp + week * LeaderboardDataV2.offsetEndlessTimeDurationEachSeason;
            return (Season.GetCurrentElementBoost(), Season.GetBoostData().boostShip[0].boostDmg);
        })];
        // Each has the ships of its element; for fire there is only the table's.
        Assert.Equal([(water, 0.2f), (wood, 0.1f), (fire, 0.3f), (water, 0.2f)], seen);
    }

    [Theory]
    [InlineData("2024-03-11", "2024-03-12", """{"boostAllSame":0.4}""", true)]
    [InlineData("2024-03-11 09:00", "2024-03-12", """{}""", false)] // It begins in an hour.
    [InlineData("2024-03-01", "2024-03-10", """{}""", false)]
    [InlineData("2024-03-11", "2024-03-12", "null", false)]
    [InlineData("soon", "2024-03-12", """{}""", false)]
    public void A_few_days_may_have_rules_of_their_own(string start, string end, string boost, bool isOn)
    {
        BackendServices.FakeDefaultKey(kLeagueSeasonMetaEvent, $$"""{"element":2,"boostEnemyHpPercent":0.9,"boost":{{boost}},"startDay":"{{start}}","endDay":"{{end}}"}""");
        Assert.Equal(isOn ? (0.9f, false) : (0.5f, true), (Season.GetConstant().boostEnemyHpPercent, Season.GetConstant().isMatchStageElementWithSeasonMeta));
        Assert.Equal(isOn ? 0.4f : 0, Season.GetBoostData().boostAllSame);
    }

    [Fact]
    public void Every_element_has_monsters_and_bosses_for_all_stages() => Assert.All(((UnLimitedModeInfo)new LeagueBattle().ModeInfo).listStageContainerWithElement, static season =>
    {
        Assert.All(season.StageContainer!.pathsOfEndlessStagesInfo, static stage => Assert.NotEmpty(stage.endlessStageInfo!.listWaveTypeInfo));
        Assert.All(season.StageContainer.bossStageInfo, static boss => Assert.NotEmpty(boss.pathsWaveBoss));
    });

    [Fact]
    public void Only_those_on_the_list_hit_harder()
    {
        var boosts = new LeagueSeasonMetaBoostDamage { boostShip = [new(Pellit_00, 0), new(Pellit_01, 0.1f)], boostDrones = [new(Pet_01, 0.2f)], defaultBoosShipDmg = 0.3f };
        Assert.Equal([0.3f, 0.1f, 0], new[] { Pellit_00, Pellit_01, Pellit_02 }.Select(boosts.GetBoostDmgShip));
        var same = new LeagueSeasonMetaBoostDamage { boostShip = boosts.boostShip, boostDrones = boosts.boostDrones, boostAllSame = 0.5f };
        Assert.Equal([0.5f, 0.5f, 0], new[] { Pellit_00, Pellit_01, Pellit_02 }.Select(same.GetBoostDmgShip));
        Assert.Equal((0.5f, 0), (same.GetBoostDmgDrone(Pet_01), same.GetBoostDmgDrone(Pet_02)));
        SmallGame.Rules.Put("league-seasons", new LeagueSeasonMetaData { boostDataDefault = [new() { pools = [boosts] }] });
        Assert.Equal([2, 1, 0], new[] { (Pellit_01, Pet_01), (Pellit_02, Pet_01), (Pellit_02, Pet_02) }.Select(static team => Season.GetTotalCountTeamMatchedBoostData(new(team.Item1), new PetDetail { petType = team.Item2 }, null)));
    }

    [Theory]
    [InlineData("", 50, 3)]
    [InlineData("", 100, 5)]
    [InlineData("""[{"score":200,"fuelCost":9},{"score":100,"fuelCost":7}]""", 300, 7)] // The last row that fits, in the list's order.
    [InlineData("""[{"score":200,"fuelCost":9}]""", 150, 5)]
    public void A_better_score_may_cost_more(string remote, int score, int cost)
    {
        BackendServices.FakeDefaultKey(kLeagueEnergyCost, remote);
        SmallGame.Rules.Put("league-energy", new LeagueEnergyCost { defaultConfig = [new("", 100, 5)] });
        SmallGame.Player.bestScoreInWeek2 = score;
        Assert.Equal(cost, SmallGame.Rules.endlessModeInfo.energyCost);
    }
}
