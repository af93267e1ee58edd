using Halvane.Tests.Data;
using static Halvane.Game.IMountInfo.MountType;
using static Halvane.Game.IPetInfo.PetType;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

public sealed class BattleEndTests : IDisposable
{
    readonly SmallGame game = new();
    readonly TestNetwork network = TestNetwork.Open(null);

    public void Dispose() => game.Dispose();

    static WebserviceHelper Server => WebserviceHelper.Instance;

    static DataManager Player => SmallGame.Player;

    static CollectionInfo Run(int score = 0, int monsters = 0, int eggs = 0)
    {
        // Only a battle counts scores.
        var run = JsonFieldOnlyMapper.ToObject<CollectionInfo>($$"""{"_score":{{score}}}""")!;
        (run.TotalNumberOfMonstersKilled, run.numberOfEgg) = (monsters, eggs);
        return run;
    }

    static WSPostScoreResponse EndLeague(CollectionInfo run)
    {
        WSPostScoreResponse? answer = null;
        Server.PostScore("", 0, 0, run, (_, _, data) => answer = data);
        return answer!;
    }

    static WSPostScoreStoryModeResponse EndStory(int map, bool isWin, int score = 0, bool isExtra = false)
    {
        WSPostScoreStoryModeResponse? answer = null;
        Server.PostScoreStoryMode("", 0, 0, map, isExtra, Run(score), isWin, (_, _, data) => answer = data);
        return answer!;
    }

    static void GiftBox(int max, int limit) => SmallGame.Rules.Put("league", new EndlessModeInfo
    {
        eggDropInfos = [new() { eggId = silverEgg, weight = 1 }, new() { eggId = goldEgg, weight = 0 }],
        dailyBattleGiftBoxInfo = new() { max = max, limitPoint = limit, goldRange = new(50, 50), soulstoneWeight = 1, soulstoneRange = new(3, 3), poolSoulStoneWeighted = "10:1" },
    });

    [Fact]
    public void Monsters_fill_the_gift_box_until_the_days_boxes_are_open()
    {
        GiftBox(max: 2, limit: 100);
        var gold = Player.playerData.gold;
        var told = new[] { 0, 60, 40, 350, 10 }.Select(monsters => EndLeague(Run(monsters: monsters)).rewardData!).ToArray();
        Assert.Equal([(0, 0), (0, 60), (60, 100), (0, 100), (0, 0)], told.Select(box => (box.startPoint, box.endPoint)));
        Assert.Equal([(true, true), (true, true), (true, true), (true, false), (false, false)], told.Select(box => (box.canGetCurrentReward, box.canGetMoreReward)));
        Assert.Equal([0, 0, 2, 2, 0], told.Select(box => box.rewards?.Count ?? 0));
        Assert.Equal(gold + 100, Player.playerData.gold);
        // 12:00 UTC is four hours and the night before the next one.
        Assert.InRange(told[^1].rewardAvailableTimeLeft, 20 * 3600, 21 * 3600);

        game.Host.DeviceClock.Sleep(TimeSpan.FromDays(1));
        game.Host.Run(2);
        Assert.True(EndLeague(Run(monsters: 10)).rewardData!.canGetCurrentReward);
    }

    [Fact]
    public void An_egg_comes_only_to_those_who_caught_one_and_have_room()
    {
        GiftBox(1, 100);
        Assert.Equal(none, EndLeague(Run()).egg);
        Assert.Equal(silverEgg, EndLeague(Run(eggs: 2)).egg);
        Player.inventoryData.AddStackableItem(silverEgg, EggStoreData.MAX_SLOT);
        Assert.Equal(none, EndLeague(Run(eggs: 2)).egg);
    }

    [Fact]
    public void The_best_run_waits_until_the_leagues_server_has_it()
    {
        GiftBox(1, 100);
        Player.leaderboardDataV2.InitValueOfflineIfNeeded();
        EndLeague(Run(score: 900));
        EndLeague(Run(score: 400));
        game.Host.Frame(3);
        Assert.Equal(900, Player.cachedBestTeam!.score);

        // Who the player is has arrived, but not how he has flown.
        network.Answer = static request => request.Form?.Any(static field => field.Value == "900") == true ? null : """{"s":200}""";
        LeagueAccount.Tell();
        game.Host.Frame(3);
        Server.PostBestTeam();
        game.Host.Frame(3);
        Assert.Equal(900, Player.cachedBestTeam!.score);
        network.Sent.Clear();

        // The answer to the first post must not take the better run away that came meanwhile.
        network.Answer = _ => """{"s":200}""";
        LeagueAccount.Tell();
        game.Host.Frame(3);
        Server.PostBestTeam();
        EndLeague(Run(score: 1000));
        Assert.Equal(1000, Player.cachedBestTeam!.score);
        game.Host.Frame(3);
        Assert.Null(Player.cachedBestTeam);
        // Until the server knew whose they are it had none; that is told without a score.
        Assert.Equal(["900", "1000"], network.Sent.Select(static request => request.Form!.First(static field => field.Key == "score").Value).Where(static score => score != "-1"));

        network.Sent.Clear();
        game.Host.DeviceClock.Sleep(TimeSpan.FromDays(8));
        EndLeague(Run(score: 2000));
        game.Host.Frame(3);
        Assert.Empty(network.Sent);
    }

    [Fact]
    public void Only_the_first_win_of_a_stage_is_rewarded()
    {
        var story = Player.storyModeData;
        story.mapInfoSelected = new() { rewards = [new(gold, 70), new(new WSPetDetail { petType = Pet_01, levelEvolution = 1 }) { petCount = 2 }] };
        var before = Player.playerData.gold;
        (story.currentMap, story.currentMapSelected) = (1, 1);

        Assert.Null(EndStory(1, isWin: false, score: 10).rewards);
        Assert.Equal(1, story.GetLostCount(1, false));
        var won = EndStory(1, isWin: true, score: 30);
        Assert.Equal((10, 30), (won.highScore, story.ListMapData![1].GetHighScore()));
        Assert.Equal(["[item] id: gold, quantity: 70", "[pet] id: Pet_01, evolution: 1, quantity: 1", "[pet] id: Pet_01, evolution: 1, quantity: 1"], won.rewards!.Select(reward => $"{reward}"));
        Assert.Equal((before + 70, 2), (Player.playerData.gold, Player.petData.listPetDetail.Count));

        story.currentMap = 2;
        var again = EndStory(1, isWin: true, score: 20);
        Assert.Equal((30, 30, null), (again.highScore, story.ListMapData[1].GetHighScore(), again.rewards));
    }

    [Fact]
    public void A_level_gained_by_the_rewards_brings_its_own()
    {
        SmallGame.Rules.Put("player-levels", new LevelUpInfo { levelInfos = [new() { expNeededToNextLevel = 100, rewards = [new(diamond, 5), new(originalMountSoulStone, 2)] }, new() { expNeededToNextLevel = 900 }] });
        var story = Player.storyModeData;
        story.mapInfoSelected = new() { rewards = [new(exp, 100)] };
        EndStory(0, isWin: true);
        Assert.Equal([(diamond, 5), (SoulStone_Pellit_00, 2)], Player.tmpLevelUpRewards!.Select(reward => (reward.infoId, reward.quantity)));
    }

    [Fact]
    public void A_lost_extra_stage_counts_there_and_not_on_the_main_way()
    {
        var story = Player.storyModeData;
        EndStory(3, isWin: false, isExtra: true);
        Assert.Equal((1, 0), (story.GetLostCount(3, true), story.GetLostCount(3, false)));
    }

    [Fact]
    public void A_floor_of_the_tomb_pays_for_each_win()
    {
        BaseUserStorage.ListAllStorage.RemoveAll(storage => storage is GoldenTombStorage);
        Assert.Null(Server.PostScoreGoldenTomb(true, Run(score: 5)));
        BaseUserStorage.ListAllStorage.Add(new GoldenTombStorage { SelectedMapInfo = new() { rewards = [new(gold, 70)] } });
        var before = Player.playerData.gold;
        Assert.Equal((5, null), (Server.PostScoreGoldenTomb(false, Run(score: 5))!.highScore, Server.PostScoreGoldenTomb(false, Run())!.rewards));
        Assert.Single(Server.PostScoreGoldenTomb(true, Run())!.rewards!);
        Assert.Equal(before + 70, Player.playerData.gold);
    }

    [Fact]
    public void A_lent_ship_that_the_player_could_have_is_offered()
    {
        game.Ships.listShip[2].ToggleCustomIAPUnlockData(true);
        var story = Player.storyModeData;
        story.mapInfoSelected = new() { ShipTrialType = Pellit_02 };
        Assert.Equal(game.Ships.listShip[2].CurrentIAPUnlockData.ProductId, EndStory(0, isWin: true).promptIap);
        story.mapInfoSelected = new() { ShipTrialType = Pellit_00 };
        Assert.Equal("", EndStory(0, isWin: true).promptIap);
    }
}
