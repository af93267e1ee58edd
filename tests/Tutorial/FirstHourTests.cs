using Halvane.Game.Debug;
using Halvane.Tests.Data;
using Halvane.Tests.Startup;

namespace Halvane.Tests.Tutorial;

public sealed class FirstHourTests
{
    /// <summary>First start, first battle, home, map, stage, battle, results, home, and that two times more.</summary>
    [Fact]
    [Trait("Kind", "Long")]
    public void A_new_player_is_led_from_the_first_start_through_three_stages()
    {
        using var player = new PlayerFolder();
        using var game = new StartedGame(player);
        Autopilot.Begin();
        Assert.True(
            game.Host.RunUntil(static () => StartedGame.Scene == "MainMenu" && DataManager.Instance.storyModeData.currentMap == 3, atMost: 1500),
            $"It stands still in {StartedGame.Scene}, at {DataManager.Instance.stepByStepTutorialStageV2}.");
        Assert.NotNull(DataManager.Instance.petData.currentPetOnLeftDetail);
        game.Host.Run(5);
        game.Quit();
    }
}
