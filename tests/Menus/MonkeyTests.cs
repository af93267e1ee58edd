using Halvane.Tests.Data;
using Halvane.Tests.Startup;

namespace Halvane.Tests.Menus;

public sealed class MonkeyTests(ITestOutputHelper output)
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [Trait("Kind", "Long")]
    public void No_order_of_taps_breaks_the_menus(int seed)
    {
        using var player = new PlayerFolder();
        player.Play(static data =>
        {
            data.playerData.name = "Ada";
            data.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
            data.storyModeData.currentMap = 7;
        });
        using var game = new StartedGame(player, static _ =>
        {
            StoredSettings.SetInt(Constant.kFirstSesssion, 1);
            StoredSettings.SetInt(Constant.kLogedIn, 1);
        });
        Assert.True(game.ComesToLogin());
        game.Login.play.Tapped!();
        Assert.True(game.ComesTo("MainMenu"));
        using var monkey = new Monkey(game.Host, seed);
        monkey.Play(taps: int.Parse(Environment.GetEnvironmentVariable("TAPS") ?? "5000"));
        foreach (var (place, times) in monkey.Visits.OrderByDescending(static visit => visit.Value)) output.WriteLine($"{times,5} {place}");
        Assert.True(!monkey.Faults.Any(), string.Join("\n\n", monkey.Faults));
    }
}
