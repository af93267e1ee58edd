using Halvane.Outside;
using Halvane.Tests.Data;
using Newtonsoft.Json.Linq;

namespace Halvane.Tests;

/// <summary>The game and its server, as they speak to each other.</summary>
public sealed class GameServerTests : IDisposable
{
    readonly SmallGame game = new();
    OutsideNetwork outside = null!;
    bool isReal;

    public GameServerTests() => Start();

    public void Dispose() => game.Dispose();

    static WebserviceHelper Server => WebserviceHelper.Instance;

    static string Id => SmallGame.Player.playerData.UserId;

    void Start() => Internet.Current.Network = outside = new(isHeadless: true);

    /// <summary>Asks and waits for the answer.</summary>
    (bool Ok, int? Code, T? Data) Ask<T>(Action<Answered<T>> ask) where T : WSBaseDataResponse
    {
        (bool, int?, T?) heard = default;
        var answered = new TaskCompletionSource();
        ask((ok, error, data) =>
        {
            heard = (ok, error?.code, data);
            answered.SetResult();
        });
        while (!answered.Task.IsCompleted)
        {
            game.Host.Frame();
            // The game's patience must not run out before a busy machine has answered.
            if (isReal) Thread.Sleep(10);
        }
        return heard;
    }

    (bool Ok, int? Code, WSBaseDataResponse?) Post(int score) =>
        Ask<WSBaseDataResponse>(answered => Server.PostScoreOffline(1, new() { name = "Fen", playerId = Id, score = score }, answered));

    WSLeagueLeaderboardV2Response Board() => Ask<WSLeagueLeaderboardV2Response>(answered => Server.LoadLeagueLeaderboardV2(0, Device.Id, "", "1", answered)).Data!;

    static int[] ScoresOf(WSLeagueLeaderboardV2Response board, string id) =>
        [.. from row in board.leaderboards let team = JsonFieldOnlyMapper.ToObject<WSLeaderBoardItem>(row.team!)! where team.playerId == id select row.score];

    [Fact]
    public void No_address_has_the_token_of_who_signs_in()
    {
        var network = TestNetwork.Open();
        Server.LoginOnline("guest", "secret", "device", null);
        game.Host.Run(0.1f);
        var sent = Assert.Single(network.Sent);
        Assert.DoesNotContain("secret", sent.Url);
        Assert.Contains(sent.Form!, static field => field is { Key: "loginToken", Value: "secret" });
    }

    [Fact]
    public void The_league_has_the_best_run_of_each_player_until_the_week_turns()
    {
        foreach (var score in new[] { 500, 900, 700 }) Assert.True(Post(score).Ok);
        // The next start of the program finds it again.
        Start();
        var board = Board();
        Assert.Equal([900], ScoresOf(board, Id));
        Assert.Equal(Enumerable.Range(10, 16), board.leaderboards!.Select(static row => row.rank));
        SmallGame.Player.leaderboardDataV2.InitValueOfflineIfNeeded();
        Assert.Equal(SmallGame.Player.leaderboardDataV2.leagueEndDate, DateTimeHelper.Instance.GetServerDateTime(board.end));

        game.Host.DeviceClock.Sleep(TimeSpan.FromDays(7));
        Assert.Empty(ScoresOf(Board(), Id));
        Assert.NotEqual(board.leagueId, Board().leagueId);
    }

    [Fact]
    public void Each_day_that_was_flown_is_rewarded_once_and_its_trophies_count_until_the_week_is_over()
    {
        // To the beginning of a week.
        game.Host.DeviceClock.Sleep(TimeSpan.FromSeconds(Board().timeLeft + 60));
        Assert.Equal(1000, Trophies());
        Post(100);
        game.Host.DeviceClock.Sleep(TimeSpan.FromDays(1));
        Assert.Equal(1000, Trophies());
        Post(9_000_000);
        Post(50);
        game.Host.DeviceClock.Sleep(TimeSpan.FromDays(3));
        Assert.Equal(1100, Trophies());
        var (version, ranks, away) = (0, new List<int>(), 0);
        while (Next() is { dailyMatchResult: { me: { } me } match } page)
        {
            Assert.Equal((match.rankMe, 3), (me.rank, match.top3!.Count));
            Assert.Null(page.mails);
            ranks.Add(match.rankMe);
        }
        Assert.Equal([25, 1], ranks);

        // The season's prizes come although all its days have been rewarded before.
        game.Host.DeviceClock.Sleep(TimeSpan.FromDays(7));
        Assert.NotEmpty(Next().mails!);
        Assert.Null(Next().mails);
        // Eleven days have gone by, and two were flown.
        Assert.Equal((9, 1000), (away, Trophies()));

        WSLeagueRewardResponse Next()
        {
            var answer = Ask<WSLeagueRewardResponse>(answered => Server.LoadOfflineLeagueEndReward(version, Device.Id, "", answered)).Data!;
            (version, away) = (answer.version, away + answer.numberOfInactiveDay);
            return answer;
        }

        int Trophies() => Ask<WSLeagueLeaderboardResponse>(answered => Server.LoadLeagueLeaderboard(1, Device.Id, "", "1", answered)).Data!.trophy;
    }

    [Fact]
    public void What_nobody_can_have_flown_is_refused_and_changes_nothing()
    {
        Post(500);
        StoredSettings.SetString("ServerScoreKey", "guessed");
        Assert.Equal((false, 501), (Post(9999).Ok, Post(9999).Code));
        foreach (var form in new List<KeyValuePair<string, string>>[] { [], [new("device", Device.Id), new("score", "many")], [new("device", new('x', 5000)), new("score", "1")] })
            Assert.Equal(501, Ask<WSBaseDataResponse>(answered => Server.PostWS(Server.serviceBaseURL + "/game", form, answered)).Code);
        Assert.Equal(501, Ask<WSBaseDataResponse>(answered => Server.GetWS(Server.serviceBaseURL + "/nowhere", answered)).Code);
        Assert.Equal([500], ScoresOf(Board(), Id));
    }

    [Fact]
    public void A_pet_learns_something_new_for_diamonds()
    {
        var skills = Enum.GetValues<IPassiveSkillInfo.Type>().Take(8).ToList();
        SmallGame.Rules.Put("pets", new DOListPet { listPetData = [new() { petType = IPetInfo.PetType.Pet_00, rarityValue = 1, poolSkill = skills }] });
        var player = SmallGame.Player;
        player.playerData.diamond = 120;
        var pet = player.petData.AddNewPet(IPetInfo.PetType.Pet_00, 3, needLogEvent: false);
        pet.passiveSkills = [.. skills.Take(3).Select((skill, slot) => new PassiveSkillDetail(new WSPassiveSkillDetail { type = skill, level = 1 }, slot))];

        var (_, _, answer) = Ask<WSRerollPassiveSkillPetResponse>(answered => Server.RerollPassiveSkillPet(pet, [0, 2], ["9"], answered));
        Assert.Equal((20, 2), (answer!.diamond, answer.listPassiveSkillAfterRerolling!.Distinct().Count()));
        Assert.Empty(answer.listPassiveSkillAfterRerolling!.Intersect(skills.Take(3)));
        player.playerData.diamond = 20;
        Assert.Equal(4, Ask<WSRerollPassiveSkillPetResponse>(answered => Server.RerollPassiveSkillPet(pet, [0], ["9"], answered)).Code);
    }

    [Theory]
    [InlineData(8, 1, 3, 1, 1)]
    [InlineData(6, 1, 3, 5, 1)] // It knows almost all that there is for it, and keeps what it can do best.
    public void New_skills_take_the_places_of_those_that_go_and_cost_a_friend(int pool, params int[] levels)
    {
        var skills = Enum.GetValues<IPassiveSkillInfo.Type>().Skip(1).Take(pool).ToList();
        SmallGame.Rules.Put("pets", new DOListPet { listPetData = [new() { petType = IPetInfo.PetType.Pet_00, rarityValue = 1, poolSkill = skills }] });
        var (player, pets) = (SmallGame.Player.playerData, SmallGame.Player.petData);
        player.diamond = 99;
        var (pet, friend) = (pets.AddNewPet(IPetInfo.PetType.Pet_00, 4, needLogEvent: false), pets.AddNewPet(IPetInfo.PetType.Pet_00, 1, needLogEvent: false));
        pet.passiveSkills = [.. skills.Take(4).Select((skill, slot) => new PassiveSkillDetail(new WSPassiveSkillDetail { type = skill, level = slot == 2 ? 5 : 3 }, slot))];

        Assert.Equal(RerollPassiveSkillPetResult.Status.NotEnoughDiamond, Swap().status);
        player.diamond = 100;
        Assert.Equal(RerollPassiveSkillPetResult.Status.Successful, Swap().status);
        Assert.Equal((skills[1], 3), (pet.passiveSkills[1].myType, pet.passiveSkills[1].level));
        Assert.Equal(levels, pet.passiveSkills.Select(static skill => skill.level));
        Assert.Equal(levels[2] == 5, pet.passiveSkills[2].myType == skills[2]);
        Assert.Equal(4, pet.passiveSkills.Select(static skill => skill.myType).Distinct().Count());
        Assert.Equal((0, pet), (player.diamond, Assert.Single(pets.listPetDetail)));

        RerollPassiveSkillPetResult Swap()
        {
            RerollPassiveSkillPetResult? result = null;
            game.Host.Finish(Ask());
            return result!;

            async Task Ask() => result = await pet.RerollPassiveSkill([3, 0, 2], [friend]);
        }
    }

    [Fact]
    public void The_game_gets_on_with_a_server_that_is_slow_wrong_or_not_there()
    {
        outside.GameServer.Manner = Manner.Slow;
        Assert.True(Post(1).Ok);
        outside.GameServer.Manner = Manner.Wrong;
        Assert.Equal((false, 9002), (Post(2).Ok, Post(2).Code));
        outside.GameServer.Manner = Manner.Absent;
        Assert.Equal(9001, Post(3).Code);
        (outside.GameServer.Manner, outside.IsReachable) = (Manner.Right, false);
        Assert.Equal(9001, Post(4).Code);
        outside.IsReachable = true;
        Assert.Equal([1], ScoresOf(Board(), Id));
    }

    [Fact]
    public void A_damaged_book_is_put_aside()
    {
        Post(500);
        var file = DataFolder.PathOf("outside/game-server.json");
        File.WriteAllText(file, "{ half of i");
        Start();
        Assert.True(Post(600).Ok);
        Assert.True(File.Exists(file + ".corrupt"));
        Assert.Equal(600, (int)JObject.Parse(File.ReadAllText(file)).SelectToken("$..Score")!);
    }

    [Fact]
    [Trait("Kind", "Long")]
    public void They_speak_http()
    {
        using var real = new OutsideNetwork(isHeadless: false);
        (Internet.Current.Network, isReal) = (real, true);
        Assert.True(Post(500).Ok);
        Assert.Equal([500], ScoresOf(Board(), Id));
        Assert.Equal(9002, Ask<WSBaseDataResponse>(answered => Server.PostWS(Server.serviceBaseURL + "/mail/send", [new("issue", new('x', 2_000_000))], answered)).Code);
        real.GameServer.Manner = Manner.Absent;
        Assert.Equal(9001, Post(1).Code);
    }
}
