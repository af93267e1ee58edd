using Halvane.Outside;
using Halvane.Tests.Data;
using Halvane.Tests.Startup;

namespace Halvane.Tests.Menus;

public sealed class MonkeyTests(ITestOutputHelper output)
{
    /// <summary>Ten thousand taps in all, by those who are being taught and those who may go anywhere.</summary>
    [Theory]
    [InlineData(1, StepByStepTutorialStageV2.GoToBattle1, 0), InlineData(2, StepByStepTutorialStageV2.GoToBattle1, 0)]
    [InlineData(3, StepByStepTutorialStageV2.GoToBattle1, 0), InlineData(4, StepByStepTutorialStageV2.None, 1)]
    [InlineData(5, StepByStepTutorialStageV2.None, 7), InlineData(6, StepByStepTutorialStageV2.None, 7)]
    [InlineData(7, StepByStepTutorialStageV2.None, 7), InlineData(8, StepByStepTutorialStageV2.None, 20)]
    [InlineData(9, StepByStepTutorialStageV2.None, 50), InlineData(10, StepByStepTutorialStageV2.None, 50)]
    [InlineData(11, StepByStepTutorialStageV2.None, 50), InlineData(12, StepByStepTutorialStageV2.None, 50)]
    [Trait("Kind", "Long")]
    public void No_order_of_taps_breaks_the_menus(int seed, StepByStepTutorialStageV2 stage, int map)
    {
        using var player = new PlayerFolder();
        player.Play(data =>
        {
            data.playerData.name = "Ada";
            data.stepByStepTutorialStageV2 = stage;
            data.storyModeData.currentMap = map;
            for (var piece = 0; piece < 12; piece++) data.inventoryData.AddEquipment(UtilitiesForWebserviceOffline.CreateNewEquipmentDetail(ItemInfo.ItemID.Equipment_Weapon_00 + 100 * (piece % 3), (Rarity)(piece % 4))!);
        });
        using var game = new StartedGame(player, game =>
        {
            // Each comes in another moon of the year, and so meets other events.
            game.Host.DeviceClock.Turn(new DateTimeOffset(2027, 1, 7, 12, 0, 0, default).AddDays(7 * (4 * seed - 1)));
            TrustedTime.Current.Service = new TimeServer();
            StoredSettings.SetInt(Constant.kFirstSesssion, 1);
            StoredSettings.SetInt(Constant.kLogedIn, 1);
        });
        Assert.True(game.ComesToLogin());
        game.Login.play.Tapped!();
        Assert.True(game.ComesTo("MainMenu"));
        using var monkey = new Monkey(game.Host, seed);
        monkey.Play(taps: 850);
        foreach (var (place, times) in monkey.Visits.OrderByDescending(static visit => visit.Value)) output.WriteLine($"{times,5} {place}");
        Assert.True(!monkey.Faults.Any(), string.Join("\n\n", monkey.Faults));
    }
}
