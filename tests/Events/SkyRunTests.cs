using Halvane.Tests.Battle;
using Halvane.Tests.Data;

namespace Halvane.Tests;

/// <summary>Runs of events that lend a team, or let ships take turns.</summary>
public sealed class SkyRunTests
{
    static void Announce(HeadlessHost host, string key)
    {
        var now = DateTimeHelper.Instance.GetTimeNow();
        BackendServices.FakeDefaultKey(key, $"[{JsonFieldOnlyMapper.ToJson(new WSDungeonEventData { eventId = "run", timeStart = $"{now.AddDays(-1):s}", timeExpire = $"{now.AddDays(1):s}" })}]");
        host.Finish(DataManager.Instance.TaskInitEventData());
    }

    [Fact]
    public void In_a_relay_the_chosen_ships_take_over_in_their_order()
    {
        IMountInfo.MountType[] chosen = [IMountInfo.MountType.Pellit_13, IMountInfo.MountType.Pellit_08];
        using var battle = TestBattle.Of(new SkyRelayBattle(), prepare: host =>
        {
            Announce(host, DungeonEvent_01_Data.Event.Key);
            foreach (var ship in DataManager.Instance.mountData.listMountDetail) ship.hasSummoned = true;
            DungeonEvent_01_Data.Event.Current!.listMountInterChange = [.. chosen];
        });
        TestBattle.Battle.waveManager.SceneObject.Deactivate();
        foreach (var next in chosen)
        {
            TestBattle.Ship.immortal = false;
            TestBattle.Ship.SetUpDie();
            Assert.Equal(next, TestBattle.Ship.mountDetail!.mountType);
            Assert.True(battle.Host.RunUntil(static () => TestBattle.Ship.currentState == IMountController.State.fly, atMost: 4));
        }
        TestBattle.Ship.immortal = false;
        TestBattle.Ship.SetUpDie();
        Assert.True(battle.Host.RunUntil(static () => TestBattle.Battle.IsEnding, atMost: 1));
    }

    [Fact]
    public void Each_trip_leads_to_another_land()
    {
        using var game = new SmallGame();
        var lands = new HashSet<string>();
        foreach (var land in Enum.GetValues<DungeonEvent_02_Data.ElementLand>())
        {
            var now = DateTimeHelper.Instance.GetTimeNow();
            BackendServices.FakeDefaultKey(DungeonEvent_02_Data.Event.Key, $"[{JsonFieldOnlyMapper.ToJson(new WSElementalLandData { eventId = $"{land}", elementalLand = land, timeStart = $"{now.AddDays(-1):s}", timeExpire = $"{now.AddDays(1):s}" })}]");
            game.Host.Finish(DataManager.Instance.TaskInitEventData());
            Assert.Equal(land, new ElementalLandBattle().Land);
            lands.Add(DungeonEvent_02_Data.Event.Current!.myName);
        }
        Assert.Equal(3, lands.Count);
    }

    [Fact]
    public void On_tour_everybody_flies_the_team_of_the_day()
    {
        using var battle = TestBattle.Of(new TourOfTheSkyBattle(), prepare: static host => Announce(host, DungeonEvent_03_Data.Event.Key));
        var (ship, left, right) = DungeonEvent_03_Data.Event.Current!.Team;
        Assert.Equal((ship.mountType, 60), (TestBattle.Ship.mountDetail!.mountType, TestBattle.Ship.mountDetail.level));
        Assert.Equal([left.petType, right.petType], TestBattle.Battle.playerManager.ListPet.Select(static pet => pet.petDetail!.petType));
        Assert.NotEqual(DungeonEvent_03_Data.TeamOf(1).Ship.mountType, DungeonEvent_03_Data.TeamOf(2).Ship.mountType);
    }
}
