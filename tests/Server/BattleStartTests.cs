using Halvane.Tests.Data;
using static Halvane.Game.IMountInfo.MountType;

namespace Halvane.Tests;

public sealed class BattleStartTests : IDisposable
{
    readonly SmallGame game = new();

    public BattleStartTests() => SmallGame.Player.playerData.staminaInfo.stamina = 20;

    public void Dispose() => game.Dispose();

    static WebserviceHelper Server => WebserviceHelper.Instance;

    static MountData Ships => SmallGame.Player.mountData;

    static int Stamina => SmallGame.Player.playerData.staminaInfo.stamina;

    WSStartGameStoryModeResponse StartStory(int stage, int map, bool isExtra = false)
    {
        var story = SmallGame.Player.storyModeData;
        (story.currentStageSelected, story.subCurrentMapSelected, story.currentSelectedMapIsExtra) = (stage, map, isExtra);
        WSStartGameStoryModeResponse? answer = null;
        Server.StartGameStoryMode(0, false, (ok, error, data) => answer = ok && error is null ? data : null);
        return answer!;
    }

    [Fact]
    public void A_stage_has_its_price_and_may_lend_a_ship()
    {
        var map = game.Story.listStageInfo![1].listMapInfo[2];
        (map.staminaCost, map.ShipTrialType) = (3, Pellit_02);
        (map.setFixedMountInfo, map.fixedTrialMountInfo) = (true, new() { FixedLevel = 30, FixedLevelEvolution = 4 });
        var own = JsonFieldOnlyMapper.ToJson(Ships.listMountDetail);

        var answer = StartStory(1, 2);
        Assert.Equal(("StoryMode", 17, 17), (answer.gameId, answer.staminaInfo!.stamina, Stamina));
        var lent = Ships.currentMountDetail;
        Assert.Equal((Pellit_02, 30, 4, false), (lent.mountType, lent.level, lent.levelEvolution, lent.hasSummoned));
        Assert.Equal(own, JsonFieldOnlyMapper.ToJson(Ships.listMountDetail));
    }

    [Fact]
    public void An_extra_stage_has_its_own_price_and_one_that_is_not_there_has_none()
    {
        game.Story.listExtraMapInfo[0].mapInfoData.staminaCost = 5;
        StartStory(0, 3, isExtra: true);
        Assert.Equal(15, Stamina);
        Assert.Equal("StoryMode", StartStory(0, 4, isExtra: true).gameId);
        StartStory(-1, 0);
        StartStory(99, 0);
        Assert.Equal((15, Pellit_00), (Stamina, Ships.currentMountDetail.mountType));
    }

    [Fact]
    public void A_demonstration_lends_the_best_of_a_ship_and_costs_nothing()
    {
        string? id = null;
        Background.Start(Server.DemoGameStoryMode(0, Pellit_01, IPetInfo.PetType.Pet_01, 4, default, 0, (_, _, answer) => id = answer!.gameId));
        var lent = Ships.currentMountDetail;
        Assert.Equal(("StoryMode", Pellit_01, true, true, 20), (id, lent.mountType, lent.IsMaxLevel, lent.IsMaxLevelEvolution, Stamina));
        var pets = SmallGame.Player.petData;
        Assert.Equal((4, null, 0), (pets.currentPetOnLeftDetail!.levelEvolution, pets.currentPetOnRightDetail, pets.listPetDetail.Count));
    }

    [Fact]
    public void The_league_and_the_tomb_cost_stamina_too()
    {
        Server.StartGame("", null);
        Assert.Equal(18, Stamina);
        Server.StartGameGoldenTomb(3);
        Assert.Equal(15, Stamina);
    }
}
