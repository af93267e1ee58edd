using Halvane.Tests.Battle;

namespace Halvane.Tests.Ships;

/// <summary>A trial flight costs nothing, so nothing may come of it however often it is flown.</summary>
public sealed class TrialFlightTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_hears_of_a_trial_flight(bool isWon)
    {
        PetDetail pet = null!;
        var told = new List<string>();
        using var battle = TestBattle.Of(new StoryBattle { Map = 3 }, prepare: _ =>
        {
            var player = DataManager.Instance;
            player.storyModeData.currentMap = 3;
            player.petData.currentPetOnLeftDetail = pet = player.petData.AddNewPet(IPetInfo.PetType.Pet_14, 1, needLogEvent: false);
            GameSetting.IsDemoShip = true;
            MissionHandler.MessageSent += message => told.Add($"{message}");
            MessageBroker.Default.Subscribe<LiveOpsActivityRecord>(PurchaseManager.Instance, activity => told.Add($"{activity}"));
        });
        var (player, fight) = (DataManager.Instance, TestBattle.Battle);
        var story = player.storyModeData;
        var before = State();
        Assert.True(battle.Host.RunUntil(() => fight.collectionInfo.score > 0, atMost: 60));
        fight.SetUpEndGame(isWon);
        Assert.True(battle.Host.RunUntil(static () => Scenes.Current.Active == "MainMenu", atMost: 20));
        Assert.Empty(told);
        Assert.Equal(before, State());

        string State() => JsonFieldOnlyMapper.ToJson(new { pet.level, pet.exp, player.totalMonsterKilled, story.currentMap, wins = story.radevavodCompleteStageData?.GetMaxStageRadevavodComplete(), record = JsonFieldOnlyMapper.ToJson(story.ListMapData![3]) });
    }
}
