using Halvane.Game.Battle;
using Halvane.Tests.Data;
using static Halvane.Game.Battle.GameSetting;
using static Halvane.Game.Battle.IEnemyController.TypeEnemy;

namespace Halvane.Tests.Missions;

/// <summary>What the player does reaches the missions of all owners.</summary>
public sealed class ObjectiveTests : IDisposable
{
    readonly SmallGame game = new();
    readonly List<string> told = [];

    public void Dispose() => game.Dispose();

    static Mission Start(BaseObjective objective)
    {
        var key = $"{objective.GetType().Name}{Guid.NewGuid()}";
        GameInformation.instance.Objectives.Add(key, objective);
        var mission = new Mission(key, [WSRewardSerializeData.CreateItemReward(ItemInfo.ItemID.diamond, 5)]);
        mission.StartMission();
        return mission;
    }

    MissionGroupListener Listen(string id, params List<Mission> missions)
    {
        var group = new MissionGroupListener(id, missions) { OnMissionUpdateProgress = (mission, steps) => told.Add($"{id} {mission.Progress} +{steps}") };
        MissionHandler.AddMissionGroup(group);
        return group;
    }

    public static TheoryData<BaseObjective, IMissionMessage, int> Counted => new()
    {
        { new SupplyBoxOpenObjective { _targetAmount = 9 }, new MissionSupplyBoxMessage(ObjectiveSupplyBox.ESupplyBox.Pet, ObjectiveSupplyBox.ESupplyBoxRarity.Normal, 3), 3 },
        { new SupplyBoxOpenObjective { _targetAmount = 9, _targetSupplyBox = ObjectiveSupplyBox.ESupplyBox.Pet, _targetRarity = ObjectiveSupplyBox.ESupplyBoxRarity.Rare }, new MissionSupplyBoxMessage(ObjectiveSupplyBox.ESupplyBox.Pet, ObjectiveSupplyBox.ESupplyBoxRarity.Normal, 3), 0 },
        { new SupplyBoxOpenObjective { _targetAmount = 9, _targetSupplyBox = ObjectiveSupplyBox.ESupplyBox.Pet, _targetRarity = ObjectiveSupplyBox.ESupplyBoxRarity.Rare }, new MissionSupplyBoxMessage(ObjectiveSupplyBox.ESupplyBox.Pet, ObjectiveSupplyBox.ESupplyBoxRarity.Rare, 2), 2 },
        { new SupplyBoxOpenObjective { _targetAmount = 9, _targetSupplyBox = ObjectiveSupplyBox.ESupplyBox.Pet }, new MissionSupplyBoxMessage(ObjectiveSupplyBox.ESupplyBox.Equipment, ObjectiveSupplyBox.ESupplyBoxRarity.Rare, 2), 0 },
        { new ItemTransactionObjective { _targetAmount = 900, _targetItemID = ItemInfo.ItemID.diamond, _transactionType = ObjectiveResources.ETransactionType.Spend }, new MissionResourcesMessage(ItemInfo.ItemID.diamond, -300), 300 },
        { new ItemTransactionObjective { _targetAmount = 900, _targetItemID = ItemInfo.ItemID.diamond, _transactionType = ObjectiveResources.ETransactionType.Spend }, new MissionResourcesMessage(ItemInfo.ItemID.diamond, 300), 0 },
        { new TimeboxOpenObjective { _targetAmount = 9, _targetTimebox = ObjectiveTimebox.ETimebox.Gold }, new MissionTimeboxMessage(new() { egg = ItemInfo.ItemID.goldEgg }, 1), 1 },
        { new TimeboxOpenObjective { _targetAmount = 9, _targetTimebox = ObjectiveTimebox.ETimebox.Gold }, new MissionTimeboxMessage(new() { egg = ItemInfo.ItemID.silverEgg }, 1), 0 },
        { new TimeboxOpenObjective { _targetAmount = 9 }, new MissionTimeboxMessage(new() { egg = ItemInfo.ItemID.silverEgg }, 1), 1 },
        { new EliminateMonsterObjective { _amount = 99 }, new MissionPlayMetricsMessage(GamePlayMode.Endless, new() { [Monster_01] = 5, [Boss01] = 7 }, 0, false), 12 },
        { new EliminateMonsterObjective { _amount = 99, _typeEnemy = Boss01 }, new MissionPlayMetricsMessage(GamePlayMode.Endless, new() { [Monster_01] = 5, [Boss01] = 7 }, 0, false), 7 },
        { new VictoryCountObjective { _targetVictoryCount = 9 }, new MissionPlayMetricsMessage(GamePlayMode.StoryMode, null, 0, true), 1 },
        { new VictoryCountObjective { _targetVictoryCount = 9, TargetMode = GamePlayMode.Endless }, new MissionPlayMetricsMessage(GamePlayMode.StoryMode, null, 0, true), 0 },
        { new VictoryCountObjective { _targetVictoryCount = 9 }, new MissionPlayMetricsMessage(GamePlayMode.StoryMode, null, 900, false), 0 },
        { new ThreadOfFateGachaOpenObjective { _targetAmount = 9, _targetGachaType = GachaInThreadOfFateRarity.Epic }, new MissionThreadOfFateMessage(GachaInThreadOfFateRarity.Rare, 5), 0 },
        { new ThreadOfFateGachaOpenObjective { _targetAmount = 9, _targetGachaType = GachaInThreadOfFateRarity.Epic }, new MissionThreadOfFateMessage(GachaInThreadOfFateRarity.Epic, 5), 5 },
        { new ThreadOfFateGachaOpenObjective { _targetAmount = 9, IsCountAll = true }, new MissionThreadOfFateMessage(GachaInThreadOfFateRarity.Epic, 5), 5 },
        { new AutoPatrolClaimObjective { _targetClaimAmount = 9, _targetLevel = 3, _minTimeValue = 4 }, new MissionAutoPatrolMessage(3, 4), 1 },
        { new AutoPatrolClaimObjective { _targetClaimAmount = 9, _targetLevel = 3, _minTimeValue = 4 }, new MissionAutoPatrolMessage(2, 4), 0 },
        { new AutoPatrolClaimObjective { _targetClaimAmount = 9, _targetLevel = 3, _minTimeValue = 4 }, new MissionAutoPatrolMessage(3, 3), 0 },
        { new TreasureHuntCountObjective { _targetCount = 9 }, new MissionTreasureHuntMessage(TreasureHuntV2Difficulty.Level_2), 1 },
        { new ScoreObjective { _targetScore = 900, TargetMode = GamePlayMode.Endless }, new MissionPlayMetricsMessage(GamePlayMode.Endless, null, 600, false), 600 },
    };

    [Theory, MemberData(nameof(Counted), DisableDiscoveryEnumeration = true)]
    public void Objectives_count_what_they_ask_for(BaseObjective objective, IMissionMessage message, int expected)
    {
        var mission = Start(objective);
        Listen("a", mission);
        MissionHandler.SendMessage(message);
        Assert.Equal((expected, expected > 0 ? 1 : 0), (mission.Progress, told.Count));
    }

    [Fact]
    public void What_comes_into_the_purse_and_what_leaves_it_counts()
    {
        var (found, spent) = (Of(ObjectiveResources.ETransactionType.Find), Of(ObjectiveResources.ETransactionType.Spend));
        Listen("a", found, spent);
        foreach (var change in (int[])[300, 0, -120, -30]) DataHelper.UpdateBalance(SmallGame.Player.playerData, ItemInfo.ItemID.diamond, change);
        DataHelper.UpdateBalance(SmallGame.Player.playerData, ItemInfo.ItemID.gold, 50);
        Assert.Equal((300, 150), (found.Progress, spent.Progress));
        Assert.Equal(["a 300 +300", "a 120 +120", "a 150 +30"], told);

        static Mission Of(ObjectiveResources.ETransactionType type) => Start(new ItemTransactionObjective { _targetAmount = 900, _targetItemID = ItemInfo.ItemID.diamond, _transactionType = type });
    }

    [Theory]
    [InlineData(ObjectiveVazaruda.EVazarudaUpgradeType.LevelUp, 5), InlineData(ObjectiveVazaruda.EVazarudaUpgradeType.Evolve, 3)]
    public void Levels_or_stars_that_a_ship_has_already_count(ObjectiveVazaruda.EVazarudaUpgradeType upgrade, int progress)
    {
        var ship = SmallGame.Player.mountData.currentMountDetail;
        (ship.level, ship.levelEvolution) = (5, 3);
        Assert.Equal(progress, Start(new VazarudaUpgradeFixedMountObjective { _targetMount = ship.mountType, _upgradeType = upgrade, _targetLevel = 9 }).Progress);
    }

    [Theory]
    [InlineData(GachaInThreadOfFateRarity.Rare, "Rare")]
    [InlineData(GachaInThreadOfFateRarity.Legend, "Legendary")]
    public void A_mission_names_the_kind_of_draw_that_it_asks_for(GachaInThreadOfFateRarity kind, string name) =>
        Assert.Contains($"({name})", new ThreadOfFateGachaOpenObjective { _targetGachaType = kind, _targetAmount = 10 }.GetDescription());

    [Theory]
    [InlineData(4, 0, 0)]
    [InlineData(5, 1, 1)]
    [InlineData(6, 1, 0)]
    public void A_stage_is_shown_as_one_step_that_is_new_when_it_was_won_just_now(int map, int shown, int added) =>
        Assert.Equal(new(shown, 1, added), new StoryClearObjective { _targetStage = 4 }.GetDisplayProgress(map, delta: 1));

    [Fact]
    public void Missions_pay_once_and_groups_of_one_name_become_one()
    {
        var wins = new MissionPlayMetricsMessage(GamePlayMode.StoryMode, null, 0, true);
        var (first, second) = (Start(new VictoryCountObjective { _targetVictoryCount = 2 }), Start(new VictoryCountObjective { _targetVictoryCount = 5 }));
        Listen("a", first);
        MissionHandler.SendMessage(wins);
        Assert.Null(first.CompleteMission());
        MissionHandler.SendMessage(wins);
        Assert.Equal(5, first.CompleteMission()![0].item!.quantity);
        Assert.Null(first.CompleteMission());

        var other = Listen("a", second, second);
        MissionHandler.SendMessage(wins);
        Assert.Equal(["a 1 +1", "a 2 +1", "a 1 +1"], told);
        MissionHandler.RemoveMissionGroup("a");
        MissionHandler.SendMessage(wins);
        Assert.Equal((2, 1), (first.Progress, second.Progress));
    }

    [Fact]
    public void A_mission_whose_objective_is_gone_can_still_be_shown()
    {
        var lost = new Mission("nothing", []);
        lost.StartMission();
        Assert.Equal((Texts.Get("MissionObjective/TOFFallbackObjective/Text"), false, false), (lost.Objective.GetDescription(), lost.CanComplete, lost.Objective.IsHaveGoButton));
    }
}
